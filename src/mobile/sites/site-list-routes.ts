/*
 * Opens the list of sites at the empty path, after SingleSiteRedirectGuard has had its say.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { SingleSiteRedirectGuard } from '@mobile/shell/single-site-redirect-guard';
import { SiteListPage } from './site-list/site-list-page';

export const siteListRoutes: Routes = [
  { path: '', canActivate: mapToCanActivate([SingleSiteRedirectGuard]), component: SiteListPage },
];
