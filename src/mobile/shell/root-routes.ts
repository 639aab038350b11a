/*
 * Builds the app's table of routes in two layers. The outer route has an empty path and puts two
 * guards before all pages; an inner group adds the check of the software version for most of them.
 * Paths that no entry matches lead to the list of sites, so that entry has to stay last.
 */
import { mapToCanActivateChild, type Routes } from '@angular/router';
import { accountRoutes } from '@mobile/account/account-routes';
import { developmentRoutes } from '../../environments/development-routes';
import { datesAndPlacesGuard } from './dates-and-places-guard';
import { noPageGuard } from './no-page-guard';
import { SoftwareCompatibilityGuard } from './software-compatibility-guard';

/** The code of a page is loaded when its path is opened for the first time. The first match wins. */
const pages: Routes = [
  {
    path: '',
    canActivateChild: mapToCanActivateChild([SoftwareCompatibilityGuard]),
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'welcome' },
      ...accountRoutes,
      { path: 'error', loadComponent: () => import('@mobile/shell/error/error-page').then((m) => m.ErrorPage) },
      {
        path: 'zyn-service-unavailable',
        loadComponent: () =>
          import('@mobile/shell/zyn-service-unavailable/zyn-service-unavailable-page').then(
            (m) => m.ZynServiceUnavailablePage,
          ),
      },
      { path: 'site-list', loadChildren: () => import('@mobile/sites/site-list-routes').then((m) => m.siteListRoutes) },
      { path: 'site', loadChildren: () => import('@mobile/sites/site-routes').then((m) => m.siteRoutes) },
      {
        path: 'new-site',
        // Paths are compared by whole segments, so `site` above doesn't catch `new-site`.
        loadChildren: () => import('@mobile/onboarding/new-site-routes').then((m) => m.newSiteRoutes),
      },
    ],
  },
  {
    path: 'incompatible-software',
    // Stays outside the group with `SoftwareCompatibilityGuard`. An unsupported version is sent
    // here, and the same check would turn it away again.
    loadComponent: () =>
      import('@mobile/shell/incompatible-software/incompatible-software-page').then((m) => m.IncompatibleSoftwarePage),
  },
  {
    path: 'administration',
    // Also outside that group, so these pages open without the check of the version.
    loadChildren: () => import('@mobile/sites/takeover/takeover-routes').then((m) => m.takeoverRoutes),
  },
  ...developmentRoutes,
  { path: '**', redirectTo: 'site-list' },
];

/**
 * The empty path takes nothing from the address, so `pages` still sees all of it.
 */
export const rootRoutes: Routes = [{ path: '', canActivateChild: [noPageGuard, datesAndPlacesGuard], children: pages }];
