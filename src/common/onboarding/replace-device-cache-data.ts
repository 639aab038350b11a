import { type Device } from '@common/devices/device';
import { type InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { type NetworkTopology } from '@common/sites/network-topology';
import { type DiscoveredDevice } from './discovered-device';
import { type FlowData } from './flow-data';

/** The data that the pages of the flow share while a device is replaced. */
export class ReplaceDeviceCacheData implements FlowData {
  readonly topology?: NetworkTopology;
  /** The new device. */
  device?: DiscoveredDevice;

  private replacedDevice?: Device;
  private replacedName = '';

  constructor(private readonly inventoryFormatterService: InventoryFormatterService) {}

  get oldDevice(): Device | undefined {
    return this.replacedDevice;
  }

  /** Stores the name, too: after the replacement, the device has no role in its stack any more. */
  set oldDevice(device: Device | undefined) {
    this.replacedDevice = device;
    this.replacedName =
      (device?.deviceStackId ? this.inventoryFormatterService.getMemberRoleName(device.id) : device?.name) ?? '';
  }

  getOldDeviceName(): string {
    return this.replacedName;
  }
}
