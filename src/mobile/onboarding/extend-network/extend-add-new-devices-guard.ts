import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { AddNewDevicesGuard } from '../permissions/add-new-devices-guard';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Opens the search by phone only if the devices of the site can't search. */
@Injectable()
export class ExtendAddNewDevicesGuard implements CanActivate {
  private readonly addNewDevicesGuard = inject(AddNewDevicesGuard);
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  async canActivate(): Promise<boolean> {
    return !this.stepBaseService.cacheData.isInternalSearch && this.addNewDevicesGuard.isBlePermissionGranted();
  }
}
