import { DurationType } from './duration-type';
import { moment, type Moment } from './time';

/** A point in time as the cloud sends it, in seconds since 1970. */
export class DateTimeType {
  private readonly timeInSecondsSinceEpoch: number;
  private readonly nowInSecondsSinceEpoch = Math.floor(Date.now() / 1000);

  constructor(secondsSinceEpoch: number | null | undefined) {
    this.timeInSecondsSinceEpoch = Math.max(0, Number(secondsSinceEpoch) || 0);
  }

  /** The format of the zone: "(CEST)", or "(GMT+04:00)" where the zone has no letters of its own. */
  static getZoneDisplayFormat(): string {
    return /^[+-]/.test(moment().zoneAbbr()) ? '([GMT]Z)' : '(z)';
  }

  /** Formats for `calendar()`: the phrases of the days around today with the zone, and one for all other days. */
  static getCalendarFormats(time: Moment, otherDays: string): Record<string, string> {
    const phrases = (['lastWeek', 'lastDay', 'sameDay', 'nextDay', 'nextWeek'] as const).map((day) => {
      const phrase = time.localeData().calendar(day, time, moment());
      // "[Hier à] LT" stands within sentences, where only English keeps the capital.
      const within = time.locale().startsWith('en') ? phrase : phrase.replace(/^\[./, (start) => start.toLowerCase());
      return [day, `${within} ${DateTimeType.getZoneDisplayFormat()}`];
    });
    return { ...Object.fromEntries(phrases), sameElse: otherDays };
  }

  getEpochTime(): number {
    return this.timeInSecondsSinceEpoch;
  }

  /** How old the time was when this value was made. */
  getDurationSinceNow(): DurationType {
    return new DurationType(this.nowInSecondsSinceEpoch - this.timeInSecondsSinceEpoch);
  }

  /** "Yesterday at 3:04 PM (CEST)", or the date alone when it is further away. */
  getFormattedStrEx(): string {
    const time = moment.unix(this.timeInSecondsSinceEpoch);
    return time.calendar(null, DateTimeType.getCalendarFormats(time, 'll'));
  }

  compareTo(other: DateTimeType | null | undefined): number {
    return other ? Math.sign(this.timeInSecondsSinceEpoch - other.timeInSecondsSinceEpoch) : -1;
  }
}
