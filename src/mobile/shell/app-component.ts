/*
 * Runs the start-up in stages and then reacts to pause, resume and the back button. The
 * constructor registers the listeners and begins the first navigation; health and compatibility
 * checks follow once that page is drawn, and services loaded on demand come last. Two chains run
 * side by side: one removes the start screen, the other starts services and uses the first chain
 * as a signal to go on. The back button logic reads the open router outlets to find out how many
 * pages are stacked.
 */
import { Component, DOCUMENT, inject, Injector } from '@angular/core';
import { ChildrenOutletContexts, NavigationEnd, Router } from '@angular/router';
import { HealthCheckDataSource } from '@common/session/health-check-data-source';
import { logText } from '@common/vocabulary/log-text';
import { LocaleSetupService } from '@common/vocabulary/locale-setup-service';
import { LoggerService } from '@common/vocabulary/logger-service';
import { loadDates } from '@common/vocabulary/time';
import { RestDataSource } from '@common/session/rest-data-source';
import { SecurityService } from '@common/session/security-service';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';
import { IonApp } from '@ionic/angular/ion-app';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, firstValueFrom, fromEvent } from 'rxjs';
import { startPath } from '../../environments/development-routes';
import type { AppUpdateService } from './app-update-service';
import { BusyButtons } from './busy-buttons';
import { ConnectivityService } from './connectivity-service';
import { fromOutside } from './from-outside';
import { inAppPath } from './in-app-path';
import { InnerPageEvents } from './inner-page-events';
import { LoadingSpinnerService } from './loading-spinner-service';
import { MobileSecurityTokenService } from './mobile-security-token-service';
import { PageFocus } from './page-focus';
import { AppInformation } from './platform/app-information';
import { BarcodeScannerService } from './platform/barcode-scanner-service';
import { LogFileService } from './platform/log-file-service';
import { PhoneFrame } from './platform/phone-frame';
import { PlatformService } from './platform/platform-service';
import { SoftwareCompatibilityGuard } from './software-compatibility-guard';

/**
 * How long other start-up work waits for the first page. On a weak line the page takes longer, and after a tap on a
 * notification another page opens.
 */
const FIRST_PAGE_TIMEOUT_MS = 3000;

