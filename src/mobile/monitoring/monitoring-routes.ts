/*
 * Maps the paths of the monitoring pages to their components, in three separate lists. Each route
 * imports its page dynamically, so that the code can be loaded when the route is opened.
 */
import { type Routes } from '@angular/router';

export const monitoringRoutes: Routes = [
  { path: 'alerts-list', loadComponent: () => import('./alerts-list/alerts-list-page').then((m) => m.AlertsListPage) },
  {
    path: 'alert-details/:id',
    // Links must encode the id, since a slash in it would add a segment that this path doesn't
    // match.
    loadComponent: () => import('./alert-details/alert-details-page').then((m) => m.AlertDetailsPage),
  },
  {
    path: 'connectivity-test',
    loadComponent: () => import('./connectivity-test/connectivity-test-page').then((m) => m.ConnectivityTestPage),
  },
  {
    path: 'connectivity-test/state',
    loadComponent: () =>
      import('./connectivity-test/connectivity-test-state-page').then((m) => m.ConnectivityTestStatePage),
  },
];

/**
 * The empty path shows the page at the very path under which this list is mounted.
 */
export const systemHealthRoutes: Routes = [
  { path: '', loadComponent: () => import('./system-health/system-health-page').then((m) => m.SystemHealthPage) },
];

export const topologyRoutes: Routes = [
  { path: '', loadComponent: () => import('./topology/topology-page').then((m) => m.TopologyPage) },
];
