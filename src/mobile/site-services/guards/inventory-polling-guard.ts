import { Injectable } from '@angular/core';
import { InventoryService } from '../inventory-service';
import { PollingGuard } from './polling-guard';

@Injectable({ providedIn: 'root' })
export class InventoryPollingGuard extends PollingGuard<InventoryService> {
  protected readonly serviceClass = InventoryService;

  protected stop(service: InventoryService): void {
    service.stopPolling();
  }
}
