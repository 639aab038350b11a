import { read } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../site/site.ts';
import { type WiredNetwork, wiredNetworkSettings } from './networks.ts';
import { scopeRecord } from './dhcp-leases.ts';
import { serviceSharing, shareServices, sharedServicesMembers } from './shared-services.ts';
import { wirelessNetworkRecord } from './networks-summary.ts';

export function wiredNetworkRecord(site: Site, network: WiredNetwork) {
  const { sharedServiceIds, ...settings } = network;
  return {
    ...settings,
    dhcpScope: scopeRecord(site, network.dhcpScope),
    isDeletable: !network.isManagement,
    wiredClientsCount: site.clients.online.filter(
      (client) => client.clientType === 'wired' && site.clients.networksOf(client).includes(network),
    ).length,
    ...sharedServicesMembers(site, network),
    wirelessNetworks: site.networks.carriedBy(network).map((each) => wirelessNetworkRecord(site, each)),
  };
}

function requireNetwork({ site, params }: SiteCall): WiredNetwork {
  const network = site.networks.findWired(params.id);
  if (!network) throw new Refusal(404);
  return network;
}

export const wiredNetworks: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'wiredNetworks',
    answer: ({ site }) => ({ elements: site.networks.wired.map((network) => wiredNetworkRecord(site, network)) }),
  },
  {
    method: 'POST',
    path: 'wiredNetworks',
    answer: ({ site, body }) => wiredNetworkRecord(site, site.networks.addWired(wiredNetworkSettings(body, 'body'))),
  },
  {
    method: 'PUT',
    path: 'wiredNetworks/:id',
    answer: (call) => {
      const network = requireNetwork(call);
      call.site.networks.changeWired(network, wiredNetworkSettings(call.body, 'body'));
      return wiredNetworkRecord(call.site, network);
    },
  },
  {
    method: 'DELETE',
    path: 'wiredNetworks/:id',
    answer: (call) => call.site.networks.removeWired(requireNetwork(call)),
  },
  {
    method: 'POST',
    path: 'wiredNetworks/:id',
    action: 'updateSharedService',
    answer: (call) => shareServices(requireNetwork(call), read(call.body, { updateList: serviceSharing }).updateList),
  },
];
