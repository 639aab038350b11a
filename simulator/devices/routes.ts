import type { Route, SiteCall } from '../route.ts';
import { deviceStacks } from './device-stacks.ts';
import { extendNetwork } from './extend-network.ts';
import { graphTopology } from './graph-topology.ts';
import { inventory } from './inventory.ts';
import { poeSchedule } from './poe-schedule.ts';
import { radioManagement } from './radio-management.ts';
import { replaceDevice } from './replace-device.ts';
import { spanningTree } from './spanning-tree.ts';

export const deviceRoutes: Route<SiteCall>[] = [
  ...deviceStacks,
  ...extendNetwork,
  ...graphTopology,
  ...inventory,
  ...poeSchedule,
  ...radioManagement,
  ...replaceDevice,
  ...spanningTree,
];
