/*
 * Answers with one record for each client that is online or watched. A record is put together from
 * the common members, the traffic, the device and finally either the wireless or the wired part.
 * The ports are looked up once, and both the common members and the wired part use them.
 */
import { radioId } from '../devices/rules/radio-records.ts';
import type { PortRecord } from '../ports/rules/port-records.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { addressIn, networksOf } from './rules/client-networks.ts';
import { carrierMembers, clientMembers, plugMembers, portsOf, trafficMembers } from './rules/client-records.ts';
import type { Client, WiredClient, WirelessClient } from './state/clients.ts';

function wirelessMembers(site: Site, client: WirelessClient) {
  const network = site.networks.findWireless(client.wirelessNetworkId);
  // If the network no longer exists, the record keeps its id, but the name and the members of the
  // wired network behind it are missing.
  return {
    topApplicationCategory: client.traffic.topCategory,
    wirelessNetworkId: client.wirelessNetworkId,
    wirelessNetworkName: network?.networkName,
    wirelessRadioId: radioId({ id: client.deviceId }, client.band),
    wirelessBand: client.band,
    ...(network && carrierMembers(site, network)),
  };
}

function wiredMembers(site: Site, client: WiredClient, ports: PortRecord[]) {
  // Networks and addresses are looked up for each port, since two ports of one client can carry
  // different networks.
  const connectedToPorts = ports.map((port) => ({
    ...plugMembers(client, port),
    accessedWiredNetworks: networksOf(site, client, port.portNumber).map((network) => ({
      networkId: network.id,
      networkName: network.wiredNetworkName,
      ipAddress: addressIn(site, client, network),
    })),
  }));
  return { connectedToPorts };
}

export function summaryRecord(site: Site, client: Client) {
  const ports = portsOf(site, client);
  // The device may be missing. Its id and name are then undefined, while the rest of the record
  // stands.
  const device = site.devices.find(client.deviceId);
  return {
    ...clientMembers(site, client, ports.at(0)),
    ...trafficMembers(site, client),
    deviceId: device?.id,
    deviceName: device?.name,
    ...(client.clientType === 'wireless' ? wirelessMembers(site, client) : wiredMembers(site, client, ports)),
  };
}

export const clientSummary: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'clientSummary',
    answer: ({ site }) => ({
      elements: site.clients.shown.map((client) => summaryRecord(site, client)),
    }),
  },
];
