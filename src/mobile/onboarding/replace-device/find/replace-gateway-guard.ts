import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { AddNewDevicesGuard } from '../../permissions/add-new-devices-guard';

/** Notes whether the phone may search, where no device of the site is up that could. Refuses nobody. */
@Injectable({ providedIn: 'root' })
export class ReplaceGatewayGuard implements CanActivate {
  private readonly addNewDevicesGuard = inject(AddNewDevicesGuard);
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate(): boolean | Promise<boolean> {
    const { deviceUpCount } = this.siteInjectorHolder.get(InventoryService).getDeviceContainer();
    return deviceUpCount > 0 || this.addNewDevicesGuard.isBlePermissionGranted();
  }
}
