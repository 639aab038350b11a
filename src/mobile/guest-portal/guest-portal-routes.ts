import { type Routes } from '@angular/router';
import { CaptivePortalService } from './captive-portal-service';

/** The editor of what guests see first, and its pages. */
export const guestPortalRoutes: Routes = [
  {
    path: '',
    providers: [CaptivePortalService],
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadComponent: () => import('./captive-portal-editor-page').then((m) => m.CaptivePortalEditorPage),
      },
      {
        path: 'captive-portal-edit-welcome-message',
        loadComponent: () =>
          import('./design/captive-portal-edit-welcome-message-page').then(
            (m) => m.CaptivePortalEditWelcomeMessagePage,
          ),
      },
      {
        path: 'captive-portal-edit-terms',
        loadComponent: () =>
          import('./design/captive-portal-edit-terms-page').then((m) => m.CaptivePortalEditTermsPage),
      },
      {
        path: 'captive-portal-edit-accept-button',
        loadComponent: () =>
          import('./design/captive-portal-edit-accept-button-page').then((m) => m.CaptivePortalEditAcceptButtonPage),
      },
      {
        path: 'captive-portal-edit-background',
        loadComponent: () =>
          import('./design/captive-portal-edit-background-page').then((m) => m.CaptivePortalEditBackgroundPage),
      },
      {
        path: 'captive-portal-edit-nas-ip',
        loadComponent: () =>
          import('./external/captive-portal-edit-nas-ip-page').then((m) => m.CaptivePortalEditNasIpPage),
      },
    ],
  },
];
