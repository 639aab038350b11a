/*
 * Works out which networks a client belongs to and derives its address from the first of them.
 * Wired clients go by the mapping of their port, wireless ones by the segment of their network.
 * The order of the returned lists therefore decides which address a client shows.
 */
import type { WiredNetwork, WirelessNetwork } from '../../networks/state/network.ts';
import { networksOn } from '../../ports/rules/network-mapping.ts';
import type { Site } from '../../sites/site.ts';
import type { Client, WiredClient } from '../state/clients.ts';

/** The wired networks that a wired client uses at a port. It gets its address from the first one. */
export function networksOf(site: Site, client: WiredClient, portNumber = client.portNumbers[0]): WiredNetwork[] {
  const { deviceId, isVoiceDevice, isInfrastructure, usesTaggedNetworks } = client;
  const device = site.devices.find(deviceId);
  const port = device?.ports.find((each) => each.portNumber === portNumber);
  // An unknown device or port gives an empty list, which leaves the client without an address and
  // counts as no connection in `Reception`.
  if (!device || !port) return [];
  const mapping = networksOn(site, site.wiring, device, port);
  // Filters the site's own list, so the result follows the order of the site and not that of the
  // mapping. Disabled networks drop out.
  const enabled = (ids: string[]) => site.networks.wired.filter(({ id, isEnabled }) => isEnabled && ids.includes(id));
  const untagged = enabled([mapping.customMappingUntaggedWiredNetworkId ?? '']);
  const tagged = enabled(mapping.customMappingTaggedWiredNetworkIds);
  // The untagged network comes first so that it supplies the address.
  if (isInfrastructure || usesTaggedNetworks) return [...untagged, ...tagged];
  // A telephone on a port with staff untagged and voice tagged uses voice alone. If no enabled
  // voice network is tagged there, it falls back to the untagged one.
  const voice = isVoiceDevice ? tagged.filter(({ isVoiceNetwork }) => isVoiceNetwork) : [];
  return voice.length > 0 ? voice : untagged;
}

/** The networks in which other clients can reach this one. It gets its address from the first one. */
export function segmentsOf(site: Site, client: Client): (WiredNetwork | WirelessNetwork)[] {
  if (client.clientType === 'wired') return networksOf(site, client);
  const { networks } = site;
  const network = networks.findWireless(client.wirelessNetworkId);
  return network ? [networks.segmentOf(network)] : [];
}

export function ipAddressOf(site: Site, client: Client): string | undefined {
  const segment = segmentsOf(site, client).at(0);
  return segment && addressIn(site, client, segment);
}

export function addressIn({ networks }: Site, client: Client, network: WiredNetwork | WirelessNetwork) {
  return client.isWithoutAddress ? undefined : networks.addressOf(client, network);
}
