import { read, text } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import { type Site } from './site.ts';

function timezoneRecord(site: Site) {
  // Swedish writes dates as ISO 8601 does.
  const time = new Intl.DateTimeFormat('sv', { timeZone: site.timezoneIana, dateStyle: 'short', timeStyle: 'medium' });
  return { timezoneIana: site.timezoneIana, currentTimeStr: time.format(site.now * 1000).replace(' ', 'T') };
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
      return timezoneRecord(site);
    },
  },
];

function isTimezone(name: string): boolean {
  try {
    return new Intl.DateTimeFormat('en', { timeZone: name }) !== undefined;
  } catch {
    return false;
  }
}
