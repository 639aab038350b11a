import { mapToCanActivate, type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { ClientListPollingGuard } from '@mobile/site-services/guards/client-list-polling-guard';
import { ClientSelectedGuard } from '@mobile/site-services/guards/client-selected-guard';
import { DeviceEntityDetailsGuard } from '@mobile/site-services/guards/device-entity-details-guard';
import { InventoryPollingGuard } from '@mobile/site-services/guards/inventory-polling-guard';
import { NetworkPollingGuard } from '@mobile/site-services/guards/network-polling-guard';
import { polledBy } from '@mobile/site-services/guards/polling-guard';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';
import { SiteSelectedGuard } from '@mobile/site-services/guards/site-selected-guard';
import { SiteComponent } from './site-component';

const selectsEntity = { canActivate: mapToCanActivate([DeviceEntityDetailsGuard]) };

/** Everything below "/site/" and the id of the open site. */
export const siteRoutes: Routes = [
  {
    path: ':id',
    component: SiteComponent,
    canActivate: mapToCanActivate([SiteSelectedGuard]),
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'home' },
      { path: 'home', loadComponent: () => import('./home/home-page').then((m) => m.HomePage) },
      { path: 'tabs', loadChildren: () => import('./tab-routes').then((m) => m.tabRoutes) },
      { path: 'about', loadComponent: () => import('./about/about-page').then((m) => m.AboutPage) },
      { path: 'administration', loadComponent: standIn },
      {
        path: 'clients',
        ...polledBy(ClientListPollingGuard),
        children: [
          { path: 'client-overview/:id', canActivate: mapToCanActivate([ClientSelectedGuard]), loadComponent: standIn },
          { path: 'client-list', loadComponent: standIn },
          { path: 'client-watchlist', loadComponent: standIn },
        ],
      },
      { path: 'connectivity-test', loadComponent: standIn },
      {
        path: 'network',
        ...polledBy(NetworkPollingGuard),
        loadChildren: () => import('@mobile/networks/network-routes').then((m) => m.networkRoutes),
      },
      {
        path: 'inventory',
        ...polledBy(InventoryPollingGuard),
        children: [
          { path: 'device-list', loadComponent: standIn },
          { path: 'topology', loadComponent: standIn },
          {
            path: 'device-details/:id',
            ...selectsEntity,
            loadChildren: () => import('@mobile/devices/device-details-routes').then((m) => m.deviceDetailsRoutes),
          },
          { path: 'device-stack-details/:id', ...selectsEntity, loadComponent: standIn },
          { path: 'extend-network', ...forAdministrators, loadComponent: standIn },
          { path: 'replace-gateway', ...forAdministrators, loadComponent: standIn },
          { path: 'replace-device', ...forAdministrators, loadComponent: standIn },
          { path: 'replace-stack-device', ...forAdministrators, loadComponent: standIn },
          { path: 'radio-management', ...forAdministrators, loadComponent: standIn },
          { path: 'loop-protection', ...forAdministrators, loadComponent: standIn },
          { path: 'power-schedule', ...forAdministrators, loadComponent: standIn },
          { path: 'dns-servers', ...forAdministrators, loadComponent: standIn },
          { path: '', pathMatch: 'full', redirectTo: 'device-list' },
        ],
      },
      { path: 'applications', loadComponent: standIn },
      { path: 'alerts-list', loadComponent: standIn },
      { path: 'alert-details/:id', loadComponent: standIn },
    ],
  },
];
