/*
 * Admits a selection of one stack and no single device. The number of the stack's members doesn't
 * matter: a stack of three passes just like a stack of two.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Skips the page unless exactly one stack was added. */
@Injectable()
export class ExtendDeviceStackAddedGuard implements CanActivate {
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  canActivate(): boolean {
    const { devices, deviceStacks } = this.stepBaseService.cacheData;
    return devices.length === 0 && deviceStacks.length === 1;
  }
}
