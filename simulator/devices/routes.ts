import type { Route, SiteCall } from '../route.ts';
import { connectivityTest, stackConnectivityTest } from './connectivity-test.ts';
import { deviceDetails } from './device-details.ts';
import { deviceStacks } from './device-stacks.ts';
import { extendNetwork } from './extend-network.ts';
import { firmware } from './firmware.ts';
import { graphTopology } from './graph-topology.ts';
import { inventory } from './inventory.ts';
import { led } from './led.ts';
import { poeSchedule } from './poe-schedule.ts';
import { extendWiredPortAllowList } from './port-allow-lists.ts';
import { powerSummary } from './power-summary.ts';
import { radioManagement } from './radio-management.ts';
import { replaceDevice } from './replace-device.ts';
import { spanningTree } from './spanning-tree.ts';

export const deviceRoutes: Route<SiteCall>[] = [
  ...connectivityTest,
  ...deviceDetails,
  ...deviceStacks,
  ...extendNetwork,
  ...extendWiredPortAllowList,
  ...firmware,
  ...graphTopology,
  ...inventory,
  ...led,
  ...poeSchedule,
  ...powerSummary,
  ...radioManagement,
  ...replaceDevice,
  ...spanningTree,
  ...stackConnectivityTest,
];
