import type { Route, SiteCall } from '../route.ts';
import { poeSchedule } from './poe-schedule.ts';
import { portAccessControlSettings } from './port-access-control-settings.ts';
import { extendWiredPortAllowList } from './port-allow-lists.ts';

export const portRoutes: Route<SiteCall>[] = [
  ...extendWiredPortAllowList,
  ...poeSchedule,
  ...portAccessControlSettings,
];
