import { formatNumber } from './format-number';

/** A bit rate. Its number and its unit are shown side by side and asked for separately. */
export class Throughput {
  static readonly BITS_PER_K = 1000;
  static readonly BITS_PER_M = 1_000_000;
  static readonly BITS_PER_G = 1_000_000_000;

  /** In this order: plain, giga, mega, kilo. Start-up replaces them by those of the app's language. */
  static units = ['bps', 'Gbps', 'Mbps', 'kbps'];

  private readonly bitsPerSeconds: number;

  /** A missing rate counts as 0. */
  constructor(bitsPerSeconds: number | null | undefined) {
    this.bitsPerSeconds = bitsPerSeconds ?? 0;
  }

  static fromMbps(megabitsPerSecond: number): Throughput {
    return new Throughput(megabitsPerSecond * Throughput.BITS_PER_M);
  }

  getBitsPerSeconds(): number {
    return this.bitsPerSeconds;
  }

  /** The number without its unit. */
  getFormattedStr(): string {
    const scaled = this.bitsPerSeconds / this.getScale().bits;
    const rounded = Math.round(scaled);
    const maximumFractionDigits = rounded >= 100 ? 0 : rounded >= 10 ? 1 : 2;
    return formatNumber(scaled, maximumFractionDigits);
  }

  getFormattedUnit(): string {
    return Throughput.units[this.getScale().unitIndex];
  }

  private getScale(): { bits: number; unitIndex: number } {
    const scales = [Throughput.BITS_PER_G, Throughput.BITS_PER_M, Throughput.BITS_PER_K];
    const index = scales.findIndex((bits) => this.bitsPerSeconds > bits);
    return { bits: scales[index] ?? 1, unitIndex: index + 1 };
  }
}
