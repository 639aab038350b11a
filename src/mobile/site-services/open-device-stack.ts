import { inject, linkedSignal, type Signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type DeviceStack } from '@common/devices/device-stack';
import { InventoryService } from './inventory-service';

/**
 * The stack that the page is about, by the id in its address; the last one known, also when it has gone. Which stack is
 * selected follows the selected device, and that may leave its stack.
 */
export function openDeviceStack(): Signal<DeviceStack | undefined> {
  const stackId: string = inject(ActivatedRoute).snapshot.params.id;
  const inventoryService = inject(InventoryService);
  return linkedSignal<DeviceStack | undefined, DeviceStack | undefined>({
    source: () => inventoryService.getDeviceStackContainer().findStack(stackId),
    computation: (stack, previous) => stack ?? previous?.value,
  });
}
