import { type Type } from '@angular/core';
import { InventoryService } from './inventory-service';

/** One instance of each for every opening of a site. */
export const siteServices: Type<unknown>[] = [InventoryService];
