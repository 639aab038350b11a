/*
 * Merges two alert sources, one for the open site and one for the account, into a single
 * container. Inside a site, `getCombinedAlertForSiteContainer` decides what is merged, by the
 * cached number of sites and the wish of the caller; outside, the container of the account passes
 * through unchanged. A single read looks at the selected site once, when it is subscribed to,
 * whereas the periodic streams follow the selection as it changes. Refreshing, suspending and
 * resuming are handed on to the two sources.
 */
import { inject, Injectable } from '@angular/core';
import { combineLatest, defer, filter, forkJoin, map, type Observable, switchMap } from 'rxjs';
import { AlertContainer } from './alert-container';
import { SiteContainer } from '@common/sites/site-container';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { AlertDataSource } from './alert-data-source';
import { GlobalAlertsDataSource } from './global-alerts-data-source';
import { GlobalCache } from '@common/session/global-cache';

/**
 * The alerts that pages show: those of the account outside a site, and those of the site inside. If the account has
 * only one site, both show there.
 */
@Injectable({ providedIn: 'root' })
export class CombinedAlertDataSource {
  private readonly alertDataSource = inject(AlertDataSource);
  private readonly globalAlertsDataSource = inject(GlobalAlertsDataSource);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly globalCacheService = inject(GlobalCache);

  getOnce({ includeGlobalAlertInSite = false } = {}): Observable<AlertContainer | undefined> {
    // `defer` puts off the look at the selected site until someone subscribes, so an observable
    // that was created earlier still takes the right path.
    return defer(() =>
      this.selectedSiteService.getSelected()
        ? forkJoin([this.alertDataSource.getOnceCached(), this.globalAlertsDataSource.getOnceCached()]).pipe(
            map(([site, global]) => this.getCombinedAlertForSiteContainer(site, global, includeGlobalAlertInSite)),
          )
        : this.globalAlertsDataSource.getOnceCached(),
    );
  }

  /** All alerts of the open site and of the account. Tries again until the cloud answers. */
  getFirstAnswer(): Observable<AlertContainer | undefined> {
    // `forkJoin` emits when both sources have completed, so one that is still trying holds back
    // the other.
    return forkJoin([this.alertDataSource.getFirstAnswer(), this.globalAlertsDataSource.getFirstAnswer()]).pipe(
      map(([site, global]) => this.getCombinedAlertForSiteContainer(site, global, true)),
    );
  }

  getPeriodically(): Observable<AlertContainer | undefined> {
    return this.follow(this.alertDataSource.getPeriodically(), this.globalAlertsDataSource.getPeriodically());
  }

  getPeriodicallyNonNull(): Observable<AlertContainer> {
    // The result type of `follow` allows undefined, so the filter narrows it for the callers.
    return this.follow(
      this.alertDataSource.getPeriodicallyNonNull(),
      this.globalAlertsDataSource.getPeriodicallyNonNull(),
    ).pipe(filter(isTruthy));
  }

  getCombinedAlertForSiteContainer(
    site: AlertContainer | undefined,
    global: AlertContainer | undefined,
    includeGlobalAlertInSite: boolean,
  ): AlertContainer | undefined {
    // An unknown number counts as 0, and so as not several: the alerts of the account are then
    // merged in.
    const hasSeveralSites = this.globalCacheService.get(SiteContainer.NUMBER_OF_SITES, 0) > 1;
    // Either the account stays out or there is nothing to merge. With 3 sites and no wish to
    // include the account, `a` of the site and `g` of the account give `a` alone; with one site
    // they give both.
    if ((hasSeveralSites && !includeGlobalAlertInSite) || (!site && !global)) {
      return site;
    }
    // The app's own alert is in both lists.
    return new AlertContainer([...new Set([...(site?.alertList ?? []), ...(global?.alertList ?? [])])]);
  }

  forceRefresh(resetCache = true): void {
    // Outside a site there are no site alerts to reload, whereas those of the account show in both
    // places.
    if (this.selectedSiteService.getSelected()) {
      this.alertDataSource.forceRefresh(resetCache);
    }
    this.globalAlertsDataSource.forceRefresh(resetCache);
  }

  /**
   * Doesn't look at the selected site, unlike a refresh, so both sources stay in step if a site is
   * opened or left before they resume.
   */
  suspendPeriodical(): void {
    this.alertDataSource.suspendPeriodical();
    this.globalAlertsDataSource.suspendPeriodical();
  }

  resumePeriodical(): void {
    this.alertDataSource.resumePeriodical();
    this.globalAlertsDataSource.resumePeriodical();
  }

  /** Emits the latest alerts, and begins anew when another site is opened. */
  private follow(
    siteAlerts: Observable<AlertContainer | undefined>,
    globalAlerts: Observable<AlertContainer | undefined>,
  ): Observable<AlertContainer | undefined> {
    // `switchMap` drops the streams of the previous site, so its late answers can't show in the
    // new one. `combineLatest` first emits when both sources have, and then at each new value of
    // either. Inside a site the account's stream is the one that may emit undefined, whichever
    // method called, so the merge must cope with that.
    return this.selectedSiteService
      .getSelectedOnIdChange()
      .pipe(
        switchMap((selected) =>
          selected
            ? combineLatest([siteAlerts, this.globalAlertsDataSource.getPeriodically()]).pipe(
                map(([site, global]) => this.getCombinedAlertForSiteContainer(site, global, false)),
              )
            : globalAlerts,
        ),
      );
  }
}
