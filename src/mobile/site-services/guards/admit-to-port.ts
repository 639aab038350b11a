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
 * The result of a guard for the pages of a port. Reads the devices, and gives a copy of the port that `find` returns to
 * the pages. If there is none, opens the page of the device with the message `goneKey`.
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
