import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

export const deviceDetailsRoutes: Routes = [
  { path: '', pathMatch: 'full', loadComponent: standIn },
  { path: 'device-action/restart', loadComponent: standIn },
  { path: 'device-action/locate', loadComponent: standIn },
  { path: 'device-action/remove', loadComponent: standIn },
  { path: 'device-action/switch-to-local-management', loadComponent: standIn },
  { path: 'lan-parameters', loadComponent: standIn },
  {
    path: 'ethernet-port',
    loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.ethernetPortRoutes),
  },
  { path: 'trunk-port', loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.trunkPortRoutes) },
  { path: 'radio-details', loadComponent: standIn },
  { path: 'radio-assignment', loadComponent: standIn },
  { path: 'switch-routing', loadComponent: standIn },
  { path: 'port-mirroring', loadComponent: standIn },
  { path: 'jumbo-frame', loadComponent: standIn },
  { path: 'create-stack', loadComponent: standIn },
];
