import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { sitePath } from '@common/session/site-path';
import { NavController } from '@ionic/angular/nav-controller';

/** Takes a user with one site straight into it. */
@Injectable({ providedIn: 'root' })
export class OnlySiteEntry {
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  /** The site that sent the user back to the list before it opened: entering it again would go round in circles. */
  private refusedSiteId?: string;

  /** Whether the site has opened, later; nothing when there is no such site, and the site list shows. */
  enter(sites: SiteContainer): Promise<boolean> | undefined {
    const site = sites.getFirstSite();
    if (!site || sites.getNbOfSites() > 1 || site.id === this.refusedSiteId || isClosedToUser(site)) {
      return undefined;
    }
    return this.open(site.id);
  }

  private async open(siteId: string): Promise<boolean> {
    const hasOpened = await this.navController.navigateRoot(sitePath(siteId));
    const wayOn = this.router.currentNavigation()?.extractedUrl.toString() ?? this.router.url;
    const isSentBack = !hasOpened && wayOn === '/site-list';
    this.refusedSiteId = isSentBack ? siteId : undefined;
    return hasOpened;
  }
}

/** The provider who manages a site keeps its administrators out. */
const isClosedToUser = (site: Site): boolean => site.isUserAdministratorOnSite() && site.isMspManagedSite();
