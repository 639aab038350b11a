/*
 * Builds the full record of one client and carries out the changes to it: a new name, and going on
 * or off the watchlist. A call first finds its client among those that are shown. The record then
 * joins the members that all clients have with either the wireless or the wired ones, where a
 * wired client gets one entry for each port. A watchlist change answers with the new record,
 * whereas a rename answers with nothing.
 */
import type { ApiStationAuthType } from '../../src/common/vocabulary/api-enums.ts';
import { read, text } from '../body.ts';
import { radioId } from '../devices/rules/radio-records.ts';
import { existing } from '../http.ts';
import { followTroubles } from '../monitoring/rules/alerts.ts';
import { clientServices } from '../networks/rules/shared-services.ts';
import type { WirelessNetwork } from '../networks/state/network.ts';
import type { PortRecord } from '../ports/rules/port-records.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { addressIn, networksOf } from './rules/client-networks.ts';
import {
  carrierMembers,
  clientMembers,
  plugMembers,
  portsOf,
  qualityOf,
  trafficMembers,
} from './rules/client-records.ts';
import type { Client, WiredClient, WirelessClient } from './state/clients.ts';
import { isBlockable, shareOf, topApplications } from './state/traffic.ts';
import { commonStandard, linkRates } from './state/wireless-standards.ts';

/**
 * The same noise is assumed everywhere, so the signal follows from the SNR alone: 30 dB gives -65
 * dBm.
 */
const noiseInDbm = -95;

/** The traffic of one connection: the total, and by category. */
function usageMembers(site: Site, client: Client, connections = 1) {
  return {
    ...trafficMembers(site, client, connections),
    applicationCategoryUsage: client.traffic.byCategory.map(([applicationCategory, amount]) => {
      // Only the two figures sent are rounded. `topApplications` divides up the sum of the
      // unrounded ones.
      const { downstream, upstream } = shareOf(amount, connections);
      return {
        applicationCategory,
        downstreamDataTransferredInBytes: Math.round(downstream),
        upstreamDataTransferredInBytes: Math.round(upstream),
        isBlockable: isBlockable(applicationCategory),
        topApplications: topApplications(applicationCategory, downstream + upstream),
      };
    }),
  };
}

function authenticationOf({ authentication, isCaptivePortalEnabled }: WirelessNetwork): ApiStationAuthType {
  // The portal is named only where the network itself asks for nothing. With any other
  // authentication, that one is reported even if there is a portal too.
  return authentication === 'none' && isCaptivePortalEnabled ? 'captive-portal' : authentication;
}

function signalMembers(client: WirelessClient) {
  // The three members are then missing from the record, not zero.
  if (client.isUnmeasured) return {};
  const { snrInDb } = client;
  return { snrInDb, signalQuality: qualityOf(client), signalInDbm: noiseInDbm + snrInDb };
}

function wirelessMembers(site: Site, client: WirelessClient) {
  const { deviceId, band, snrInDb, standard, traffic } = client;
  const network = site.networks.findWireless(client.wirelessNetworkId);
  // Without its network, the client is described by the common members alone.
  if (!network) return {};
  const device = site.devices.find(deviceId);
  const isBridged = network.ipAddressingMode === 'network';
  // If client and network have no standard in common, the client's own one is used, since
  // `linkRates` needs a key below.
  const protocol = commonStandard(standard, band, network) ?? standard;
  // The rate grows with the SNR and reaches its full value at 40 dB. A rate of 300 at 25 dB gives
  // 187.5, which is rounded up to 188. A protocol that has no rate on this band gives 0.
  const speed = Math.ceil(((linkRates[protocol][band] ?? 0) * Math.min(snrInDb, 40)) / 40);
  return {
    apId: device?.id,
    apName: device?.name,
    networkId: network.id,
    networkSsid: network.networkName,
    radioId: radioId({ id: deviceId }, band),
    band,
    wirelessProtocol: protocol,
    wirelessSecurity: network.security,
    authenticationType: authenticationOf(network),
    ...signalMembers(client),
    downstreamSpeedInMegabitsPerSecond: speed,
    upstreamSpeedInMegabitsPerSecond: speed,
    isBridged,
    ...carrierMembers(site, network),
    canReserveIpAddress: isBridged && site.networks.scopeOf(network) !== undefined,
    topApplicationCategory: traffic.topCategory,
    ...usageMembers(site, client),
  };
}

function wiredMembers(site: Site, client: WiredClient, ports: PortRecord[]) {
  const { devices, networks } = site;
  const device = devices.find(client.deviceId);
  const trunks = device ? devices.trunksOf(device) : [];
  // The traffic belongs to the client, not to a port. The number of ports goes along to
  // `usageMembers`, so that each entry shows the share of one connection and not the total again.
  const connectedToPorts = ports.map((port) => ({
    ...plugMembers(client, port),
    ...usageMembers(site, client, ports.length),
    deviceId: device?.id,
    deviceName: device?.name,
    portName: port.name,
    trunkName: trunks.find(({ trunkNumber }) => trunkNumber === port.trunkNumber)?.name,
    portMaxSpeed: port.maxSpeed,
    health: client.isUnmeasured ? undefined : port.health,
    connectionDurationInSeconds: site.now - client.since,
    accessedWiredNetworks: networksOf(site, client, port.portNumber).map((network) => ({
      networkId: network.id,
      networkName: network.wiredNetworkName,
      ipAddress: addressIn(site, client, network),
      canReserveIpAddress: networks.scopeOf(network) !== undefined,
    })),
  }));
  return { connectedToPorts };
}

function detailsRecord(site: Site, client: Client) {
  // The first port speaks for the whole client in the common members. If there is none, `at(0)`
  // gives undefined.
  const ports = portsOf(site, client);
  return {
    ...clientMembers(site, client, ports.at(0)),
    soravelServices: clientServices(site, client),
    ...(client.clientType === 'wireless' ? wirelessMembers(site, client) : wiredMembers(site, client, ports)),
  };
}

/** Finds the client of a call. Only clients that are online or on the watchlist exist for the app. */
function requireClient({ site, params }: SiteCall): Client {
  return existing(site.clients.shown.find(({ id }) => id === params.id));
}

function setWatched(isWatchlisted: boolean) {
  return (call: SiteCall) => {
    // The client must be found before the flag changes: an offline client that is no longer
    // watched drops out of `shown`, but its record is still needed for the answer.
    const client = requireClient(call);
    client.isWatchlisted = isWatchlisted;
    if (!isWatchlisted) call.site.alerts.withdraw(client.id);
    // Runs once the flag is set and before the record is built, so that the alerts in the answer
    // fit the new state.
    followTroubles(call.site);
    return detailsRecord(call.site, client);
  };
}

export const clientDetails: Route<SiteCall>[] = [
  { method: 'GET', path: 'clientDetails/:id', answer: (call) => detailsRecord(call.site, requireClient(call)) },
  {
    method: 'PUT',
    path: 'clientDetails/:id',
    // The left side is evaluated first, so an unknown client is refused before the body is read.
    answer: (call) => {
      requireClient(call).name = read(call.body, { name: text }).name;
    },
  },
  { method: 'POST', path: 'clientDetails/:id', action: 'addToWatchlist', answer: setWatched(true) },
  { method: 'POST', path: 'clientDetails/:id', action: 'removeFromWatchlist', answer: setWatched(false) },
];
