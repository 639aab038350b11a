import { Injectable } from '@angular/core';
import { type TrunkPort } from '@common/ports/trunk-port';
import { type InventoryService } from '../inventory-service';
import { PortGuard } from './port-guard';

/** For link aggregations, which may belong to a stack. */
@Injectable({ providedIn: 'root' })
export class TrunkPortGuard extends PortGuard {
  protected findPort(inventoryService: InventoryService, trunkNumber: number): TrunkPort | undefined {
    return inventoryService.getCurrentDeviceEntitySummary()?.findTrunkPort(trunkNumber);
  }
}
