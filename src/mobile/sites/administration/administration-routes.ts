/*
 * Maps the administration page and its sub-pages to components that are loaded on first use. The
 * pages that transfer or revoke an account are guarded per account: the guard looks up the address
 * from the route and asks the administration service for the permission. The guard factory is a
 * function declaration, which lets the route table above it call it.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { catchError, defaultIfEmpty, map, of } from 'rxjs';
import { sitePath } from '@common/session/site-path';
import { AdministrationService } from '@mobile/site-services/administration-service';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';
import { SITE_ID } from '@mobile/site-services/site-id';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';

/** The administration of a site and its sub-pages. */
export const administrationRoutes: Routes = [
  { path: '', loadComponent: () => import('./administration-page').then((m) => m.AdministrationPage) },
  {
    path: 'administration-grant',
    ...forAdministrators,
    loadComponent: () => import('./administration-grant-page').then((m) => m.AdministrationGrantPage),
  },
  {
    path: 'administration-transfer/:id',
    canActivate: [ifAccount('transferPermitted')],
    loadComponent: () => import('./administration-transfer-page').then((m) => m.AdministrationTransferPage),
  },
  {
    path: 'administration-revoke/:id',
    canActivate: [ifAccount('revokePermitted')],
    loadComponent: () => import('./administration-revoke-page').then((m) => m.AdministrationRevokePage),
  },
  { path: 'time-zone', loadComponent: () => import('../time-zone/time-zone-page').then((m) => m.TimeZonePage) },
  {
    path: 'software-update',
    loadComponent: () => import('../software-update/software-update-page').then((m) => m.SoftwareUpdatePage),
  },
];

/** Lets the user open the page only if the menu of the account offers it, since its button acts at once. */
function ifAccount(permission: 'revokePermitted' | 'transferPermitted'): CanActivateFn {
  return ({ params }) => {
    // Everything is injected before the stream starts, because inject works only during the
    // synchronous part of a guard.
    const site = inject(SiteInjectorHolder);
    const service = site.get(AdministrationService);
    // Returning a parsed URL makes the router redirect there, whereas false would merely cancel
    // the navigation.
    const administrationPage = inject(Router).parseUrl(`${sitePath(site.get(SITE_ID))}/administration`);
    const known = service.administration();
    // Data that is already loaded avoids another read. An unknown account, a missing permission, a
    // failed read and a read that completes empty all end at the administration page. The router
    // has decoded the parameter by then, so "%40" in the path compares as "@".
    return (known ? of(known) : service.read()).pipe(
      map(({ accounts }) => accounts.find(({ email }) => email === params['id'])),
      map((account) => (account && service[permission](account)) || administrationPage),
      catchError(() => of(administrationPage)),
      defaultIfEmpty(administrationPage),
    );
  };
}
