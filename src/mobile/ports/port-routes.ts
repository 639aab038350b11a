import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

export const ethernetPortRoutes: Routes = [
  {
    path: ':id',
    children: [
      {
        path: 'details',
        children: [
          { path: '', loadComponent: standIn },
          { path: 'authentication-servers', loadComponent: standIn },
          { path: 'port-power-management', loadComponent: standIn },
          { path: 'port-power-management/power-schedule', loadComponent: standIn },
        ],
      },
      { path: 'authentication-servers', loadComponent: standIn },
      { path: 'port-clients-and-devices', loadComponent: standIn },
      { path: '', pathMatch: 'full', redirectTo: 'details' },
    ],
  },
];

/** Link aggregations. */
export const trunkPortRoutes: Routes = [
  {
    path: ':id',
    children: [
      { path: 'details', loadComponent: standIn },
      { path: 'port-clients-and-devices', loadComponent: standIn },
      { path: '', pathMatch: 'full', redirectTo: 'details' },
    ],
  },
];
