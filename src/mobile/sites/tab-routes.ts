/*
 * Maps each tab of a site to the routes of its area, all as children of the component with the tab
 * bar. Three of the tabs, for clients, inventory and networks, also spread in what `polledBy`
 * returns for their guard. The areas are loaded through dynamic imports.
 */
import { type Routes } from '@angular/router';
import { ClientListPollingGuard } from '@mobile/site-services/guards/client-list-polling-guard';
import { InventoryPollingGuard } from '@mobile/site-services/guards/inventory-polling-guard';
import { NetworkPollingGuard } from '@mobile/site-services/guards/network-polling-guard';
import { polledBy } from '@mobile/site-services/guards/polling-guard';
import { SelectedTabBarComponent } from './selected-tab-bar/selected-tab-bar-component';

/** The main views of a site, which the tab bar opens. */
export const tabRoutes: Routes = [
  {
    path: '',
    component: SelectedTabBarComponent,
    children: [
      {
        path: 'clients',
        ...polledBy(ClientListPollingGuard),
        // The import runs only when the router first needs this tab, so the code of an unopened
        // tab isn't loaded by this route. The same holds for the tabs below.
        loadChildren: () => import('@mobile/clients/client-routes').then((m) => m.clientTabRoutes),
      },
      {
        path: 'system-health',
        loadChildren: () => import('@mobile/monitoring/monitoring-routes').then((m) => m.systemHealthRoutes),
      },
      {
        path: 'inventory',
        ...polledBy(InventoryPollingGuard),
        loadChildren: () => import('@mobile/devices/inventory-routes').then((m) => m.inventoryTabRoutes),
      },
      {
        path: 'applications',
        loadChildren: () => import('@mobile/clients/application-routes').then((m) => m.applicationRoutes),
      },
      {
        path: 'networks-list',
        ...polledBy(NetworkPollingGuard),
        loadChildren: () => import('@mobile/networks/network-routes').then((m) => m.networkListRoutes),
      },
    ],
  },
];