/** The root component: starts the app, and handles events that concern the app as a whole. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonButton, IonButtons, IonHeader, IonRouterOutlet, IonToolbar, TranslatePipe],
  templateUrl: './app-component.html',
})
export class AppComponent {
  private readonly barcodeScannerService = inject(BarcodeScannerService);
  private readonly platformService = inject(PlatformService);
  private readonly phoneFrame = inject(PhoneFrame);
  private readonly appInformation = inject(AppInformation);
  private readonly logFileService = inject(LogFileService);
  private readonly connectivity = inject(ConnectivityService);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly softwareCompatibilityGuard = inject(SoftwareCompatibilityGuard);
  private readonly healthCheckDataSource = inject(HealthCheckDataSource);
  private readonly securityService = inject(SecurityService);
  private readonly securityTokenService = inject(MobileSecurityTokenService);
  private readonly navController = inject(NavController);
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly outletContexts = inject(ChildrenOutletContexts);
  private readonly localeSetupService = inject(LocaleSetupService);
  private readonly logger = inject(LoggerService);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  /**
   * Undefined until `startServices` has loaded the module. The import at the top is for the type
   * only, so it doesn't pull the service into the first bundle.
   */
  private appUpdateService?: AppUpdateService;

  protected readonly isScanning = this.barcodeScannerService.isScanning;

  constructor() {
    // These two are injected only so that their instances exist; nothing here calls them.
    inject(InnerPageEvents);
    inject(PageFocus);
    TranslateSingleton.getInstance(inject(TranslateService), new ReplacePipe());
    // Called by the native part of the app.
    Object.assign(window, {
      navigateToRouteUrl: (url: string) => this.navController.navigateRoot(inAppPath(url), fromOutside),
    });
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) => this.logger.trace(`New route url: ${urlAfterRedirects}`));
    inject(BusyButtons).watch();
    // The argument is evaluated first, and `endStartScreen` runs up to its first `await` at once.
    // So it already listens for the page event when `initializeApp` begins to navigate. The other
    // way round, the event of a fast first page could be missed.
    void this.initializeApp(this.endStartScreen());
  }

  protected stopScan(): void {
    void this.barcodeScannerService.stopScan();
  }

  /** Removes the start screen when the first page has something to show. */
  private async endStartScreen(): Promise<void> {
    // Listening in the capture phase lets the document see the event even though it doesn't bubble
    // up from the page element.
    const entering$ = fromEvent(this.document, 'ionViewWillEnter', { capture: true });
    // A page that contains an outlet is only a frame for an inner page, so its event is skipped
    // and the wait goes on until the inner page enters.
    await firstValueFrom(
      entering$.pipe(filter(({ target }) => !(target as Element).querySelector('ion-router-outlet'))),
    );
    await this.loadingSpinnerService.whenGone();
    this.document.getElementById('start-screen')?.remove();
  }

  /**
   * The order matters: the back button and the location listener are set up before the first
   * navigation, and what needs the native platform comes after `platform.ready()`. Steps marked
   * `void` run on their own, so a slow one doesn't hold up the next.
   */
  private async initializeApp(firstPage: Promise<void>): Promise<void> {
    void this.attempt(() => this.phoneFrame.init());
    this.connectivity.initConnectivityService();
    // Ionic tries handlers from the highest priority down. With -1, this one gets its turn only
    // after those with a higher priority have passed the press on.
    this.platform.backButton.subscribeWithPriority(-1, () => void this.leaveLastPage());
    // The browser's address bar can't open pages: every start begins with the first page.
    this.router.setUpLocationChangeListener();
    await this.navController.navigateRoot(startPath);
    // Gives the browser a frame to paint before the requests below compete for time.
    await whenDrawn();
    void this.checkZynServiceHealth();
    void this.softwareCompatibilityGuard.ensureCompatibility();

    this.appInformation.active$.subscribe((isActive) => this.onActiveChange(isActive));
    await this.platform.ready();
    void this.attempt(() => this.connectivity.watchNetwork());
    if (this.platformService.isMobileOnDevice) {
      await this.attempt(() => this.logFileService.init());
    }
    // Whichever comes first counts. If the first page is ready after 1.2 seconds, the services
    // start right after it is drawn; if it takes 5 seconds, they start after 3, and the start
    // screen still waits for the page.
    await Promise.race([
      firstPage.then(whenDrawn),
      new Promise((resolve) => setTimeout(resolve, FIRST_PAGE_TIMEOUT_MS)),
    ]);
    await this.attempt(() => this.startServices());
  }

  /** Starts the services that the first page doesn't need. */
  private async startServices(): Promise<void> {
    void this.localeSetupService.loadPlaces();
    // Loaded in parallel, and only now, to keep this code out of the first load. `loadDates` gives
    // nothing that is used here, but the services are created only after it has finished.
    const [{ AppUpdateService }, { NotificationService }, { PageDialogs }] = await Promise.all([
      import('./app-update-service'),
      import('./notification-service'),
      import('./page-dialogs'),
      loadDates(),
    ]);
    // Creating the instance is enough; no method is called on it.
    this.injector.get(PageDialogs);
    this.appUpdateService = this.injector.get(AppUpdateService);
    // The update check is passed on as a running promise, so the notification service can begin
    // its own work without waiting for the app store. The field is set before, so a resume from
    // now on can repeat the check.
    await this.injector.get(NotificationService).init(this.appUpdateService.init());
  }

  /**
   * Opens a page of its own if the cloud reports an outage. If the cloud doesn't answer at all, the connectivity
   * service finds out by itself.
   */
  private async checkZynServiceHealth(): Promise<void> {
    const health = await firstValueFrom(this.healthCheckDataSource.getOnce());
    if (health?.isPortalInOutage) {
      this.connectivity.verifyHealthStatus(true);
    }
  }

  /** Logs the failure of a start-up step, so that the other steps still run. */
  private async attempt(step: () => Promise<void>): Promise<void> {
    // The step is called inside the `try`, so an error thrown before its first `await` is caught
    // as well as a rejected promise.
    try {
      await step();
    } catch (error) {
      this.logger.error(`Start-up: ${logText(error)}`);
    }
  }

  private onActiveChange(isActive: boolean): void {
    // Static, so it reaches the data sources without a reference to them. It is set before the
    // resume work below, which would otherwise begin while requests still count as paused.
    RestDataSource.appIsPaused.next(!isActive);
    const pages = `${this.getStackedPagesCount()} page(s) at the topOutlet`;
    if (isActive) {
      this.logger.debug(`App resumed with ${pages}`);
      // Skipped if the app is resumed before `startServices` has got this far, which runs the
      // check itself.
      void this.appUpdateService?.init();
      this.connectivity.verifyHealthStatus(true);
      void this.resumeLateSession();
    } else {
      this.logger.debug(`App paused with ${pages}`);
    }
  }

  private async resumeLateSession(): Promise<void> {
    if (await this.securityTokenService.findLateSession()) {
      // Starts the whole app again, so that every service is built anew with the session that was
      // found.
      this.document.location.reload();
    }
  }

  /** Called when the phone's back button was pressed and no page has handled it. */
  private async leaveLastPage(): Promise<void> {
    // Does nothing while one of the open outlets can still go back. With a single page in each
    // outlet, a user with access goes to the list of sites, and one without access leaves the app.
    const outlets = this.getOpenOutlets();
    if (!this.getStackedPagesCount()) {
      this.logger.error('No page found in the stack after calling bacKButton. Ignore the action');
    } else if (!outlets.some((outlet) => outlet.canGoBack())) {
      await ((await this.securityService.hasAccess())
        ? this.navController.navigateRoot('/site-list')
        : this.appInformation.exit());
    }
  }

  /**
   * `canGoBack(n)` is true if the stack holds more than n pages. With 3 pages it is true for 0, 1
   * and 2 and false for 3, so the count is 3. Without an open outlet the count is 0.
   */
  private getStackedPagesCount(): number {
    const topOutlet = this.getOpenOutlets().at(-1);
    let count = 0;
    while (topOutlet?.canGoBack(count)) {
      count++;
    }
    return count;
  }

  /** The outlets that contain the page on screen, from the outermost to the innermost. */
  private getOpenOutlets(): IonRouterOutlet[] {
    // Follows the primary outlet of each level down until a level has none. The last entry is
    // therefore the innermost outlet, on which `getStackedPagesCount` relies.
    const outlets: IonRouterOutlet[] = [];
    let context = this.outletContexts.getContext('primary');
    while (context?.outlet) {
      outlets.push(context.outlet as unknown as IonRouterOutlet);
      context = context.children.getContext('primary');
    }
    return outlets;
  }
}

/** Resolves when the browser has drawn the page, so that further work doesn't delay that. */
const whenDrawn = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
