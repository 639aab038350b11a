/*
 * Builds a reservation from a flat record and decides once, in the constructor, whether it belongs
 * to a client, a device or neither. That choice sets the id and the name, and the getters derive
 * the owner from whichever type was set. Only the two addresses are written back.
 */
import { type ApiClientType, type ApiDeviceModel } from '@common/vocabulary/api-enums';
import { ClientType } from '@common/clients/client-type';
import { DeviceModel } from '@common/devices/device-model';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { cloneOf } from '@common/vocabulary/clone-of';

/**
 * A reserved or leased address. It belongs to a client, to a device, or to a MAC address that the cloud doesn't know.
 */
export interface IpReservationData {
  macAddress?: string;
  ipAddress?: string;
  clientType?: ApiClientType;
  clientId?: string;
  clientName?: string | null;
  deviceModel?: ApiDeviceModel;
  deviceId?: string;
  deviceName?: string;
}

/** A reserved or leased address of a client or device. */
export class IpReservation {
  macAddress?: MacAddressType;
  ipAddress?: IpV4Address;
  readonly id?: string;
  readonly name?: string;
  readonly clientType?: ClientType;
  readonly deviceModel?: DeviceModel;

  constructor(data?: IpReservationData) {
    if (!data) {
      return;
    }
    // Comes before the branches, because two of them use the formatted MAC address as a name.
    this.macAddress = new MacAddressType(data.macAddress);
    this.ipAddress = data.ipAddress ? new IpV4Address(data.ipAddress) : undefined;
    // The client type wins if a record has a device model as well.
    if (data.clientType) {
      this.clientType = ClientType.fromApiId(data.clientType);
      this.id = data.clientId;
      // An empty name falls back to the MAC address too, not just null: 'aa:bb:cc:00:00:01' is
      // shown as 'AA:BB:CC:00:00:01'.
      this.name = data.clientName || this.macAddress.getFormattedStr();
    } else if (data.deviceModel) {
      this.deviceModel = DeviceModel.fromApiId(data.deviceModel);
      this.id = data.deviceId;
      this.name = data.deviceName;
    } else {
      // The id stays undefined, as there is no client or device to refer to.
      this.name = this.macAddress.getFormattedStr();
    }
  }

  get isClient(): boolean {
    return !!this.clientType;
  }

  get isDevice(): boolean {
    return !!this.deviceModel;
  }

  /**
   * Clients and unknown MAC addresses share the client icon.
   */
  get icon(): string {
    return this.deviceModel?.getIcon() ?? 'kob-client';
  }

  prepareData(): IpReservationData {
    return { macAddress: this.macAddress?.getValue(), ipAddress: this.ipAddress?.toString() };
  }

  clone(): IpReservation {
    return cloneOf(this);
  }
}
