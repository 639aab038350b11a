import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';

export const deviceDetailsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./device-details/device-details-page').then((m) => m.DeviceDetailsPage),
  },
  { path: 'device-action/restart', loadComponent: standIn },
  { path: 'device-action/locate', loadComponent: standIn },
  { path: 'device-action/remove', ...forAdministrators, loadComponent: standIn },
  { path: 'device-action/switch-to-local-management', ...forAdministrators, loadComponent: standIn },
  {
    path: 'lan-parameters',
    loadComponent: () => import('./lan-parameters/lan-parameters-page').then((m) => m.LanParametersPage),
  },
  {
    path: 'ethernet-port',
    loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.ethernetPortRoutes),
  },
  { path: 'trunk-port', loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.trunkPortRoutes) },
  { path: 'radio-details', ...forAdministrators, loadComponent: standIn },
  { path: 'radio-assignment', loadComponent: standIn },
  {
    path: 'switch-routing',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.switchRoutingRoutes),
  },
  {
    path: 'port-mirroring',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.portMirroringRoutes),
  },
  {
    path: 'jumbo-frame',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.jumboFrameRoutes),
  },
  {
    path: 'create-stack',
    ...forAdministrators,
    loadChildren: () => import('@mobile/onboarding/site-device-routes').then((m) => m.createStackRoutes),
  },
];
