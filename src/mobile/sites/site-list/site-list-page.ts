import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { map, of, Subscription, switchMap, timer } from 'rxjs';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { SiteDataSource } from '@common/sites/site-data-source';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { SectionTextStyle } from '@mobile/components/section-separator-component';
import { SharedModule } from '@mobile/components/shared-module';
import { SiteEntry } from '@mobile/shell/site-entry';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { PAGE_BACK_BUTTON_PRIORITY } from '@mobile/shell/platform/back-button-priority';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { AccountMenu } from '@mobile/shell/account-menu';

const MOMENT = 400;

/** The sites of the account, the worst first. */
@Component({
  selector: 'app-site-list',
  imports: [SharedModule],
  templateUrl: './site-list-page.html',
})
export class SiteListPage implements ViewWillEnter, ViewWillLeave {
  private readonly accountMenu = inject(AccountMenu);
  private readonly alertFormatterService = inject(AlertFormatterService);
  private readonly appInformation = inject(AppInformation);
  private readonly destroyRef = inject(DestroyRef);
  private readonly navController = inject(NavController);
  private readonly siteEntry = inject(SiteEntry);
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly themingService = inject(ThemingService);

  protected readonly siteList = signal<Site[]>([]);
  protected readonly loading = signal(true);
  /** The site that is being opened, if that takes longer than a moment. */
  protected readonly openingSiteId = toSignal(
    toObservable(this.siteEntry.openingSiteId).pipe(
      switchMap((id) => (id ? timer(MOMENT).pipe(map(() => id)) : of(undefined))),
    ),
  );
  protected readonly SectionTextStyle = SectionTextStyle;

  private isShown = false;
  private polling = Subscription.EMPTY;
  private backButton?: Subscription;

  constructor() {
    // What led here has just read them: the page comes with its list.
    this.show(this.siteDataSource.getLastKnownDataSubject().value);
  }

  ionViewWillEnter(): void {
    this.isShown = true;
    this.siteEntry.resume();
    // Not before: the first answer may already lead on, which ends the navigation that makes this page.
    this.polling.unsubscribe();
    this.polling = this.siteDataSource
      .getPeriodically()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((sites) => this.show(sites));
    this.backButton = this.platform.backButton.subscribeWithPriority(PAGE_BACK_BUTTON_PRIORITY, () =>
      this.appInformation.exit(),
    );
    this.themingService.enableLightTheme();
  }

  ionViewWillLeave(): void {
    this.isShown = false;
    this.backButton?.unsubscribe();
  }

  /** Two quick taps open the first site. Who then waits for it may choose another one. */
  protected onSiteSelected({ id }: Site): void {
    const openingSiteId = this.siteEntry.openingSiteId();
    if (!openingSiteId || (openingSiteId === this.openingSiteId() && id !== openingSiteId)) {
      this.siteEntry.enterSite(id);
    }
  }

  protected setupNewSite(): void {
    void this.navController.navigateForward('/new-site', { replaceUrl: true });
  }

  protected onMenu(event: Event): void {
    this.accountMenu.open(event, true);
  }

  /** What the second line of a site with a single alert says. */
  protected alertTitle(site: Site): string {
    return site.latestActiveAlert ? this.alertFormatterService.getTitleShort(site.latestActiveAlert) : '';
  }

  private show(sites: SiteContainer | undefined): void {
    const hadSeveral = this.siteList().length > 1;
    this.loading.set(!sites);
    this.siteList.set(sites ? [...sites.getSortedSiteList()] : []);
    // An account left with one site is taken into it, also from a page that covers the list, but not on the way elsewhere.
    if (sites && (this.isShown || hadSeveral) && !this.router.currentNavigation()) {
      this.siteEntry.enterOnlySite(sites);
    }
  }
}
