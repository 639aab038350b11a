import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

/** The wizard that sets up a new site. */
export const newSiteRoutes: Routes = [
  { path: '', loadComponent: standIn },
  { path: 'topology', loadComponent: standIn },
  { path: 'connectivity', loadComponent: standIn },
  { path: 'device/plug-in', loadComponent: standIn },
  { path: 'device/stand-by', loadComponent: standIn },
  { path: 'device/enable-bluetooth', loadComponent: standIn },
  { path: 'device/enable-location', loadComponent: standIn },
  { path: 'device/add', loadComponent: standIn },
  { path: 'network-location', loadComponent: standIn },
  { path: 'create-network', loadComponent: standIn },
  { path: 'network-created', loadComponent: standIn },
  { path: 'setup-cancel', loadComponent: standIn },
];
