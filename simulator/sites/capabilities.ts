import { ApiCapability } from '../../src/common/vocabulary/api-enums.ts';
import type { Route, SiteCall } from '../route.ts';

const allCapabilities = Object.values(ApiCapability);

export const capabilities: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'capabilities',
    answer: ({ site: { start, devices, maxDevices } }) => ({
      capabilities: (start.capabilities ?? allCapabilities).filter(
        (capability) => capability !== 'gateway-configuration' || devices.gateway !== undefined,
      ),
      shouldShowWiredNetworks: start.networkTypes !== 'wirelessOnly',
      shouldShowWirelessNetworks: start.networkTypes !== 'wiredOnly',
      siteCompatibilitySeverity: start.compatibility ?? 'Compatible',
      maxDevicesNumber: maxDevices,
      maxWatchlistClientNumber: 512,
      maxWirelessNetworkCount: 8,
      maxWirelessBssCount: 14,
      maxWiredNetworkCount: 22,
      maxRestrictedWiredNetworkCount: 8,
      maxNetworkOrClientBandwidthLimitInMbps: 64,
      maxDhcpIpReservationCount: 32,
      maxGuestPortalAllowedDomainsCount: 32,
      maxWirelessNetworkAvailableOn6GHzCount: 2,
    }),
  },
];
