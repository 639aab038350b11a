import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { map, type Observable } from 'rxjs';
import { InventoryService } from '../inventory-service';
import { PortManagementService } from '../port-management-service';
import { SiteInjectorHolder } from '../site-injector-holder';
import { admitWith } from './admit-with';

/** Hands a copy of the port that the route names to its pages, as the cloud has it now. */
@Injectable({ providedIn: 'root' })
export class EthernetPortGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    const inventoryService = this.siteInjectorHolder.get(InventoryService);
    const portManagementService = this.siteInjectorHolder.get(PortManagementService);
    return admitWith(
      inventoryService.readOnce().pipe(
        map(() => {
          const port = inventoryService.getCurrentDevice()?.findEthernetPort(Number(params['id']));
          if (port) {
            portManagementService.setPort(port.clone());
          }
          return port;
        }),
      ),
    );
  }
}
