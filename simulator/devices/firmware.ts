import type { Route, SiteCall } from '../route.ts';

export const firmware: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'firmware',
    answer: ({ site: { maintenance } }) => ({
      imageUpgradeState: maintenance.isRunning ? 'in-progress' : 'idle',
      firmwareVersion: maintenance.currentVersion,
      firmwareBuild: '0',
    }),
  },
  { method: 'POST', path: 'firmware', action: 'imageUpgrade', answer: ({ site }) => site.maintenance.start() },
];
