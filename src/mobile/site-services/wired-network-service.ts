import { inject, Injectable } from '@angular/core';
import { DefaultWiredNetworkDataSource } from '@common/networks/default-wired-network-data-source';
import { ReservedIpSubnetsDataSource } from '@common/networks/reserved-ip-subnets-data-source';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type WiredNetworkContainer } from '@common/networks/wired-network-container';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { catchError, defer, EMPTY, filter, forkJoin, map, type Observable, of, tap } from 'rxjs';
import { NetworkBaseService, NetworkMoreAction } from './network-base-service';

/** The editor of one wired network. */
@Injectable()
export class WiredNetworkService extends NetworkBaseService<WiredNetwork> {
  protected readonly networkConfigDataSource = this.wiredNetworkDataSource;
  protected readonly overviewPage = 'network-wired-overview';
  private readonly defaultWiredNetworkDataSource = inject(DefaultWiredNetworkDataSource);
  private readonly reservedIpSubnetsDataSource = inject(ReservedIpSubnetsDataSource);

  get wiredNetworkId(): string | undefined {
    return this.originalNetwork.id;
  }

  getWiredNetworkId(): string | undefined {
    return this.network.id;
  }

  /**
   * Starts the editor with the network that the cloud has now, or with a new network if there is no `id`. If the
   * network doesn't exist any more, the user is told so instead.
   */
  initNetwork(id?: string): Observable<WiredNetwork> {
    return defer(() => {
      if (this.isKeptForOverview(id)) {
        return of(this.network);
      }
      return id ? this.openExisting(id) : this.createNew();
    });
  }

  /** For pages that were opened from outside the overview page. Afterwards the network counts as unchanged there. */
  saveInBackground(): void {
    if (!this.hasChanges()) {
      return;
    }
    const { originalNetwork } = this;
    const written = this.network.clone();
    this.saveNetwork({ inBackground: true })
      // The failure has been shown and logged already.
      .pipe(catchError(() => EMPTY))
      .subscribe(() => {
        Object.assign(originalNetwork, written);
        if (this.originalNetwork === originalNetwork) {
          this.originalNetwork = originalNetwork;
        }
      });
  }

  override async onActionSelected(item: MoreMenuItem<NetworkMoreAction> | undefined): Promise<void> {
    if (item?.id !== NetworkMoreAction.DELETE) {
      return;
    }
    if (this.originalNetwork.wirelessNetworks.length > 0) {
      await this.confirmDeletion('network-overview.deleting-wired-network-warning');
    } else {
      await this.deleteNetwork();
    }
  }

  protected isIn(networks: WiredNetworkContainer): boolean {
    const { wiredNetworkName, vlanId } = this.network.prepareData();
    return networks
      .getWiredNetworks()
      .some((each) => each.wiredNetworkName === wiredNetworkName && each.vlanId === vlanId);
  }

  /** The wireless networks of a deleted network move to the management network. Until then, no list has them. */
  protected override isDeletionShown(): boolean {
    const networks = this.networkService.getCachedWiredNetworkContainer();
    return this.originalNetwork.wirelessNetworks.every(({ id }) => networks?.findWirelessNetwork(id));
  }

  private openExisting(id: string): Observable<WiredNetwork> {
    return this.networkService.getWiredNetworkListOnce().pipe(
      map((networks) => networks.find((each) => each.id === id)),
      tap((network) => network ?? this.networkService.tellGone()),
      filter(isTruthy),
      map((network) => {
        this.originalNetwork = network;
        this.network = network.clone();
        this.isMoreActions = this.canOfferDeletion();
        return this.network;
      }),
    );
  }

  private createNew(): Observable<WiredNetwork> {
    return forkJoin([this.defaultWiredNetworkDataSource.getOnce(), this.reservedIpSubnetsDataSource.getOnce()]).pipe(
      map(([network, reservedIpSubnets]) => {
        network.active = true;
        network.isInternetAllowed = true;
        if (this.capabilities.isGatewayConfigurationSupported) {
          network.dhcpScope = reservedIpSubnets.generateAvailableWiredDhcpScope();
          network.useDhcpScope = true;
        }
        this.originalNetwork = network;
        this.network = network.clone();
        this.isMoreActions = false;
        return this.network;
      }),
    );
  }
}
