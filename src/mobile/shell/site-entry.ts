import { computed, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { HttpConstants } from '@common/session/http-constants';
import { signedOut } from '@common/session/signed-out';
import { sitePath } from '@common/session/site-path';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { LoggerService } from '@common/vocabulary/logger-service';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, ignoreElements, map, merge, type Observable, tap, timer } from 'rxjs';

const LIST = '/site-list';

/** The only site isn't opened automatically more than twice within this time. */
const LOOP_TIME_MS = 30_000;
const NO_ENTRIES = [-Infinity, -Infinity];

/**
 * Opens sites. A site opens only after the cloud has answered. If that takes long, the user sees the list of sites
 * meanwhile and can open any other page.
 */
@Injectable({ providedIn: 'root' })
export class SiteEntry {
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  /** The id of the site that is being opened. */
  readonly openingSiteId = computed(() => {
    const [area, site] = this.router.currentNavigation()?.extractedUrl.root.children['primary']?.segments ?? [];
    return area?.path === 'site' ? site?.path : undefined;
  });

  /** The page of a slow site. The list of sites will open it again. */
  private delayedUrl?: string;
  /** The site that could not be opened. It isn't opened automatically again, which would lead to an endless loop. */
  private refusedSiteId?: string;
  /** When the only site was opened automatically, the last two times since another page was open. */
  private automaticEntries = NO_ENTRIES;

  get isDelayed(): boolean {
    return !!this.delayedUrl;
  }

  constructor() {
    const opened = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(({ urlAfterRedirects }) => urlAfterRedirects),
    );
    merge(opened.pipe(filter((url) => url.startsWith('/site/'))), signedOut).subscribe(() => {
      this.refusedSiteId = undefined;
      this.delayedUrl = undefined;
    });
    // If the user comes from another page, as after a notification or a sign-in, it's no loop.
    opened
      .pipe(filter((url) => url !== LIST && !url.endsWith('/home')))
      .subscribe(() => (this.automaticEntries = NO_ENTRIES));
  }

  /**
   * Opens the site if the user has only one. Returns false if there are several or none, or if the site can't be
   * opened: the list shows then.
   */
  enterOnlySite(sites: SiteContainer): boolean {
    const site = sites.getFirstSite();
    if (!site || sites.getNbOfSites() > 1 || site.id === this.refusedSiteId || isClosedToUser(site)) {
      return false;
    }
    const [earlier, last] = this.automaticEntries;
    if (Date.now() - earlier < LOOP_TIME_MS) {
      // Each time, the cloud has refused a call about the site, which leads back to the list.
      this.refusedSiteId = site.id;
      return false;
    }
    this.automaticEntries = [last, Date.now()];
    this.logger.debug(`Only one site (${site.id}) - Launch directly`);
    void this.enter(site.id, this.navController.navigateRoot(sitePath(site.id)));
    return true;
  }

  /** Opens a site that the user has chosen in the list. */
  enterSite(siteId: string): void {
    void this.enter(siteId, this.navController.navigateForward(sitePath(siteId), { replaceUrl: true }));
  }

  /** Called during the navigation to a site. If the site doesn't answer, opens the list of sites after a while. */
  showListAfterWhile(): Observable<never> {
    return timer(HttpConstants.REQUEST_SHORT_TIMEOUT_MS).pipe(
      filter(() => this.router.url !== LIST),
      tap(() => {
        this.delayedUrl = this.router.currentNavigation()?.extractedUrl.toString();
        void this.navController.navigateRoot(LIST);
      }),
      ignoreElements(),
    );
  }

  /**
   * Called by the list of sites when it has opened. Continues with the page that was delayed, unless another navigation
   * has begun.
   */
  resume(): void {
    const url = this.delayedUrl;
    this.delayedUrl = undefined;
    if (url && !this.router.currentNavigation()) {
      void this.navController.navigateRoot(url);
    }
  }

  private async enter(siteId: string, navigation: Promise<boolean>): Promise<void> {
    const hasOpened = await navigation;
    const wayOn = this.router.currentNavigation()?.extractedUrl.toString() ?? this.router.url;
    if (!hasOpened && wayOn === LIST && !this.isDelayed) {
      this.refusedSiteId = siteId;
      this.logger.error(`Failed moving to site ${siteId}`);
    }
  }
}

/** If a service provider manages a site, its administrators can't open it. */
const isClosedToUser = (site: Site): boolean => site.isUserAdministratorOnSite() && site.isMspManagedSite();
