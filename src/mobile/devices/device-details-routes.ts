import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';

export const deviceDetailsRoutes: Routes = [
  { path: '', pathMatch: 'full', loadComponent: standIn },
  { path: 'device-action/restart', loadComponent: standIn },
  { path: 'device-action/locate', loadComponent: standIn },
  { path: 'device-action/remove', ...forAdministrators, loadComponent: standIn },
  { path: 'device-action/switch-to-local-management', ...forAdministrators, loadComponent: standIn },
  { path: 'lan-parameters', loadComponent: standIn },
  {
    path: 'ethernet-port',
    loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.ethernetPortRoutes),
  },
  { path: 'trunk-port', loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.trunkPortRoutes) },
  { path: 'radio-details', ...forAdministrators, loadComponent: standIn },
  { path: 'radio-assignment', loadComponent: standIn },
  { path: 'switch-routing', ...forAdministrators, loadComponent: standIn },
  { path: 'port-mirroring', ...forAdministrators, loadComponent: standIn },
  { path: 'jumbo-frame', ...forAdministrators, loadComponent: standIn },
  { path: 'create-stack', ...forAdministrators, loadComponent: standIn },
];
