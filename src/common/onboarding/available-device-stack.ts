/*
 * Models a discovered stack as its id and its devices. The conductor, the serial number and the
 * need for an upgrade are worked out from the devices on each access.
 */
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { DiscoveredDevice, type DiscoveredDeviceData } from './discovered-device';
import { modelsOf } from '@common/vocabulary/list-reply';

export interface AvailableDeviceStackData {
  availableDeviceStackId: string;
  devices?: DiscoveredDeviceData[];
}

/** A stack of switches that can be added to a site. */
export class AvailableDeviceStack {
  readonly availableDeviceStackId: string;
  readonly devices: DiscoveredDevice[];

  constructor(data: AvailableDeviceStackData) {
    this.availableDeviceStackId = data.availableDeviceStackId;
    this.devices = modelsOf(data.devices, (device) => new DiscoveredDevice(device));
  }

  get id(): string {
    return this.availableDeviceStackId;
  }

  get conductor(): DiscoveredDevice | undefined {
    return this.getMemberByRole(DeviceStackRole.CONDUCTOR);
  }

  /** The serial number of the conductor. It identifies the stack. */
  get serialNumber(): string {
    // If no device reports the role of conductor, the first one is used. A stack without devices
    // gives an empty string.
    return (this.conductor ?? this.devices.at(0))?.serialNumber ?? '';
  }

  getMemberByRole(role: DeviceStackRole): DiscoveredDevice | undefined {
    // The first match wins if several devices report the same role.
    return this.devices.find(({ deviceStackRole }) => deviceStackRole === role);
  }

  isFirmwareUpgradeRequired(): boolean {
    // One device is enough to require the upgrade; an empty stack requires none.
    return this.devices.some(({ firmwareUpgradeRequired }) => firmwareUpgradeRequired);
  }
}
