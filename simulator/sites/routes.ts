/*
 * Joins the routes of all areas of a site into one list. An area's routes are part of it only if
 * they are spread here.
 */
import type { Route, SiteCall } from '../route.ts';
import { administration } from './administration.ts';
import { capabilities } from './capabilities.ts';
import { landingPage } from './landing-page.ts';
import { maintenance } from './maintenance.ts';
import { techSupport } from './tech-support.ts';
import { timezone } from './timezone.ts';

export const siteRoutes: Route<SiteCall>[] = [
  ...administration,
  ...capabilities,
  ...landingPage,
  ...maintenance,
  ...techSupport,
  ...timezone,
];
