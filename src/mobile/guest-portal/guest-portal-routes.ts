/*
 * Defines the routes of the portal editor and loads each page only when it is opened. The service
 * is provided on the parent route, so the editor and its sub-pages work on the same settings. Each
 * sub-page has a guard that lets it open only if those settings exist; otherwise the guard cuts
 * the last segment off the URL and redirects there, so a path ending in /captive-portal-edit-terms
 * leads to its parent.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { CaptivePortalService } from './captive-portal-service';

/** If a sub-page is opened from outside the app, there are no settings to edit yet. The editor opens instead. */
const isPortalUnderEdit: CanActivateFn = (_route, { url }) =>
  !!inject(CaptivePortalService).getGuestPortalSettings() || inject(Router).parseUrl(url.replace(/\/[^/]+$/, ''));

/** The editor of the guest portal, and its sub-pages. */
export const guestPortalRoutes: Routes = [
  {
    path: '',
    providers: [CaptivePortalService],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // Has no guard, because this is where the guard sends the user when there are no settings
        // yet.
        loadComponent: () => import('./captive-portal-editor-page').then((m) => m.CaptivePortalEditorPage),
      },
      {
        path: 'captive-portal-edit-welcome-message',
        canActivate: [isPortalUnderEdit],
        loadComponent: () =>
          import('./design/captive-portal-edit-welcome-message-page').then(
            (m) => m.CaptivePortalEditWelcomeMessagePage,
          ),
      },
      {
        path: 'captive-portal-edit-terms',
        canActivate: [isPortalUnderEdit],
        loadComponent: () =>
          import('./design/captive-portal-edit-terms-page').then((m) => m.CaptivePortalEditTermsPage),
      },
      {
        path: 'captive-portal-edit-accept-button',
        canActivate: [isPortalUnderEdit],
        loadComponent: () =>
          import('./design/captive-portal-edit-accept-button-page').then((m) => m.CaptivePortalEditAcceptButtonPage),
      },
      {
        path: 'captive-portal-edit-background',
        canActivate: [isPortalUnderEdit],
        loadComponent: () =>
          import('./design/captive-portal-edit-background-page').then((m) => m.CaptivePortalEditBackgroundPage),
      },
      {
        path: 'captive-portal-edit-nas-ip',
        canActivate: [isPortalUnderEdit],
        // This page reads the settings with a non-null assertion while it is being created, so it
        // relies on the guard.
        loadComponent: () =>
          import('./external/captive-portal-edit-nas-ip-page').then((m) => m.CaptivePortalEditNasIpPage),
      },
    ],
  },
];
