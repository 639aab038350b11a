import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { type Site } from '@common/models/site';
import { type SiteContainer } from '@common/models/site-container';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { NavController } from '@ionic/angular';

/** Takes a user with one site straight into it. */
@Injectable({ providedIn: 'root' })
export class OnlySiteEntry {
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  /** The site that sent the user back to the list before it opened: entering it again would go round in circles. */
  private refusedSiteId?: string;

  /** Answers whether there is such a site; the site list shows otherwise. */
  enter(sites: SiteContainer): boolean {
    const site = sites.getFirstSite();
    if (!site || sites.getNbOfSites() > 1 || site.id === this.refusedSiteId || isClosedToUser(site)) {
      return false;
    }
    this.selectedSiteService.setSelected(site);
    void this.open(site.id);
    return true;
  }

  private async open(siteId: string): Promise<void> {
    const hasOpened = await this.navController.navigateRoot(`/site/${encodeURIComponent(siteId)}`);
    const isSentBack = !hasOpened && this.router.currentNavigation()?.extractedUrl.toString() === '/site-list';
    this.refusedSiteId = isSentBack ? siteId : undefined;
  }
}

/** The provider who manages a site keeps its administrators out. */
const isClosedToUser = (site: Site): boolean => site.isUserAdministratorOnSite() && site.isMspManagedSite();
