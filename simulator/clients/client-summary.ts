import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../site/site.ts';
import { carrierMembers, clientMembers, trafficMembers } from './client-records.ts';
import type { Client, WiredClient, WirelessClient } from './clients.ts';

function wirelessMembers(site: Site, client: WirelessClient) {
  const network = site.networks.findWireless(client.wirelessNetworkId);
  return {
    topApplicationCategory: client.traffic.topCategory,
    wirelessNetworkId: client.wirelessNetworkId,
    wirelessNetworkName: network?.networkName,
    wirelessRadioId: `${client.deviceId}-${client.band}`,
    wirelessBand: client.band,
    ...(network && carrierMembers(site, network)),
  };
}

function wiredMembers(site: Site, client: WiredClient) {
  const accessedWiredNetworks = site.clients.networksOf(client).map((network) => ({
    networkId: network.id,
    networkName: network.wiredNetworkName,
    ipAddress: site.clients.addressOf(client, network),
  }));
  return {
    connectedToPorts: client.portNumbers.map((portNumber) => ({
      portNumber,
      isPoweredByPort: false,
      isPowerCycling: false,
      portSpeed: 'mbps1000',
      duplex: 'full',
      accessedWiredNetworks,
    })),
  };
}

export function summaryRecord(site: Site, client: Client) {
  return {
    ...clientMembers(site, client),
    ...trafficMembers(site, client),
    deviceId: client.deviceId,
    deviceName: site.devices.find(client.deviceId)?.name,
    ...(client.clientType === 'wireless' ? wirelessMembers(site, client) : wiredMembers(site, client)),
  };
}

export const clientSummary: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'clientSummary',
    answer: ({ site }) => ({
      elements: site.clients.all
        .filter(({ isOnline, isWatchlisted }) => isOnline || isWatchlisted)
        .map((client) => summaryRecord(site, client)),
    }),
  },
];
