/*
 * Turns the state of a client into the parts that its records have in common, each to be spread
 * into a larger object. For a wired client, the caller first gets the port with `portOf` and hands
 * it on, since both the health and the plug members come from it.
 */
import type { ApiClientHealth, ApiSignalQuality } from '../../src/common/vocabulary/api-enums.ts';
import { type PortRecord, portRecord } from '../ports/port-records.ts';
import type { WirelessNetwork } from '../networks/network.ts';
import type { Site } from '../sites/site.ts';
import type { Client, WiredClient, WirelessClient } from './clients.ts';

/** What `clientSummary` and `clientDetails` say alike of a client. */
export function clientMembers(site: Site, client: Client, port?: PortRecord) {
  const { id, clientType, name, macAddress, detectedOs, isVoiceDevice, isWatchlisted, blockedAt, since } = client;
  const activeAlerts = site.alerts.activeAbout(id);
  // Without alerts, `activeAlerts` is undefined and not an empty list. For a wireless client the
  // last spread gets `false` and adds nothing.
  return {
    id,
    clientType,
    name,
    macAddress,
    ipAddress: site.clients.ipAddressOf(client),
    health: healthOf(client, port),
    detectedOs,
    isVoiceDevice,
    isWatchlisted,
    isBlacklisted: blockedAt !== undefined,
    activeAlerts: activeAlerts.length > 0 ? activeAlerts : undefined,
    stateDurationInSeconds: site.now - since,
    ...(clientType === 'wired' && {
      wiredClientStatus: client.isOnline ? 'up' : 'down',
      wiredClientType: client.isInfrastructure ? 'infrastructure' : 'edge',
    }),
  };
}

function healthOf(client: Client, port?: PortRecord): ApiClientHealth | undefined {
  // Must come first, as an offline client still has the SNR of its last connection and would
  // otherwise seem well.
  if (!client.isOnline) return 'offline';
  return client.clientType === 'wireless' ? qualityOf(client) : port?.health;
}

/** The port that a client is plugged into. */
export function portOf(site: Site, client: Client): PortRecord | undefined {
  if (client.clientType === 'wireless') return undefined;
  const { deviceId, portNumbers } = client;
  const device = site.devices.find(deviceId);
  // Only the first cable counts, even if the client has several.
  const port = device?.ports.find(({ portNumber }) => portNumber === portNumbers[0]);
  // Gives undefined if the device or the port doesn't exist. The wiring is there only after
  // `catchUp` has run for the site's clients.
  return device && port && portRecord(site, site.clients.wiring, device, port);
}

/** What both say of that port. */
export function plugMembers({ powerInMilliwatts }: WiredClient, port: PortRecord) {
  // A port that supplies power isn't enough: the client must draw some too. While the port is
  // power cycling, it still counts as the source. The comparisons with `true` turn a missing value
  // into `false`.
  return {
    portNumber: port.portNumber,
    trunkNumber: port.trunkNumber,
    isPoweredByPort: powerInMilliwatts !== undefined && (port.isProvidingPower || port.isPowerCycling) === true,
    isPowerCycling: port.isPowerCycling === true,
    portSpeed: port.speed,
    duplex: port.duplex,
  };
}

export function qualityOf({ snrInDb }: WirelessClient): ApiSignalQuality {
  // Each limit belongs to the lower grade: 15 is poor, 16 to 24 is fair, and 25 is good.
  if (snrInDb <= 15) return 'poor';
  return snrInDb <= 24 ? 'fair' : 'good';
}

/** Throughput and data of a client. */
export function trafficMembers(site: Site, client: Client) {
  // An offline client has a throughput of zero, but the data it has moved stays in its record.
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
