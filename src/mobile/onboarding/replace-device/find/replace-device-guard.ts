/*
 * Opens the search page at once if the old device can't be discovered through Bluetooth, and
 * otherwise leaves the decision to `ReplaceGatewayGuard`. The inventory is fetched from the holder
 * at each navigation, not kept in a field of this app-wide guard.
 */
import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { ReplaceGatewayGuard } from './replace-gateway-guard';

/** Like `ReplaceGatewayGuard`, except for switches: they have no Bluetooth, so the phone needs no permission. */
@Injectable({ providedIn: 'root' })
export class ReplaceDeviceGuard implements CanActivate {
  private readonly replaceGatewayGuard = inject(ReplaceGatewayGuard);
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): boolean | Promise<boolean> {
    // The id belongs to a parent route and reaches this child because routes without a component
    // pass their parameters down.
    const oldDevice = this.siteInjectorHolder.get(InventoryService).findDeviceById(params['id']);
    return !oldDevice?.capabilities.discoverableThroughBle || this.replaceGatewayGuard.canActivate();
  }
}
