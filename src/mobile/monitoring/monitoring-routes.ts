import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

export const monitoringRoutes: Routes = [
  { path: 'alerts-list', loadComponent: standIn },
  { path: 'alert-details/:id', loadComponent: standIn },
  { path: 'connectivity-test', loadComponent: standIn },
];

export const systemHealthRoutes: Routes = [{ path: '', loadComponent: standIn }];

export const topologyRoutes: Routes = [
  { path: '', loadComponent: () => import('./topology/topology-page').then((m) => m.TopologyPage) },
];
