import { moment } from './time';

/** A duration in seconds. A negative one is still to come. */
export class DurationType {
  constructor(private readonly seconds: number) {}

  /** "5 minutes ago", or "5 minutes" without suffix. */
  static formatTimeEx(seconds: number, withoutSuffix = false): string {
    return moment().subtract(seconds, 'seconds').fromNow(withoutSuffix);
  }

  getFormattedStrEx(withoutSuffix = false): string {
    return DurationType.formatTimeEx(this.seconds, withoutSuffix);
  }

  getDurationInSecond(): number {
    return this.seconds;
  }

  toString(): string {
    return this.getFormattedStrEx();
  }

  compareTo(other: DurationType | null | undefined): number {
    return other ? this.seconds - other.seconds : -1;
  }
}
