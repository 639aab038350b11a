/*
 * Builds the route tables for the client pages, whose code is loaded only when a route is first
 * opened. The list and watchlist routes are spread into both exported tables. The guarded overview
 * with its statistics child is only in the first table, and the block list only in the second.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { ClientSelectedGuard } from '@mobile/site-services/guards/client-selected-guard';

const clientListRoutes: Routes = [
  {
    path: 'client-list',
    loadComponent: () => import('./client-list/client-list-page').then((m) => m.ClientListPage),
  },
  {
    path: 'client-watchlist',
    loadComponent: () => import('./client-watchlist/client-watchlist-page').then((m) => m.ClientWatchlistPage),
  },
];

export const clientRoutes: Routes = [
  ...clientListRoutes,
  {
    path: 'client-overview/:id',
    canActivate: mapToCanActivate([ClientSelectedGuard]),
    children: [
      {
        path: '',
        loadComponent: () => import('./client-overview/client-overview-page').then((m) => m.ClientOverviewPage),
      },
      {
        path: 'client-stats/:id',
        // The parent route has no component, so its parameters are inherited here, and this id
        // overrides the parent's id of the same name.
        loadComponent: () => import('./client-stats/client-stats-page').then((m) => m.ClientStatsPage),
      },
    ],
  },
];

/**
 * The redirect needs the full match, because an empty path is a prefix of every address.
 */
export const clientTabRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'client-list' },
  ...clientListRoutes,
  {
    path: 'block-client-list',
    loadComponent: () => import('./block-client-list/block-client-list-page').then((m) => m.BlockClientListPage),
  },
];
