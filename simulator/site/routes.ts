/*
 * Joins the route lists of the site's parts, from administration to time zone, into one list whose
 * handlers are called with a site, keeping the order given here.
 */
import type { Route, SiteCall } from '../route.ts';
import { administration } from './administration.ts';
import { alerts } from './alerts.ts';
import { capabilities } from './capabilities.ts';
import { landingPage } from './landing-page.ts';
import { maintenance } from './maintenance.ts';
import { systemHealth } from './system-health.ts';
import { techSupport } from './tech-support.ts';
import { timezone } from './timezone.ts';

export const siteRoutes: Route<SiteCall>[] = [
  ...administration,
  ...alerts,
  ...capabilities,
  ...landingPage,
  ...maintenance,
  ...systemHealth,
  ...techSupport,
  ...timezone,
];
