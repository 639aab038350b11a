import {
  type ApiApplicationCategory,
  ApiBandwidthLimitMode,
  ApiIpAddressingMode,
  type ApiRadioBand,
  ApiSecurityLevel,
  ApiWirelessSecurity,
} from '../../../src/common/vocabulary/api-enums.ts';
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
} from '../../body.ts';
import { scheduleMembers, type Schedules } from '../../sites/state/schedules.ts';
import type { AllowList } from './allow-list.ts';
import { radiusMembers } from './radius-settings.ts';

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

/** The settings of a wired network that users can change. */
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
  /** Whether this is the network of the devices. Each site has exactly one. */
  isManagement: boolean;
  /** The ids of services in other networks that the clients can use. */
  sharedServiceIds: Set<string>;
}

/** The settings of a wireless network that users can change. */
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
  /** The access points that don't provide the network. */
  silentDeviceIds: Set<string>;
  blockedCategories: Set<ApiApplicationCategory>;
  /** Used only while the network is for employees and has a password. */
  allowList: AllowList;
}

/** Whether a wireless network can have an allow list. */
export function hasAllowList({ type, authentication }: WirelessNetwork): boolean {
  return type === 'employee' && authentication === 'psk';
}

/** The bands on which access points can provide the network. */
export function offeredBands(network: WirelessNetwork): ApiRadioBand[] {
  const offered: [ApiRadioBand, boolean | undefined][] = [
    ['2.4ghz', network.isAvailableOn24GHzRadioBand],
    ['5ghz', network.isAvailableOn5GHzRadioBand],
    ['6ghz', network.isAvailableOn6GHzRadioBand],
  ];
  return offered.flatMap(([band, isOffered]) => (isOffered ? band : []));
}
