/*
 * Reads and deletes the user's sites, and keeps their numbers in `GlobalCache` up to date. The
 * counting starts when the service is first injected, and goes on for as long as the service
 * lives.
 */
import { inject, Injectable } from '@angular/core';
import { filter, type Observable } from 'rxjs';
import { SiteContainer } from './site-container';
import { type CommandOptions, RestDataSource } from '@common/session/rest-data-source';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { GlobalCache } from '@common/session/global-cache';

/** The sites of the signed-in user. */
@Injectable({ providedIn: 'root' })
export class SiteDataSource extends RestDataSource<SiteContainer> {
  protected readonly resourcePath = 'sites';
  protected readonly objectType = SiteContainer;
  protected override readonly siteRelated = false;

  private readonly globalCacheService = inject(GlobalCache);

  constructor() {
    super();
    // The filter skips the moments without a list, so the last counts survive a reset of the
    // cached data. An empty `SiteContainer` is an object and passes, which writes zeros.
    this.getLastKnownDataObservable()
      .pipe(filter(isTruthy))
      .subscribe((sites) => {
        this.globalCacheService.set(SiteContainer.NUMBER_OF_SITES, sites.getNbOfSites());
        this.globalCacheService.set(SiteContainer.NUMBER_OF_SITES_AS_ADMIN, sites.getNbOfSitesAsAdmin());
      });
  }

  /**
   * The deletion is handed over unstarted, together with the id of the site that it concerns.
   */
  override delete(site: { id: string }, options?: CommandOptions): Observable<unknown> {
    return this.selectedSiteService.giveUpBy(super.delete(site, options), site.id);
  }

  getOnceBySite(siteId: string): Observable<SiteContainer> {
    return this.getOnceWithSubPath(encodeURIComponent(siteId));
  }
}
