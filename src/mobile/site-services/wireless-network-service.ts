import { inject, Injectable } from '@angular/core';
import { DefaultWirelessNetworkDataSource } from '@common/networks/default-wireless-network-data-source';
import { NetworkDataSource } from '@common/networks/network-data-source';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { defer, filter, type Observable, of, tap } from 'rxjs';
import { NetworkBaseService, NetworkMoreAction } from './network-base-service';

/** The editor of one wireless network. */
@Injectable()
export class WirelessNetworkService extends NetworkBaseService<WirelessNetwork> {
  protected readonly networkConfigDataSource = inject(NetworkDataSource);
  private readonly defaultWirelessNetworkDataSource = inject(DefaultWirelessNetworkDataSource);

  isNewNetwork = false;

  get wiredNetworkId(): string | undefined {
    return this.originalNetwork.wiredNetworkId;
  }

  getWiredNetworkId(): string | undefined {
    return this.network.wiredNetworkId;
  }

  /**
   * Answers the network as the cloud has it; nothing when there is no network with that id. Without an id, a new one
   * begins.
   */
  initNetwork(id?: string): Observable<WirelessNetwork> {
    return defer(() => {
      if (this.isKeptForOverview(id)) {
        return of(this.originalNetwork);
      }
      return this.findOrCreate(id).pipe(
        tap((network) => {
          this.isNewNetwork = !id;
          this.originalNetwork = network;
          this.network = network.clone();
          this.isMoreActions = !this.isNewNetwork && this.canOfferDeletion();
        }),
      );
    });
  }

  override async onActionSelected(item: MoreMenuItem<NetworkMoreAction> | undefined): Promise<void> {
    if (item?.id === NetworkMoreAction.DELETE) {
      await this.confirmDeletion('network-overview.deleting-wireless-network-warning');
    }
  }

  private findOrCreate(id: string | undefined): Observable<WirelessNetwork> {
    return id
      ? of(this.networkService.getWirelessNetworkList().find((network) => network.id === id)).pipe(filter(isTruthy))
      : this.defaultWirelessNetworkDataSource.getOnce();
  }
}
