/*
 * Joins three sources for one category: the usage held by `ApplicationService`, the details of a
 * client if the route names one, and the list of networks. The route gives the category and the
 * client, the navigation state the network to begin with. For a client, the traffic comes from its
 * details and no networks are read. Otherwise the networks fill `access`, which gathers the user's
 * changes and hands them to `writeAccess()`. The fields build on each other, so their order
 * matters.
 */
import { Component, computed, DestroyRef, ErrorHandler, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { type ViewWillLeave } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { concat, EMPTY, filter, map, type Observable, tap } from 'rxjs';
import { ApplicationCategory } from '@common/clients/application-category';
import { ApplicationUsage, UNKNOWN_APPLICATION_NAME } from '@common/clients/application-usage';
import { ApplicationsDataSource } from '@common/clients/applications-data-source';
import { type ClientDetails } from '@common/clients/client-details';
import { ClientDetailsDataSource } from '@common/clients/client-details-data-source';
import { ClientDisconnectedError } from '@common/clients/client-disconnected-error';
import { NetworkDataSource } from '@common/networks/network-data-source';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { SummaryTrafficCounterComponent } from '@mobile/components/applications/summary-traffic-counter-component';
import { SharedModule } from '@mobile/components/shared-module';
import { onceShown } from '@mobile/components/while-shown';
import { ApplicationService } from '@mobile/site-services/application-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { ClientUsageListComponent } from '../client-usage/client-usage-list-component';
import { BasicBarChartComponent } from './basic-bar-chart-component';
import { CategoryAccess } from './category-access';

const { ALL_NETWORKS_FILTER } = ApplicationService;

interface Opening {
  /** The SSID of a network, or "allNetworks". */
  networkId?: string;
  networkName?: string;
}

/** The traffic in a category of applications, the clients that caused it, and the networks that allow the category. */
@Component({
  selector: 'app-application-details',
  imports: [SharedModule, BasicBarChartComponent, ClientUsageListComponent, SummaryTrafficCounterComponent],
  templateUrl: './application-details-page.html',
  styleUrl: './application-details-page.scss',
})
export class ApplicationDetailsPage implements ViewWillLeave {
  private readonly applicationService = inject(ApplicationService);
  private readonly applicationsDataSource = inject(ApplicationsDataSource);
  private readonly clientDetailsDataSource = inject(ClientDetailsDataSource);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly networkDataSource = inject(NetworkDataSource);
  private readonly translateService = inject(TranslateService);
  private readonly siteId = inject(SITE_ID);

  /**
   * The router has a current navigation only while it is running, so this must be read during
   * creation. Without a state, the page covers all networks.
   */
  private readonly opening: Opening = inject(Router).currentNavigation()?.extras.state ?? {};
  /** If given, only the traffic of this client shows. */
  private readonly clientId?: string = inject(ActivatedRoute).snapshot.params.clientId;
  protected readonly isPreFilteredOnClient = !!this.clientId;
  protected readonly preFilteredNetworkId = this.opening.networkId ?? ALL_NETWORKS_FILTER;
  /**
   * Falls back from the name to the SSID, and then to a translation key.
   */
  protected readonly preFilteredNetworkName =
    this.opening.networkName ?? this.opening.networkId ?? 'applications.filter-all-networks';
  protected readonly homePath = `${sitePath(this.siteId)}/home`;

  protected readonly applicationEnum = ApplicationCategory.fromId(inject(ActivatedRoute).snapshot.paramMap.get('id'));
  protected readonly isWired = this.applicationEnum === ApplicationCategory.WIRED;
  protected readonly isAppBlockingSupported = inject(CapabilitiesService).isApplicationBlockingSupported;
  /**
   * Looked up over all networks, even if the page was opened for one. A category without an entry
   * there counts as not blockable.
   */
  protected readonly isAppBlockable =
    this.isAppBlockingSupported &&
    !!this.applicationService.getCategoryOn(ALL_NETWORKS_FILTER, this.applicationEnum)?.isBlockable;
  protected readonly categoryUnlockableText =
    this.applicationEnum === ApplicationCategory.UNKNOWN
      ? 'application-details.category-unblockable-unknown'
      : 'application-details.category-unblockable';

  /** Read once, like everything on this page. */
  protected readonly client = toSignal(this.readClient());
  /**
   * A plain value and not a signal: later changes in the service don't reach the page.
   */
  private readonly networkUsage = this.applicationService.getCategoryOn(
    this.preFilteredNetworkId,
    this.applicationEnum,
  );
  /**
   * For a client, this is undefined until its details have arrived, and also if it has no traffic
   * in this category.
   */
  protected readonly application = computed(() =>
    this.isPreFilteredOnClient
      ? this.client()?.applicationUsageSortedList.find(({ id }) => id === this.applicationEnum?.id)
      : this.networkUsage,
  );
  protected readonly topApps = computed(() =>
    (this.application()?.getTopApplications() ?? [])
      .map(({ applicationName, dataTransferredInBytes }) => {
        // The placeholder for unknown applications is replaced by a translated text. New objects
        // are made for this, so those of the data source keep their names.
        const isUnknown = applicationName === UNKNOWN_APPLICATION_NAME;
        const name = isUnknown ? this.translateService.instant(ApplicationCategory.UNKNOWN.getStr()) : applicationName;
        return new ApplicationUsage({ applicationName: name, dataTransferredInBytes });
      })
      .sort((one, other) => other.dataTransferredInBytes - one.dataTransferredInBytes),
  );

  /**
   * Must be created before the networks are read below: `toSignal` subscribes at once, and an
   * immediate answer would already call `access.show()`.
   */
  protected readonly access = new CategoryAccess((blockedNetworkIds, unblockedNetworkIds) =>
    this.writeAccess(blockedNetworkIds, unblockedNetworkIds),
  );
  private readonly networksSortedList = toSignal(this.readNetworks());
  private readonly isOneNetworkWanted = signal(this.preFilteredNetworkId !== ALL_NETWORKS_FILTER);
  /**
   * Opened for one of three networks, the page first shows that one and this is true. After
   * `showAllNetworks()`, it is false and all three show. With a single network, there is nothing
   * more to offer.
   */
  protected readonly isShowAllBlockableNetworksDisplayed = computed(
    () => this.isOneNetworkWanted() && (this.networksSortedList() ?? []).length > 1,
  );
  /**
   * Taking the first entry works because `sort()` puts the wanted network at the front.
   */
  protected readonly shownNetworks = computed(() =>
    this.isShowAllBlockableNetworksDisplayed() ? this.networksSortedList()?.slice(0, 1) : this.networksSortedList(),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.access.end());
  }

  ionViewWillLeave(): void {
    // Ionic may keep the page alive after it is left, so waiting changes are sent here and not
    // just when it is destroyed.
    this.access.sendNow();
  }

  protected showAllNetworks(): void {
    this.isOneNetworkWanted.set(false);
  }

  private readClient(): Observable<ClientDetails | undefined> {
    // Without a client, the signal simply stays undefined. If the client can't be found, the error
    // handler is told, and the page itself stays open.
    return this.clientId
      ? this.clientDetailsDataSource.getFirstDetails(this.clientId).pipe(
          onceShown(),
          tap((client) => client || this.errorHandler.handleError(new ClientDisconnectedError(undefined, this.siteId))),
        )
      : EMPTY;
  }

  private readNetworks(): Observable<WirelessNetwork[]> {
    // The list of networks is needed only for allowing and blocking, so it isn't read where that
    // isn't offered.
    if (!this.isAppBlockable || this.isPreFilteredOnClient) {
      return EMPTY;
    }
    // `concat` starts the second read only after `endOfChange()` has completed.
    return concat(this.applicationsDataSource.endOfChange(), this.networkDataSource.getFirstAnswer()).pipe(
      map((container) => this.sort(container.getNetworkList())),
      tap((networks) => this.access.show(this.accessOn(networks))),
    );
  }

  private accessOn(networks: WirelessNetwork[]): Map<string, boolean> {
    // True means allowed. A network without a list of blocked applications allows the category.
    return new Map(
      networks.map(({ id, blockedApplications }) => [id ?? '', !blockedApplications?.includes(this.applicationEnum!)]),
    );
  }

  /** Writes the change. Until the cloud shows it, the page shows it, too, if it is opened again. */
  private writeAccess(blockedNetworkIds: string[], unblockedNetworkIds: string[]): Observable<unknown> {
    const { applicationEnum: category, networkDataSource, siteId } = this;
    // One command carries both directions, blocked and unblocked. `findOutcome` is there for the
    // case that its answer is lost.
    const command = this.applicationsDataSource.updateNetworksApplicationBlockStatus(
      blockedNetworkIds,
      unblockedNetworkIds,
      category!,
      { siteId, findOutcome: () => this.findAccess(blockedNetworkIds, unblockedNetworkIds) },
    );
    // Turns the ids back into networks of the list on the page. Those without an id are left out.
    const networksOf = (ids: string[]) => (this.networksSortedList() ?? []).filter(({ id }) => id && ids.includes(id));
    // The two calls are nested: this one wraps the command, and the next one wraps the result. The
    // caller thus gets a single observable, which covers both the blocked and the unblocked
    // networks.
    const blocking = networkDataSource.showBlocking(networksOf(blockedNetworkIds), category!, true, command, {
      siteId,
    });
    return networkDataSource.showBlocking(networksOf(unblockedNetworkIds), category!, false, blocking, { siteId });
  }

  /**
   * Reads the networks after a lost answer. Emits only if they have all the changes, so that the write counts as a
   * success.
   */
  private findAccess(blockedNetworkIds: string[], unblockedNetworkIds: string[]): Observable<unknown> {
    // If "guest" was to be blocked and "till" unblocked, the map must have false for "guest" and
    // true for "till". If just one of them fits, nothing is emitted.
    return this.networkDataSource.readNow({ siteId: this.siteId }).pipe(
      map((container) => this.accessOn(container.getNetworkList())),
      filter(
        (access) =>
          !blockedNetworkIds.some((id) => access.get(id)) && unblockedNetworkIds.every((id) => access.get(id)),
      ),
    );
  }

  /** The network for which the page was opened comes first. */
  private sort(networks: WirelessNetwork[]): WirelessNetwork[] {
    // Gives 0 for the wanted network and 1 for the others, so the difference decides first and the
    // name after it. Opened for "till", the networks "guest", "staff", "till" become "till",
    // "guest", "staff". `toSorted` leaves the list of the container as it was.
    const isOther = ({ ssid }: WirelessNetwork) => Number(ssid !== this.preFilteredNetworkId);
    return networks.toSorted((one, other) => isOther(one) - isOther(other) || one.ssid.localeCompare(other.ssid));
  }
}
