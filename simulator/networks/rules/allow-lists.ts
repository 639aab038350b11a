import type { ApiAllowListStatus } from '../../../src/common/vocabulary/api-enums.ts';
import { flag, record } from '../../body.ts';
import { ipAddressOf } from '../../clients/rules/client-networks.ts';
import type { Client } from '../../clients/state/clients.ts';
import { Refusal } from '../../http.ts';
import type { Site } from '../../sites/site.ts';
import { type AllowList, isOpen } from '../state/allow-list.ts';
import { hasAllowList, type WirelessNetwork } from '../state/network.ts';

/** An allow list with the network, port or link aggregation that it belongs to. */
export interface AllowListPlace {
  id: string;
  list: AllowList;
  /** The clients that are connected there. */
  clients: Client[];
  /** All lists that count towards the same limit, including this one. */
  lists: AllowList[];
}

export const maxAllowedClients = 10;
const maxEntityAllowedAllowLists = 10;
const secondsToFind = 8;

/** The place of a wireless network's list. */
export function allowListPlaceOf({ clients, networks }: Site, network: WirelessNetwork): AllowListPlace {
  return {
    id: network.id,
    list: network.allowList,
    clients: clients.onWireless(network),
    lists: networks.wireless.filter(hasAllowList).map(({ allowList }) => allowList),
  };
}

function stateOf({ list, lists }: AllowListPlace): ApiAllowListStatus {
  const enabled = lists.filter(({ isAllowListEnabled }) => isAllowListEnabled);
  if (!list.isAllowListEnabled && enabled.length >= maxEntityAllowedAllowLists)
    return 'maxEntityAllowedAllowListReached';
  return list.allowed.length >= maxAllowedClients ? 'maxAllowedClientsReached' : 'allowed';
}

export function allowListRecord(site: Site, place: AllowListPlace) {
  const { id, list, clients } = place;
  const clientMembers = (client: Client) => ({
    macAddress: client.macAddress,
    clientId: client.id,
    clientName: client.name,
    clientType: client.clientType,
    ipAddress: ipAddressOf(site, client),
    connectionDurationInSeconds: client.isOnline ? site.now - client.since : 0,
    isWatchlisted: client.isWatchlisted,
  });
  const isFound = isOpen(list, site.now) && site.now >= (list.openSince ?? 0) + secondsToFind;
  const available = isFound
    ? clients.filter((client) => client.isOnline && !list.allowed.includes(client.macAddress))
    : [];
  return {
    id,
    isExtendAllowListEnabled: isOpen(list, site.now),
    isAllowListEnabled: list.isAllowListEnabled,
    allowedClients: list.allowed.map((allowed) => {
      const client = site.clients.all.find((each) => each.macAddress === allowed);
      // On a port, the list can contain devices, too.
      const clientName = site.devices.all.find((each) => each.macAddress === allowed)?.name;
      return client ? clientMembers(client) : { macAddress: allowed, clientName };
    }),
    availableClients: available.map(clientMembers),
    allowListState: stateOf(place),
    maxAllowedClients,
    maxEntityAllowedAllowLists,
  };
}

/** The members of an allow list that requests can change. */
export const allowListSettings = record({ isExtendAllowListEnabled: flag, isAllowListEnabled: flag });

export type AllowListSettings = ReturnType<typeof allowListSettings>;

/**
 * Changes several lists that share a limit. If one change isn't possible, none is made. During a search, the app
 * repeats the same request.
 */
export function changeAllowLists(site: Site, changes: [AllowListPlace, AllowListSettings][]): void {
  const settings = new Map(changes.map(([{ list }, sent]) => [list, sent]));
  const lists = new Set(changes.flatMap(([place]) => place.lists));
  const enabled = [...lists].filter((list) => (settings.get(list) ?? list).isAllowListEnabled);
  if (enabled.length > maxEntityAllowedAllowLists) throw new Refusal(400, { error: 'too many allow lists' });
  for (const [list, { isAllowListEnabled, isExtendAllowListEnabled }] of settings) {
    list.isAllowListEnabled = isAllowListEnabled;
    if (!isExtendAllowListEnabled) list.openSince = undefined;
    else if (!isOpen(list, site.now)) list.openSince = site.now;
  }
}
