/*
 * Shows the health and the inventory of a site and opens the matching page when something is
 * selected. Both data sources are polled through `whileShown`. The labels and the path of the
 * alert box are computed from the health signal and cope with its being undefined. The click
 * handlers for devices and clients first hand a filter to the service behind the list and then
 * navigate.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type ClientListItem } from '@common/clients/client-list-item';
import { type Device } from '@common/devices/device';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { SystemHealthDataSource } from '@common/monitoring/system-health-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { ListFilter } from '@common/vocabulary/list-filter';
import { PluralService } from '@mobile/components/plural-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { ClientListService } from '@mobile/site-services/client-list-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/**
 * 7 × 24 × 60 × 60.
 */
const WEEK_IN_SECONDS = 604_800;

/**
 * One alert is enough, whatever its severity.
 */
export const deviceInProblemFilter = ({ alerts }: Device): boolean => alerts.length > 0;
export const clientWatchlistedOfflineFilter = ({ isOnline, isWatchlisted }: ClientListItem): boolean =>
  isWatchlisted && !isOnline;

/** The health of the site, with links to everything that needs attention. */
@Component({
  selector: 'app-system-health',
  imports: [SharedModule],
  templateUrl: './system-health-page.html',
  styleUrl: './system-health-page.scss',
})
export class SystemHealthPage {
  private readonly alertFormatterService = inject(AlertFormatterService);
  private readonly clientListService = inject(ClientListService);
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);
  private readonly pluralService = inject(PluralService);
  /**
   * The prefix of the paths that this page opens. Fields are initialized from top to bottom, so
   * this one must stay above `homePath`.
   */
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly capabilitiesService = inject(CapabilitiesService);
  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly isUserAdministratorOnSite = inject(SelectedSiteService).isUserAdministratorOnSite();
  /**
   * This field and the next two use `pluralService` while they are initialized, so it must stay
   * above them.
   */
  protected readonly deviceStatusBefore = this.pluralService.createPluralMapping(
    'system-health.device-status.problem-report.before',
  );
  protected readonly deviceStatusAfter = this.pluralService.createPluralMapping(
    'system-health.device-status.problem-report.after',
  );
  protected readonly watchlistClientStatus = this.pluralService.createPluralMapping(
    'system-health.watchlist-client-status.problem-report',
  );

  protected readonly systemHealth = whileShown(inject(SystemHealthDataSource).getPeriodicallyNonNull());
  protected readonly inventory = whileShown(inject(InventoryDataSource).getPeriodicallyNonNull());

  protected readonly noAlertLabel = computed(() => {
    // Without health data the age counts as 0, which selects the label for a new site. An age of
    // exactly 604,800 seconds still does, too.
    const age = this.systemHealth()?.siteCreationTime.getDurationSinceNow().getDurationInSecond() ?? 0;
    return age > WEEK_IN_SECONDS ? 'system-health.no-alert' : 'system-health.no-alert-new-site';
  });
  /** The title of the active alert, if there is exactly one. */
  protected readonly latestAlertSingleTitle = computed(() => {
    // With two active alerts, the title of one would hide the other. The result is then empty, as
    // it is without health data.
    const health = this.systemHealth();
    return health?.activeAlertsCount === 1 ? this.alertFormatterService.getTitleShort(health.latestActiveAlert) : '';
  });
  /**
   * Takes `latestAlert`, not `latestActiveAlert`, so the formatter gets undefined while there is
   * no health data.
   */
  protected readonly latestAlertTitle = computed(() =>
    this.alertFormatterService.getTitle(this.systemHealth()?.latestAlert),
  );
  /** The page that the box at the top opens. Undefined if there are no alerts. */
  protected readonly alertPath = computed(() => {
    // The default of 0 leads to no path while there is no health data.
    const { activeAlertsCount = 0, latestActiveAlert: latest } = this.systemHealth() ?? {};
    // The encoding keeps the id in one segment of the path: the id `a/b` gives
    // `alert-details/a%2Fb`. With a count of 1 but no alert, there is no path.
    const onlyAlert = activeAlertsCount === 1 && latest ? `alert-details/${encodeURIComponent(latest.id)}` : undefined;
    return activeAlertsCount > 1 ? 'alerts-list' : onlyAlert;
  });

  /**
   * `page` is relative to the site and starts without a slash. The navigation isn't awaited.
   */
  protected open(page: string): void {
    void this.navController.navigateForward(`${this.sitePath}/${page}`);
  }

  protected onDeviceInProblemClick(): void {
    // The filter is set before the navigation, so that it is already in the service when the list
    // opens.
    this.inventoryService.setFiltering(new ListFilter(deviceInProblemFilter, 'devices-list.label-filter'));
    this.open('inventory/device-list');
  }

  protected onClientsWatchlistOfflineClick(): void {
    const label = 'clients-list.label-filter-watchlisted-clients-offline';
    // The service takes the label next to the filter, so both must get the same key.
    this.clientListService.setWatchlistFiltering({
      filter: new ListFilter(clientWatchlistedOfflineFilter, label),
      label,
    });
    this.open('clients/client-watchlist');
  }
}
