import { formatNumber } from './format-number';

const STEP = 1000;

/** An amount of traffic, shown with three significant digits. */
export class DataSize {
  /** The unit for each power of 1000. Start-up replaces them by those of the app's language. */
  static units = ['B', 'kB', 'MB', 'GB', 'TB', 'PB'];

  constructor(private readonly dataBytes: number) {}

  getValueInBytes(): number {
    return this.dataBytes;
  }

  /** The unit is chosen before the number is rounded, so 999,999 bytes are "1,000" kB, not "1" MB. */
  getFormattedValue(): string {
    const scaled = this.dataBytes / STEP ** this.getExponent();
    const maximumFractionDigits = Math.max(0, 3 - String(Math.floor(scaled)).length);
    return formatNumber(scaled, maximumFractionDigits);
  }

  getFormattedUnit(): string {
    return DataSize.units[this.getExponent()];
  }

  getFormattedStr(): string {
    return `${this.getFormattedValue()} ${this.getFormattedUnit()}`;
  }

  compareTo(other: DataSize | null | undefined): number {
    return other ? Math.sign(this.dataBytes - other.dataBytes) : -1;
  }

  private getExponent(): number {
    let exponent = 0;
    while (this.dataBytes >= STEP ** (exponent + 1)) {
      exponent++;
    }
    return exponent;
  }
}
