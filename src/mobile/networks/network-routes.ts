/*
 * Maps the URLs of the network list, the network editor and a few site-wide settings to pages that
 * are loaded on demand. The editor's pages are grouped into one list for wireless and one for
 * wired networks, and each list is mounted twice: without an id for a new network and with an id
 * for an existing one. The guards of the parent route run before a page opens, and some sub-pages
 * add guards of their own. These either let the navigation pass or return another URL to open
 * instead.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, mapToCanActivate, Router, type Routes } from '@angular/router';
import { forAdministrators, SiteAdministratorGuard } from '@mobile/site-services/guards/site-administrator-guard';
import { WiredNetworkGuard } from '@mobile/site-services/guards/wired-network-guard';
import { WirelessNetworkGuard } from '@mobile/site-services/guards/wireless-network-guard';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';

/**
 * Shared by networkRoutes and networkListRoutes, so that the list can be reached under two paths
 * with one loader. The import runs when such a route is first opened.
 */
const networkList = () => import('./network-list/network-list-page').then((m) => m.NetworkListPage);

/** If the network has no list of allowed clients, its overview opens instead. */
const hasAllowList: CanActivateFn = (_route, { url }) =>
  !!inject(SiteInjectorHolder).get(WirelessNetworkService).network.allowList ||
  inject(Router).parseUrl(url.split('/network-allowed-client-list')[0]);

/**
 * The overview of a wireless network and its sub-pages. They are children of one route, so that its guards run only
 * once.
 */
const wirelessPages: Routes = [
  {
    path: '',
    pathMatch: 'full',
    // With the full match, the overview opens when nothing follows the parent's path. Longer URLs
    // go to the sub-pages below.
    loadComponent: () =>
      import('./network-wireless-overview/network-wireless-overview-page').then((m) => m.NetworkWirelessOverviewPage),
  },
  {
    path: 'network-ip-assignment',
    loadComponent: () =>
      import('./network-ip-assignment/network-ip-assignment-page').then((m) => m.NetworkIpAssignmentPage),
  },
  {
    path: 'network-schedule',
    loadComponent: () => import('./network-schedule/network-schedule-page').then((m) => m.NetworkSchedulePage),
  },
  {
    path: 'network-schedule/network-schedule-variable-day/:dayId',
    // A sibling of the schedule page and not its child, so it replaces that page in the outlet
    // instead of needing one inside it. The day page turns dayId into a weekday and falls back to
    // Monday if the id is unknown.
    loadComponent: () =>
      import('./network-schedule/network-schedule-variable-day-page').then((m) => m.NetworkScheduleVariableDayPage),
  },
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
  {
    path: 'wireless-network-access-control',
    loadComponent: () =>
      import('./network-access-control/wireless-network-access-control-page').then(
        (m) => m.WirelessNetworkAccessControlPage,
      ),
  },
  {
    path: 'wireless-network-access-control/network-allowed-client-list',
    canActivate: [hasAllowList],
    // Without an allow list, the guard cuts the URL before "/network-allowed-client-list". A URL
    // that ends in "wireless-network-access-control/network-allowed-client-list" thus leads to
    // "wireless-network-access-control", one level up. The cut also works for the two longer paths
    // below, since they contain the same segment.
    loadComponent: () => import('./network-allow-list/network-allow-list-page').then((m) => m.NetworkAllowListPage),
  },
  {
    path: 'wireless-network-access-control/network-allowed-client-list/network-extend-allow-list',
    canActivate: [hasAllowList, ...forAdministrators.canActivate],
    // The parent route with an id lets operators in, so this page needs the administrator guard
    // itself. If both guards refuse, Angular follows the one that is listed first, here the allow
    // list check.
    loadComponent: () =>
      import('./network-allow-list/network-extend-allow-list-page').then((m) => m.NetworkExtendAllowListPage),
  },
  {
    path: 'wireless-network-access-control/network-allowed-client-list/network-extend-allow-list-search',
    canActivate: [hasAllowList, ...forAdministrators.canActivate],
    loadComponent: () =>
      import('./network-allow-list/network-extend-search-allow-list-page').then(
        (m) => m.NetworkExtendSearchAllowListPage,
      ),
  },
  {
    path: 'bandwidth-usage',
    loadComponent: () => import('./bandwidth-usage/bandwidth-usage-page').then((m) => m.BandwidthUsagePage),
  },
  {
    path: 'authentication-servers',
    loadComponent: () =>
      import('./authentication-servers/authentication-servers-page').then((m) => m.AuthenticationServersPage),
  },
  {
    path: 'captive-portal-editor',
    // Brings in a whole set of routes and not one page, so the paths in that set continue after
    // "captive-portal-editor".
    loadChildren: () => import('@mobile/guest-portal/guest-portal-routes').then((m) => m.guestPortalRoutes),
  },
];

