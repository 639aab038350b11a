import { Injectable } from '@angular/core';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { WirelessNetwork, type WirelessNetworkData } from './wireless-network';
import { RestDataSource } from '@common/session/rest-data-source';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';

export class NetworksSummaryContainer {
  private readonly networkList: WirelessNetwork[];

  /** What the name of a guest network ends with. */
  static get guestNetworkSuffix(): string {
    return TranslateSingleton.getInstance().translate('network-datasource.guest-network-suffix');
  }

  constructor(reply?: ListReply<WirelessNetworkData>) {
    this.networkList = modelsOf(reply, (network) => new WirelessNetwork(network));
  }

  getNetworkList(): WirelessNetwork[] {
    return this.networkList;
  }
}

/** Where wireless networks are written. Most pages read them with the wired networks that carry them. */
@Injectable({ providedIn: 'root' })
export class NetworkDataSource extends RestDataSource<NetworksSummaryContainer> {
  protected readonly resourcePath = 'networksSummary';
  protected readonly objectType = NetworksSummaryContainer;
}
