import { type ListReply, modelsOf } from './list-reply';
import { WiredNetwork, type WiredNetworkData } from './wired-network';
import { type WirelessNetwork } from './wireless-network';

/** All networks of a site: the wired ones, and the wireless ones that they carry. */
export class WiredNetworkContainer {
  private readonly wiredNetworkList: WiredNetwork[];
  private readonly wirelessNetworkList: WirelessNetwork[];

  constructor(reply?: ListReply<WiredNetworkData>) {
    this.wiredNetworkList = modelsOf(reply, (network) => new WiredNetwork(network));
    this.wirelessNetworkList = this.wiredNetworkList.flatMap((network) => network.wirelessNetworks);
  }

  /** Puts the container's own list in the order of the VLAN ids. */
  getNetworks(): WiredNetwork[] {
    return this.wiredNetworkList.sort((one, other) => one.vlanId - other.vlanId);
  }

  getWiredNetworks(): WiredNetwork[] {
    return this.wiredNetworkList;
  }

  getWireless(): WirelessNetwork[] {
    return this.wirelessNetworkList;
  }

  getWirelessBssCount(): number {
    return this.wirelessNetworkList.reduce((sum, network) => sum + network.bssCount, 0);
  }
}
