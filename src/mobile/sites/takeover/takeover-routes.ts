import { mapToCanActivate, type Routes } from '@angular/router';
import { MspTakeoverAlertGuard } from './msp-takeover-alert-guard';
import { SiteTakeoverGuard } from './site-takeover-guard';

/** The pages about a provider who asks to manage sites of the account. */
export const takeoverRoutes: Routes = [
  // This path has no page. Its guard redirects to the page that answers the request.
  { path: 'alerts/:alertId', canActivate: mapToCanActivate([MspTakeoverAlertGuard]), children: [] },
  {
    path: 'msp-takeover',
    canActivate: mapToCanActivate([SiteTakeoverGuard]),
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'msp-takeover-acknowledgement' },
      {
        path: 'msp-takeover-acknowledgement',
        loadComponent: () =>
          import('./msp-takeover-acknowledgement-page').then((m) => m.MspTakeoverAcknowledgementPage),
      },
      {
        path: 'msp-takeover-add',
        loadComponent: () => import('./msp-takeover-add-page').then((m) => m.MspTakeoverAddPage),
      },
    ],
  },
];
