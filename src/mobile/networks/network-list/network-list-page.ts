/*
 * Shows the networks of a site as cards and is the starting point for creating, opening and
 * inspecting them. The cards are computed from the cached wired networks, each of which brings its
 * bridged and natted wireless networks along. Limits and topology decide whether a network can be
 * added and of which kind. Usage figures come from separate periodic sources, so the cards don't
 * wait for them. Taps on clients or applications lead on only if there is something to see.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { ApplicationsConfigDataSource } from '@common/clients/applications-config-data-source';
import { ApplicationsDataSource } from '@common/clients/applications-data-source';
import { ClientListItem } from '@common/clients/client-list-item';
import { NetworkType } from '@common/networks/network-type';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { NetworkTopology } from '@common/sites/network-topology';
import { DataSize } from '@common/vocabulary/data-size';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { ListFilter } from '@common/vocabulary/list-filter';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { PluralService } from '@mobile/components/plural-service';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { ClientListService } from '@mobile/site-services/client-list-service';
import { NetworkService } from '@mobile/site-services/network-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { getSecurityLabel } from '../security-label';

enum NetworkListMoreAction {
  SHARED_SERVICES_CONFIGURATION,
}

/**
 * Stands on its own because GUEST and OTHER share it, and because it gives the map its value type.
 */
const guestTexts = { label: 'networks-list.header.guest', invitation: 'networks-list.text-no-guest' };
const texts = new Map<NetworkType | undefined, typeof guestTexts>([
  [NetworkType.MAIN, { label: 'networks-list.header.main', invitation: 'networks-list.text-no-employee' }],
  [NetworkType.GUEST, guestTexts],
  [NetworkType.OTHER, guestTexts],
]);

/**
 * The networks of one card: a wired network with its wireless ones, or a wireless network that has its own range of
 * addresses.
 */
interface NetworkCard {
  /**
   * The ID of the wired network or, on a card without one, of its only wireless network. It is
   * compared with expandedKey, so it has to differ between cards.
   */
  key?: string;
  wireless: WirelessNetwork[];
  wired?: WiredNetwork;
}

/** All networks of the site, with the numbers of their clients. */
@Component({
  selector: 'app-networks-list',
  imports: [SharedModule],
  templateUrl: './network-list-page.html',
  styleUrl: './network-list-page.scss',
})
export class NetworkListPage {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly clientListService = inject(ClientListService);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly popupService = inject(PopupService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);
  private readonly sitePath = sitePath(inject(SITE_ID));
  private readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly labelClient = inject(PluralService).createPluralMapping('networks-list.label-client');

  protected readonly isWirelessOnly = computed(() => this.capabilities.networkTopology === NetworkTopology.WIRELESS);
  /**
   * Until the container is cached there are no cards. One wired network can give several: with two
   * bridged and one natted wireless network, it gives a card for the wired network with the two,
   * and another for the natted one.
   */
  protected readonly cards = computed(() =>
    (this.networkService.getCachedWiredNetworkContainer()?.getNetworks() ?? []).flatMap((wired): NetworkCard[] => {
      const wireless = wired.bridgedWirelessNetworks;
      // On a wireless-only site, a wired network without bridged wireless networks has nothing to
      // show, so its card is dropped. Its natted networks still get theirs.
      const isShown = wireless.length > 0 || !this.isWirelessOnly();
      return [
        ...(isShown ? [{ key: wired.id, wireless, wired }] : []),
        ...wired.nattedWirelessNetworks.map((network) => ({ key: network.id, wireless: [network] })),
      ];
    }),
  );
  /**
   * Holds a single key, so at most one card is open; undefined means that none is.
   */
  protected readonly expandedKey = signal<string | undefined>(undefined);

  protected readonly canAddNetwork = computed(() => {
    const { maxNumberOfWiredNetworksReached, maxNumberOfWirelessNetworksReached } = this.networkService;
    const { networkTopology } = this.capabilities;
    // One kind with room left is enough. On a site with both kinds, a full set of wired networks
    // still allows adding if the wireless limit isn't reached. A topology with one kind looks at
    // the limit of that kind alone.
    return (
      this.isAdministrator &&
      ((networkTopology !== NetworkTopology.WIRELESS && !maxNumberOfWiredNetworksReached) ||
        (networkTopology !== NetworkTopology.WIRED && !maxNumberOfWirelessNetworksReached))
    );
  });
  /**
   * Where both kinds are possible, a wired network comes first until their number equals the
   * maximum: with a maximum of 4, the page adds a wired network at 3 and a wireless one at 4. A
   * wired-only site never gets a wireless one.
   */
  private readonly shouldAddWireless = computed(() => {
    const { maxWiredNetworkCount, networkTopology } = this.capabilities;
    const isWiredFull = this.networkService.getWiredNetworkList().length === maxWiredNetworkCount;
    return this.isWirelessOnly() || (networkTopology === NetworkTopology.WIRELESS_AND_WIRED && isWiredFull);
  });
  protected readonly isMoreActions = computed(
    () => this.isAdministrator && this.capabilities.shouldShowWirelessNetworks && this.capabilities.isSoravelSupported,
  );

