import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

/** Everything below "/site/" and the id of the open site. */
export const siteRoutes: Routes = [
  {
    path: ':id',
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'home' },
      { path: 'home', loadComponent: () => import('./home/home-page').then((m) => m.HomePage) },
      { path: 'tabs', loadChildren: () => import('./tab-routes').then((m) => m.tabRoutes) },
      { path: 'about', loadComponent: () => import('./about/about-page').then((m) => m.AboutPage) },
      { path: 'administration', loadComponent: standIn },
      {
        path: 'clients',
        children: [
          { path: 'client-overview/:id', loadComponent: standIn },
          { path: 'client-list', loadComponent: standIn },
          { path: 'client-watchlist', loadComponent: standIn },
        ],
      },
      { path: 'connectivity-test', loadComponent: standIn },
      { path: 'network', loadChildren: () => import('@mobile/networks/network-routes').then((m) => m.networkRoutes) },
      {
        path: 'inventory',
        children: [
          { path: 'device-list', loadComponent: standIn },
          { path: 'topology', loadComponent: standIn },
          {
            path: 'device-details/:id',
            loadChildren: () => import('@mobile/devices/device-details-routes').then((m) => m.deviceDetailsRoutes),
          },
          { path: 'device-stack-details/:id', loadComponent: standIn },
          { path: 'extend-network', loadComponent: standIn },
          { path: 'replace-gateway', loadComponent: standIn },
          { path: 'replace-device', loadComponent: standIn },
          { path: 'replace-stack-device', loadComponent: standIn },
          { path: 'radio-management', loadComponent: standIn },
          { path: 'loop-protection', loadComponent: standIn },
          { path: 'power-schedule', loadComponent: standIn },
          { path: 'dns-servers', loadComponent: standIn },
          { path: '', pathMatch: 'full', redirectTo: 'device-list' },
        ],
      },
      { path: 'applications', loadComponent: standIn },
      { path: 'alerts-list', loadComponent: standIn },
      { path: 'alert-details/:id', loadComponent: standIn },
    ],
  },
];
