import { computed, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { HttpConstants } from '@common/session/http-constants';
import { signedOut } from '@common/session/signed-out';
import { sitePath } from '@common/session/site-path';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { LoggerService } from '@common/vocabulary/logger-service';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, ignoreElements, merge, type Observable, tap, timer } from 'rxjs';

const LIST = '/site-list';

/**
 * The way into a site. A site opens once it has answered, which can take long: until then the user sees the list of sites
 * and may go anywhere else.
 */
@Injectable({ providedIn: 'root' })
export class SiteEntry {
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  /** The site that is being opened. */
  readonly openingSiteId = computed(() => {
    const [area, site] = this.router.currentNavigation()?.extractedUrl.root.children['primary']?.segments ?? [];
    return area?.path === 'site' ? site?.path : undefined;
  });

  /** The page of a slow site that the list goes on to. */
  private delayedUrl?: string;
  /** The site that sent the user back to the list: entering it again by itself would go round in circles. */
  private refusedSiteId?: string;

  get isDelayed(): boolean {
    return !!this.delayedUrl;
  }

  constructor() {
    const siteOpened = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd && event.urlAfterRedirects.startsWith('/site/')),
    );
    merge(siteOpened, signedOut).subscribe(() => {
      this.refusedSiteId = undefined;
      this.delayedUrl = undefined;
    });
  }

  /** Takes a user with one site straight into it; answers false when there is no such site, and the list shows. */
  enterOnlySite(sites: SiteContainer): boolean {
    const site = sites.getFirstSite();
    if (!site || sites.getNbOfSites() > 1 || site.id === this.refusedSiteId || isClosedToUser(site)) {
      return false;
    }
    this.logger.debug(`Only one site (${site.id}) - Launch directly`);
    void this.enter(site.id, this.navController.navigateRoot(sitePath(site.id)));
    return true;
  }

  /** From the list. */
  enterSite(siteId: string): void {
    void this.enter(siteId, this.navController.navigateForward(sitePath(siteId), { replaceUrl: true }));
  }

  /** For the navigation under way: a site that keeps silent must not hold the user. */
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

  /** For the list, once it shows: goes on to the page that was delayed, unless a notification leads elsewhere by now. */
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

/** The provider who manages a site keeps its administrators out. */
const isClosedToUser = (site: Site): boolean => site.isUserAdministratorOnSite() && site.isMspManagedSite();
