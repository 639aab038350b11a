/*
 * Shows the latest summary of a site and leads on to its tabs, its menu and the account. One
 * stream drives the page: subscribing to it runs enter(), each summary it brings feeds the
 * computed values, and its end runs leave(). Until the first summary arrives, the computed values
 * use the one that was known when the page was created. The menu is loaded only when wanted, so a
 * request to open it waits until it is there.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { defer, finalize, first, type Subscription, tap } from 'rxjs';
import { onBackKey } from '@mobile/components/back-key';
import { PluralService } from '@mobile/components/plural-service';
import { whileShown } from '@mobile/components/while-shown';
import { GlobalCache } from '@common/session/global-cache';
import { LandingPageDataSource } from '@common/sites/landing-page-data-source';
import { SiteContainer } from '@common/sites/site-container';
import { SecurityService } from '@common/session/security-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { NetworkTopology } from '@common/sites/network-topology';
import { SystemHealthLevel } from '@common/monitoring/system-health-level';
import { SharedModule } from '@mobile/components/shared-module';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { SITE_ID } from '@mobile/site-services/site-id';
import { HamburgerMenuComponent } from './hamburger-menu-component';

const OVERLAY_DURATION_MS = 15_000;

const MENU = 'hamburgerMenu';

/**
 * Each level that a summary can have needs an entry, since healthPicture puts the name found here
 * straight into the address of the image.
 */
const healthPictures = new Map([
  [SystemHealthLevel.GOOD, 'system-health-good'],
  [SystemHealthLevel.GOOD_INFO, 'system-health-good'],
  [SystemHealthLevel.GOOD_UPDATING, 'system_health_update'],
  [SystemHealthLevel.WARNING, 'system-health-warning'],
  [SystemHealthLevel.PROBLEM, 'system-health-problem'],
]);

/** The home page of a site: its health, and a tile for each tab. */
@Component({
  selector: 'app-home',
  imports: [SharedModule, HamburgerMenuComponent],
  templateUrl: './home-page.html',
  styleUrl: './home-page.scss',
})
export class HomePage {
  private readonly appInformation = inject(AppInformation);
  private readonly globalCache = inject(GlobalCache);
  private readonly landingPageDataSource = inject(LandingPageDataSource);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly menuController = inject(MenuController);
  private readonly navController = inject(NavController);
  private readonly pluralService = inject(PluralService);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly sitePath = sitePath(inject(SITE_ID));

  /**
   * The initial of the user, or of the translated title if no user is known: `user1` gives `U`. It
   * is worked out once, so a later change of language doesn't alter it.
   */
  protected readonly emailFirstLetter = (
    inject(SecurityService).getCurrentUser() || (inject(TranslateService).instant('home.title') as string)
  )
    .charAt(0)
    .toUpperCase();
  protected readonly labels = {
    networks: this.pluralService.createPluralMapping('home.networks.label-long'),
    clients: this.pluralService.createPluralMapping('home.clients.label-long'),
    applications: this.pluralService.createPluralMapping('home.applications.label-long'),
    inventory: this.pluralService.createPluralMapping('home.inventory.label-long'),
  };
  protected readonly selectedSite = toSignal(this.selectedSiteService.getSelectedObservable());

  /** Whether to load the menu: after the page is shown, or earlier if the user asks for it. */
  protected readonly isMenuWanted = signal(false);
  private readonly menu = viewChild('menu');
  /**
   * Emits once, as soon as the view contains the menu, and then completes. Someone who subscribes
   * later still gets the menu, since toObservable replays its latest value.
   */
  private readonly menuReady = toObservable(this.menu).pipe(first(isTruthy));

  private menuOpening?: Subscription;
  /** The figures read by the page that led here, shown until new ones arrive. */
  private readonly summaryBefore = this.landingPageDataSource.getLastKnownDataSubject().value;
  /**
   * defer() runs enter() anew for each subscription, and finalize() runs leave() however it ends.
   * enter() reads landingPage, which is initialized further down, so the subscription must not
   * begin while this field is still being set.
   */
  private readonly latestSummary = whileShown(
    defer(() => {
      this.enter();
      return this.landingPageDataSource.getPeriodicallyNonNull().pipe(
        tap(() => void this.loadingSpinnerService.dismiss()),
        finalize(() => this.leave()),
      );
    }),
  );
  protected readonly landingPage = computed(() => this.latestSummary() ?? this.summaryBefore);
  /**
   * Only a purely wireless network hides the wired part, and only a purely wired one the wireless
   * part. Without a summary the topology is undefined, which differs from both, so both parts
   * show.
   */
  protected readonly showsWired = computed(() => this.landingPage()?.getNetworkTopology() !== NetworkTopology.WIRELESS);
  protected readonly showsWireless = computed(() => this.landingPage()?.getNetworkTopology() !== NetworkTopology.WIRED);
  protected readonly clientCount = computed(() => {
    const landingPage = this.landingPage();
    // With 12 wireless and 5 grouped wired clients this gives 17, and without a summary 0.
    return landingPage ? landingPage.wirelessClientsCount + landingPage.groupedWiredClientsCount : 0;
  });
  protected readonly healthPicture = computed(() => {
    const health = this.landingPage()?.health;
    return health && `url(./assets/img/home-page/${healthPictures.get(health)}.png)`;
  });

  constructor() {
    onBackKey(() => this.goBack());
  }

  protected menuAction(): void {
    // Without any summary, old or new, a tap does nothing.
    if (!this.landingPage()) {
      return;
    }
    this.isMenuWanted.set(true);
    // Drops a request that still waits for the menu. Otherwise two taps during loading would
    // toggle it twice, and it would close again at once.
    this.menuOpening?.unsubscribe();
    this.menuOpening = this.menuReady.subscribe(() => void this.menuController.toggle(MENU));
  }

  protected avatarClick(): void {
    void this.navController.navigateForward('/account-management');
  }

  protected openTab(path: string): void {
    void this.navController.navigateForward(`${this.sitePath}/tabs/${path}`);
  }

  private enter(): void {
    void this.menuController.swipeGesture(true, MENU);
    // Also true if there is no summary at all. Figures from the previous page that include
    // application data spare the user the spinner. Otherwise the next summary dismisses it, or
    // leave() does.
    if (!this.landingPage()?.isApplicationDataAvailable) {
      void this.loadingSpinnerService.present('', OVERLAY_DURATION_MS);
    }
  }

  private leave(): void {
    // Comes first, so that a menu that finishes loading late doesn't open after the page has been
    // left.
    this.menuOpening?.unsubscribe();
    void this.menuController.swipeGesture(false, MENU);
    void this.closeMenu();
    void this.loadingSpinnerService.dismiss();
  }

  /**
   * Closes the menu without an animation. A menu that is removed during its animation would keep the whole page in
   * memory. Only an open menu is closed, since closing takes the focus away, even from the page that has just opened.
   */
  private async closeMenu(): Promise<void> {
    const menu = await this.menuController.get(MENU);
    // The menu may not have been loaded yet. Then `menu` is undefined and there is nothing to
    // close.
    if (await menu?.isOpen()) {
      await menu?.close(false);
    }
  }

  private goBack(): void {
    // Leads back to the list only if there is a choice of sites. With one site, or with no number
    // cached, the app exits.
    if (Number(this.globalCache.get(SiteContainer.NUMBER_OF_SITES)) > 1) {
      void this.navController.navigateRoot('/site-list');
    } else {
      void this.appInformation.exit();
    }
  }
}
