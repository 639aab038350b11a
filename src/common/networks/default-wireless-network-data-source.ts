import { Injectable } from '@angular/core';
import { WirelessNetwork, type WirelessNetworkData } from './wireless-network';
import { RestDataSource } from '@common/session/rest-data-source';

export class DefaultWirelessNetworkContainer {
  private readonly defaultWirelessNetwork: WirelessNetwork;

  constructor(reply: WirelessNetworkData) {
    this.defaultWirelessNetwork = new WirelessNetwork(reply);
    this.defaultWirelessNetwork.isNew = true;
  }

  getDefaultNetwork(): WirelessNetwork {
    return this.defaultWirelessNetwork;
  }
}

/** What a new wireless network starts from. */
@Injectable({ providedIn: 'root' })
export class DefaultWirelessNetworkDataSource extends RestDataSource<DefaultWirelessNetworkContainer> {
  protected readonly resourcePath = 'defaultNetworkSummary';
  protected readonly objectType = DefaultWirelessNetworkContainer;
}
