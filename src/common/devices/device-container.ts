import { Device, type DeviceData } from './device';
import { DeviceEntity } from './device-entity';
import { isSingle, type ListReply, modelsOf } from '@common/vocabulary/list-reply';

/** The devices of a site. For a single device, the cloud sends the device itself instead of a list. */
export class DeviceContainer {
  private readonly records: ListReply<DeviceData> | DeviceData[];
  private devices?: Device[];

  constructor(reply: ListReply<DeviceData> | DeviceData = {}) {
    this.records = isSingle(reply) ? [reply] : reply;
  }

  /** Devices that are down come first, then those whose state changed last, then all others by name. */
  static deviceCompare(one: Device, other: Device): number {
    if (one.status !== other.status) {
      return one.isUp() ? 1 : -1;
    }
    return one.duration.compareTo(other.duration) || DeviceEntity.byNameComparator(one, other);
  }

  get deviceCount(): number {
    return this.deviceList.length;
  }

  get deviceUpCount(): number {
    return this.deviceList.filter((device) => device.isUp()).length;
  }

  get deviceActiveCount(): number {
    return this.deviceList.filter((device) => device.isActive()).length;
  }

  /**
   * The models are made at the first use: the records are large, and the first page of a site reads them but shows
   * none.
   */
  private get deviceList(): Device[] {
    return (this.devices ??= modelsOf(this.records, (device) => new Device(device)));
  }

  getDeviceList(): Device[] {
    return this.deviceList;
  }

  getSortedDeviceList(): Device[] {
    return this.deviceList.toSorted(DeviceContainer.deviceCompare);
  }

  getDevicesByDeviceIdMap(): Map<string, Device> {
    return new Map(this.deviceList.map((device) => [device.id, device]));
  }

  getEntity(id: string | null | undefined): Device | undefined {
    return this.deviceList.find((device) => device.id === id);
  }

  hasAccessPoints(): boolean {
    return this.deviceList.some((device) => device.capabilities.wireless);
  }

  /** The switches that can join a stack now. */
  getSwitchStackingAvailableOnlineDevices(): Device[] {
    return this.deviceList.filter(
      (device) => device.capabilities.switchStacking && !device.deviceStackId && device.isUp(),
    );
  }

  /**
   * The devices for each spanning-tree priority, from the lowest number. Members of a stack are sorted by their roles,
   * other devices by name. `getName` can give other names.
   */
  getDevicesByBridgePriorityMap(getName?: (deviceId: string) => string): Map<number, Device[]> {
    const nameOf = (device: Device) => getName?.(device.id) || device.name;
    const compare = (one: Device, other: Device) =>
      one.deviceStackId && one.deviceStackId === other.deviceStackId && one.deviceStackRole
        ? one.deviceStackRole.compareTo(other.deviceStackRole)
        : nameOf(one).localeCompare(nameOf(other));

    const priorities = new Set(this.deviceList.flatMap(({ stpBridgePriority }) => stpBridgePriority ?? []));
    return new Map(
      [...priorities]
        .sort((one, other) => one - other)
        .map((priority) => [
          priority,
          this.deviceList.filter(({ stpBridgePriority }) => stpBridgePriority === priority).sort(compare),
        ]),
    );
  }
}
