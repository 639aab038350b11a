/*
 * Builds the answer that tells a client what a site can do: its capabilities, which kinds of
 * networks to show, and its limits. Apart from the device limit, the limits are the same for each
 * site.
 */
import { ApiCapability } from '../../src/common/vocabulary/api-enums.ts';
import type { Route, SiteCall } from '../route.ts';

/**
 * Both depend on the site's state, so they are kept out of the defaults and added back only if the
 * site has a gateway or is outdoors.
 */
const ownCapabilities: ApiCapability[] = ['gateway-configuration', 'outdoor-regulatory-installation'];
const commonCapabilities = Object.values(ApiCapability).filter((capability) => !ownCapabilities.includes(capability));

export const capabilities: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'capabilities',
    // An empty list in the start data stays empty, because only a missing one is replaced by the
    // defaults.
    answer: ({ site: { start, devices, maxDevices, shownNetworks } }) => ({
      capabilities: [
        ...(start.capabilities ?? commonCapabilities),
        ...(devices.gateway ? ['gateway-configuration'] : []),
        ...(start.isOutdoors ? ['outdoor-regulatory-installation'] : []),
      ],
      ...shownNetworks,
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
