import { Injectable } from '@angular/core';
import { WiredNetwork, type WiredNetworkData } from './wired-network';
import { RestDataSource } from '@common/session/rest-data-source';

export class DefaultWiredNetworkContainer {
  private readonly defaultWiredNetwork: WiredNetwork;

  constructor(reply: WiredNetworkData) {
    this.defaultWiredNetwork = new WiredNetwork(reply);
  }

  getDefaultNetwork(): WiredNetwork {
    return this.defaultWiredNetwork;
  }
}

/** What a new wired network starts from. */
@Injectable({ providedIn: 'root' })
export class DefaultWiredNetworkDataSource extends RestDataSource<DefaultWiredNetworkContainer> {
  protected readonly resourcePath = 'defaultWiredNetwork';
  protected readonly objectType = DefaultWiredNetworkContainer;
}
