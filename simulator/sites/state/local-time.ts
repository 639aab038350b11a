import type { ApiWeekday } from '../../../src/common/vocabulary/api-enums.ts';

const weekdays: ApiWeekday[] = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

const formats = new Map<string, Intl.DateTimeFormat>();

/** The local time in a time zone, such as "2026-03-29T14:05:00". */
export function localTime(time: number, timezoneIana: string): string {
  // The Swedish format is the same as ISO 8601.
  const format =
    formats.get(timezoneIana) ??
    new Intl.DateTimeFormat('sv', { timeZone: timezoneIana, dateStyle: 'short', timeStyle: 'medium' });
  formats.set(timezoneIana, format);
  return format.format(time * 1000).replace(' ', 'T');
}

/** The time at which the clocks in the zone show `localText`. */
export function momentOf(localText: string, timezoneIana: string): number {
  const asUtc = Date.parse(`${localText}Z`) / 1000;
  const offsetAt = (time: number) => Date.parse(`${localTime(time, timezoneIana)}Z`) / 1000 - time;
  // The first guess can be on the other side of a clock change, with another offset. So the offset is calculated twice.
  return asUtc - offsetAt(asUtc - offsetAt(asUtc));
}

export function weekdayOf(localText: string): ApiWeekday {
  return weekdays[new Date(`${localText}Z`).getUTCDay()];
}

/** The first time after `time` with this weekday and time of day ("HH:mm") in the zone. */
export function nextWeekly(time: number, day: ApiWeekday, timeOfDay: string, timezoneIana: string): number {
  const today = Date.parse(`${localTime(time, timezoneIana).slice(0, 10)}Z`);
  for (let ahead = 0; ; ahead++) {
    const date = new Date(today + ahead * 86_400_000).toISOString().slice(0, 10);
    const moment = momentOf(`${date}T${timeOfDay}:00`, timezoneIana);
    if (moment > time && weekdayOf(`${date}T00:00:00`) === day) return moment;
  }
}
