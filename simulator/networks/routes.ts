import type { Route, SiteCall } from '../route.ts';
import { networksSummary } from './networks-summary.ts';
import { wiredNetworks } from './wired-networks.ts';

export const networkRoutes: Route<SiteCall>[] = [...networksSummary, ...wiredNetworks];
