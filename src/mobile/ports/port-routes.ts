/*
 * Defines the routes below an Ethernet port and a link aggregation, with each page's code loaded
 * when it is first opened. Both trees share the branch about clients and differ in the guard that
 * selects the port. Guards of a parent route run before those of its children, so the inner guards
 * can rely on the selected port. The two guards defined here return true or the URL of a page
 * further up, to which the router then redirects.
 */
import { inject, type Type } from '@angular/core';
import { type CanActivate, type CanActivateFn, mapToCanActivate, Router, type Routes } from '@angular/router';
import { EthernetPortGuard } from '@mobile/site-services/guards/ethernet-port-guard';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';
import { TrunkPortGuard } from '@mobile/site-services/guards/trunk-port-guard';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { PortAllowListService } from './port-allow-list/port-allow-list-service';
import { powerScheduleRoutes } from './switch-routes';

/**
 * The allow list is read by the page that shows the clients at the port. If a page about the list is opened from
 * outside the app, that page opens instead.
 */
const isAllowListKnown: CanActivateFn = (_route, { url }) => {
  // The site's services are reached through this holder, whereas PortAllowListService is injected
  // directly, because the route of the clients' pages provides it.
  const site = inject(SiteInjectorHolder);
  const deviceId = site.get(InventoryService).getCurrentDevice()?.id;
  // Relies on the port guard of the parent route having run. Device and port are both passed,
  // since one service instance serves whichever port the URL names.
  const port = site.get(PortManagementService).getPort();
  return (
    inject(PortAllowListService).hasListOf(deviceId, port) || inject(Router).parseUrl(url.split('/port-allow-list')[0])
  );
};

/**
 * The sub-pages of a port are saved by its page. If one of them is opened from outside the app, the page of the port
 * opens instead.
 */
const isPortPageOpen: CanActivateFn = (_route, { url }) =>
  !!inject(SiteInjectorHolder).get(PortManagementService).getPortAccessControlSettings() ||
  inject(Router).parseUrl(url.split('/details/')[0]);

/**
 * The pages about the clients at a port or link aggregation. `guard` selects the port again, since the page of the port
 * clears the selection when it closes.
 */
const portClientsAndDevicesRoutes = (guard: Type<CanActivate>): Routes => [
  {
    path: 'port-clients-and-devices',
    canActivate: mapToCanActivate([guard]),
    providers: [PortAllowListService],
    children: [
      {
        path: '',
        // This page and those about the allow list get the same PortAllowListService from the
        // parent route. Providing it further down would hide the list read here from them.
        loadComponent: () =>
          import('./port-clients-and-devices/port-clients-and-devices-page').then((m) => m.PortClientsAndDevicesPage),
      },
      {
        path: 'port-allow-list',
        canActivate: [isAllowListKnown],
        children: [
          {
            path: '',
            // The empty path doesn't hide its siblings: this route has no children, so for a
            // longer URL the router goes on to the next entries.
            loadComponent: () => import('./port-allow-list/port-allow-list-page').then((m) => m.PortAllowListPage),
          },
          {
            path: 'port-allowed-clients-and-devices',
            loadComponent: () =>
              import('./port-allow-list/port-allowed-clients-and-devices-page').then(
                (m) => m.PortAllowedClientsAndDevicesPage,
              ),
          },
          {
            path: 'port-allowed-clients-and-devices/port-extend-allow-list-setup',
            ...forAdministrators,
            // A sibling with a two-part path rather than a child, so the page replaces the one
            // about the allowed clients, which needs no outlet of its own. The administrator guard
            // adds to isAllowListKnown on the parent route.
            loadComponent: () =>
              import('./port-allow-list/port-extend-allow-list-setup-page').then((m) => m.PortExtendAllowListSetupPage),
          },
          {
            path: 'port-allowed-clients-and-devices/port-extend-allow-list-search',
            ...forAdministrators,
            loadComponent: () =>
              import('./port-allow-list/port-extend-allow-list-search-page').then(
                (m) => m.PortExtendAllowListSearchPage,
              ),
          },
        ],
      },
    ],
  },
];

/**
 * A URL that ends at the id is redirected to 'details'. isPortPageOpen depends on this: it cuts
 * '/5/details/port-power-management' down to '/5', and the redirect leads on to the page of the
 * port.
 */
export const ethernetPortRoutes: Routes = [
  {
    path: ':id',
    children: [
      {
        path: 'details',
        canActivate: mapToCanActivate([EthernetPortGuard]),
        children: [
          { path: '', loadComponent: () => import('./port-details/port-details-page').then((m) => m.PortDetailsPage) },
          {
            path: 'authentication-servers',
            canActivate: [...forAdministrators.canActivate, isPortPageOpen],
            // Both guards are listed in one array, because a canActivate property next to a spread
            // forAdministrators would replace the guard from the spread.
            loadComponent: () =>
              import('./port-details/port-authentication-servers-page').then((m) => m.PortAuthenticationServersPage),
          },
          {
            path: 'port-power-management',
            canActivate: [isPortPageOpen],
            children: [
              {
                path: '',
                pathMatch: 'full',
                // isPortPageOpen sits on the parent, so it covers the power schedule below as
                // well. The schedule additionally requires an administrator, while this page
                // doesn't.
                loadComponent: () =>
                  import('./port-power-management/port-power-management-page').then((m) => m.PortPowerManagementPage),
              },
              { path: 'power-schedule', ...forAdministrators, children: powerScheduleRoutes },
            ],
          },
        ],
      },
      ...portClientsAndDevicesRoutes(EthernetPortGuard),
      { path: '', pathMatch: 'full', redirectTo: 'details' },
    ],
  },
];

/** The pages of a link aggregation. */
export const trunkPortRoutes: Routes = [
  {
    path: ':id',
    children: [
      {
        path: 'details',
        canActivate: mapToCanActivate([TrunkPortGuard]),
        // A link aggregation has no sub-pages that edit its unsaved copy, so 'details' is a single
        // page and needs no isPortPageOpen.
        loadComponent: () =>
          import('./link-aggregation-details/link-aggregation-details-page').then((m) => m.LinkAggregationDetailsPage),
      },
      ...portClientsAndDevicesRoutes(TrunkPortGuard),
      { path: '', pathMatch: 'full', redirectTo: 'details' },
    ],
  },
];
