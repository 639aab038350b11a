/*
 * Models one client of an allow list and fills the gaps of its record: a missing name, duration or
 * watchlist flag gets a default. The two compare methods give the orders in which `AllowList`
 * sorts its allowed and its available clients. `toRecord` goes the other way and keeps just three
 * of the fields.
 */
import { type ApiClientType } from '@common/vocabulary/api-enums';
import { ClientType } from '@common/clients/client-type';
import { compareNaturally } from '@common/vocabulary/compare-naturally';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';

export interface AllowListClientData {
  macAddress: string;
  ipAddress?: string;
  clientId?: string;
  clientName?: string | null;
  clientType?: ApiClientType;
  connectionDurationInSeconds?: number | null;
  isWatchlisted?: boolean;
}

/** A client on an allow list, or one that was seen while the list let new clients in. */
export class AllowListClient {
  readonly macAddress: MacAddressType;
  readonly ipAddress?: IpV4Address;
  readonly clientId?: string;
  readonly clientName: string;
  readonly clientType?: ClientType;
  readonly connectionDurationInSeconds: number;
  readonly isWatchlisted: boolean;

  constructor(data: AllowListClientData) {
    this.macAddress = new MacAddressType(data.macAddress);
    // An empty string counts as no address, as it does for `clientId` below.
    this.ipAddress = data.ipAddress ? new IpV4Address(data.ipAddress) : undefined;
    this.clientId = data.clientId || undefined;
    // Needs `macAddress` to be set first. A client without a name is called by its address, so
    // 'aa:bb' gives 'AA:BB'; an empty name is kept, since `??` replaces just null and undefined.
    this.clientName = data.clientName ?? this.macAddress.getFormattedStr();
    this.clientType = ClientType.fromApiId(data.clientType);
    // A client of unknown duration counts as 0 and so sorts behind those with a longer connection.
    this.connectionDurationInSeconds = data.connectionDurationInSeconds ?? 0;
    this.isWatchlisted = data.isWatchlisted ?? false;
  }

  getIcon(): string {
    return this.isWatchlisted ? 'kob-client-watchlist' : 'kob-client';
  }

  /** The client that has been connected longest comes first. */
  compareByConnectionDuration(other: AllowListClient): number {
    // The operands are swapped to sort downwards: for 5 against 60 the result is 55, which puts
    // the 60 first.
    return other.connectionDurationInSeconds - this.connectionDurationInSeconds;
  }

  compareByName(other: AllowListClient): number {
    return compareNaturally(this.clientName, other.clientName);
  }

  /** The client as the record of its network has it. */
  toRecord(): AllowListClientData {
    // `clientName` is the filled-in one, so a client that came without a name is written with its
    // formatted address as the name.
    const { clientName, isWatchlisted, macAddress } = this;
    return { macAddress: macAddress.getValue(), clientName, isWatchlisted };
  }
}
