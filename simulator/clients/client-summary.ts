import type { PortRecord } from '../ports/port-records.ts';
import { radioId } from '../devices/radio-records.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { carrierMembers, clientMembers, plugMembers, portOf, trafficMembers } from './client-records.ts';
import type { Client, WiredClient, WirelessClient } from './clients.ts';

function wirelessMembers(site: Site, client: WirelessClient) {
  const network = site.networks.findWireless(client.wirelessNetworkId);
  return {
    topApplicationCategory: client.traffic.topCategory,
    wirelessNetworkId: client.wirelessNetworkId,
    wirelessNetworkName: network?.networkName,
    wirelessRadioId: radioId({ id: client.deviceId }, client.band),
    wirelessBand: client.band,
    ...(network && carrierMembers(site, network)),
  };
}

function wiredMembers(site: Site, client: WiredClient, port: PortRecord) {
  const { clients, networks } = site;
  const accessedWiredNetworks = clients.networksOf(client).map((network) => ({
    networkId: network.id,
    networkName: network.wiredNetworkName,
    ipAddress: networks.addressOf(client, network),
  }));
  return { connectedToPorts: [{ ...plugMembers(client, port), accessedWiredNetworks }] };
}

export function summaryRecord(site: Site, client: Client) {
  const port = portOf(site, client);
  const device = site.devices.find(client.deviceId);
  return {
    ...clientMembers(site, client, port),
    ...trafficMembers(site, client),
    deviceId: device?.id,
    deviceName: device?.name,
    ...(client.clientType === 'wireless' ? wirelessMembers(site, client) : port && wiredMembers(site, client, port)),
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
