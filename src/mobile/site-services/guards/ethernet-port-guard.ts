import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { InventoryService } from '../inventory-service';
import { PortManagementService } from '../port-management-service';
import { SiteInjectorHolder } from '../site-injector-holder';

/** Hands a copy of the port that the route names to its pages. */
@Injectable({ providedIn: 'root' })
export class EthernetPortGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): boolean {
    const device = this.siteInjectorHolder.get(InventoryService).getCurrentDevice();
    const port = device?.findEthernetPort(Number(params['id']));
    if (port) {
      this.siteInjectorHolder.get(PortManagementService).setPort(port.clone());
    }
    return !!port;
  }
}
