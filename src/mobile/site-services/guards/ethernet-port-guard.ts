import { Injectable } from '@angular/core';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type InventoryService } from '../inventory-service';
import { PortGuard } from './port-guard';

@Injectable({ providedIn: 'root' })
export class EthernetPortGuard extends PortGuard {
  protected findPort(inventoryService: InventoryService, portNumber: number): EthernetPort | undefined {
    return inventoryService.getCurrentDevice()?.findEthernetPort(portNumber);
  }
}
