import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { ClientListPollingGuard } from '@mobile/site-services/guards/client-list-polling-guard';
import { InventoryPollingGuard } from '@mobile/site-services/guards/inventory-polling-guard';
import { NetworkPollingGuard } from '@mobile/site-services/guards/network-polling-guard';
import { polledBy } from '@mobile/site-services/guards/polling-guard';
import { SelectedTabBarComponent } from './selected-tab-bar/selected-tab-bar-component';

/** The main views of a site, reached through the tab bar. */
export const tabRoutes: Routes = [
  {
    path: '',
    component: SelectedTabBarComponent,
    children: [
      {
        path: 'clients',
        ...polledBy(ClientListPollingGuard),
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'client-list' },
          { path: 'client-list', loadComponent: standIn },
          { path: 'block-client-list', loadComponent: standIn },
          { path: 'client-watchlist', loadComponent: standIn },
        ],
      },
      { path: 'system-health', loadComponent: standIn },
      {
        path: 'inventory',
        ...polledBy(InventoryPollingGuard),
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'device-list' },
          { path: 'device-list', loadComponent: standIn },
          { path: 'topology', loadComponent: standIn },
        ],
      },
      { path: 'applications', loadComponent: standIn },
      { path: 'networks-list', ...polledBy(NetworkPollingGuard), loadComponent: standIn },
    ],
  },
];
