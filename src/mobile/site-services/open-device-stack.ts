import { inject, linkedSignal, type Signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type DeviceStack } from '@common/devices/device-stack';
import { InventoryService } from './inventory-service';

/**
 * The stack in the address of the page. If it has been deleted, its last state. Pages can't use the selected stack:
 * when the selected device leaves its stack, that selects another one or none.
 */
export function openDeviceStack(): Signal<DeviceStack | undefined> {
  const stackId: string = inject(ActivatedRoute).snapshot.params.id;
  const inventoryService = inject(InventoryService);
  return linkedSignal<DeviceStack | undefined, DeviceStack | undefined>({
    source: () => inventoryService.getDeviceStackContainer().findStack(stackId),
    computation: (stack, previous) => stack ?? previous?.value,
  });
}
