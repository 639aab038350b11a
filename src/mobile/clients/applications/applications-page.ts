/*
 * Reads the settings and the traffic together, again and again while the page is shown, and
 * derives the filter list and the shown usage from them. The two take different ways: the settings
 * become the config signal, while the traffic is stored in ApplicationService and comes back
 * through the container signal. Thus data from an earlier visit can be shown at once, and a
 * category page can be opened with it. The chosen network is handed on as navigation state.
 */
import { Component, computed, inject, linkedSignal, type Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, defer, finalize, map, type Observable, tap, timer } from 'rxjs';
import { ApplicationCategory } from '@common/clients/application-category';
import { type ApplicationUsageContainer } from '@common/clients/application-usage-container';
import { type ApplicationsConfig } from '@common/clients/applications-config';
import { ApplicationsConfigDataSource } from '@common/clients/applications-config-data-source';
import { ApplicationsDataSource } from '@common/clients/applications-data-source';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { ApplicationListComponent } from '@mobile/components/applications/application-list-component';
import { ApplicationPieChartComponent } from '@mobile/components/applications/application-pie-chart-component';
import { SummaryTrafficCounterComponent } from '@mobile/components/applications/summary-traffic-counter-component';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { ApplicationService } from '@mobile/site-services/application-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** How long the cloud may take until it has data about a site. */
const DATA_TIMEOUT_MS = 10_000;
const { ALL_NETWORKS_FILTER } = ApplicationService;
type Filter = SelectItem<string>;
/**
 * One shared object serves both as the first entry of the filter list and as the fallback of
 * selectedFilter.
 */
const allNetworks: Filter = { id: ALL_NETWORKS_FILTER, value: 'applications.filter-all-networks' };

enum ApplicationsMoreAction {
  OTHER_ACTION_GOTO_VISIBILITY_AND_CONTROL,
}

/** The traffic of the last 24 hours by application category, on all networks or on one. */
@Component({
  selector: 'app-applications',
  imports: [SharedModule, ApplicationListComponent, ApplicationPieChartComponent, SummaryTrafficCounterComponent],
  templateUrl: './applications-page.html',
})
export class ApplicationsPage {
  private readonly applicationsConfigDataSource = inject(ApplicationsConfigDataSource);
  private readonly applicationsDataSource = inject(ApplicationsDataSource);
  private readonly applicationService = inject(ApplicationService);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly translateService = inject(TranslateService);
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly isDPITogglingEnabled = inject(CapabilitiesService).isDPITogglingSupported;
  protected readonly nonClickableCategoryIds = [ApplicationCategory.OTHER.id ?? ''];

  /**
   * The container signal is declared further down and doesn't exist yet while this field is set
   * up. Therefore defer puts off reading it until the subscription, and also decides about the
   * cover anew for each subscription.
   */
  private readonly config: Signal<ApplicationsConfig | undefined> = whileShown(
    defer(() => {
      // Emits once both sources have answered, and then whenever either of them answers again.
      const answers = combineLatest([
        this.applicationsConfigDataSource.getPeriodicallyNonNull(),
        this.applicationsDataSource.getPeriodicallyNonNull(),
      ]).pipe(
        map(([config, container]) => {
          // Stored before the settings are passed on, so that the container is in place when
          // config changes. The guard of the category pages also looks for it: without a client id
          // in the route, it lets such a page open only if a container is stored.
          this.applicationService.setApplicationContainer(container);
          return config;
        }),
      );
      // The cover is for the very first read. Coming back from a category page, for example, finds
      // a container and polls without covering what is shown.
      return this.container() || this.config() ? answers : this.coverUntilAnswered(answers);
    }),
  );
  /** The latest data. It is also passed to the pages that this one opens. */
  private readonly container = computed(() => this.applicationService.getApplicationContainer());
  protected readonly isApplicationCategorizationEnabled = computed(
    () => !!this.config()?.isApplicationCategorizationEnabled,
  );

  /** The networks from the first answer, so that polls don't change the list while it is open. */
  protected readonly filterList = linkedSignal<ApplicationUsageContainer | undefined, Filter[] | undefined>({
    source: this.container,
    // A list that exists is returned unchanged. Without a container the result stays undefined, so
    // the next container gets its chance to fill the list.
    computation: (container, previous) => previous?.value ?? (container && toFilterList(container)),
  });
  /**
   * The router knows the current navigation only while it is running, so its state has to be read
   * while the page is being created. An empty name counts as no choice.
   */
  protected readonly chosenFilter = signal<string>(
    inject(Router).currentNavigation()?.extras.state?.['networkSsid'] || ALL_NETWORKS_FILTER,
  );
  /**
   * A choice that isn't in the list falls back to all networks but isn't forgotten. If the page is
   * opened for "Guest", all networks are selected until the first list arrives, and then "Guest"
   * if the list contains it.
   */
  protected readonly selectedFilter = computed(
    () => this.filterList()?.find(({ id }) => id === this.chosenFilter()) ?? allNetworks,
  );
  /**
   * Starts when the page is created and fires once; coming back to the page doesn't restart it.
   */
  private readonly isTimeOver = toSignal(timer(DATA_TIMEOUT_MS).pipe(map(() => true)), { initialValue: false });
  /**
   * The elapsed time alone isn't enough, as the settings must have been read too. A container that
   * arrives late makes this false again.
   */
  protected readonly hasNothingToTell = computed(() => !!this.config() && !this.container() && this.isTimeOver());
  /** Undefined until the settings have been read. */
  protected readonly usage = computed(() =>
    this.config() ? this.applicationService.getUsageOn(this.selectedFilter().id) : undefined,
  );

  protected openDetails(categoryId: string): void {
    // For a single network both fields hold its name, because toFilterList uses the name as id.
    // For all networks the second one is a translation key.
    const { id: networkId, value: networkName } = this.selectedFilter();
    void this.navController.navigateForward(
      `${this.sitePath}/applications/application-details/${encodeURIComponent(categoryId)}`,
      { state: { networkId, networkName } },
    );
  }

  protected async onMoreActions(event: Event): Promise<void> {
    // The result isn't needed, since the entry carries its own route.
    await this.popupService.choose(event, [
      {
        id: ApplicationsMoreAction.OTHER_ACTION_GOTO_VISIBILITY_AND_CONTROL,
        label: this.translateService.instant('applications.more-actions.visibility-and-control') as string,
        route: `${this.sitePath}/applications/application-visibility-and-control`,
      },
    ]);
  }

  /**
   * Shows an overlay until there is an answer. The answers themselves pass through unchanged.
   */
  private coverUntilAnswered<T>(answers: Observable<T>): Observable<T> {
    const overlay = this.loadingSpinnerService.present('global-common.loading', DATA_TIMEOUT_MS);
    // Waits for the overlay first, so that an answer that is faster than the overlay still removes
    // it.
    const uncover = async () => (await overlay).dismiss();
    // The finalize step covers the cases without an answer: an error, or the end of the
    // subscription before anything has arrived.
    return answers.pipe(tap(uncover), finalize(uncover));
  }
}

/** Wired traffic has no network name, so it is only part of "all networks". */
function toFilterList(container: ApplicationUsageContainer): Filter[] {
  // The filter makes a new array, so sorting it in place leaves the container's own list alone.
  // For example, "Guest", "null" and "Attic" become all networks, "Attic", "Guest".
  const names = container.getNetworkSsidList().filter((ssid) => ssid !== 'null');
  names.sort((one, other) => one.localeCompare(other));
  return [allNetworks, ...names.map((ssid) => ({ id: ssid, value: ssid }))];
}