/**
 * The wired counterpart of wirelessPages. A page added here is available for new and for existing
 * networks. One that needs a saved network belongs in pagesOfExisting.
 */
const wiredPages: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () =>
      import('./network-wired-overview/network-wired-overview-page').then((m) => m.NetworkWiredOverviewPage),
  },
  {
    path: 'wired-network-security',
    loadComponent: () =>
      import('./wired-network-security/wired-network-security-page').then((m) => m.WiredNetworkSecurityPage),
  },
  {
    path: 'wired-network-access-control',
    loadComponent: () =>
      import('./network-access-control/wired-network-access-control-page').then((m) => m.WiredNetworkAccessControlPage),
  },
  {
    path: 'wired-network-ip-assignment',
    loadComponent: () =>
      import('./wired-network-ip-assignment/wired-network-ip-assignment-page').then(
        (m) => m.WiredNetworkIpAssignmentPage,
      ),
  },
  {
    path: 'wired-network-ip-assignment/wired-network-edit-ip-reservation/:reservationMac',
    ...forAdministrators,
    // The guard is on the pages that add or edit a reservation, but not on the IP assignment page
    // itself, which operators can open for an existing network.
    loadComponent: () =>
      import('./wired-network-ip-assignment/wired-network-edit-ip-reservation-page').then(
        (m) => m.WiredNetworkEditIpReservationPage,
      ),
  },
  {
    path: 'wired-network-ip-assignment/wired-network-add-ip-reservation',
    ...forAdministrators,
    loadComponent: () =>
      import('./wired-network-ip-assignment/wired-network-add-ip-reservation-page').then(
        (m) => m.WiredNetworkAddIpReservationPage,
      ),
  },
  {
    path: 'wired-network-options',
    loadComponent: () =>
      import('./wired-network-options/wired-network-options-page').then((m) => m.WiredNetworkOptionsPage),
  },
  {
    path: 'network-assignment',
    loadComponent: () => import('./network-assignment/network-assignment-page').then((m) => m.NetworkAssignmentPage),
  },
];

/** The sub-pages that a new network doesn't have yet. */
const pagesOfExisting = (isWired: boolean): Routes => [
  {
    path: 'network-shared-services',
    data: { isWired },
    // The page is the same for both types of network. It reads isWired from the route's data to
    // pick the service that holds the network under edit, so the flag must agree with the parent
    // route.
    loadComponent: () =>
      import('./network-shared-services/network-shared-services-page').then((m) => m.NetworkSharedServicesPage),
  },
];

/**
 * If a page of the editor is opened from outside the app, there is no network to edit. The list of networks opens
 * instead.
 */
const isNetworkUnderEdit: CanActivateFn = (_route, { url }) =>
  !!inject(SiteInjectorHolder).get(WirelessNetworkService).originalNetwork ||
  inject(Router).parseUrl(url.replace(/[^/]+$/, 'network-list'));

/**
 * The order matters, because Angular takes the first route that matches.
 * "network-wired-overview/network-assignment" is a sub-page of a new network. If the route with
 * the id came first, "network-assignment" would be read as the id. For "network-wired-overview/7",
 * no child of the first route matches "7", so Angular goes on to the route with the id. Creating a
 * network also needs SiteAdministratorGuard, while operators may open an existing one.
 */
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
    children: [...wirelessPages, ...pagesOfExisting(false)],
  },
  {
    path: 'network-wired-overview',
    canActivate: mapToCanActivate([WiredNetworkGuard, SiteAdministratorGuard]),
    children: wiredPages,
  },
  {
    path: 'network-wired-overview/:networkId',
    canActivate: mapToCanActivate([WiredNetworkGuard]),
    children: [...wiredPages, ...pagesOfExisting(true)],
  },
  {
    path: 'shared-services',
    ...forAdministrators,
    loadComponent: () => import('./shared-services/shared-services-page').then((m) => m.SharedServicesPage),
  },
  {
    path: 'nas-ip',
    canActivate: [isNetworkUnderEdit],
    // The guard exchanges the last segment of the URL if no network is under edit, so a path
    // ending in "/nas-ip" becomes one ending in "/network-list".
    loadComponent: () => import('./nas-ip/nas-ip-page').then((m) => m.NasIpPage),
  },
];

/** The DNS servers are the same for all networks of a site. */
export const dnsServerRoutes: Routes = [
  { path: '', loadComponent: () => import('./dns-servers/dns-servers-page').then((m) => m.DnsServersPage) },
];

/**
 * The empty path lets a parent route mount the list directly under a path of its own choice.
 */
export const networkListRoutes: Routes = [{ path: '', loadComponent: networkList }];
