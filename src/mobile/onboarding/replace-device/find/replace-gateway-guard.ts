import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { AddNewDevicesGuard } from '../../permissions/add-new-devices-guard';

/**
 * Asks the phone whether Bluetooth searches are allowed, if no device of the site is online to search. Always opens the
 * page.
 */
@Injectable({ providedIn: 'root' })
export class ReplaceGatewayGuard implements CanActivate {
  private readonly addNewDevicesGuard = inject(AddNewDevicesGuard);
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate(): boolean | Promise<boolean> {
    const { deviceUpCount } = this.siteInjectorHolder.get(InventoryService).getDeviceContainer();
    return deviceUpCount > 0 || this.addNewDevicesGuard.isBlePermissionGranted();
  }
}
