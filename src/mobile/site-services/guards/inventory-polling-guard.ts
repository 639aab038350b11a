/*
 * Ties the start and stop logic of `PollingGuard` to the service that reads devices.
 */
import { Injectable } from '@angular/core';
import { InventoryService } from '../inventory-service';
import { PollingGuard } from './polling-guard';

@Injectable({ providedIn: 'root' })
export class InventoryPollingGuard extends PollingGuard {
  protected readonly serviceClass = InventoryService;
}
