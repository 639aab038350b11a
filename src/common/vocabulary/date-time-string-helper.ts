import { moment, type Moment } from './time';

type MaybeMoment = Moment | null | undefined;

/**
 * Writes dates and times of day as the display language does. Schedules keep a time of day as a moment of one fixed
 * day.
 */
export abstract class DateTimeStringHelper {
  /** The moment of the given day at which the site's clock shows `time` ("HH:mm"). */
  static parseDateTimeString(time: string | null | undefined, date = '1970/01/01'): Moment | undefined {
    const read = time && date ? moment(`${date} ${time}`, 'YYYY/MM/DD HH:mm', true) : undefined;
    return read?.isValid() ? read : undefined;
  }

  /** "3:00 AM" or "03:00", depending on the display language. */
  static getFormattedTimeFromString(time: MaybeMoment): string {
    return time?.clone().locale(moment.locale()).format('LT') ?? '';
  }

  static getTimeDateIn24HourFormat(time: MaybeMoment): string {
    return time?.format('HH:mm') ?? '';
  }

  static getLocalDateTimeFormat(time: MaybeMoment): string {
    return time?.format('YYYY-MM-DDTHH:mm:ss') ?? '';
  }

  static isLocale12HourFormat(): boolean {
    return ['A h:mm', 'h:mm A'].includes(moment.localeData().longDateFormat('LT'));
  }

  /** The display language's longest date format with the weekday, but without the time. */
  static getLocaleLongDateNoTimeFormat(): string {
    return moment
      .localeData()
      .longDateFormat('LLLL')
      .replace(/,? (\[às\] )?(A )?(HH|H|h):mm( A)?$|Ah点mm分$/, '');
  }
}
