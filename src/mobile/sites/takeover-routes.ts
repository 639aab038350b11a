import { mapToCanActivate, type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { MspTakeoverAlertGuard } from './msp-takeover-alert-guard';

/** A provider asks to manage sites of the account. */
export const takeoverRoutes: Routes = [
  // The guard leads on to the page that answers the request.
  { path: 'alerts/:alertId', canActivate: mapToCanActivate([MspTakeoverAlertGuard]), children: [] },
  { path: 'msp-takeover', loadComponent: standIn },
];
