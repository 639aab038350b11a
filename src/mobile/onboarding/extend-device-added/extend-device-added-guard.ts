/*
 * Admits a selection of one device and no stack. It counts what the user selected, not the records
 * in `addedDevices`, and one device plus one stack is already too many.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Skips the page unless exactly one device was added. */
@Injectable()
export class ExtendDeviceAddedGuard implements CanActivate {
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  canActivate(): boolean {
    const { devices, deviceStacks } = this.stepBaseService.cacheData;
    return devices.length === 1 && deviceStacks.length === 0;
  }
}
