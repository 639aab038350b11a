/*
 * Turns the reply for a site into wired network models and puts each wireless network under the
 * wired network that it names, if that one is listed. The constructor does this once; the lookups
 * and lists then read the two arrays that it has filled. The wired networks and the flat list hold
 * the same wireless objects, so a change to one shows on both paths. Single entities and the
 * composed list are handed out wrapped as NetworkView.
 */
import { NetworkSetup } from './network-setup';
import { NetworkTopology } from '@common/sites/network-topology';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { NetworkView } from './network-view';
import { WiredNetwork, type WiredNetworkData } from './wired-network';
import { type WirelessNetwork } from './wireless-network';

/** All networks of a site: the wired ones, and the wireless ones that belong to them. */
export class WiredNetworkContainer {
  private readonly wiredNetworkList: WiredNetwork[];
  private readonly wirelessNetworkList: WirelessNetwork[];

  constructor(reply?: ListReply<WiredNetworkData>) {
    this.wiredNetworkList = modelsOf(reply, (network) => new WiredNetwork(network));
    // Collected before moveOut() runs, which only passes the same objects between wired networks,
    // so this list stays complete and keeps the order of the reply.
    this.wirelessNetworkList = this.wiredNetworkList.flatMap((network) => network.wirelessNetworks);
    this.wiredNetworkList.forEach((network) => this.moveOut(network));
  }

  static networkCompare(one: WiredNetwork, other: WiredNetwork): number {
    return one.vlanId - other.vlanId;
  }

  static getComposedWiredNetwork(wiredNetwork: WiredNetwork): NetworkView {
    return new NetworkView({ setup: NetworkSetup.WIRED, wiredNetwork });
  }

  static getComposedWirelessNetwork(wiredNetwork: WiredNetwork, wirelessNetwork: WirelessNetwork): NetworkView {
    return new NetworkView({ setup: NetworkSetup.WIRELESS, wiredNetwork, wirelessNetwork });
  }

  /** Sorted by VLAN id. This sorts the list of the container itself. */
  getNetworks(): WiredNetwork[] {
    // Later calls of getWiredNetworks() and getComposedNetworkList() see the new order, too, as
    // they read the same array.
    return this.wiredNetworkList.sort(WiredNetworkContainer.networkCompare);
  }

  getWiredNetworks(): WiredNetwork[] {
    return this.wiredNetworkList;
  }

  getWiredNetworksSortedByName(): WiredNetwork[] {
    // Sorts a copy, so the container keeps its order. With `numeric`, "Floor 2" comes before
    // "Floor 10"; with `base`, upper and lower case count as equal.
    return this.wiredNetworkList.toSorted((one, other) =>
      one.wiredNetworkName.localeCompare(other.wiredNetworkName, undefined, { numeric: true, sensitivity: 'base' }),
    );
  }

  getManagementNetwork(): WiredNetwork | undefined {
    return this.wiredNetworkList.find((network) => network.isManagement);
  }

  getWireless(): WirelessNetwork[] {
    return this.wirelessNetworkList;
  }

  getWirelessBssCount(): number {
    // A network can count more than once: one with enhanced open has a bssCount of 2.
    return this.wirelessNetworkList.reduce((sum, network) => sum + network.bssCount, 0);
  }

  findWiredNetwork(id: string | null | undefined): WiredNetwork | undefined {
    return this.wiredNetworkList.find((network) => network.id === id);
  }

  findWirelessNetwork(id: string | null | undefined): WirelessNetwork | undefined {
    return this.wirelessNetworkList.find((network) => network.id === id);
  }

  getEntity(id: string | null | undefined): NetworkView | undefined {
    const wired = this.findWiredNetwork(id);
    if (wired) {
      return WiredNetworkContainer.getComposedWiredNetwork(wired);
    }
    const wireless = this.findWirelessNetwork(id);
    const carrier = this.findWiredNetwork(wireless?.wiredNetworkId);
    // Undefined if no wireless network has the id, whatever the carrier lookup gave, and also if
    // its wired network isn't listed.
    return wireless && carrier && WiredNetworkContainer.getComposedWirelessNetwork(carrier, wireless);
  }

  /** Each wired network, followed by its wireless ones. For a site with access points only, the wireless ones alone. */
  getComposedNetworkList(topology?: NetworkTopology): NetworkView[] {
    return this.wiredNetworkList.flatMap((wired) => [
      ...(topology === NetworkTopology.WIRELESS ? [] : [WiredNetworkContainer.getComposedWiredNetwork(wired)]),
      ...wired.wirelessNetworks.map((wireless) => WiredNetworkContainer.getComposedWirelessNetwork(wired, wireless)),
    ]);
  }

  /** After the user has moved a wireless network, the cloud may still list it in its former wired network for a while. */
  private moveOut({ id, wirelessNetworks }: WiredNetwork): void {
    // Loops over a copy, because the splice below would shift the next entry into the current
    // place and the loop would skip it.
    for (const wireless of [...wirelessNetworks]) {
      // A network that names an unlisted wired network stays where it is, so none gets lost. If w1
      // lists n1, which names w2, n1 goes to the end of w2; when the turn of w2 comes, n1 matches
      // its id and stays.
      const carrier = wireless.wiredNetworkId === id ? undefined : this.findWiredNetwork(wireless.wiredNetworkId);
      if (carrier) {
        wirelessNetworks.splice(wirelessNetworks.indexOf(wireless), 1);
        carrier.wirelessNetworks.push(wireless);
      }
    }
  }
}
