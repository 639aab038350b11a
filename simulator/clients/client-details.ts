import type { ApiStationAuthType, ApiWirelessProtocol } from '../../src/common/vocabulary/api-enums.ts';
import { read, text } from '../body.ts';
import type { PortRecord } from '../ports/port-records.ts';
import { radioId } from '../devices/radio-records.ts';
import type { WirelessNetwork } from '../networks/network.ts';
import { clientServices } from '../networks/shared-services.ts';
import { existing, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { carrierMembers, clientMembers, plugMembers, portOf, qualityOf, trafficMembers } from './client-records.ts';
import type { Client, WiredClient, WirelessClient } from './clients.ts';
import { isBlockable, topApplications } from './traffic.ts';

const fastestInMbps = { '2.4ghz': 286, '5ghz': 1200, '6ghz': 2400 };
const noiseInDbm = -95;

/** One connection's traffic, as a whole and by category. */
function usageMembers(site: Site, client: Client) {
  return {
    ...trafficMembers(site, client),
    applicationCategoryUsage: client.traffic.byCategory.map(([applicationCategory, { downstream, upstream }]) => ({
      applicationCategory,
      downstreamDataTransferredInBytes: downstream,
      upstreamDataTransferredInBytes: upstream,
      isBlockable: isBlockable(applicationCategory),
      topApplications: topApplications(applicationCategory, downstream + upstream),
    })),
  };
}

function authenticationOf({ authentication, isCaptivePortalEnabled }: WirelessNetwork): ApiStationAuthType {
  return authentication === 'none' && isCaptivePortalEnabled ? 'captive-portal' : authentication;
}

function protocolOf({ band }: WirelessClient, { isHighEfficiency11axEnabled }: WirelessNetwork): ApiWirelessProtocol {
  if (isHighEfficiency11axEnabled) return '802.11ax';
  return band === '2.4ghz' ? '802.11n' : '802.11ac';
}

function wirelessMembers(site: Site, client: WirelessClient) {
  const { deviceId, band, snrInDb, traffic } = client;
  const network = site.networks.findWireless(client.wirelessNetworkId);
  if (!network) return {};
  const device = site.devices.find(deviceId);
  const isBridged = network.ipAddressingMode === 'network';
  const speed = Math.round((fastestInMbps[band] * Math.min(snrInDb, 40)) / 40);
  return {
    apId: device?.id,
    apName: device?.name,
    networkId: network.id,
    networkSsid: network.networkName,
    radioId: radioId({ id: deviceId }, band),
    band,
    wirelessProtocol: protocolOf(client, network),
    wirelessSecurity: network.security,
    authenticationType: authenticationOf(network),
    snrInDb,
    signalQuality: qualityOf(client),
    signalInDbm: noiseInDbm + snrInDb,
    downstreamSpeedInMegabitsPerSecond: speed,
    upstreamSpeedInMegabitsPerSecond: speed,
    isBridged,
    ...carrierMembers(site, network),
    canReserveIpAddress: isBridged && site.networks.scopeOf(network) !== undefined,
    topApplicationCategory: traffic.topCategory,
    ...usageMembers(site, client),
  };
}

function wiredMembers(site: Site, client: WiredClient, port: PortRecord) {
  const { clients, devices, networks } = site;
  const device = devices.find(client.deviceId);
  const trunk = device && devices.trunksOf(device).find(({ trunkNumber }) => trunkNumber === port.trunkNumber);
  const accessedWiredNetworks = clients.networksOf(client).map((network) => ({
    networkId: network.id,
    networkName: network.wiredNetworkName,
    ipAddress: networks.addressOf(client, network),
    canReserveIpAddress: networks.scopeOf(network) !== undefined,
  }));
  const connection = {
    ...plugMembers(client, port),
    ...usageMembers(site, client),
    deviceId: device?.id,
    deviceName: device?.name,
    portName: port.name,
    trunkName: trunk?.name,
    portMaxSpeed: port.maxSpeed,
    health: port.health,
    connectionDurationInSeconds: site.now - client.since,
    accessedWiredNetworks,
  };
  return { connectedToPorts: [connection] };
}

function detailsRecord(site: Site, client: Client) {
  const port = portOf(site, client);
  return {
    ...clientMembers(site, client, port),
    soravelServices: clientServices(site, client),
    ...(client.clientType === 'wireless' ? wirelessMembers(site, client) : port && wiredMembers(site, client, port)),
  };
}

/** A client that is neither online nor watched is gone. */
function requireClient({ site, params }: SiteCall): Client {
  return existing(site.clients.shown.find(({ id }) => id === params.id));
}

function setWatched(isWatchlisted: boolean) {
  return (call: SiteCall) => {
    const client = requireClient(call);
    client.isWatchlisted = isWatchlisted;
    call.site.alerts.follow();
    return detailsRecord(call.site, client);
  };
}

export const clientDetails: Route<SiteCall>[] = [
  { method: 'GET', path: 'clientDetails/:id', answer: (call) => detailsRecord(call.site, requireClient(call)) },
  {
    method: 'PUT',
    path: 'clientDetails/:id',
    answer: (call) => {
      requireClient(call).name = read(call.body, { name: text }).name;
    },
  },
  { method: 'POST', path: 'clientDetails/:id', action: 'addToWatchlist', answer: setWatched(true) },
  { method: 'POST', path: 'clientDetails/:id', action: 'removeFromWatchlist', answer: setWatched(false) },
];
