/*
 * Reads the inventory once, lets a subclass look up the port in the fresh data and passes a clone
 * to `PortManagementService`. The lookup's result also decides, through `admitWith`, whether the
 * page opens.
 */
import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type TrunkPort } from '@common/ports/trunk-port';
import { map, type Observable } from 'rxjs';
import { InventoryService } from '../inventory-service';
import { PortManagementService } from '../port-management-service';
import { SiteInjectorHolder } from '../site-injector-holder';
import { admitWith } from './admit-with';

/** Hands a copy of what the route names to its pages, as the cloud has it now. */
export abstract class PortGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    const inventoryService = this.siteInjectorHolder.get(InventoryService);
    const portManagementService = this.siteInjectorHolder.get(PortManagementService);
    return admitWith(
      inventoryService.readOnce().pipe(
        map(() => {
          const port = this.findPort(inventoryService, Number(params['id']));
          if (port) {
            portManagementService.setPort(port.clone());
          }
          // `admitWith` turns a port into true, and `undefined`, a failed read or a read without a
          // value into false.
          return port;
        }),
      ),
    );
  }

  /**
   * Runs only after the read has answered. `id` is `NaN` if the route's value isn't numeric.
   */
  protected abstract findPort(inventoryService: InventoryService, id: number): EthernetPort | TrunkPort | undefined;
}
