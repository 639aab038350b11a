/*
 * Lists, creates, changes and deletes the wireless networks of a site. POST and PUT share one
 * function, which reads the whole body before it changes anything and answers with the new record;
 * PUT passes it the network to change, POST passes none. A record joins the stored settings with
 * values worked out on each call, such as the carrying wired network, the throughput and the usage
 * by category.
 */
import { flag, listOf, optional, read, record, text } from '../body.ts';
import { usageByCategory } from '../clients/application-category-usage.ts';
import { sumOf, topApplications } from '../clients/state/traffic.ts';
import { existing } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { schedulesRecord } from '../sites/state/schedules.ts';
import { scopeRecord } from './dhcp-leases.ts';
import { allowListPlaceOf, allowListRecord, allowListSettings, changeAllowLists } from './rules/allow-lists.ts';
import { serviceSharing, sharedServicesMembers, shareServices } from './rules/shared-services.ts';
import { hasAllowList, type WirelessNetwork, wirelessNetworkSettings } from './state/network.ts';

/** The access points of the site, and whether they provide the network. */
export function accessPointsRecord({ devices }: Site, network?: WirelessNetwork) {
  // A network stores only the access points that don't provide it, so one that isn't listed as
  // silent counts as bound. Without a network, that is each of them.
  return devices.accessPoints.map((device) => ({
    isBoundToNetwork: !network?.silentDeviceIds.has(device.id),
    deviceId: device.id,
    deviceName: device.name,
    deviceModel: device.model,
    radioBandMapping: devices.radioManagement.mappingOf(device),
  }));
}

export function wirelessNetworkRecord(site: Site, network: WirelessNetwork) {
  // These three are kept out of the spread because the record shows them in another form: as
  // isBoundToNetwork of each access point, as an array of blocked applications and as a full allow
  // list record.
  const { silentDeviceIds, blockedCategories, allowList, ...settings } = network;
  // Throughput and usage are summed over all these clients, while wirelessClientsCount takes only
  // those that are online.
  const clients = site.clients.onWireless(network);
  const throughput = sumOf(clients.map((client) => site.clients.throughputOf(client)));
  return {
    ...settings,
    ...schedulesRecord(network, site.localTime),
    isDeletable: true,
    wiredNetworkId: site.networks.carrierOf(network).id,
    dhcpScope: scopeRecord(site, network.dhcpScope),
    accessPoints: accessPointsRecord(site, network),
    allowList: hasAllowList(network) ? allowListRecord(site, allowListPlaceOf(site, network)) : undefined,
    blockedApplications: [...blockedCategories],
    ...sharedServicesMembers(site, network),
    wirelessClientsCount: clients.filter(({ isOnline }) => isOnline).length,
    downstreamThroughputInBitsPerSecond: throughput.downstream,
    upstreamThroughputInBitsPerSecond: throughput.upstream,
    applicationCategoryUsage: [...usageByCategory(clients)].map(([applicationCategory, { downstream, upstream }]) => ({
      applicationCategory,
      downstreamDataTransferredInBytes: downstream,
      upstreamDataTransferredInBytes: upstream,
      applicationUsage: topApplications(applicationCategory, downstream + upstream),
    })),
  };
}

function requireNetwork({ site, params }: SiteCall): WirelessNetwork {
  return existing(site.networks.findWireless(params.id));
}

/** Changes a network or creates a new one. Checks everything first, so that an invalid request changes nothing. */
function write({ site, body }: SiteCall, changed?: WirelessNetwork) {
  const { networks } = site;
  // Both reads of the body come before the first change, so an error thrown by either leaves the
  // site as it was.
  const settings = wirelessNetworkSettings(body);
  const {
    accessPoints = [],
    allowList,
    sharedSoravelServices = [],
  } = read(body, {
    accessPoints: optional(listOf(record({ deviceId: text, isBoundToNetwork: flag }))),
    allowList: optional(allowListSettings),
    sharedSoravelServices: optional(serviceSharing),
  });
  // For an existing network this comes before the settings are written, so if the allow list is
  // refused, they stay as they were.
  if (changed && allowList) changeAllowLists(site, [[allowListPlaceOf(site, changed), allowList]]);
  if (changed) networks.changeWireless(changed, settings);
  const network = changed ?? networks.addWireless(settings);
  // A new network has a place for its allow list only after it has been added.
  if (!changed && allowList) changeAllowLists(site, [[allowListPlaceOf(site, network), allowList]]);
  // The carrier is looked up after the settings are written, so the services go to the wired
  // network that carries this one now. A body without sharedSoravelServices passes an empty list.
  shareServices(networks.carrierOf(network), sharedSoravelServices);
  // Only access points named in the body are bound or unbound here.
  for (const { deviceId, isBoundToNetwork } of accessPoints) networks.bind(network, deviceId, isBoundToNetwork);
  return wirelessNetworkRecord(site, network);
}

export const networksSummary: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'networksSummary',
    answer: ({ site }) => ({ elements: site.networks.wireless.map((each) => wirelessNetworkRecord(site, each)) }),
  },
  { method: 'POST', path: 'networksSummary', answer: (call) => write(call) },
  { method: 'PUT', path: 'networksSummary/:id', answer: (call) => write(call, requireNetwork(call)) },
  {
    method: 'DELETE',
    path: 'networksSummary/:id',
    answer: (call) => call.site.networks.removeWireless(requireNetwork(call)),
  },
];
