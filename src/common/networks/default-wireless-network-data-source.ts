/*
 * Reads the defaults for a new wireless network as models that are marked as new. The subclass
 * sets `isNew` in a field initialiser, which runs after the base constructor and so wins over a
 * value set there.
 */
import { Injectable } from '@angular/core';
import { WirelessNetwork } from './wireless-network';
import { RestDataSource } from '@common/session/rest-data-source';

class NewWirelessNetwork extends WirelessNetwork {
  override isNew = true;
}

/** The default settings of a new wireless network. */
@Injectable({ providedIn: 'root' })
export class DefaultWirelessNetworkDataSource extends RestDataSource<WirelessNetwork> {
  protected readonly resourcePath = 'defaultNetworkSummary';
  protected readonly objectType = NewWirelessNetwork;
}
