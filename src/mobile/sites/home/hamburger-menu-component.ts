/*
 * Offers the entries of the main menu, hides those that don't apply to the user or the site, and
 * carries out the chosen one. Each opening works out the hidden set twice through hideUnless: at
 * once from the cached numbers of sites, then from a new answer of the data source. A chosen entry
 * goes by its menuId to a page of this site, to a page outside it, or to the partner portal. The
 * portal's address is asked for only at that moment and opens in the system browser.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonMenu } from '@ionic/angular/ion-menu';
import { NavController } from '@ionic/angular/nav-controller';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { GlobalCache } from '@common/session/global-cache';
import { PromoPartnerDataSource } from '@common/account/promo-partner-data-source';
import { SiteDataSource } from '@common/sites/site-data-source';
import { SiteContainer } from '@common/sites/site-container';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { PageFocus } from '@mobile/shell/page-focus';
import { SystemBrowser } from '@mobile/shell/platform/system-browser';

/**
 * Ties an entry to its action in menuSelect and to its place in hiddenItems. The order of the
 * entries comes from menuItems, not from here. SETTINGS has the value 0, so never test an id for
 * truthiness.
 */
enum HamburgerMenuId {
  SETTINGS,
  ADD_DEVICE,
  ABOUT,
  CLUSTER_SELECTION,
  SETUP_NEW_SITE,
  HELP_AND_SUPPORT,
  PARTNERS_AND_PROMOTIONS,
}

interface HamburgerMenuItem {
  menuId: HamburgerMenuId;
  id: string;
  label: string;
  icon: string;
}

/** The main menu: pages for the whole site, for the account and for help. */
@Component({
  selector: 'app-hamburger-menu',
  imports: [SharedModule, IonMenu],
  templateUrl: './hamburger-menu-component.html',
  styleUrl: './hamburger-menu-component.scss',
})
export class HamburgerMenuComponent {
  readonly siteName = input('');

  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly globalCache = inject(GlobalCache);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly promoPartnerDataSource = inject(PromoPartnerDataSource);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly sitePath = sitePath(inject(SITE_ID));
  private readonly systemBrowser = inject(SystemBrowser);

  /**
   * Undefined until the service emits a site.
   */
  protected readonly selectedSite = toSignal(this.selectedSiteService.getSelectedObservable());
  /** Two groups, with a line between them. */
  protected readonly menuItems: HamburgerMenuItem[][] = [
    [
      {
        menuId: HamburgerMenuId.SETTINGS,
        id: 'hamburger-list-item-settings',
        label: 'hamburger-menu.settings',
        icon: 'kob-site',
      },
      {
        menuId: HamburgerMenuId.ADD_DEVICE,
        id: 'hamburger-list-item-add-device',
        label: 'hamburger-menu.add-device',
        icon: 'kob-device-add',
      },
      {
        menuId: HamburgerMenuId.CLUSTER_SELECTION,
        id: 'hamburger-list-item-cluster-selection',
        label: 'hamburger-menu.connect-to-site',
        icon: 'kob-site-connect',
      },
      {
        menuId: HamburgerMenuId.SETUP_NEW_SITE,
        id: 'hamburger-list-item-setup-new-site',
        label: 'hamburger-menu.setup-site',
        icon: 'kob-site-setup',
      },
    ],
    [
      {
        menuId: HamburgerMenuId.HELP_AND_SUPPORT,
        id: 'hamburger-list-item-help-and-support',
        label: 'hamburger-menu.help-support',
        icon: 'kob-help-circled',
      },
      {
        menuId: HamburgerMenuId.PARTNERS_AND_PROMOTIONS,
        id: 'hamburger-list-item-partners-and-promotions',
        label: 'help-support.partners-promotions',
        icon: 'kob-promotions',
      },
      {
        menuId: HamburgerMenuId.ABOUT,
        id: 'hamburger-list-item-about',
        label: 'hamburger-menu.about',
        icon: 'kob-info-circled',
      },
    ],
  ];
  /**
   * Empty until the menu first opens, so nothing counts as hidden before showHideMenuItems has
   * run. It is replaced as a whole, never changed in place.
   */
  protected readonly hiddenItems = signal<ReadonlySet<HamburgerMenuId>>(new Set());

  /**
   * Moves the focus from the last entry to the first. The toolkit keeps the focus inside the menu, but stops at its
   * end.
   */
  protected goRound(event: Event): void {
    const items = [...(event.currentTarget as Element).querySelectorAll('ion-item')];
    // Acts only if the event comes from within the last entry. Elsewhere the default goes ahead.
    // With no entries at all, closest() gives null and at(-1) gives undefined, which differ, so
    // items[0] is not touched.
    if ((event.target as Element).closest('ion-item') === items.at(-1)) {
      event.preventDefault();
      // An ion-item draws its real button inside its shadow root, and that button is what can take
      // the focus.
      items[0].shadowRoot?.querySelector('button')?.focus();
    }
  }

