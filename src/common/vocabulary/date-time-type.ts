import { DurationType } from './duration-type';
import { moment, type Moment } from './time';

/** A point in time as the cloud sends it, in seconds since 1970. */
export class DateTimeType {
  private readonly timeInSecondsSinceEpoch: number;
  private readonly nowInSecondsSinceEpoch = Math.floor(Date.now() / 1000);

  constructor(secondsSinceEpoch: number | null | undefined) {
    this.timeInSecondsSinceEpoch = Math.max(0, Number(secondsSinceEpoch) || 0);
  }

  /** The format for the name of the time zone: "(CEST)", or "(GMT+04:00)" for a zone without an abbreviation. */
  static getZoneDisplayFormat(): string {
    return /^[+-]/.test(moment().zoneAbbr()) ? '([GMT]Z)' : '(z)';
  }

  /** Formats for `calendar()`. Days close to today get a phrase and the zone, all others the format `otherDays`. */
  static getCalendarFormats(time: Moment, otherDays: string): Record<string, string> {
    const phrases = (['lastWeek', 'lastDay', 'sameDay', 'nextDay', 'nextWeek'] as const).map((day) => {
      // Some phrases have no blank before the time: "[今天]LT".
      const phrase = time
        .localeData()
        .calendar(day, time, moment())
        .replace(/(?<! \]?)LT/, ' LT');
      // The phrases, such as "[Hier à] LT", are used within sentences. Only English keeps the capital there.
      const within = time.locale().startsWith('en') ? phrase : phrase.replace(/^\[./, (start) => start.toLowerCase());
      return [day, `${within} ${DateTimeType.getZoneDisplayFormat()}`];
    });
    return { ...Object.fromEntries(phrases), sameElse: otherDays };
  }

  getEpochTime(): number {
    return this.timeInSecondsSinceEpoch;
  }

  /** The time from then until this object was made. */
  getDurationSinceNow(): DurationType {
    return new DurationType(this.nowInSecondsSinceEpoch - this.timeInSecondsSinceEpoch);
  }

  /** "Yesterday at 3:04 PM (CEST)" for a day close to today, else the date without a time. */
  getFormattedStrEx(): string {
    const time = moment.unix(this.timeInSecondsSinceEpoch);
    return time.calendar(null, DateTimeType.getCalendarFormats(time, 'll'));
  }

  compareTo(other: DateTimeType | null | undefined): number {
    return other ? Math.sign(this.timeInSecondsSinceEpoch - other.timeInSecondsSinceEpoch) : -1;
  }
}
