import type { ApiClientHealth } from '../../src/common/vocabulary/api-enums.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../site/site.ts';
import type { Client, WiredClient, WirelessClient } from './clients.ts';

/** What `clientSummary` and `clientDetails` say alike. */
export function clientRecord(site: Site, client: Client) {
  const { id, clientType, name, macAddress, detectedOs, isVoiceDevice, isWatchlisted, blockedAt, since } = client;
  const activeAlerts = site.alerts.activeAbout(id);
  return {
    id,
    clientType,
    name,
    macAddress,
    health: healthOf(client),
    detectedOs,
    isVoiceDevice,
    isWatchlisted,
    isBlacklisted: blockedAt !== undefined,
    activeAlerts: activeAlerts.length > 0 ? activeAlerts : undefined,
    stateDurationInSeconds: site.now - since,
  };
}

/** Throughput and data as every record of a client or connection names them. */
export function trafficRecord(site: Site, client: Client) {
  const throughput = site.clients.throughputOf(client);
  const total = client.traffic.total;
  return {
    downstreamThroughputInBitsPerSecond: throughput.downstream,
    upstreamThroughputInBitsPerSecond: throughput.upstream,
    downstreamDataTransferredInBytes: total.downstream,
    upstreamDataTransferredInBytes: total.upstream,
  };
}

export function healthOf(client: Client): ApiClientHealth {
  if (!client.isOnline) return 'offline';
  return client.clientType === 'wireless' ? qualityOf(client) : 'good';
}

export function qualityOf({ snrInDb }: WirelessClient) {
  if (snrInDb <= 15) return 'poor';
  return snrInDb <= 24 ? 'fair' : 'good';
}

export function wiredMembers(site: Site, client: WiredClient) {
  return {
    wiredClientStatus: client.isOnline ? 'up' : 'down',
    wiredClientType: client.isInfrastructure ? 'infrastructure' : 'edge',
    ipAddress: site.clients.addressOf(client, site.clients.networksOf(client)[0]),
  };
}

function wirelessRecord(site: Site, client: WirelessClient) {
  const network = site.networks.findWireless(client.wirelessNetworkId);
  if (!network) return {};
  const carrier = site.networks.carrierOf(network);
  return {
    ipAddress: site.clients.addressOf(client, network),
    topApplicationCategory: client.traffic.topCategory,
    wirelessNetworkId: network.id,
    wirelessNetworkName: network.networkName,
    wirelessRadioId: `${client.deviceId}-${client.band}`,
    wirelessBand: client.band,
    isDefaultWiredNetwork: carrier.isManagement,
    wiredNetworkId: carrier.id,
    wiredNetworkName: carrier.wiredNetworkName,
  };
}

function wiredRecord(site: Site, client: WiredClient) {
  const accessedWiredNetworks = site.clients.networksOf(client).map((network) => ({
    networkId: network.id,
    networkName: network.wiredNetworkName,
    ipAddress: site.clients.addressOf(client, network),
  }));
  return {
    ...wiredMembers(site, client),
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

function summaryRecord(site: Site, client: Client) {
  return {
    ...clientRecord(site, client),
    ...trafficRecord(site, client),
    deviceId: client.deviceId,
    deviceName: site.devices.find(client.deviceId)?.name,
    ...(client.clientType === 'wireless' ? wirelessRecord(site, client) : wiredRecord(site, client)),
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
