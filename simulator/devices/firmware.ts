/*
 * Reports from the maintenance state of the site whether an update is under way and which version
 * is current, and starts an update on the imageUpgrade action.
 */
import type { Route, SiteCall } from '../route.ts';
import { startUpdate } from '../sites/rules/maintenance.ts';

export const firmware: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'firmware',
    answer: ({ site: { maintenance } }) => ({
      imageUpgradeState: maintenance.startedAt !== undefined ? 'in-progress' : 'idle',
      firmwareVersion: maintenance.currentVersion,
      firmwareBuild: '0',
    }),
  },
  { method: 'POST', path: 'firmware', action: 'imageUpgrade', answer: ({ site }) => startUpdate(site) },
];
