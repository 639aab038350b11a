import { type Device } from '@common/devices/device';
import { type InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { type NetworkTopology } from '@common/sites/network-topology';
import { type DiscoveredDevice } from './discovered-device';
import { type FlowData } from './flow-data';

/** What is gathered while a new device takes the place of an old one. */
export class ReplaceDeviceCacheData implements FlowData {
  readonly topology?: NetworkTopology;
  /** The chosen replacement. */
  device?: DiscoveredDevice;

  private replacedDevice?: Device;
  private replacedName = '';

  constructor(private readonly inventoryFormatterService: InventoryFormatterService) {}

  get oldDevice(): Device | undefined {
    return this.replacedDevice;
  }

  /** Its name is kept too: once it is replaced, no stack knows its role any more. */
  set oldDevice(device: Device | undefined) {
    this.replacedDevice = device;
    this.replacedName =
      (device?.deviceStackId ? this.inventoryFormatterService.getMemberRoleName(device.id) : device?.name) ?? '';
  }

  getOldDeviceName(): string {
    return this.replacedName;
  }
}
