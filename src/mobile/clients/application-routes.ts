import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { ApplicationCategory } from '@common/clients/application-category';
import { ApplicationService } from '@mobile/site-services/application-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';

/**
 * The traffic is read by the page with all applications. If a page about a category is opened from outside the app,
 * that page opens instead. The traffic of a single client is read by the page about the category itself.
 */
const isUsageKnown: CanActivateFn = ({ params }, { url }) => {
  const router = inject(Router);
  const isKnown =
    !!params['clientId'] || !!inject(SiteInjectorHolder).get(ApplicationService).getApplicationContainer();
  return (
    (isKnown && !!ApplicationCategory.fromId(params['id'])) || router.parseUrl(url.split('/application-details')[0])
  );
};

export const applicationRoutes: Routes = [
  { path: '', loadComponent: () => import('./applications/applications-page').then((m) => m.ApplicationsPage) },
  {
    path: 'application-details/:id',
    canActivate: [isUsageKnown],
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
