import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, Router, type UrlTree } from '@angular/router';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { SiteDataSource } from '@common/sites/site-data-source';
import { AlertType } from '@common/monitoring/alert-type';
import { defaultIfEmpty, map, type Observable, of, switchMap } from 'rxjs';

/** Opens the right page for a notification about a provider who wants to manage sites. */
@Injectable({ providedIn: 'root' })
export class MspTakeoverAlertGuard implements CanActivate {
  private readonly combinedAlertDataSource = inject(CombinedAlertDataSource);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly router = inject(Router);

  canActivate({ params: { alertId } }: ActivatedRouteSnapshot): Observable<boolean | UrlTree> {
    return this.combinedAlertDataSource.getOnce({ includeGlobalAlertInSite: true }).pipe(
      map((alerts) => alerts?.getSortedAlertList().find(({ id }) => id === alertId)),
      switchMap((alert) => (alert?.type === AlertType.MSP_TAKEOVER_REQUEST ? this.findPage(alert.id) : of(false))),
      defaultIfEmpty(false),
    );
  }

  /** If the user has several sites, the request has a page of its own. Otherwise it is an alert of the only site. */
  private findPage(alertId: string): Observable<boolean | UrlTree> {
    return this.siteDataSource.getOnce().pipe(
      map((sites) => {
        const site = sites.getFirstSiteAsAdmin();
        if (sites.getNbOfSitesAsAdmin() > 1) {
          return this.router.createUrlTree(['/administration', 'msp-takeover']);
        }
        return !!site && this.router.createUrlTree(['/site', site.id, 'alert-details', alertId]);
      }),
    );
  }
}
