import { type Type } from '@angular/core';
import { AdministrationService } from './administration-service';
import { ApplicationService } from './application-service';
import { ClientListService } from './client-list-service';
import { InventoryService } from './inventory-service';
import { NetworkService } from './network-service';
import { PortManagementService } from './port-management-service';
import { PowerScheduleService } from './power-schedule-service';
import { WiredNetworkService } from './wired-network-service';
import { WirelessNetworkService } from './wireless-network-service';

/** Each site that is opened gets one new instance of each. */
export const siteServices: Type<unknown>[] = [
  AdministrationService,
  ApplicationService,
  ClientListService,
  InventoryService,
  PortManagementService,
  PowerScheduleService,
  NetworkService,
  WiredNetworkService,
  WirelessNetworkService,
];
