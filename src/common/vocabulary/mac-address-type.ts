import { compareNaturally } from './compare-naturally';

/** A MAC address, exactly as the cloud sent it. Empty if the record has none. */
export class MacAddressType {
  private readonly macAddress: string;

  constructor(macAddress: string | null | undefined) {
    this.macAddress = macAddress ?? '';
  }

  /** Accepts six pairs of hexadecimal digits with ":" or "-" between them, or with nothing between them. */
  static fromString(text: string): MacAddressType | undefined {
    const address = text.length === 12 ? text.replace(/..(?!$)/g, '$&:') : text;
    return /^([0-9a-f]{2}[:-]){5}[0-9a-f]{2}$/i.test(address) ? new MacAddressType(address) : undefined;
  }

  getValue(): string {
    return this.macAddress;
  }

  getFormattedStr(): string {
    return this.macAddress.toUpperCase();
  }

  toString(): string {
    return this.getFormattedStr();
  }

  /** Compares the texts: letter case and separators must be the same. */
  isEqual(macAddress: string): boolean {
    return this.macAddress === macAddress;
  }

  compareTo(other: MacAddressType | null | undefined): number {
    return other ? compareNaturally(this.getFormattedStr(), other.getFormattedStr()) : -1;
  }
}
