import { mapToCanActivate, type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { ClientSelectedGuard } from '@mobile/site-services/guards/client-selected-guard';

export const clientRoutes: Routes = [
  { path: 'client-overview/:id', canActivate: mapToCanActivate([ClientSelectedGuard]), loadComponent: standIn },
  { path: 'client-list', loadComponent: standIn },
  { path: 'client-watchlist', loadComponent: standIn },
];

export const clientTabRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'client-list' },
  { path: 'client-list', loadComponent: standIn },
  { path: 'block-client-list', loadComponent: standIn },
  { path: 'client-watchlist', loadComponent: standIn },
];
