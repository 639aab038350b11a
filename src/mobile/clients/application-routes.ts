import { type Routes } from '@angular/router';

export const applicationRoutes: Routes = [
  { path: '', loadComponent: () => import('./applications/applications-page').then((m) => m.ApplicationsPage) },
  {
    path: 'application-details/:id',
    loadComponent: () => import('./application-details/application-details-page').then((m) => m.ApplicationDetailsPage),
  },
  {
    path: 'application-visibility-and-control',
    loadComponent: () =>
      import('./application-visibility-and-control/application-visibility-and-control-page').then(
        (m) => m.ApplicationVisibilityAndControlPage,
      ),
  },
  {
    path: 'client-traffic-usage',
    loadComponent: () => import('./client-usage/client-traffic-usage-page').then((m) => m.ClientTrafficUsagePage),
  },
];
