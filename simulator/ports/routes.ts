/*
 * Joins the port routes of a site into one list: allow lists, the PoE schedule and access control
 * settings.
 */
import type { Route, SiteCall } from '../route.ts';
import { extendWiredPortAllowList } from './extend-wired-port-allow-list.ts';
import { poeSchedule } from './poe-schedule.ts';
import { portAccessControlSettings } from './port-access-control-settings.ts';

export const portRoutes: Route<SiteCall>[] = [
  ...extendWiredPortAllowList,
  ...poeSchedule,
  ...portAccessControlSettings,
];
