/*
 * Condenses the state of a site into one record of health, clients, traffic, networks and devices.
 * The record is calculated from the site on each request and nothing is stored, so it can't become
 * outdated.
 */
import { healthRecord } from '../monitoring/rules/alerts.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from './site.ts';

function landingPageRecord(site: Site) {
  const { clients, devices, networks, name, shownNetworks } = site;
  // The two alerts are taken out here only so that they don't end up in the record with the rest
  // of the health data.
  const { latestAlert, latestActiveAlert, ...health } = healthRecord(site);
  // Any state except "down" counts as up, so devices that are updating or rebooting do, too.
  const up = devices.all.filter((device) => device.operationalState !== 'down');
  const { traffic } = clients;
  const online = (clientType: string) => clients.online.filter((client) => client.clientType === clientType).length;
  // A stack counts as one device. It is up if one of its switches is up.
  const entities = (list: typeof up) => new Set(list.map((device) => device.stackId ?? device.id)).size;
  // If one switch of a stack of three is down, deviceCount is 3 and deviceUpCount is 2, but both
  // entity counts are 1.
  return {
    siteName: name,
    ...health,
    wirelessClientsCount: online('wireless'),
    wiredClientsCount: online('wired'),
    groupedWiredClientsCount: online('wired'),
    currentNetworkThroughputInBitsPerSecond: clients.throughputInBitsPerSecond,
    totalDataTransferredDuringLast24HoursInBytes: traffic.downstream + traffic.upstream,
    isApplicationDataAvailable: traffic.downstream > 0,
    configuredWiredNetworksCount: networks.wired.length,
    currentlyActiveWiredNetworksCount: networks.wired.filter((network) => network.isEnabled).length,
    configuredWirelessNetworksCount: networks.wireless.length,
    currentlyActiveWirelessNetworksCount: networks.wireless.filter((network) => network.isEnabled).length,
    ...shownNetworks,
    deviceCount: devices.all.length,
    deviceUpCount: up.length,
    deviceEntitiesCount: entities(devices.all),
    deviceEntitiesUpCount: entities(up),
  };
}

export const landingPage: Route<SiteCall>[] = [
  { method: 'GET', path: 'landingPage', answer: ({ site }) => landingPageRecord(site) },
];
