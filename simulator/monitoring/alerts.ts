/*
 * Lists the alerts of a site, cleared ones too, as records for the app.
 */
import type { Route, SiteCall } from '../route.ts';
import { alertRecord } from './rules/alerts.ts';

export const alerts: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'alerts',
    answer: ({ site }) => ({ elements: site.alerts.all.map((alert) => alertRecord(site, alert)) }),
  },
];