  private readonly applicationsInfo = whileShown(inject(ApplicationsDataSource).getPeriodicallyNonNull());
  private readonly applicationsConfig = whileShown(inject(ApplicationsConfigDataSource).getPeriodicallyNonNull());
  /**
   * A missing configuration counts as enabled, so the applications icon is shown until the answer
   * says otherwise.
   */
  protected readonly applicationsIcon = computed(() =>
    (this.applicationsConfig()?.isApplicationCategorizationEnabled ?? true) ? 'kob-applications' : 'kob-transfer',
  );

  protected networkSelected(networkId: string | undefined, isWireless: boolean): void {
    const page = isWireless ? 'network-wireless-overview' : 'network-wired-overview';
    // The ID becomes one segment of the path, so it is encoded: a/b turns into a%2Fb and can't be
    // taken for two segments.
    void this.navController.navigateForward(`${this.sitePath}/network/${page}/${encodeURIComponent(networkId ?? '')}`);
  }

  protected addNetwork(): void {
    const page = this.shouldAddWireless() ? 'network-wireless-overview' : 'network-wired-overview';
    // The path ends without an ID, which is how the overview pages recognize a new network.
    void this.navController.navigateForward(`${this.sitePath}/network/${page}`);
  }

  /**
   * A count of zero or a missing count makes the tap do nothing, so the user doesn't land on an
   * empty list.
   */
  protected clientsSelected({ id, ssid, wirelessClientCount }: WirelessNetwork): void {
    if (wirelessClientCount) {
      this.navigateToFilteredClients(id, ssid);
    }
  }

  protected wiredClientsSelected({ id, wiredClientCount, wiredNetworkName }: WiredNetwork): void {
    if (wiredClientCount) {
      this.navigateToFilteredClients(id, wiredNetworkName);
    }
  }

  protected applicationsSelected(networkSsid: string): void {
    if (this.getDataTransferred(networkSsid).getValueInBytes() > 0) {
      // The SSID travels in the navigation state and doesn't appear in the path.
      void this.navController.navigateForward(`${this.sitePath}/applications`, { state: { networkSsid } });
    }
  }

  protected async onMoreActions(event: Event): Promise<void> {
    await this.popupService.choose(event, [
      {
        id: NetworkListMoreAction.SHARED_SERVICES_CONFIGURATION,
        label: this.translateService.instant('networks-list.more-actions.shared-services') as string,
        route: `${this.sitePath}/network/shared-services`,
      },
    ]);
  }

  protected expandNetworkCard(key: string | undefined): void {
    // A tap on the open card closes it, and a tap on another card moves the expansion there.
    this.expandedKey.update((expanded) => (expanded === key ? undefined : key));
  }

  /**
   * Counts as zero bytes while no applications data has arrived. applicationsSelected relies on
   * this and ignores taps until then.
   */
  protected getDataTransferred(ssid: string): DataSize {
    return this.applicationsInfo()?.getTotalDataTransferred(ssid) ?? new DataSize(0);
  }

  protected getSecurityLabel({ isWpa3Enabled, securityLevel }: WirelessNetwork): string {
    return getSecurityLabel(securityLevel, isWpa3Enabled);
  }

  protected getNetworkTypeLabel({ type }: WirelessNetwork): string {
    // A type that isn't in the map, undefined included, gives an empty text instead of an error.
    return texts.get(type)?.label ?? '';
  }

  protected getInvitation({ type }: WirelessNetwork): string {
    return texts.get(type)?.invitation ?? '';
  }

  protected getEntityId(networkId: string | undefined): string {
    return `networkListEntityId${networkId}`;
  }

  /**
   * Whether the schedule has the network switched on now, and the time of the next change. Undefined if the network is
   * always on.
   */
  protected getEffectiveSchedule({ schedule }: WirelessNetwork): { icon: string; text: string } | undefined {
    const change = schedule?.getNextChange();
    if (!change) {
      return undefined;
    }
    const { day, state, time } = change;
    // The day can be missing. The text then starts with the separating space, which trim removes:
    // " 18:00" becomes "18:00".
    const scheduleChange =
      `${day?.getStrInSentence() ?? ''} ${DateTimeStringHelper.getFormattedTimeFromString(time)}`.trim();
    const scheduleState = this.translateService.instant(state.getStr()) as string;
    const text = this.translateService.instant('networks-list.schedule-description') as string;
    return { icon: state.getIcon(), text: this.replacePipe.transform(text, { scheduleState, scheduleChange }) };
  }

  private navigateToFilteredClients(networkId: string | undefined, networkName: string): void {
    const key = 'clients-list.label-filter-network';
    // The filter is handed to the shared service before the navigation, so it is already in place
    // when the client list opens. A missing ID is passed on as an empty string. The same key
    // serves the filter and, with the network's name filled in, the visible label.
    this.clientListService.setFiltering({
      filter: new ListFilter(ClientListItem.connectedToNetwork(networkId ?? ''), key),
      label: this.replacePipe.transform(this.translateService.instant(key) as string, { networkName }),
    });
    void this.navController.navigateForward(`${this.sitePath}/clients/client-list`);
  }
}
