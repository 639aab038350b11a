import { type Check, read, text } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import { localTime } from './local-time.ts';
import type { Site } from './site.ts';

/** The name of a time zone. */
export const timezoneName: Check<string> = (value, name) => {
  const sent = text(value, name);
  try {
    localTime(0, sent);
    return sent;
  } catch {
    throw new Refusal(400, { error: `${name} must be a time zone` });
  }
};

function timezoneRecord({ timezoneIana, now }: Site) {
  return { timezoneIana, currentTimeStr: localTime(now, timezoneIana) };
}

export const timezone: Route<SiteCall>[] = [
  { method: 'GET', path: 'timezone', answer: ({ site }) => timezoneRecord(site) },
  {
    method: 'PUT',
    path: 'timezone',
    answer: ({ site, body }) => {
      site.timezoneIana = read(body, { timezoneIana: timezoneName }).timezoneIana;
      site.maintenance.plan();
      return timezoneRecord(site);
    },
  },
];
