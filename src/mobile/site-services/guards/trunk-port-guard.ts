import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { InventoryService } from '../inventory-service';
import { PortManagementService } from '../port-management-service';
import { SiteInjectorHolder } from '../site-injector-holder';

/** Hands a copy of the link aggregation that the route names to its pages. */
@Injectable({ providedIn: 'root' })
export class TrunkPortGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): boolean {
    const entity = this.siteInjectorHolder.get(InventoryService).getCurrentDeviceEntitySummary();
    const trunkPort = entity?.findTrunkPort(Number(params['id']));
    if (trunkPort) {
      this.siteInjectorHolder.get(PortManagementService).setPort(trunkPort.clone());
    }
    return !!trunkPort;
  }
}
