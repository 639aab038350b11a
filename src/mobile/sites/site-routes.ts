/*
 * Maps the addresses below a site's id to pages that are loaded on first use. SiteSelectedGuard
 * runs before SiteComponent is created, and the children then appear within that component.
 * Clients, network and inventory also take route properties from polledBy, each with its own
 * guard.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { ClientListPollingGuard } from '@mobile/site-services/guards/client-list-polling-guard';
import { InventoryPollingGuard } from '@mobile/site-services/guards/inventory-polling-guard';
import { NetworkPollingGuard } from '@mobile/site-services/guards/network-polling-guard';
import { polledBy } from '@mobile/site-services/guards/polling-guard';
import { SiteSelectedGuard } from '@mobile/site-services/guards/site-selected-guard';
import { SiteComponent } from './site-component';

/** All pages of an open site. The address begins with "/site/" and the id of the site. */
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
      {
        path: 'administration',
        loadChildren: () => import('./administration/administration-routes').then((m) => m.administrationRoutes),
      },
      {
        path: 'clients',
        ...polledBy(ClientListPollingGuard),
        // Stands after the spread, so it would win over a property of the same name from polledBy.
        loadChildren: () => import('@mobile/clients/client-routes').then((m) => m.clientRoutes),
      },
      {
        path: 'network',
        ...polledBy(NetworkPollingGuard),
        loadChildren: () => import('@mobile/networks/network-routes').then((m) => m.networkRoutes),
      },
      {
        path: 'inventory',
        ...polledBy(InventoryPollingGuard),
        loadChildren: () => import('@mobile/devices/inventory-routes').then((m) => m.inventoryRoutes),
      },
      {
        path: 'applications',
        loadChildren: () => import('@mobile/clients/application-routes').then((m) => m.applicationRoutes),
      },
      {
        path: '',
        // Takes the addresses that no route above has matched. An empty path without pathMatch
        // fits any address, so it belongs last: further up, its routes would be loaded and tried
        // before those below it. The redirect to `home` needs `full` for the same reason.
        loadChildren: () => import('@mobile/monitoring/monitoring-routes').then((m) => m.monitoringRoutes),
      },
    ],
  },
];
