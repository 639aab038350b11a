import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Subscription } from 'rxjs';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { SiteDataSource } from '@common/sites/site-data-source';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { LoggerService } from '@common/vocabulary/logger-service';
import { sitePath } from '@common/session/site-path';
import { SectionTextStyle } from '@mobile/components/section-separator-component';
import { SharedModule } from '@mobile/components/shared-module';
import { OnlySiteEntry } from '@mobile/shell/only-site-entry';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { PAGE_BACK_BUTTON_PRIORITY } from '@mobile/shell/platform/back-button-priority';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { AccountMenu } from '@mobile/shell/account-menu';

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
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly onlySiteEntry = inject(OnlySiteEntry);
  private readonly platform = inject(Platform);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly themingService = inject(ThemingService);

  protected readonly siteList = signal<Site[]>([]);
  protected readonly loading = signal(true);
  protected readonly SectionTextStyle = SectionTextStyle;

  private movingToSiteInProgress = false;
  private polling = Subscription.EMPTY;
  private backButton?: Subscription;

  ionViewWillEnter(): void {
    // Not before: the first answer may already lead on, which ends the navigation that makes this page.
    if (this.polling.closed) {
      this.startPolling();
    }
    this.backButton = this.platform.backButton.subscribeWithPriority(PAGE_BACK_BUTTON_PRIORITY, () =>
      this.appInformation.exit(),
    );
    this.themingService.enableLightTheme();
  }

  ionViewWillLeave(): void {
    this.backButton?.unsubscribe();
  }

  protected onSiteSelected({ id }: Site): void {
    if (!this.movingToSiteInProgress) {
      void this.moveToSite(id, this.navController.navigateForward(sitePath(id), { replaceUrl: true }));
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

  /** Goes on while another page covers the list: an account left with one site is taken into it from there. */
  private startPolling(): void {
    this.polling = this.siteDataSource
      .getPeriodically()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((sites) => this.show(sites));
  }

  private show(sites: SiteContainer | undefined): void {
    this.loading.set(!sites);
    this.siteList.set(sites ? [...sites.getSortedSiteList()] : []);
    const entry = sites && !this.movingToSiteInProgress && this.onlySiteEntry.enter(sites);
    if (entry) {
      const { id } = sites.siteList[0];
      this.logger.debug(`Only one site (${id}) - Launch directly`);
      void this.moveToSite(id, entry);
    }
  }

  private async moveToSite(siteId: string, entry: Promise<boolean>): Promise<void> {
    this.movingToSiteInProgress = true;
    // The list may have come at once, before there was a subscription to end.
    await Promise.resolve();
    this.polling.unsubscribe();
    if (!(await entry)) {
      this.logger.error(`Failed moving to site ${siteId}`);
      this.startPolling();
    }
    this.movingToSiteInProgress = false;
  }
}
