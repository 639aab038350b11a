import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface BlockedClientData {
  /** Missing in a new entry. */
  id?: string;
  name?: string | null;
  macAddress: string;
}

/** An entry of a site's block list. */
export class BlockedClient {
  readonly id?: string;
  readonly name: string;
  readonly macAddress: MacAddressType;

  constructor(data: BlockedClientData) {
    this.id = data.id;
    this.macAddress = new MacAddressType(data.macAddress);
    this.name = data.name ?? this.macAddress.getFormattedStr();
  }

  prepareData(): BlockedClientData & { kind: 'clientBlacklist' } {
    return { kind: 'clientBlacklist', macAddress: this.macAddress.getFormattedStr() };
  }
}
