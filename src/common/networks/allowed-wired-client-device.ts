import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface AllowedWiredClientDeviceData {
  macAddress: string;
  name: string;
}

/** A client or device that may use a port. */
export class AllowedWiredClientDevice {
  readonly macAddress: MacAddressType;
  readonly name: string;

  constructor(data: AllowedWiredClientDeviceData) {
    this.macAddress = new MacAddressType(data.macAddress);
    this.name = data.name;
  }
}
