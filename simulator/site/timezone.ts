/*
 * Reads and changes a site's time zone, answering both calls with the zone and the current local
 * time in it.
 */
import { read, text } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import { localTime } from './local-time.ts';
import type { Site } from './site.ts';

function timezoneRecord({ timezoneIana, now }: Site) {
  return { timezoneIana, currentTimeStr: localTime(now, timezoneIana) };
}

export const timezone: Route<SiteCall>[] = [
  { method: 'GET', path: 'timezone', answer: ({ site }) => timezoneRecord(site) },
  {
    method: 'PUT',
    path: 'timezone',
    answer: ({ site, body }) => {
      const { timezoneIana } = read(body, { timezoneIana: text });
      if (!isTimezone(timezoneIana)) throw new Refusal(400, { error: 'unknown time zone' });
      site.timezoneIana = timezoneIana;
      // Has to follow the assignment, so that planning sees the new zone.
      site.maintenance.plan();
      return timezoneRecord(site);
    },
  },
];

function isTimezone(name: string): boolean {
  try {
    // The constructor throws a `RangeError` for an unknown zone, so the comparison is true
    // whenever it is reached.
    return new Intl.DateTimeFormat('en', { timeZone: name }) !== undefined;
  } catch {
    return false;
  }
}
