/*
 * Joins the routes for alerts, connectivity tests, topology and system health into the one list of
 * monitoring routes of a site.
 */
import type { Route, SiteCall } from '../route.ts';
import { alerts } from './alerts.ts';
import { connectivityTest, stackConnectivityTest } from './connectivity-test.ts';
import { graphTopology } from './graph-topology.ts';
import { systemHealth } from './system-health.ts';

export const monitoringRoutes: Route<SiteCall>[] = [
  ...alerts,
  ...connectivityTest,
  ...graphTopology,
  ...stackConnectivityTest,
  ...systemHealth,
];
