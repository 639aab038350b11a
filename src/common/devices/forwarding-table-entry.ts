import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface ForwardingTableEntryData {
  /** Of a port, or of a link aggregation in a table of those. */
  portNumber: number;
  macAddress: string;
  vlanId?: number;
  name: string;
  deviceId?: string | null;
  clientId?: string | null;
  networkName?: string;
}

/** A client or device that a switch has seen at a port, or that may come to it. */
export class ForwardingTableEntry {
  readonly portNumber: number;
  readonly macAddress: MacAddressType;
  readonly vlanId?: number;
  /** Pages put the name here that they show. */
  name: string;
  readonly deviceId?: string | null;
  readonly clientId?: string | null;
  readonly networkName?: string;

  constructor(
    data: ForwardingTableEntryData,
    readonly isOnline: boolean,
    readonly isBlocked: boolean,
  ) {
    this.portNumber = data.portNumber;
    this.macAddress = new MacAddressType(data.macAddress);
    this.vlanId = data.vlanId;
    this.name = data.name;
    this.deviceId = data.deviceId;
    this.clientId = data.clientId;
    this.networkName = data.networkName;
  }

  get isClient(): boolean {
    return !!this.clientId;
  }

  get isKnown(): boolean {
    return this.isClient || !!this.deviceId;
  }

  getIcon(): string {
    return 'kob-client';
  }
}
