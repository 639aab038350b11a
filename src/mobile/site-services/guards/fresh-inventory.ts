import { inject } from '@angular/core';
import { InventoryService } from '../inventory-service';
import { SiteInjectorHolder } from '../site-injector-holder';
import { admitWith } from './admit-with';

/** A guard for pages that edit a device: they open with what the cloud has by then, also right after a change. */
export const freshInventory = () => admitWith(inject(SiteInjectorHolder).get(InventoryService).readOnce());
