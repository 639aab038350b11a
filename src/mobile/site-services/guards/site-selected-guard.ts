/*
 * Decides whether the pages of a site may open, and prepares the site's services for them. The
 * base class first looks for the site, again after each return of the connection if need be. Then
 * the guard checks access and compatibility, and opens the site's injector before it answers true.
 * A refusal leads to the list of sites or to the page about incompatible software. The selected
 * site is shared state, so a navigation that doesn't take place puts the former one back, except
 * after an incompatible site.
 */
import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot } from '@angular/router';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { LandingPageDataSource } from '@common/sites/landing-page-data-source';
import { SiteDataSource } from '@common/sites/site-data-source';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { ConnectivityStatus } from '@common/session/abstract-connectivity-service';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { EntityDetailsGuard } from '@common/session/entity-details-guard';
import { SILENTLY } from '@common/session/resource-reader';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, filter, first, map, merge, type Observable, of, repeat, switchMap, take, tap } from 'rxjs';
import { ACCESS_LOST } from '@mobile/shell/access-lost';
import { ConnectivityService } from '@mobile/shell/connectivity-service';
import { SiteEntry } from '@mobile/shell/site-entry';
import { RunningNavigation } from '../running-navigation';
import { SiteInjectorHolder } from '../site-injector-holder';

/** Opens the site in the address, or the list of sites if that fails. */
@Injectable({ providedIn: 'root' })
export class SiteSelectedGuard extends EntityDetailsGuard<Site, SiteContainer> {
  protected readonly entityDataSource = inject(SiteDataSource);
  protected readonly selectedEntityService = inject(SelectedSiteService);
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly connectivityService = inject(ConnectivityService);
  private readonly landingPageDataSource = inject(LandingPageDataSource);
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);
  private readonly navigation = inject(RunningNavigation);
  private readonly siteEntry = inject(SiteEntry);
  private readonly navController = inject(NavController);
  private readonly notificationDisplay = inject(SilentNotificationDisplay);
  private readonly loggerService = inject(LoggerService);

  /** A site that needs a newer app. It stays selected, because the page that explains this shows it. */
  private incompatibleSite?: Site;

  constructor() {
    super();
    this.capabilitiesService.initCapabilities();
  }

  override canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    const siteBefore = this.selectedEntityService.getSelected();
    // The guard is a single instance, so a site left from an earlier navigation would keep the
    // callback below from restoring the selection.
    this.incompatibleSite = undefined;
    this.navigation.whenOver((hasTakenPlace) => {
      if (!hasTakenPlace && !this.incompatibleSite) {
        this.selectedEntityService.setSelected(siteBefore);
      }
    });
    // The result of `select` is dropped on purpose: `admit` looks the site up itself and refuses
    // if it isn't there.
    const admission = this.select(route).pipe(switchMap(() => this.admit(route)));
    // Whichever answers first decides. `take(1)` then unsubscribes from the other, so a late
    // admission can't open the site any more.
    return merge(admission, this.siteEntry.showListAfterWhile()).pipe(take(1));
  }

  protected override onEntityListReRoute({ paramMap }: ActivatedRouteSnapshot): void {
    if (!this.selectedEntityService.isGivenUp(paramMap.get('id') ?? '')) {
      this.notificationDisplay.showNotification(ACCESS_LOST);
    }
    void this.navController.navigateRoot('/site-list');
  }

  /** Without a connection, the site may not be known yet. Tries again when the cloud can be reached. */
  private select(route: ActivatedRouteSnapshot): Observable<boolean> {
    const status$ = this.connectivityService.getConnectivityStatusObservable();
    // `defer` calls the base class anew for each attempt. While offline, a false result doesn't
    // pass `first`, so `repeat` waits for `ONLINE` and tries again. A found site, or a false
    // result while not offline, ends the loop.
    return defer(() => super.canActivate(route)).pipe(
      repeat({ delay: () => status$.pipe(filter((status) => status === ConnectivityStatus.ONLINE)) }),
      first((isFound) => isFound || !this.connectivityService.isOffline()),
    );
  }

  private admit({ paramMap, firstChild }: ActivatedRouteSnapshot): Observable<boolean> {
    const siteId = paramMap.get('id') ?? '';
    const sites = this.selectedEntityService.getContainer();
    const site = sites?.getEntity(siteId);
    // Only a loaded container without this site means lost access. If there is no container at
    // all, the user gets no such message.
    if (!sites || !site) {
      if (sites) {
        this.notificationDisplay.showNotification(ACCESS_LOST);
      }
      return this.refuse(`SiteId: ${siteId} not found`);
    }
    if (site.isUserAdministratorOnSite() && site.isMspManagedSite()) {
      return this.refuse(`Cannot access MSP managed site ${siteId} as admin`);
    }
    // Nothing waits for this read. The empty error handler keeps a failure from surfacing as an
    // unhandled error.
    if (firstChild?.routeConfig?.path === 'home') {
      // Reads the data of the home page early, so that the page can show it at once.
      this.landingPageDataSource.getOnce(SILENTLY).subscribe({ error: () => {} });
    }
    // A site whose injector is already open isn't checked again, so moving between its pages
    // doesn't wait for the capabilities.
    const isCompatible = this.siteInjectorHolder.isOpen(siteId)
      ? of(true)
      : this.verifySiteCompatibility(site, sites.getNbOfSites());
    // Opens the injector before the answer reaches the router, since the guards of the inner pages
    // get their services from it.
    return isCompatible.pipe(tap((isAdmitted) => isAdmitted && this.siteInjectorHolder.open(siteId)));
  }

  private refuse(reason: string): Observable<boolean> {
    this.loggerService.info(reason);
    this.selectedEntityService.clearSelected();
    void this.navController.navigateRoot('/site-list');
    return of(false);
  }

  private verifySiteCompatibility(site: Site, numberOfSites: number): Observable<boolean> {
    // The emitted value isn't used, only its arrival. `take(1)` keeps later emissions from
    // navigating again.
    return this.capabilitiesService.isCapabilitiesInitializedObservable().pipe(
      take(1),
      map(() => {
        if (!this.capabilitiesService.isSiteIncompatible) {
          return true;
        }
        // Must be set before the guard answers false, because the callback in `canActivate` reads
        // it when the navigation is over.
        this.incompatibleSite = site;
        // With 1 site, the page becomes the root, as there is no other site to go back and choose.
        // With 2 or more, it opens on top of the current page.
        void (numberOfSites === 1
          ? this.navController.navigateRoot('/incompatible-software')
          : this.navController.navigateForward('/incompatible-software'));
        return false;
      }),
    );
  }
}
