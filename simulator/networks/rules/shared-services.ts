/*
 * Works out which services clients announce and which of them the clients of other networks may
 * use. A share is stored as a string of MAC address and service type in the set of a wired
 * network; shareServices writes these sets and the other functions read them. Wireless networks
 * have no set of their own and use that of their carrier.
 */
import { ApiSharedServiceType } from '../../../src/common/vocabulary/api-enums.ts';
import { flag, listOf, macAddress, oneOf, record } from '../../body.ts';
import { ipAddressOf, segmentsOf } from '../../clients/rules/client-networks.ts';
import type { Client } from '../../clients/state/clients.ts';
import type { Site } from '../../sites/site.ts';
import type { WiredNetwork, WirelessNetwork } from '../state/network.ts';

/** The name and port with which each service is announced in the network. */
const tags: Record<ApiSharedServiceType, [tag: string, port: number]> = {
  airplay: ['_airplay._tcp', 7000],
  airprint: ['_ipp._tcp', 631],
  itunes: ['_daap._tcp', 3689],
  'remote-management': ['_rfb._tcp', 5900],
  sharing: ['_smb._tcp', 445],
  googlecast: ['_googlecast._tcp', 8009],
  AmazonTv: ['_amzn-wplay._tcp', 55443],
  DIAL: ['urn:dial-multiscreen-org:service:dial:1', 8008],
  'DLNA Media': ['urn:schemas-upnp-org:device:MediaServer:1', 8200],
  'DLNA Print': ['urn:schemas-upnp-org:device:Printer:1', 5357],
  sonos: ['_sonos._tcp', 1443],
  spotify: ['_spotify-connect._tcp', 8080],
  'smart-speaker': ['_googlezone._tcp', 10001],
};

/**
 * Writing and looking up a share must both build the key here, with the address spelled alike, or
 * the lookup misses it.
 */
const idOf = (macAddress: string, serviceType: ApiSharedServiceType) => `${macAddress} ${serviceType}`;

/** The services of a client, as they are shown to clients of a wired network. */
function servicesOf(site: Site, client: Client, isShared: (id: string) => boolean) {
  const { networks } = site;
  // A client in several segments is described by the first one; a client in none offers no
  // services.
  const network = segmentsOf(site, client).at(0);
  if (!network) return [];
  return client.services.map((serviceType) => ({
    serviceType,
    macAddress: client.macAddress,
    ipAddress: ipAddressOf(site, client),
    vlanId: networks.vlanOf(network),
    name: client.name ?? '',
    networkId: network.id,
    networkName: 'networkName' in network ? network.networkName : network.wiredNetworkName,
    isShared: isShared(idOf(client.macAddress, serviceType)),
    serviceTags: [{ tag: tags[serviceType][0], port: tags[serviceType][1] }],
  }));
}

function isSharedAnywhere({ networks }: Site) {
  // One wired network that has the share is enough.
  return (id: string) => networks.wired.some(({ sharedServiceIds }) => sharedServiceIds.has(id));
}

/** The services of one client. */
export function clientServices(site: Site, client: Client) {
  return servicesOf(site, client, isSharedAnywhere(site));
}

/** The services in a network, and those in other networks, with whether its clients can use them. */
export function sharedServicesMembers(site: Site, network: WiredNetwork | WirelessNetwork) {
  const { clients, networks } = site;
  // Carrier and segment differ for a wireless network with internal addressing: it is a segment of
  // its own, so services in its carrier count as foreign, but the carrier's set still decides what
  // is shared.
  const carrier = 'networkName' in network ? networks.carrierOf(network) : network;
  const segment = 'networkName' in network ? networks.segmentOf(network) : network;
  const providers = clients.online.filter(({ services }) => services.length > 0);
  const isLocal = (client: Client) => segmentsOf(site, client).includes(segment);
  const isShared = (id: string) => carrier.sharedServiceIds.has(id);
  return {
    isSharedServicesEnabled: networks.isSharedServicesEnabled,
    localSoravelServices: providers.filter(isLocal).flatMap((client) => clientServices(site, client)),
    sharedSoravelServices: providers
      .filter((client) => !isLocal(client))
      .flatMap((client) => servicesOf(site, client, isShared)),
  };
}

/** The services of other networks, and whether they are shared with the clients of a wired network. */
export const serviceSharing = listOf(
  record({ serviceType: oneOf(Object.values(ApiSharedServiceType)), macAddress, isShared: flag }),
);

export function shareServices(network: WiredNetwork, sent: ReturnType<typeof serviceSharing>): void {
  // Entries are applied in order, so the last one for a service wins. Services that aren't
  // mentioned keep their state, and repeating an entry changes nothing.
  for (const { serviceType, macAddress, isShared } of sent) {
    const id = idOf(macAddress, serviceType);
    if (isShared) network.sharedServiceIds.add(id);
    else network.sharedServiceIds.delete(id);
  }
}
