import type { ApiWeekday } from '../../../src/common/vocabulary/api-enums.ts';

const weekdays: ApiWeekday[] = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

const formats = new Map<string, Intl.DateTimeFormat>();

/** What the clocks of the zone show at that moment, as "2026-03-29T14:05:00". */
export function localTime(time: number, timezoneIana: string): string {
  // Swedish writes dates as ISO 8601 does.
  const format =
    formats.get(timezoneIana) ??
    new Intl.DateTimeFormat('sv', { timeZone: timezoneIana, dateStyle: 'short', timeStyle: 'medium' });
  formats.set(timezoneIana, format);
  return format.format(time * 1000).replace(' ', 'T');
}

/** The moment at which the clocks of the zone show that time. */
export function momentOf(localText: string, timezoneIana: string): number {
  const asUtc = Date.parse(`${localText}Z`) / 1000;
  const offsetAt = (time: number) => Date.parse(`${localTime(time, timezoneIana)}Z`) / 1000 - time;
  // The offset that holds at the first guess can be that of the other side of a clock change.
  return asUtc - offsetAt(asUtc - offsetAt(asUtc));
}

export function weekdayOf(localText: string): ApiWeekday {
  return weekdays[new Date(`${localText}Z`).getUTCDay()];
}

/** The first moment after `time` that is this weekday and time of day ("HH:mm") in the zone. */
export function nextWeekly(time: number, day: ApiWeekday, timeOfDay: string, timezoneIana: string): number {
  const today = Date.parse(`${localTime(time, timezoneIana).slice(0, 10)}Z`);
  for (let ahead = 0; ; ahead++) {
    const date = new Date(today + ahead * 86_400_000).toISOString().slice(0, 10);
    const moment = momentOf(`${date}T${timeOfDay}:00`, timezoneIana);
    if (moment > time && weekdayOf(`${date}T00:00:00`) === day) return moment;
  }
}
