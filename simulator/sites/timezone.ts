/*
 * Serves a site's time zone for reading and writing. Both routes answer with the same record, so a
 * PUT returns the zone it has just stored along with the site's local time.
 */
import { type Check, read, text } from '../body.ts';
import { Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import { planUpdate } from './rules/maintenance.ts';
import type { Site } from './site.ts';
import { localTime } from './state/local-time.ts';

/** The name of a time zone. */
export const timezoneName: Check<string> = (value, name) => {
  const sent = text(value, name);
  try {
    // The result is dropped; the call only shows whether the name makes `localTime` throw.
    localTime(0, sent);
    return sent;
  } catch {
    throw new Refusal(400, { error: `${name} must be a time zone` });
  }
};

function timezoneRecord({ timezoneIana, localTime: currentTimeStr }: Site) {
  return { timezoneIana, currentTimeStr };
}

export const timezone: Route<SiteCall>[] = [
  { method: 'GET', path: 'timezone', answer: ({ site }) => timezoneRecord(site) },
  {
    method: 'PUT',
    path: 'timezone',
    answer: ({ site, body }) => {
      // A refused name throws before the assignment, so the old zone stays. `planUpdate` comes
      // afterwards because it gets the site with its new zone.
      site.timezoneIana = read(body, { timezoneIana: timezoneName }).timezoneIana;
      planUpdate(site);
      return timezoneRecord(site);
    },
  },
];
