/*
 * Fills a new site with clients, depending on its kind. Wired clients come first, from the plug
 * tables, and bring the port mappings that they need; groups of wireless clients follow. An office
 * then gets some hand-made special cases. Only after that is presence worked out, since it reads
 * the visits and blocks set before. Numbers, ids and addresses derive from the length of the
 * client list, so the order of the calls decides who gets which.
 */
import { chance, pick } from '../../chance.ts';
import { shareServices } from '../../networks/rules/shared-services.ts';
import { changePortMappings } from '../../ports/rules/network-mapping.ts';
import type { Site } from '../../sites/site.ts';
import { type ClientKind, clientKinds } from '../state/client-kinds.ts';
import type { Client } from '../state/clients.ts';
import {
  type DemoClient,
  fixtures,
  officePlugs,
  otherPlugs,
  type Plug,
  staff,
  strangers,
  things,
} from '../state/demo-clients.ts';
import { Traffic } from '../state/traffic.ts';
import { updatePresence } from './presence.ts';

/**
 * In seconds, like the other times here.
 */
const hour = 3600;

/** How many hours a client stays and is away, approximately. Clients without `Visits` are always online. */
type Visits = [stay: number, away: number];

/**
 * Writes the number as six hexadecimal digits: 300 is 12C, padded to 00012C, which gives
 * 06:5E:C1:00:01:2C.
 */
function macAddressOf(number: number): string {
  const digits = number.toString(16).toUpperCase().padStart(6, '0');
  return `06:5E:C1:${digits.slice(0, 2)}:${digits.slice(2, 4)}:${digits.slice(4)}`;
}

function newClient({ clients, createdTime, now }: Site, [kindName, name, special]: DemoClient, visits?: Visits) {
  // The special data of one client overrides that of its kind.
  const kind: ClientKind = { ...clientKinds[kindName], ...special };
  const { downstream, upstream, interests, services = [], ...traits } = kind;
  // Counts the clients so far, so each one has to be pushed before the next is created. Otherwise
  // two would share an id and a MAC address.
  const number = clients.all.length + 1;
  const id = `client-${number}`;
  const isNewSite = createdTime === now;
  // Varies both durations by the same factor, which keeps their ratio. For [9, 4] and a chance of
  // 0.5 the factor is 1, giving 32,400 and 14,400 seconds. Without visits both stay undefined and
  // aren't used.
  const [stay, away] = (visits ?? []).map((hours) => Math.round(hours * hour * (0.6 + 0.8 * chance(id))));
  // On a new site, visitors arrive during the first ten minutes and traffic begins at zero. On an
  // older one, the first arrival lies up to one full cycle in the past, so that visits are already
  // under way, and some earlier traffic is assumed.
  return {
    ...traits,
    id,
    name,
    macAddress: macAddressOf(number),
    isWatchlisted: false,
    deviceId: '',
    // The lower numbers are for devices.
    hostNumber: 63 + number,
    services,
    visits: visits && {
      stay,
      away,
      firstArrival: now + Math.round(chance(`${id} arrival`) * (isNewSite ? 600 : -(stay + away))),
    },
    traffic: new Traffic(id, { downstream, upstream, interests }, isNewSite ? 0 : 3 * hour * chance(`${id} before`)),
    isOnline: false,
    since: 0,
  };
}

function addWireless(site: Site, wirelessNetworkId: string, demo: DemoClient[], visits?: Visits): void {
  // A site without this network just gets none of these clients.
  if (!site.networks.findWireless(wirelessNetworkId)) return;
  for (const each of demo) {
    // The default standard is placed before the spread of this object, so that a kind with an
    // older standard keeps its own. The square root shifts signals towards the better values: a
    // chance of 0.25 gives 12 + 20 = 32 dB.
    const base = newClient(site, each, visits);
    // The client finds its access point and band by itself.
    site.clients.all.push({
      standard: '802.11ax',
      ...base,
      clientType: 'wireless',
      wirelessNetworkId,
      band: '2.4ghz',
      snrInDb: 12 + Math.floor(40 * Math.sqrt(chance(`${base.id} signal`))),
    });
  }
}

function plugIn(site: Site, plugs: Record<string, Plug[]>): void {
  for (const { id: deviceId, name } of site.devices.all) {
    // The tables are matched by the exact name of the device. A device that isn't listed gets no
    // clients.
    for (const [ports, networkIds, ...demo] of plugs[name] ?? []) {
      const portNumbers = [ports].flat();
      for (const [index, networkId] of [networkIds].flat().entries()) {
        const network = site.networks.findWired(networkId);
        // The first network of a plug becomes the untagged one of its ports, any further ones are
        // tagged.
        const mapping = index === 0 ? 'untagged' : 'tagged';
        const portMappings = portNumbers.map((portNumber) => ({ portNumber, mapping }) as const);
        if (network) changePortMappings(site, network, [{ deviceId, portMappings }]);
      }
      // The clients of one plug hold the same `portNumbers` array, so changing it in place for one
      // would change it for the others.
      for (const each of demo) {
        site.clients.all.push({ ...newClient(site, each), clientType: 'wired', deviceId, portNumbers });
      }
    }
  }
}

