import { randomUUID } from 'node:crypto';
import {
  type ApiApplicationCategory,
  ApiBandwidthLimitMode,
  ApiIpAddressingMode,
  ApiSecurityLevel,
  ApiWirelessSecurity,
} from '../../src/common/vocabulary/api-enums.ts';
import {
  flag,
  ipAddress,
  listOf,
  macAddress,
  nullable,
  number,
  oneOf,
  optional,
  record,
  text,
  vlanId,
} from '../body.ts';
import type { Device } from '../devices/devices.ts';
import { Refusal } from '../route.ts';
import { isWithinHours, scheduleMembers, type Schedules } from '../site/schedules.ts';
import type { Site } from '../site/site.ts';
import { type AllowList, newAllowList } from './allow-list.ts';
import { startDnsServer } from './dns-server.ts';
import { startGuestPortal } from './guest-portal-settings.ts';
import { startPortAccessControl } from './port-access-control-settings.ts';
import { radiusMembers } from './radius-settings.ts';
import { addressIn, outsideSubnet, type Subnet } from './subnet.ts';
import { newWiredNetwork, newWirelessNetwork } from './templates.ts';

const dhcpScope = record({
  network: ipAddress,
  netmask: ipAddress,
  ipReservations: listOf(record({ macAddress, ipAddress })),
});

export type DhcpScope = ReturnType<typeof dhcpScope>;

const accessMembers = {
  isAccessRestricted: optional(flag),
  isInternetAllowed: optional(flag),
  isIntraSubnetTrafficAllowed: optional(flag),
  isSpecificDestinationsAllowed: optional(flag),
  allowedDestinations: optional(listOf(text)),
};

/** What a site's users set on a wired network. */
export const wiredNetworkSettings = record({
  wiredNetworkName: text,
  isEnabled: flag,
  shouldApplyNetworkSecurityProtections: optional(flag),
  vlanId,
  useDhcpScope: optional(flag),
  dhcpScope: nullable(dhcpScope),
  ...accessMembers,
  isIpRoutingEnabled: optional(flag),
  ipRoutingConfig: nullable(
    record({ isStatic: flag, staticIpAddress: optional(ipAddress), staticSubnetMask: optional(ipAddress) }),
  ),
  isVoiceNetwork: optional(flag),
  isIgmpSnoopingEnabled: optional(flag),
});

export type WiredNetworkSettings = ReturnType<typeof wiredNetworkSettings>;

export interface WiredNetwork extends WiredNetworkSettings {
  id: string;
  /** The network of the devices themselves. Each site has exactly one. */
  isManagement: boolean;
  /** The services of other networks that its clients may use. */
  sharedServiceIds: Set<string>;
}

/** What a site's users set on a wireless network. */
export const wirelessNetworkSettings = record({
  networkName: text,
  isEnabled: flag,
  isWireless: optional(flag),
  isSsidHidden: optional(flag),
  type: optional(oneOf(['employee', 'guest'])),
  authentication: oneOf(Object.values(ApiSecurityLevel)),
  security: oneOf(Object.values(ApiWirelessSecurity)),
  preSharedKey: optional(text),
  isCaptivePortalEnabled: optional(flag),
  useVlan: optional(flag),
  vlanId: optional(vlanId),
  wiredNetworkId: optional(text),
  ipAddressingMode: optional(oneOf(Object.values(ApiIpAddressingMode))),
  dhcpScope: optional(dhcpScope),
  schedule: optional(scheduleMembers.schedule),
  weekSchedule: optional(scheduleMembers.weekSchedule),
  activeSchedule: optional(scheduleMembers.activeSchedule),
  isBandwidthLimitEnabled: optional(flag),
  bandwidthLimitMode: optional(oneOf(Object.values(ApiBandwidthLimitMode))),
  perClientBandwidthLimitInMbps: optional(number),
  perClientUploadBandwidthLimitInMbps: optional(number),
  perNetworkDownstreamBandwidthLimitInMbps: optional(number),
  perNetworkUpstreamBandwidthLimitInMbps: optional(number),
  isAvailableOn24GHzRadioBand: optional(flag),
  isAvailableOn5GHzRadioBand: optional(flag),
  isAvailableOn6GHzRadioBand: optional(flag),
  isLegacy80211bRatesEnabled: optional(flag),
  isHighEfficiency11axEnabled: optional(flag),
  isHighEfficiency11axOfdmaEnabled: optional(flag),
  isDynamicMulticastOptimizationEnabled: optional(flag),
  ...accessMembers,
  ...radiusMembers,
});

export type WirelessNetworkSettings = ReturnType<typeof wirelessNetworkSettings>;

