import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { map, of, Subscription, switchMap, timer } from 'rxjs';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { SiteDataSource } from '@common/sites/site-data-source';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { onBackKey } from '@mobile/components/back-key';
import { SectionTextStyle } from '@mobile/components/section-separator-component';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { SiteEntry } from '@mobile/shell/site-entry';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { AccountMenu } from '@mobile/shell/account-menu';

const OPENING_SIGN_DELAY_MS = 400;

/** The sites of the account. Those with the most severe problems come first. */
@Component({
  selector: 'app-site-list',
  imports: [SharedModule],
  templateUrl: './site-list-page.html',
})
export class SiteListPage implements ViewWillEnter {
  private readonly accountMenu = inject(AccountMenu);
  private readonly alertFormatterService = inject(AlertFormatterService);
  private readonly appInformation = inject(AppInformation);
  private readonly destroyRef = inject(DestroyRef);
  private readonly navController = inject(NavController);
  private readonly siteEntry = inject(SiteEntry);
  private readonly router = inject(Router);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly themingService = inject(ThemingService);

  protected readonly siteList = signal<Site[]>([]);
  protected readonly loading = signal(true);
  /** The site that is being opened. Undefined at first, so that nothing flashes if it opens quickly. */
  protected readonly openingSiteId = toSignal(
    toObservable(this.siteEntry.openingSiteId).pipe(
      switchMap((id) => (id ? timer(OPENING_SIGN_DELAY_MS).pipe(map(() => id)) : of(undefined))),
    ),
  );
  protected readonly SectionTextStyle = SectionTextStyle;

  private readonly isShown = isPageShown();
  private polling = Subscription.EMPTY;

  constructor() {
    onBackKey(() => void this.appInformation.exit());
    // Shows the sites that the previous page has just read.
    this.show(this.siteDataSource.getLastKnownDataSubject().value);
  }

  ionViewWillEnter(): void {
    this.siteEntry.resume();
    // Not in the constructor: the first answer can already open another page, which would cancel the navigation to this
    // one.
    this.polling.unsubscribe();
    this.polling = this.siteDataSource
      .getPeriodically()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((sites) => this.show(sites));
    this.themingService.enableLightTheme();
  }

  /**
   * Opens a site. A second tap shortly after the first is ignored. Once the page shows that a site is being opened, the
   * user can choose another one.
   */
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

  /** The second line of a site that has a single alert. */
  protected alertTitle(site: Site): string {
    return site.latestActiveAlert ? this.alertFormatterService.getTitleShort(site.latestActiveAlert) : '';
  }

  private show(sites: SiteContainer | undefined): void {
    const hadSeveral = this.siteList().length > 1;
    this.loading.set(!sites);
    this.siteList.set(sites ? [...sites.getSortedSiteList()] : []);
    // If only one site is left, it is opened, even if another page covers the list. But a navigation that is under way
    // is never interrupted.
    if (sites && (this.isShown() || hadSeveral) && !this.router.currentNavigation()) {
      this.siteEntry.enterOnlySite(sites);
    }
  }
}
