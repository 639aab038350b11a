import { randomUUID } from 'node:crypto';
import { Refusal } from '../../http.ts';
import { startAccessControl } from '../../ports/state/access-control.ts';
import { newAllowList } from './allow-list.ts';
import { startDnsServer } from './dns-server.ts';
import type {
  DhcpScope,
  WiredNetwork,
  WiredNetworkSettings,
  WirelessNetwork,
  WirelessNetworkSettings,
} from './network.ts';
import { addressIn, outsideSubnet, type Subnet } from './subnet.ts';
import { newWiredNetwork, newWirelessNetwork } from './templates.ts';

/** The networks of a site, wired and wireless. */
export class Networks {
  wired: WiredNetwork[] = [];
  wireless: WirelessNetwork[] = [];
  dnsServer = startDnsServer;
  portAccessControl = startAccessControl;
  poolBaseIpAddress = '192.168.8.0';
  /** Whether the networks of the site can share services. */
  isSharedServicesEnabled = true;

  get management(): WiredNetwork {
    const network = this.wired.find(({ isManagement }) => isManagement);
    if (!network) throw new Error('a site without management network');
    return network;
  }

  findWired(id: string): WiredNetwork | undefined {
    return this.wired.find((network) => network.id === id);
  }

  findWireless(id: string): WirelessNetwork | undefined {
    return this.wireless.find((network) => network.id === id);
  }

  /** The wired network that a wireless one belongs to. */
  carrierOf({ wiredNetworkId }: WirelessNetwork): WiredNetwork {
    return this.findWired(wiredNetworkId ?? '') ?? this.management;
  }

  /**
   * The network that the clients of a wireless network are in: its wired network, or the wireless one itself if it has
   * a range of addresses of its own.
   */
  segmentOf(network: WirelessNetwork): WiredNetwork | WirelessNetwork {
    return network.ipAddressingMode === 'internal' ? network : this.carrierOf(network);
  }

  carriedBy(wired: WiredNetwork): WirelessNetwork[] {
    return this.wireless.filter((network) => this.carrierOf(network) === wired);
  }

  /**
   * The range from which the site assigns addresses in a network. Undefined if a router outside the site assigns them.
   */
  scopeOf(network: WiredNetwork | WirelessNetwork): DhcpScope | undefined {
    if ('networkName' in network) {
      const segment = this.segmentOf(network);
      return segment === network ? network.dhcpScope : this.scopeOf(segment);
    }
    return (network.useDhcpScope && network.dhcpScope) || undefined;
  }

  subnetOf(network: WiredNetwork | WirelessNetwork): Subnet {
    return this.scopeOf(network) ?? outsideSubnet(this.vlanOf(network));
  }

  /** The address of a client or device in a network: the reserved one, or else the one for its `hostNumber`. */
  addressOf(owner: { macAddress: string; hostNumber: number }, network: WiredNetwork | WirelessNetwork): string {
    const reserved = this.scopeOf(network)?.ipReservations.find(({ macAddress }) => macAddress === owner.macAddress);
    return reserved?.ipAddress ?? addressIn(this.subnetOf(network), owner.hostNumber);
  }

  vlanOf(network: WiredNetwork | WirelessNetwork): number {
    return ('networkName' in network ? this.carrierOf(network) : network).vlanId;
  }

  /** Sets whether an access point provides a wireless network. */
  bind({ silentDeviceIds }: WirelessNetwork, deviceId: string, isBound: boolean): void {
    if (isBound) silentDeviceIds.delete(deviceId);
    else silentDeviceIds.add(deviceId);
  }

  addWired(settings: Partial<WiredNetworkSettings>, id: string = randomUUID()): WiredNetwork {
    const network: WiredNetwork = {
      ...newWiredNetwork(this.wired),
      ...settings,
      id,
      isManagement: false,
      sharedServiceIds: new Set(),
    };
    this.checkWired(network, network);
    this.wired.push(network);
    return network;
  }

  changeWired(network: WiredNetwork, settings: WiredNetworkSettings): void {
    this.checkWired(network, settings);
    if (settings.isEnabled !== network.isEnabled) {
      for (const wireless of this.carriedBy(network)) wireless.isEnabled = settings.isEnabled;
    }
    Object.assign(network, settings);
  }

  /** Deletes a wired network. Its wireless networks move to the management network. */
  removeWired(network: WiredNetwork): void {
    if (network.isManagement) throw new Refusal(400, { error: 'a site needs its management network' });
    for (const wireless of this.carriedBy(network)) wireless.wiredNetworkId = this.management.id;
    this.wired = this.wired.filter((each) => each !== network);
  }

  addWireless(settings: Partial<WirelessNetworkSettings>, id: string = randomUUID()): WirelessNetwork {
    if (this.wireless.some(({ networkName }) => networkName === settings.networkName)) {
      throw new Refusal(400, { error: 'this name is taken' });
    }
    const network: WirelessNetwork = {
      ...newWirelessNetwork(),
      ...settings,
      id,
      silentDeviceIds: new Set(),
      blockedCategories: new Set(),
      allowList: newAllowList(),
    };
    this.wireless.push(network);
    this.joinVlan(network);
    if (network.isEnabled) this.carrierOf(network).isEnabled = true;
    return network;
  }

  /** Changes a wireless network. If no wired network is given, it belongs to the management network. */
  changeWireless(network: WirelessNetwork, settings: WirelessNetworkSettings): void {
    Object.assign(network, { wiredNetworkId: undefined }, settings);
    this.joinVlan(network);
    if (network.isEnabled) this.carrierOf(network).isEnabled = true;
  }

  removeWireless(network: WirelessNetwork): void {
    this.wireless = this.wireless.filter((each) => each !== network);
  }

  /** On sites without wired networks, users give wireless networks a VLAN instead. The cloud has a network for each. */
  private joinVlan(network: WirelessNetwork): void {
    const { useVlan, vlanId, wiredNetworkId } = network;
    if (wiredNetworkId || !useVlan || !vlanId) return;
    const wired = this.wired.find((each) => each.vlanId === vlanId);
    network.wiredNetworkId = (wired ?? this.addWired({ wiredNetworkName: `VLAN ${vlanId}`, vlanId })).id;
  }

  private checkWired(network: WiredNetwork, { vlanId, isVoiceNetwork }: WiredNetworkSettings): void {
    const others = this.wired.filter((each) => each !== network);
    if (others.some((each) => each.vlanId === vlanId)) throw new Refusal(400, { error: 'this VLAN is taken' });
    if (isVoiceNetwork && others.some((each) => each.isVoiceNetwork)) {
      throw new Refusal(400, { error: 'a site has one voice network at most' });
    }
  }
}
