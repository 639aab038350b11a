/*
 * Joins the routes of the device calls into one list. A new group of routes has to be spread into
 * it to be part of this list.
 */
import type { Route, SiteCall } from '../route.ts';
import { deviceDetails } from './device-details.ts';
import { deviceStacks } from './device-stacks.ts';
import { firmware } from './firmware.ts';
import { inventory } from './inventory.ts';
import { led } from './led.ts';
import { powerSummary } from './power-summary.ts';
import { radioManagement } from './radio-management.ts';
import { spanningTree } from './spanning-tree.ts';

export const deviceRoutes: Route<SiteCall>[] = [
  ...deviceDetails,
  ...deviceStacks,
  ...firmware,
  ...inventory,
  ...led,
  ...powerSummary,
  ...radioManagement,
  ...spanningTree,
];
