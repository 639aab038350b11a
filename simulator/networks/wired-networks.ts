/*
 * Answers the requests to list, create, change and delete wired networks and to share their
 * services. Listing, creating and changing end in `wiredNetworkRecord`, which joins the stored
 * settings with values worked out from clients, devices, ports and wireless networks at that
 * moment. The rules for VLANs and deletion are in `Networks`, which throws a `Refusal` when one is
 * broken.
 */
import { read } from '../body.ts';
import { networksOf } from '../clients/rules/client-networks.ts';
import { existing } from '../http.ts';
import { changePortMappings, devicePortMappings, portMappingsOf } from '../ports/rules/network-mapping.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { scopeRecord } from './dhcp-leases.ts';
import { wirelessNetworkRecord } from './networks-summary.ts';
import { serviceSharing, sharedServicesMembers, shareServices } from './rules/shared-services.ts';
import { type WiredNetwork, wiredNetworkSettings } from './state/network.ts';
import type { Subnet } from './state/subnet.ts';

export function wiredNetworkRecord(site: Site, network: WiredNetwork) {
  // The set is taken out because JSON would turn it into an empty object. Members after the spread
  // replace stored ones of the same name, such as `dhcpScope`, so their order matters.
  const { sharedServiceIds, ...settings } = network;
  return {
    ...settings,
    dhcpScope: scopeRecord(site, network.dhcpScope),
    isDeletable: !network.isManagement,
    wiredClientsCount: site.clients.online.filter(
      (client) => client.clientType === 'wired' && networksOf(site, client).includes(network),
    ).length,
    ipRoutingState: routingState(site, network),
    devicePortMappings: portMappingsOf(site, network),
    ...sharedServicesMembers(site, network),
    wirelessNetworks: site.networks.carriedBy(network).map((each) => wirelessNetworkRecord(site, each)),
  };
}

/** The address of the site's router in a network. Undefined if it has none there. */
function routingState({ devices, networks }: Site, network: WiredNetwork): Subnet | undefined {
  // The check for `routerId` comes first because `includes` would otherwise match an undefined id
  // with a device that has no `stackId`.
  const router = devices.all.find(({ id, stackId }) => devices.routerId && [id, stackId].includes(devices.routerId));
  if (!router || !(network.isManagement || network.isIpRoutingEnabled)) return undefined;
  const { isStatic, staticIpAddress, staticSubnetMask } = network.ipRoutingConfig ?? {};
  if (isStatic && staticIpAddress && staticSubnetMask) return { network: staticIpAddress, netmask: staticSubnetMask };
  return { network: networks.addressOf(router, network), netmask: networks.subnetOf(network).netmask };
}

function requireNetwork({ site, params }: SiteCall): WiredNetwork {
  return existing(site.networks.findWired(params.id));
}

/** Changes a network or creates a new one. Its `devicePortMappings` are stored with the ports. */
function write({ site, body }: SiteCall, changed?: WiredNetwork) {
  const { networks } = site;
  // Both readings of the body come before the first change, so a body that makes one of them throw
  // leaves the site as it was.
  const settings = wiredNetworkSettings(body);
  const sent = read(body, { devicePortMappings });
  if (changed) networks.changeWired(changed, settings);
  const network = changed ?? networks.addWired(settings);
  changePortMappings(site, network, sent.devicePortMappings);
  return wiredNetworkRecord(site, network);
}

export const wiredNetworks: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'wiredNetworks',
    answer: ({ site }) => ({ elements: site.networks.wired.map((network) => wiredNetworkRecord(site, network)) }),
  },
  { method: 'POST', path: 'wiredNetworks', answer: (call) => write(call) },
  { method: 'PUT', path: 'wiredNetworks/:id', answer: (call) => write(call, requireNetwork(call)) },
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
