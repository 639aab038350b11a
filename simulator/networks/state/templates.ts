/*
 * Supplies full default settings for networks whose creator gives only some. `Networks` spreads
 * these first and the given settings over them, so a default lasts where the caller leaves a
 * member out.
 */
import { noSchedule, type Schedules } from '../../sites/state/schedules.ts';
import type { WiredNetwork, WiredNetworkSettings, WirelessNetworkSettings } from './network.ts';

/** The default settings of a new wired network. */
export function newWiredNetwork(wired: WiredNetwork[]): WiredNetworkSettings {
  // Takes the first multiple of 10 that no network uses: with VLANs 1, 10 and 20 taken, the result
  // is 30. A given `vlanId` still replaces it in `addWired`.
  let vlanId = 10;
  while (wired.some((network) => network.vlanId === vlanId)) vlanId += 10;
  return {
    wiredNetworkName: '',
    isEnabled: true,
    shouldApplyNetworkSecurityProtections: true,
    vlanId,
    useDhcpScope: false,
    dhcpScope: null,
    isAccessRestricted: false,
    isInternetAllowed: true,
    isIntraSubnetTrafficAllowed: true,
    isSpecificDestinationsAllowed: false,
    allowedDestinations: [],
    isIpRoutingEnabled: false,
    ipRoutingConfig: null,
    isVoiceNetwork: false,
    isIgmpSnoopingEnabled: false,
  };
}

/** The default settings of a new wireless network. */
export function newWirelessNetwork(): WirelessNetworkSettings & Schedules {
  // With `useVlan` off, `joinVlan` leaves the network alone, and with the mode `network` its
  // clients get addresses from the wired network that carries it.
  return {
    ...noSchedule(),
    networkName: '',
    isEnabled: true,
    isWireless: true,
    isSsidHidden: false,
    type: 'employee',
    authentication: 'psk',
    security: 'wpa2',
    preSharedKey: '',
    isCaptivePortalEnabled: false,
    useVlan: false,
    ipAddressingMode: 'network',
    isBandwidthLimitEnabled: false,
    bandwidthLimitMode: 'perClient',
    isAvailableOn24GHzRadioBand: true,
    isAvailableOn5GHzRadioBand: true,
    isAvailableOn6GHzRadioBand: false,
    isLegacy80211bRatesEnabled: false,
    isHighEfficiency11axEnabled: true,
    isHighEfficiency11axOfdmaEnabled: false,
    isDynamicMulticastOptimizationEnabled: false,
    isAccessRestricted: false,
    isInternetAllowed: true,
    isIntraSubnetTrafficAllowed: false,
    isSpecificDestinationsAllowed: false,
    allowedDestinations: [],
  };
}