function strangersIn(place: string, count: number): DemoClient[] {
  return Array.from({ length: count }, (_, index) => pick(strangers, `${place} ${index}`));
}

/**
 * Alternates phones by twos and computers by threes: Ana has an iPhone and a MacBook, Bilal a
 * phone and a laptop, Dmitri a phone and a MacBook. The stories below rely on Ana's iPhone and
 * Greta's MacBook, so the order of the people matters.
 */
function ownedBy(names: string[]): DemoClient[] {
  return names.flatMap((name, index): DemoClient[] => [
    index % 2 ? ['android', `${name}'s phone`] : ['iphone', `${name}'s iPhone`],
    index % 3 ? ['laptop', `${name.toUpperCase()}-LAPTOP`] : ['macbook', `${name}'s MacBook`],
  ]);
}

/** Gives some clients of the office special data. */
function addStories({ clients, devices, networks, now }: Site): void {
  const named = (name: string): Client => {
    // Takes the first client with that name. Renaming one in the tables without changing it here
    // makes the start fail at once.
    const client = clients.all.find((each) => each.name === name);
    if (!client) throw new Error(`no client ${name}`);
    return client;
  };
  for (const name of ['Reception till', 'Gate camera', 'Cold room sensor', "Ana's iPhone"]) {
    named(name).isWatchlisted = true;
  }
  named("Ana's iPhone").visits = undefined;
  // So that there is always a client on 6 GHz.
  const studio = devices.all.find(({ name }) => name === 'Design studio')?.id;
  Object.assign(named("Greta's MacBook"), { deviceId: studio, band: '6ghz', visits: undefined });
  // Went offline an hour and a half ago.
  named('Cold room sensor').visits = { stay: hour, away: 1e9, firstArrival: now - 2.5 * hour };
  // Far longer ago than the delay before a blocked client disconnects, so it is offline from the
  // first update.
  named('Heating control').blockedAt = now - 48 * hour;

  const guests = networks.findWireless('guest-wifi');
  const things = networks.findWireless('things-wifi');
  const offices = [networks.findWired('staff'), networks.management];
  guests?.blockedCategories.add('gaming');
  for (const { blockedCategories } of networks.wireless) blockedCategories.add('adult-content');
  if (things) {
    // The last three aren't on the allow list yet.
    const allowed = clients.onWireless(things).slice(0, -3);
    things.allowList = { isAllowListEnabled: true, allowed: allowed.map(({ macAddress }) => macAddress) };
  }
  const { macAddress, services } = named('Reception printer');
  const shared = services.map((serviceType) => ({ serviceType, macAddress, isShared: true }));
  // The staff network may not exist, so missing ones are skipped.
  for (const network of offices) if (network) shareServices(network, shared);
}

/** Creates the clients that a site has at the start. */
export function startClients(site: Site): void {
  const { clients, createdTime, devices, now } = site;
  const { kind } = site.start;
  plugIn(site, kind === 'office' ? officePlugs : otherPlugs);
  if (kind === 'office') {
    addWireless(site, 'things-wifi', things);
    addWireless(site, 'staff-wifi', ownedBy(staff.slice(0, 18)), [9, 4]);
    addWireless(site, 'secure-wifi', ownedBy(staff.slice(18)), [9, 4]);
    addWireless(site, 'guest-wifi', fixtures);
    addWireless(site, 'guest-wifi', strangersIn('guest', 160), [4, 2]);
    addWireless(site, 'terrace-wifi', strangersIn('terrace', 50), [1, 1]);
    addWireless(site, 'meeting-wifi', strangersIn('meeting', 16), [3, 2]);
    addWireless(site, 'events-wifi', strangersIn('events', 6));
    // Looks clients up by name, so it has to follow the calls that add them.
    addStories(site);
  } else if (kind === 'crowded') {
    addWireless(site, 'crew-wifi', ownedBy(staff));
    addWireless(site, 'visitor-wifi', strangersIn('visitor', 1950));
    addWireless(site, 'visitor-wifi', strangersIn('passer-by', 120), [0.2, 0.1]);
  } else {
    addWireless(site, 'main-wifi', ownedBy(staff.slice(0, 3)), [9, 4]);
    addWireless(site, 'staff-wifi', ownedBy(staff.slice(0, 3)), [9, 4]);
    addWireless(site, 'guest-wifi', strangersIn(site.id, 8), [2, 2]);
    addWireless(site, 'things-wifi', things);
  }
  // Counts traffic for the last six hours at most, or since the creation of the site if that is
  // more recent.
  updatePresence(site, Math.max(createdTime, now - 6 * hour));
  for (const client of clients.online) {
    const deviceStart = devices.find(client.deviceId)?.startedAt ?? 0;
    // Without this, clients that never leave would all have been online since the same moment.
    // With a chance of 0.1 one has been there for 40 hours, but not from earlier than a minute
    // after its device started.
    if (!client.visits) client.since = Math.max(deviceStart + 60, now - Math.round(400 * hour * chance(client.id)));
  }
}
