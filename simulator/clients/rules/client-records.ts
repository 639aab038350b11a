/*
 * Builds the parts from which the records about a client are put together: identity and state,
 * ports, traffic and the carrying wired network. The functions read the site and change nothing
 * themselves. A caller can look up the ports first and pass one on, because the health of a wired
 * client comes from its port record.
 */
import type { ApiClientHealth, ApiSignalQuality } from '../../../src/common/vocabulary/api-enums.ts';
import { activeAlertsAbout } from '../../monitoring/rules/alerts.ts';
import type { WirelessNetwork } from '../../networks/state/network.ts';
import { type PortRecord, portRecord } from '../../ports/rules/port-records.ts';
import type { Site } from '../../sites/site.ts';
import type { Client, WiredClient, WirelessClient } from '../state/clients.ts';
import { shareOf } from '../state/traffic.ts';
import { ipAddressOf } from './client-networks.ts';

/** The members that the records `clientSummary` and `clientDetails` share. */
export function clientMembers(site: Site, client: Client, port?: PortRecord) {
  const { id, clientType, name, macAddress, detectedOs, isVoiceDevice, isWatchlisted, blockedAt, since } = client;
  const activeAlerts = activeAlertsAbout(site, id);
  // `isBlacklisted` turns true as soon as a client is blocked, although the client stays online
  // for some seconds after that. An empty list of alerts is given as undefined. For wireless
  // clients the last spread adds nothing.
  return {
    id,
    clientType,
    name,
    macAddress,
    ipAddress: ipAddressOf(site, client),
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

/**
 * Being offline takes precedence over being unmeasured. A wired client has no health if the caller
 * passes no port.
 */
function healthOf(client: Client, port?: PortRecord): ApiClientHealth | undefined {
  if (!client.isOnline) return 'offline';
  if (client.isUnmeasured) return undefined;
  return client.clientType === 'wireless' ? qualityOf(client) : port?.health;
}

/**
 * The ports that connect a client. For an offline client, those that it used last. A link aggregation counts as one
 * port.
 */
export function portsOf(site: Site, client: Client): PortRecord[] {
  const device = site.devices.find(client.deviceId);
  if (!device || client.clientType === 'wireless') return [];
  const ports = device.ports
    .filter(({ portNumber }) => client.portNumbers.includes(portNumber))
    .map((port) => portRecord(site, site.wiring, device, port));
  // An online client shows just the ports whose link is up. An offline one may have no link left,
  // so its ports stay unfiltered.
  const connected = client.isOnline ? ports.filter(({ isLinkUp }) => isLinkUp) : ports;
  const trunks = connected.map(({ trunkNumber }) => trunkNumber);
  // Keeps the first port of each trunk and any port without a trunk number. If ports 41 and 42
  // both belong to trunk 1, `trunks` is [1, 1] and `indexOf` gives 0 for both, so 41 stays and 42
  // goes. If the link of 41 is down on an online client, the filter above has removed it and 42
  // stays.
  return connected.filter(({ trunkNumber }, index) => !trunkNumber || trunks.indexOf(trunkNumber) === index);
}

/** The members about a port that both records share. */
export function plugMembers({ powerInMilliwatts }: WiredClient, port: PortRecord) {
  // A port in the middle of a power cycle still counts as powering its client. A client without a
  // power figure is never reported as powered by its port.
  return {
    portNumber: port.portNumber,
    trunkNumber: port.trunkNumber,
    isPoweredByPort: powerInMilliwatts !== undefined && (port.isProvidingPower || port.isPowerCycling) === true,
    isPowerCycling: port.isPowerCycling === true,
    portSpeed: port.speed,
    duplex: port.duplex,
  };
}

/**
 * Both limits are inclusive: 15 is poor, 16 and 24 are fair, 25 is good.
 */
export function qualityOf({ snrInDb }: WirelessClient): ApiSignalQuality {
  if (snrInDb <= 15) return 'poor';
  return snrInDb <= 24 ? 'fair' : 'good';
}

/** The throughput and the traffic of a client, or of one of its connections. */
export function trafficMembers(site: Site, client: Client, connections = 1) {
  // Rounding comes after the division, so the figures of several connections may not add up
  // exactly to those of the client.
  const throughput = shareOf(site.clients.throughputOf(client), connections);
  const total = shareOf(client.traffic.total, connections);
  return {
    downstreamThroughputInBitsPerSecond: Math.round(throughput.downstream),
    upstreamThroughputInBitsPerSecond: Math.round(throughput.upstream),
    downstreamDataTransferredInBytes: Math.round(total.downstream),
    upstreamDataTransferredInBytes: Math.round(total.upstream),
  };
}

/** The members about the wired network that a wireless one belongs to. */
export function carrierMembers({ networks }: Site, network: WirelessNetwork) {
  const carrier = networks.carrierOf(network);
  return {
    isDefaultWiredNetwork: carrier.isManagement,
    wiredNetworkId: carrier.id,
    wiredNetworkName: carrier.wiredNetworkName,
  };
}