export interface WirelessNetwork extends Omit<WirelessNetworkSettings, keyof Schedules>, Schedules {
  id: string;
  /** The access points that don't broadcast it. */
  silentDeviceIds: Set<string>;
  blockedCategories: Set<ApiApplicationCategory>;
  /** In force while it is a network of employees with a password. */
  allowList: AllowList;
}

/** Whether a wireless network can have an allow list. */
export function hasAllowList({ type, authentication }: WirelessNetwork): boolean {
  return type === 'employee' && authentication === 'psk';
}

/** The networks of a site, wired and wireless. */
export class Networks {
  wired: WiredNetwork[] = [];
  wireless: WirelessNetwork[] = [];
  dnsServer = startDnsServer;
  guestPortal = startGuestPortal;
  portAccessControl = startPortAccessControl;
  poolBaseIpAddress = '192.168.8.0';
  /** Whether the networks of the site share services at all. */
  isSharedServicesEnabled = true;
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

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

  /** The wired network that carries a wireless one. */
  carrierOf({ wiredNetworkId }: WirelessNetwork): WiredNetwork {
    return this.findWired(wiredNetworkId ?? '') ?? this.management;
  }

  /** Where the traffic of a wireless network goes first: into its wired network, or into a net of its own. */
  segmentOf(network: WirelessNetwork): WiredNetwork | WirelessNetwork {
    return network.ipAddressingMode === 'internal' ? network : this.carrierOf(network);
  }

  carriedBy(wired: WiredNetwork): WirelessNetwork[] {
    return this.wireless.filter((network) => this.carrierOf(network) === wired);
  }

  /** The addresses that the site itself gives to the clients of a network. Without them a router outside does. */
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

  /** The address of a client or device in a network: the one that is reserved for it, else the one of its number. */
  addressOf(owner: { macAddress: string; hostNumber: number }, network: WiredNetwork | WirelessNetwork): string {
    const reserved = this.scopeOf(network)?.ipReservations.find(({ macAddress }) => macAddress === owner.macAddress);
    return reserved?.ipAddress ?? addressIn(this.subnetOf(network), owner.hostNumber);
  }

  vlanOf(network: WiredNetwork | WirelessNetwork): number {
    return ('networkName' in network ? this.carrierOf(network) : network).vlanId;
  }

  /** Whether clients can be on a wireless network now. */
  isOnAir(network: WirelessNetwork): boolean {
    return network.isEnabled && isWithinHours(network, this.site);
  }

  /** The access points that broadcast a wireless network. */
  accessPointsOf({ silentDeviceIds }: WirelessNetwork): Device[] {
    return this.site.devices.accessPoints.filter(({ id }) => !silentDeviceIds.has(id));
  }

  /** Lets an access point broadcast a wireless network or not. */
  bind({ silentDeviceIds }: WirelessNetwork, deviceId: string, isBound: boolean): void {
    if (isBound) silentDeviceIds.delete(deviceId);
    else silentDeviceIds.add(deviceId);
  }

  addWired(settings: Partial<WiredNetworkSettings>, id: string = randomUUID()): WiredNetwork {
    const network: WiredNetwork = {
      ...newWiredNetwork(this),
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

  /** Its wireless networks go on in the management network. */
  removeWired(network: WiredNetwork): void {
    if (network.isManagement) throw new Refusal(400, { error: 'a site needs its management network' });
    for (const wireless of this.carriedBy(network)) wireless.wiredNetworkId = this.management.id;
    this.wired = this.wired.filter((each) => each !== network);
  }

  addWireless(settings: Partial<WirelessNetworkSettings>, id: string = randomUUID()): WirelessNetwork {
    const network: WirelessNetwork = {
      ...newWirelessNetwork(),
      ...settings,
      id,
      silentDeviceIds: new Set(),
      blockedCategories: new Set(),
      allowList: newAllowList(),
    };
    this.wireless.push(network);
    if (network.isEnabled) this.carrierOf(network).isEnabled = true;
    return network;
  }

  /** Without a wired network named it goes into the management network. */
  changeWireless(network: WirelessNetwork, settings: WirelessNetworkSettings): void {
    Object.assign(network, { wiredNetworkId: undefined }, settings);
    if (network.isEnabled) this.carrierOf(network).isEnabled = true;
  }

  removeWireless(network: WirelessNetwork): void {
    this.site.clients.forget(this.site.clients.onWireless(network));
    this.wireless = this.wireless.filter((each) => each !== network);
  }

  private checkWired(network: WiredNetwork, { vlanId, isVoiceNetwork }: WiredNetworkSettings): void {
    const others = this.wired.filter((each) => each !== network);
    if (others.some((each) => each.vlanId === vlanId)) throw new Refusal(400, { error: 'this VLAN is taken' });
    if (isVoiceNetwork && others.some((each) => each.isVoiceNetwork)) {
      throw new Refusal(400, { error: 'a site has one voice network at most' });
    }
  }
}
