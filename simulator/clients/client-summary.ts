import type { PortRecord } from '../ports/port-records.ts';
import { radioId } from '../devices/radio-records.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { carrierMembers, clientMembers, plugMembers, portsOf, trafficMembers } from './client-records.ts';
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

function wiredMembers({ clients }: Site, client: WiredClient, ports: PortRecord[]) {
  const connectedToPorts = ports.map((port) => ({
    ...plugMembers(client, port),
    accessedWiredNetworks: clients.networksOf(client, port.portNumber).map((network) => ({
      networkId: network.id,
      networkName: network.wiredNetworkName,
      ipAddress: clients.addressIn(client, network),
    })),
  }));
  return { connectedToPorts };
}

export function summaryRecord(site: Site, client: Client) {
  const ports = portsOf(site, client);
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
