import { inject } from '@angular/core';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type TrunkPort } from '@common/ports/trunk-port';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { map, type Observable } from 'rxjs';
import { GoneNotice } from '../gone-notice';
import { InventoryService } from '../inventory-service';
import { PortManagementService } from '../port-management-service';
import { SiteInjectorHolder } from '../site-injector-holder';
import { admitWith } from './admit-with';

/**
 * Answers a guard, and hands a copy of what `find` finds to the pages behind it, as the cloud has it now. Where there is no
 * such port, its device shows, and `goneKey` says why.
 */
export function admitToPort(
  find: (inventoryService: InventoryService) => EthernetPort | TrunkPort | undefined,
  goneKey: string,
): Observable<boolean> {
  const goneNotice = inject(GoneNotice);
  const inventoryNavigationService = inject(InventoryNavigationService);
  const siteInjectorHolder = inject(SiteInjectorHolder);
  const inventoryService = siteInjectorHolder.get(InventoryService);
  const portManagementService = siteInjectorHolder.get(PortManagementService);
  return admitWith(
    inventoryService.readOnce().pipe(
      map(() => {
        const port = find(inventoryService);
        const device = inventoryService.getCurrentDevice();
        if (port) {
          portManagementService.setPort(port.clone());
        } else if (device) {
          const devicePath = inventoryNavigationService.getDeviceEntityDetailsPathFromDevice(device);
          void goneNotice.showOn(devicePath, goneKey);
        }
        return port;
      }),
    ),
  );
}
