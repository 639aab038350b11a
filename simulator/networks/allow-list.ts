import type { ApiAllowListStatus } from '../../src/common/vocabulary/api-enums.ts';
import { flag, listOf, macAddress, read, record } from '../body.ts';
import type { Client } from '../clients/clients.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';

/** The clients that may use a wireless network, a port or a link aggregation. */
export interface AllowList {
  isAllowListEnabled: boolean;
  allowed: string[];
  /** Since when strangers are let in, so that they can be seen and picked. */
  openSince?: number;
}

/** Where an allow list is in force. */
export interface AllowListPlace {
  id: string;
  list: AllowList;
  /** Who is connected there. */
  clients: Client[];
  /** All lists that share a limit, this one included. */
  lists: AllowList[];
}

const maxAllowedClients = 10;
const maxEntityAllowedAllowLists = 10;
const secondsOpen = 600;
const secondsToFind = 8;

export function newAllowList(): AllowList {
  return { isAllowListEnabled: false, allowed: [] };
}

export function isOpen({ openSince }: AllowList, { now }: Site): boolean {
  return openSince !== undefined && now < openSince + secondsOpen;
}

/** Whether the list lets this client in. */
export function admits(list: AllowList, { macAddress }: Client, site: Site): boolean {
  return !list.isAllowListEnabled || list.allowed.includes(macAddress) || isOpen(list, site);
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
    ipAddress: site.clients.ipAddressOf(client),
    connectionDurationInSeconds: client.isOnline ? site.now - client.since : 0,
    isWatchlisted: client.isWatchlisted,
  });
  const isFound = isOpen(list, site) && site.now >= (list.openSince ?? 0) + secondsToFind;
  const available = isFound
    ? clients.filter((client) => client.isOnline && !list.allowed.includes(client.macAddress))
    : [];
  return {
    id,
    isExtendAllowListEnabled: isOpen(list, site),
    isAllowListEnabled: list.isAllowListEnabled,
    allowedClients: list.allowed.map((allowed) => {
      const client = site.clients.all.find((each) => each.macAddress === allowed);
      // On a port it can be a device.
      const clientName = site.devices.all.find((each) => each.macAddress === allowed)?.name;
      return client ? clientMembers(client) : { macAddress: allowed, clientName };
    }),
    availableClients: available.map(clientMembers),
    allowListState: stateOf(place),
    maxAllowedClients,
    maxEntityAllowedAllowLists,
  };
}

/** The members of an allow list that a network, a port or the list itself writes. */
export const allowListSettings = record({ isExtendAllowListEnabled: flag, isAllowListEnabled: flag });

export type AllowListSettings = ReturnType<typeof allowListSettings>;

/** Changes lists that share a limit, all or none. The app writes the same again and again while it searches. */
export function changeAllowLists(site: Site, changes: [AllowListPlace, AllowListSettings][]): void {
  const settings = new Map(changes.map(([{ list }, sent]) => [list, sent]));
  const lists = new Set(changes.flatMap(([place]) => place.lists));
  const enabled = [...lists].filter((list) => (settings.get(list) ?? list).isAllowListEnabled);
  if (enabled.length > maxEntityAllowedAllowLists) throw new Refusal(400, { error: 'too many allow lists' });
  for (const [list, { isAllowListEnabled, isExtendAllowListEnabled }] of settings) {
    list.isAllowListEnabled = isAllowListEnabled;
    if (!isExtendAllowListEnabled) list.openSince = undefined;
    else if (!isOpen(list, site)) list.openSince = site.now;
  }
}

/** The calls of a resource whose records are allow lists. */
export function allowListRoutes(resource: string, placeOf: (call: SiteCall) => AllowListPlace): Route<SiteCall>[] {
  const path = `${resource}/:id`;
  const changeWith = (change: (call: SiteCall, place: AllowListPlace) => void) => (call: SiteCall) => {
    const place = placeOf(call);
    change(call, place);
    return allowListRecord(call.site, place);
  };
  const sentAddresses = ({ body }: SiteCall) => read(body, { macAddresses: listOf(macAddress) }).macAddresses;
  return [
    { method: 'GET', path, answer: (call) => allowListRecord(call.site, placeOf(call)) },
    {
      method: 'PUT',
      path,
      answer: changeWith(({ site, body }, place) => changeAllowLists(site, [[place, allowListSettings(body)]])),
    },
    {
      method: 'POST',
      path,
      action: 'addToAllowList',
      answer: changeWith((call, { list }) => {
        const allowed = [...new Set([...list.allowed, ...sentAddresses(call)])];
        if (allowed.length > maxAllowedClients) throw new Refusal(400, { error: 'the list is full' });
        list.allowed = allowed;
      }),
    },
    {
      method: 'POST',
      path,
      action: 'removeFromAllowList',
      answer: changeWith((call, { list }) => {
        const removed = sentAddresses(call);
        list.allowed = list.allowed.filter((each) => !removed.includes(each));
      }),
    },
  ];
}
