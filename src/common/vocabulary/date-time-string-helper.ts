import { moment, type Moment } from './time';

type MaybeMoment = Moment | null | undefined;

/** How the display language writes dates and times of day. Schedules keep these as moments on one fixed day. */
export abstract class DateTimeStringHelper {
  /** What the site's clock shows at "HH:mm" on the given day. */
  static parseDateTimeString(time: string | null | undefined, date = '1970/01/01'): Moment | undefined {
    const read = time && date ? moment(`${date} ${time}`, 'YYYY/MM/DD HH:mm', true) : undefined;
    return read?.isValid() ? read : undefined;
  }

  /** "3:00 AM" or "03:00", as the display language has it. */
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

  /** The format of a date with its weekday: the display language's longest format without its time. */
  static getLocaleLongDateNoTimeFormat(): string {
    return moment
      .localeData()
      .longDateFormat('LLLL')
      .replace(/,? (\[às\] )?(A )?(HH|H|h):mm( A)?$|Ah点mm分$/, '');
  }
}
