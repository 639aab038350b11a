import { mapToCanActivate, type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';
import { forAdministrators, SiteAdministratorGuard } from '@mobile/site-services/guards/site-administrator-guard';
import { WiredNetworkGuard } from '@mobile/site-services/guards/wired-network-guard';
import { WirelessNetworkGuard } from '@mobile/site-services/guards/wireless-network-guard';

const networkList = () => import('./network-list/network-list-page').then((m) => m.NetworkListPage);

/** The guards of an overview run once for it and all pages below it. */
const wirelessPages: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () =>
      import('./network-wireless-overview/network-wireless-overview-page').then((m) => m.NetworkWirelessOverviewPage),
  },
  { path: 'network-ip-assignment', loadComponent: standIn },
  { path: 'network-schedule', loadComponent: standIn },
  { path: 'network-schedule/network-schedule-variable-day/:dayId', loadComponent: standIn },
  {
    path: 'network-wireless-options',
    loadComponent: () =>
      import('./network-wireless-options/network-wireless-options-page').then((m) => m.NetworkWirelessOptionsPage),
  },
  {
    path: 'network-wireless-assignment',
    loadComponent: () =>
      import('./network-wireless-assignment/network-wireless-assignment-page').then(
        (m) => m.NetworkWirelessAssignmentPage,
      ),
  },
  { path: 'wireless-network-access-control', loadComponent: standIn },
  { path: 'wireless-network-access-control/network-allowed-client-list', loadComponent: standIn },
  {
    path: 'wireless-network-access-control/network-allowed-client-list/network-extend-allow-list',
    ...forAdministrators,
    loadComponent: standIn,
  },
  {
    path: 'wireless-network-access-control/network-allowed-client-list/network-extend-allow-list-search',
    ...forAdministrators,
    loadComponent: standIn,
  },
  { path: 'bandwidth-usage', loadComponent: standIn },
  { path: 'authentication-servers', loadComponent: standIn },
  { path: 'captive-portal-editor', loadComponent: standIn },
];

const wiredPages: Routes = [
  { path: '', pathMatch: 'full', loadComponent: standIn },
  { path: 'wired-network-security', loadComponent: standIn },
  { path: 'wired-network-access-control', loadComponent: standIn },
  { path: 'wired-network-ip-assignment', loadComponent: standIn },
  {
    path: 'wired-network-ip-assignment/wired-network-edit-ip-reservation/:reservationMac',
    ...forAdministrators,
    loadComponent: standIn,
  },
  {
    path: 'wired-network-ip-assignment/wired-network-add-ip-reservation',
    ...forAdministrators,
    loadComponent: standIn,
  },
  { path: 'wired-network-options', loadComponent: standIn },
  { path: 'network-assignment', loadComponent: standIn },
];

/** A network that is being created has no shared services yet. */
const pagesOfExisting: Routes = [{ path: 'network-shared-services', loadComponent: standIn }];

export const networkRoutes: Routes = [
  { path: 'network-list', loadComponent: networkList },
  {
    path: 'network-wireless-overview',
    canActivate: mapToCanActivate([WirelessNetworkGuard, SiteAdministratorGuard]),
    children: wirelessPages,
  },
  {
    path: 'network-wireless-overview/:networkId',
    canActivate: mapToCanActivate([WirelessNetworkGuard]),
    children: [...wirelessPages, ...pagesOfExisting],
  },
  {
    path: 'network-wired-overview',
    canActivate: mapToCanActivate([WiredNetworkGuard, SiteAdministratorGuard]),
    children: wiredPages,
  },
  {
    path: 'network-wired-overview/:networkId',
    canActivate: mapToCanActivate([WiredNetworkGuard]),
    children: [...wiredPages, ...pagesOfExisting],
  },
  { path: 'shared-services', ...forAdministrators, loadComponent: standIn },
  { path: 'nas-ip', loadComponent: standIn },
];

/** Of all networks of a site. */
export const dnsServerRoutes: Routes = [{ path: '', loadComponent: standIn }];

export const networkListRoutes: Routes = [{ path: '', loadComponent: networkList }];
