import { inject, Injectable } from '@angular/core';
import { RadioBand } from '@common/devices/radio-band';
import { type AllowList } from '@common/networks/allow-list';
import { DefaultWirelessNetworkDataSource } from '@common/networks/default-wireless-network-data-source';
import { type DhcpScope } from '@common/networks/dhcp-scope';
import { NetworkDataSource } from '@common/networks/network-data-source';
import { type NetworkType } from '@common/networks/network-type';
import { ReservedIpSubnetsDataSource } from '@common/networks/reserved-ip-subnets-data-source';
import { SecurityLevel } from '@common/networks/security-level';
import { type WiredNetworkContainer } from '@common/networks/wired-network-container';
import { WirelessNetwork } from '@common/networks/wireless-network';
import { NetworkTopology } from '@common/sites/network-topology';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { defaultIfEmpty, defer, filter, forkJoin, map, type Observable, of, tap } from 'rxjs';
import { NetworkBaseService, NetworkMoreAction } from './network-base-service';

/**
 * The editor of one wireless network. This service and the model know how the settings depend on each other, and what
 * the site allows.
 */
@Injectable()
export class WirelessNetworkService extends NetworkBaseService<WirelessNetwork> {
  protected readonly networkConfigDataSource = inject(NetworkDataSource);
  protected readonly overviewPage = 'network-wireless-overview';
  private readonly defaultWirelessNetworkDataSource = inject(DefaultWirelessNetworkDataSource);
  private readonly reservedIpSubnetsDataSource = inject(ReservedIpSubnetsDataSource);

  isNewNetwork = false;
  /** The addresses for the guests of a new network. Undefined if the addresses in use can't be read. */
  private freeScope?: DhcpScope;

  get wiredNetworkId(): string | null | undefined {
    return this.originalNetwork.wiredNetworkId;
  }

  get canBeForGuests(): boolean {
    return !!this.freeScope;
  }

  /** A network with Enhanced Open counts as two, and the number of networks on a site is limited. */
  get hasRoomForEnhancedOpen(): boolean {
    const others = this.networkService.getWirelessNetworkList().filter(({ id }) => id !== this.network.id);
    const count = others.reduce((sum, { bssCount }) => sum + bssCount, WirelessNetwork.OWE_BSS_COUNT);
    return count <= this.capabilities.maxWirelessBssCount;
  }

  /** Whether saving will also switch on the wired network that this network belongs to. The user is asked first. */
  get activatesWiredNetwork(): boolean {
    const carrier = this.networkService.getWiredNetworkList().find(({ id }) => id === this.network.wiredNetworkId);
    const isSwitchedOn = !this.isNewNetwork && this.network.active && !this.originalNetwork.active;
    return isSwitchedOn && carrier?.active === false;
  }

  getWiredNetworkId(): string | null | undefined {
    return this.network.wiredNetworkId;
  }

  /**
   * Starts the editor with the network that the cloud has now, or with a new network if there is no `id`. If the
   * network doesn't exist any more, the user is told so instead.
   */
  initNetwork(id?: string): Observable<WirelessNetwork> {
    return defer(() => {
      if (this.isKeptForOverview(id)) {
        return of(this.originalNetwork);
      }
      return (id ? this.read(id) : this.createNew()).pipe(
        tap((network) => {
          this.isNewNetwork = !id;
          this.originalNetwork = network;
          this.network = network.clone();
          this.isMoreActions = !this.isNewNetwork && this.canOfferDeletion();
        }),
      );
    });
  }

  /** Only for a new network. */
  changeType(type: NetworkType): void {
    const { network } = this;
    network.changeType(type, this.freeScope);
    this.network = network;
  }

  changeSecurityLevel(securityLevel: SecurityLevel): void {
    const { network } = this;
    network.changeSecurityLevel(securityLevel);
    network.isWpa3Enabled &&= this.capabilities.isWifiOweSecuritySupportedFor(securityLevel);
    this.network = network;
    this.keepWithinLimits();
  }

  /** Called after changes: switches off Enhanced Open if the site has no room for it. */
  keepWithinLimits(): void {
    const { network } = this;
    if (network.securityLevel === SecurityLevel.OPEN && network.isWpa3Enabled && !this.hasRoomForEnhancedOpen) {
      network.isWpa3Enabled = false;
      this.network = network;
    }
  }

  /** Like the following methods, for the network of the editor or a copy of it. 6 GHz needs WPA3 or Enhanced Open. */
  isOffered6GHz(network = this.network): boolean {
    return this.capabilities.isWifi6ESupported && network.isWpa3Enabled;
  }

  /** The number of networks of a site that can use 6 GHz is limited. */
  hasRoomOn6GHz(network = this.network): boolean {
    return this.capabilities.canWirelessNetworkHave6GHz(network, this.networkService.getWirelessNetworkList());
  }

  /** A network needs at least one band, and 6 GHz needs Wi-Fi 6. */
  canChangeRadioBand(band: RadioBand, network = this.network): boolean {
    const bands = network.radioBands.filter((each) => each !== RadioBand.BAND_6GHZ || this.isOffered6GHz(network));
    if (bands.length === 1 && bands[0] === band) {
      return false;
    }
    return band !== RadioBand.BAND_6GHZ || (network.isHighEfficiency11axEnabled && this.hasRoomOn6GHz(network));
  }

  /** Takes over a new record of the allow list. */
  takeAllowList(allowList: AllowList): void {
    const { network, originalNetwork, siteId } = this;
    if (network.allowList?.id === allowList.id) {
      // If the network is opened again soon, the cloud may still have the old clients.
      const [before, after] = [network.allowList, allowList].map(({ allowedClients }) => ({
        allowList: { allowedClients: allowedClients.map((client) => client.toRecord()) },
      }));
      this.wiredNetworkDataSource.openChanges.showWritten({ siteId, id: network.id, before, after });
      originalNetwork.takeAllowList(allowList);
      network.takeAllowList(allowList);
      this.network = network;
    }
  }

  override saveNetwork(options?: { inBackground: boolean }): Observable<unknown> {
    const { network } = this;
    if (this.capabilities.networkTopology === NetworkTopology.WIRELESS) {
      network.wiredNetworkId = null;
    }
    if (!network.isWpa3Enabled || !network.isHighEfficiency11axEnabled) {
      network.radioBands = network.radioBands.filter((band) => band !== RadioBand.BAND_6GHZ);
    }
    return super.saveNetwork(options);
  }

  override async onActionSelected(item: MoreMenuItem<NetworkMoreAction> | undefined): Promise<void> {
    if (item?.id === NetworkMoreAction.DELETE) {
      await this.confirmDeletion('network-overview.deleting-wireless-network-warning');
    }
  }

  protected isIn(networks: WiredNetworkContainer): boolean {
    return networks.getWireless().some((each) => each.isMadeFrom(this.network));
  }

  private read(id: string): Observable<WirelessNetwork> {
    return this.networkService.getWiredNetworkListOnce().pipe(
      map(() => this.networkService.getWirelessNetworkList().find((network) => network.id === id)),
      tap((network) => network ?? this.networkService.tellGone()),
      filter(isTruthy),
    );
  }

  private createNew(): Observable<WirelessNetwork> {
    const reserved = this.reservedIpSubnetsDataSource.getOnceCached().pipe(defaultIfEmpty(undefined));
    return forkJoin([this.defaultWirelessNetworkDataSource.getOnce(), reserved]).pipe(
      map(([network, reservedIpSubnets]) => {
        this.freeScope = reservedIpSubnets?.generateAvailableDhcpScope();
        return network;
      }),
    );
  }
}
