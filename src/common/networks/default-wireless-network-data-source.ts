import { Injectable } from '@angular/core';
import { WirelessNetwork } from './wireless-network';
import { RestDataSource } from '@common/session/rest-data-source';

class NewWirelessNetwork extends WirelessNetwork {
  override isNew = true;
}

/** What a new wireless network starts from. */
@Injectable({ providedIn: 'root' })
export class DefaultWirelessNetworkDataSource extends RestDataSource<WirelessNetwork> {
  protected readonly resourcePath = 'defaultNetworkSummary';
  protected readonly objectType = NewWirelessNetwork;
}
