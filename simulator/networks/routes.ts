import type { Route, SiteCall } from '../route.ts';
import { extendWirelessNetworkAllowList } from './extend-wireless-network-allow-list.ts';
import { networksSummary } from './networks-summary.ts';
import { wiredNetworks } from './wired-networks.ts';

export const networkRoutes: Route<SiteCall>[] = [
  ...extendWirelessNetworkAllowList,
  ...networksSummary,
  ...wiredNetworks,
];
