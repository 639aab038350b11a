/*
 * Reads the `networksSummary` resource and turns its records into WirelessNetwork models, held by
 * a container.
 */
import { Injectable } from '@angular/core';
import { type ListReply, modelsOf } from '@common/models/list-reply';
import { WirelessNetwork, type WirelessNetworkData } from '@common/models/wireless-network';
import { RestDataSource } from '@common/session/rest-data-source';

export class NetworksSummaryContainer {
  private readonly networkList: WirelessNetwork[];

  constructor(reply?: ListReply<WirelessNetworkData>) {
    this.networkList = modelsOf(reply, (network) => new WirelessNetwork(network));
  }

  /**
   * Hands out the container's own array, not a copy. A caller that sorts or filters in place
   * changes it for everyone who holds this container.
   */
  getNetworkList(): WirelessNetwork[] {
    return this.networkList;
  }
}

/** Where wireless networks are written. Most pages read them with the wired networks that carry them. */
@Injectable({ providedIn: 'root' })
export class NetworkDatasource extends RestDataSource<NetworksSummaryContainer> {
  protected readonly resourcePath = 'networksSummary';
  protected readonly objectType = NetworksSummaryContainer;
}
