/*
 * Translates requests about a site's software updates into calls of the update rules. Input is
 * checked here, while the rules decide whether an update can be started, postponed or scheduled.
 * Except for scheduling, each route answers with the complete maintenance record.
 */
import { oneOf, read, text } from '../body.ts';
import { Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import { maintenanceRecord, planUpdate, postponeUpdate, scheduleUpdate, startUpdate } from './rules/maintenance.ts';
import type { Site } from './site.ts';
import { momentOf } from './state/local-time.ts';
import { timeOfDay, weekdays } from './state/schedules.ts';

/** Reads a local date and time. Refuses invalid dates such as "2026-02-30". */
function localDateTime(site: Site, body: unknown): number {
  const { localDateTime: sent } = read(body, { localDateTime: text });
  const date = new Date(`${sent}Z`);
  // A parser can turn February 30 into March 2. Writing the date as text again and comparing it
  // reveals this, and also refuses a time without seconds.
  if (!/^20\d\d-/.test(sent) || Number.isNaN(date.getTime()) || date.toISOString() !== `${sent}.000Z`) {
    throw new Refusal(400, { error: 'localDateTime must be like 2026-03-29T03:00:00' });
  }
  // The "Z" above served only for the check. The time itself is meant in the zone of the site.
  return momentOf(sent, site.timezoneIana);
}

export const maintenance: Route<SiteCall>[] = [
  { method: 'GET', path: 'maintenance', answer: ({ site }) => maintenanceRecord(site) },
  {
    method: 'PUT',
    path: 'maintenance',
    answer: ({ site, body }) => {
      // Both values are read before either is assigned, so a refused request changes nothing.
      Object.assign(site.maintenance, read(body, { day: oneOf(weekdays), startTime: timeOfDay }));
      planUpdate(site);
      return maintenanceRecord(site);
    },
  },
  {
    method: 'POST',
    path: 'maintenance',
    action: 'updateSoftwareNow',
    answer: ({ site }) => {
      startUpdate(site);
      return maintenanceRecord(site);
    },
  },
  {
    method: 'POST',
    path: 'maintenance',
    action: 'postponeSoftwareUpdate',
    answer: ({ site }) => {
      postponeUpdate(site);
      return maintenanceRecord(site);
    },
  },
  {
    method: 'POST',
    path: 'maintenance/schedule',
    answer: ({ site, body }) => scheduleUpdate(site, localDateTime(site, body)),
  },
];
