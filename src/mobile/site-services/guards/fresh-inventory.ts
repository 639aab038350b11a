import { inject } from '@angular/core';
import { InventoryService } from '../inventory-service';
import { SiteInjectorHolder } from '../site-injector-holder';
import { admitWith } from './admit-with';

/** A guard for pages that edit a device. Reads the devices first, so that the page begins with the current values. */
export const freshInventory = () => admitWith(inject(SiteInjectorHolder).get(InventoryService).readOnce());
