import { inject } from '@angular/core';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type TrunkPort } from '@common/ports/trunk-port';
import { map, type Observable } from 'rxjs';
import { InventoryService } from '../inventory-service';
import { PortManagementService } from '../port-management-service';
import { SiteInjectorHolder } from '../site-injector-holder';
import { admitWith } from './admit-with';

/** Answers a guard, and hands a copy of what `find` finds to the pages behind it, as the cloud has it now. */
export function admitToPort(
  find: (inventoryService: InventoryService) => EthernetPort | TrunkPort | undefined,
): Observable<boolean> {
  const siteInjectorHolder = inject(SiteInjectorHolder);
  const inventoryService = siteInjectorHolder.get(InventoryService);
  const portManagementService = siteInjectorHolder.get(PortManagementService);
  return admitWith(
    inventoryService.readOnce().pipe(
      map(() => {
        const port = find(inventoryService);
        if (port) {
          portManagementService.setPort(port.clone());
        }
        return port;
      }),
    ),
  );
}
