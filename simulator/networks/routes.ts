/*
 * Joins the route tables of the single network resources into one flat list for the site. Each
 * table is an array, because a resource can have several methods and paths, and is spread in here.
 */
import type { Route, SiteCall } from '../route.ts';
import { defaultNetworkSummary } from './default-network-summary.ts';
import { defaultWiredNetwork } from './default-wired-network.ts';
import { dhcpLeases } from './dhcp-leases.ts';
import { dhcpServer } from './dhcp-server.ts';
import { dnsServer } from './dns-server.ts';
import { extendWirelessNetworkAllowList } from './extend-wireless-network-allow-list.ts';
import { managementNetwork } from './management-network.ts';
import { networksSummary } from './networks-summary.ts';
import { radiusNasSettings } from './radius-nas-settings.ts';
import { reservedIpSubnets } from './reserved-ip-subnets.ts';
import { sharedServicesConfiguration } from './shared-services-configuration.ts';
import { wiredNetworks } from './wired-networks.ts';

/**
 * A resource needs its import and its spread here; with the import alone, its routes are not in
 * the list.
 */
export const networkRoutes: Route<SiteCall>[] = [
  ...defaultNetworkSummary,
  ...defaultWiredNetwork,
  ...dhcpLeases,
  ...dhcpServer,
  ...dnsServer,
  ...extendWirelessNetworkAllowList,
  ...managementNetwork,
  ...networksSummary,
  ...radiusNasSettings,
  ...reservedIpSubnets,
  ...sharedServicesConfiguration,
  ...wiredNetworks,
];
