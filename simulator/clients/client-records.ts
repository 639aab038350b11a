import type { ApiClientHealth, ApiSignalQuality } from '../../src/common/vocabulary/api-enums.ts';
import type { WirelessNetwork } from '../networks/networks.ts';
import type { Site } from '../site/site.ts';
import type { Client, WirelessClient } from './clients.ts';

/** What `clientSummary` and `clientDetails` say alike of a client. */
export function clientMembers(site: Site, client: Client) {
  const { id, clientType, name, macAddress, detectedOs, isVoiceDevice, isWatchlisted, blockedAt, since } = client;
  const activeAlerts = site.alerts.activeAbout(id);
  return {
    id,
    clientType,
    name,
    macAddress,
    ipAddress: site.clients.ipAddressOf(client),
    health: healthOf(client),
    detectedOs,
    isVoiceDevice,
    isWatchlisted,
    isBlacklisted: blockedAt !== undefined,
    activeAlerts: activeAlerts.length > 0 ? activeAlerts : undefined,
    stateDurationInSeconds: site.now - since,
    ...(client.clientType === 'wired' && {
      wiredClientStatus: client.isOnline ? 'up' : 'down',
      wiredClientType: client.isInfrastructure ? 'infrastructure' : 'edge',
    }),
  };
}

function healthOf(client: Client): ApiClientHealth {
  if (!client.isOnline) return 'offline';
  return client.clientType === 'wireless' ? qualityOf(client) : 'good';
}

export function qualityOf({ snrInDb }: WirelessClient): ApiSignalQuality {
  if (snrInDb <= 15) return 'poor';
  return snrInDb <= 24 ? 'fair' : 'good';
}

/** Throughput and data of a client. */
export function trafficMembers(site: Site, client: Client) {
  const throughput = site.clients.throughputOf(client);
  const total = client.traffic.total;
  return {
    downstreamThroughputInBitsPerSecond: throughput.downstream,
    upstreamThroughputInBitsPerSecond: throughput.upstream,
    downstreamDataTransferredInBytes: total.downstream,
    upstreamDataTransferredInBytes: total.upstream,
  };
}

/** The wired network behind a wireless one. */
export function carrierMembers({ networks }: Site, network: WirelessNetwork) {
  const carrier = networks.carrierOf(network);
  return {
    isDefaultWiredNetwork: carrier.isManagement,
    wiredNetworkId: carrier.id,
    wiredNetworkName: carrier.wiredNetworkName,
  };
}
