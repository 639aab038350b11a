import { type Routes } from '@angular/router';
import { freshInventory } from '@mobile/site-services/guards/fresh-inventory';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';
import { deviceEntityRoutes } from './device-entity-routes';

export const deviceDetailsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./device-details/device-details-page').then((m) => m.DeviceDetailsPage),
  },
  {
    path: 'device-action/remove',
    ...forAdministrators,
    loadComponent: () => import('./remove/remove-device-page').then((m) => m.RemoveDevicePage),
  },
  {
    path: 'device-action/switch-to-local-management',
    ...forAdministrators,
    loadComponent: () =>
      import('./local-management/switch-to-local-management-page').then((m) => m.SwitchToLocalManagementPage),
  },
  {
    path: 'lan-parameters',
    canActivate: [freshInventory],
    loadComponent: () => import('./lan-parameters/lan-parameters-page').then((m) => m.LanParametersPage),
  },
  {
    path: 'ethernet-port',
    loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.ethernetPortRoutes),
  },
  { path: 'trunk-port', loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.trunkPortRoutes) },
  {
    path: 'radio-details',
    canActivate: [...forAdministrators.canActivate, freshInventory],
    loadComponent: () => import('./radio-details/radio-details-page').then((m) => m.RadioDetailsPage),
  },
  {
    path: 'radio-assignment',
    canActivate: [freshInventory],
    loadComponent: () => import('./radio-assignment/radio-assignment-page').then((m) => m.RadioAssignmentPage),
  },
  {
    path: 'create-stack',
    ...forAdministrators,
    loadChildren: () => import('@mobile/onboarding/stack-routes').then((m) => m.createStackRoutes),
  },
  ...deviceEntityRoutes,
];
