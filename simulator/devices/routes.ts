import type { Route, SiteCall } from '../route.ts';
import { deviceStacks } from './device-stacks.ts';
import { inventory } from './inventory.ts';
import { poeSchedule } from './poe-schedule.ts';
import { radioManagement } from './radio-management.ts';
import { spanningTree } from './spanning-tree.ts';

export const deviceRoutes: Route<SiteCall>[] = [
  ...deviceStacks,
  ...inventory,
  ...poeSchedule,
  ...radioManagement,
  ...spanningTree,
];
