import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface ForwardingTableEntryData {
  /** The number of a port or, in the table of link aggregations, of a link aggregation. */
  portNumber: number;
  macAddress: string;
  vlanId?: number;
  name: string;
  deviceId?: string | null;
  clientId?: string | null;
  networkName?: string;
}

/** A client or device that was seen at a port, or may connect there. */
export class ForwardingTableEntry {
  readonly portNumber: number;
  readonly macAddress: MacAddressType;
  readonly vlanId?: number;
  /** The name in the cloud's record. Pages may replace it by the one that they show. */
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
