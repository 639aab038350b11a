/*
 * Builds one flat record of a site's health on each GET, merging the members of healthRecord with
 * counts and times taken from the site's alerts, clients and devices.
 */
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { healthRecord } from './rules/alerts.ts';

function systemHealthRecord(site: Site) {
  const { alerts, clients, devices, now } = site;
  const watched = clients.all.filter((client) => client.isWatchlisted);
  // Without devices this is empty and Math.max() would give -Infinity, so the reboot time is then
  // counted from the site's creation.
  const starts = devices.all.map((device) => device.startedAt);
  return {
    ...healthRecord(site),
    devicesInProblemCount: devices.all.filter(({ id }) => alerts.activeAbout(id).length > 0).length,
    watchedClientsCount: watched.length,
    watchedClientsInProblemCount: watched.filter(({ id }) => alerts.activeAbout(id).length > 0).length,
    lastDeviceRebootInSeconds: now - (starts.length > 0 ? Math.max(...starts) : site.createdTime),
    instantThroughputInBitsPerSecond: clients.throughputInBitsPerSecond,
    siteCreationTime: site.createdTime,
  };
}

export const systemHealth: Route<SiteCall>[] = [
  { method: 'GET', path: 'systemHealth', answer: ({ site }) => systemHealthRecord(site) },
];