  constructor() {
    // Injected here since inject() works only during construction, while the callback below runs
    // when the menu is destroyed.
    const pageFocus = inject(PageFocus);
    // When the toolkit's menu is removed, the focus is lost, even if a new page has it already. This gives it back.
    inject(DestroyRef).onDestroy(() => setTimeout(() => pageFocus.returnLostFocus()));
  }

  /**
   * Called each time the menu opens. Uses the numbers of sites known so far, and updates the menu once they have been
   * read again.
   */
  protected showHideMenuItems(): void {
    // A number that is not cached yet hides its entry: Number(undefined) is NaN, and NaN > 1 is
    // false. With 2 sites, none of them as administrator, the site selection is offered but the
    // setup of a new site is not.
    this.hideUnless(
      Number(this.globalCache.get(SiteContainer.NUMBER_OF_SITES)) > 1,
      Number(this.globalCache.get(SiteContainer.NUMBER_OF_SITES_AS_ADMIN)) > 0,
    );
    // If this fails, the error is only logged and the entries stay as the cached numbers left
    // them.
    this.siteDataSource.getOnce().subscribe({
      next: (sites) => this.hideUnless(sites.getNbOfSites() > 1, sites.getNbOfSitesAsAdmin() > 0),
      error: (error: unknown) => this.logger.error(`getSites error: ${logText(error)}`),
    });
  }

  protected menuSelect({ menuId }: HamburgerMenuItem): void {
    // Has a case for each menuId and no default, so a new id needs its own case or a tap on it
    // does nothing. The `void` drops the promise of the navigation.
    switch (menuId) {
      case HamburgerMenuId.SETTINGS:
        return void this.navController.navigateForward(`${this.sitePath}/administration`);
      case HamburgerMenuId.ADD_DEVICE:
        return void this.navController.navigateForward(`${this.sitePath}/inventory/extend-network`);
      case HamburgerMenuId.ABOUT:
        return void this.navController.navigateForward(`${this.sitePath}/about`);
      case HamburgerMenuId.CLUSTER_SELECTION:
        // The site list and the setup lie outside this site, so they become the new root instead
        // of being stacked on its pages.
        return void this.navController.navigateRoot('/site-list');
      case HamburgerMenuId.SETUP_NEW_SITE:
        return void this.navController.navigateRoot('/new-site');
      case HamburgerMenuId.HELP_AND_SUPPORT:
        return void this.navController.navigateForward('/help/help-and-support');
      case HamburgerMenuId.PARTNERS_AND_PROMOTIONS:
        return this.openPartnersAndPromotions();
    }
  }

  private hideUnless(hasSeveralSites: boolean, administersSites: boolean): void {
    // Read anew on each call, so the second call of an opening also picks up rights or a device
    // limit that changed in the meantime.
    const canAddDevice =
      this.selectedSiteService.isUserAdministratorOnSite() && !this.capabilitiesService.isMaximumDeviceSupportedReached;
    // A new Set each time, because a signal compares by reference: adding to the old one would not
    // update the view.
    this.hiddenItems.set(
      new Set([
        ...(canAddDevice ? [] : [HamburgerMenuId.ADD_DEVICE]),
        ...(hasSeveralSites ? [] : [HamburgerMenuId.CLUSTER_SELECTION]),
        ...(administersSites ? [] : [HamburgerMenuId.SETUP_NEW_SITE]),
      ]),
    );
  }

  /**
   * Opens the partner portal. The cloud answers with its address and with a token, which must be sent only to that
   * portal.
   */
  private openPartnersAndPromotions(): void {
    this.promoPartnerDataSource.getPartnerPortalAccessData().subscribe({
      next: (partners) => {
        // Only the first partner is used. With an empty list `partner` is undefined, so `url` is
        // too and nothing opens.
        const [partner] = partners.getPromotionalPartnerDetails();
        const url = partner && partnerAddress(partner.getPortalUrl(), partner.getJwt());
        if (url) {
          this.systemBrowser.open(url);
        }
      },
      // A failure leaves the menu as it is. Without this handler RxJS would report it as an
      // unhandled error.
      error: () => {},
    });
  }
}

/**
 * Builds the address to open, or gives undefined if the portal's address can't be parsed or is
 * neither http nor https. The check comes first because new URL() throws on text that it can't
 * parse.
 */
function partnerAddress(portalUrl: string, token: string): string | undefined {
  if (!URL.canParse(portalUrl)) {
    return undefined;
  }
  const url = new URL(portalUrl);
  if (!/^https?:$/.test(url.protocol)) {
    return undefined;
  }
  // Encodes the token and replaces a parameter of the same name, while others stay: `?lang=en`
  // with the token `abc` becomes `?lang=en&partnerToken=abc`.
  url.searchParams.set('partnerToken', token);
  return url.href;
}
