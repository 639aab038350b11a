import { mapToCanActivate, type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { EthernetPortGuard } from '@mobile/site-services/guards/ethernet-port-guard';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';
import { TrunkPortGuard } from '@mobile/site-services/guards/trunk-port-guard';

export const ethernetPortRoutes: Routes = [
  {
    path: ':id',
    canActivate: mapToCanActivate([EthernetPortGuard]),
    children: [
      {
        path: 'details',
        children: [
          { path: '', loadComponent: () => import('./port-details/port-details-page').then((m) => m.PortDetailsPage) },
          { path: 'authentication-servers', ...forAdministrators, loadComponent: standIn },
          { path: 'port-power-management', loadComponent: standIn },
          { path: 'port-power-management/power-schedule', ...forAdministrators, loadComponent: standIn },
        ],
      },
      { path: 'port-clients-and-devices', loadComponent: standIn },
      { path: '', pathMatch: 'full', redirectTo: 'details' },
    ],
  },
];

/** Link aggregations. */
export const trunkPortRoutes: Routes = [
  {
    path: ':id',
    canActivate: mapToCanActivate([TrunkPortGuard]),
    children: [
      {
        path: 'details',
        loadComponent: () =>
          import('./link-aggregation-details/link-aggregation-details-page').then((m) => m.LinkAggregationDetailsPage),
      },
      { path: 'port-clients-and-devices', loadComponent: standIn },
      { path: '', pathMatch: 'full', redirectTo: 'details' },
    ],
  },
];
