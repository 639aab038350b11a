import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

export const helpRoutes: Routes = [
  { path: 'help-welcome', loadComponent: standIn },
  { path: 'help-login', loadComponent: standIn },
  { path: 'help-create-account', loadComponent: standIn },
  { path: 'help-topology', loadComponent: standIn },
  { path: 'help-getting-ready', loadComponent: standIn },
  { path: 'help-lights', loadComponent: standIn },
  { path: 'help-power-options', loadComponent: standIn },
  { path: 'help-troubleshooting', loadComponent: standIn },
  { path: 'help-and-support', loadComponent: standIn },
  { path: 'help-bluetooth', loadComponent: standIn },
  { path: 'help-app-permissions', loadComponent: standIn },
  { path: 'help-location', loadComponent: standIn },
  { path: 'help-registration-failed', loadComponent: standIn },
  { path: 'help-create-network', loadComponent: standIn },
  { path: 'help-add-devices-manual', loadComponent: standIn },
  { path: 'help-add-devices-camera', loadComponent: standIn },
  { path: 'help-add-devices-auto-discovery', loadComponent: standIn },
];
