/*
 * Gives a site its first wireless clients, with a different mix for each kind of site. `Arrivals`
 * turns pairs of kind and name into full clients, chooses an access point and a band for each and
 * appends them to the site's list. The office then gets a few special cases, which are looked up
 * by name. Finally the clients are brought up to the present, and those that never leave get
 * varied starting times. That order matters, because the special cases have to be in place before
 * the catching up.
 */
import type { ApiRadioBand } from '../../src/common/vocabulary/api-enums.ts';
import type { WirelessNetwork } from '../networks/networks.ts';
import type { Site } from '../site/site.ts';
import { chance, pick } from './chance.ts';
import { type ClientKind, clientKinds } from './client-kinds.ts';
import type { ClientBase, WirelessClient } from './clients.ts';
import { Traffic } from './traffic.ts';

/**
 * Comes from the keys of the table of kinds, so a misspelt kind in the lists below doesn't
 * compile.
 */
type KindName = keyof typeof clientKinds;
type Named = [kind: KindName, name: string | null];

const hour = 3600;

/**
 * Users take people by position: in an office the first eighteen, Ana to Rosa, are on the staff
 * network and the other seven on the secure one. A small site has Ana, Bilal and Carla.
 */
const staff = [
  'Ana',
  'Bilal',
  'Carla',
  'Dmitri',
  'Elif',
  'Femi',
  'Greta',
  'Hugo',
  'Ines',
  'Jonas',
  'Keiko',
  'Liam',
  'Maya',
  'Noor',
  'Oscar',
  'Priya',
  'Quentin',
  'Rosa',
  'Samir',
  'Tilda',
  'Umar',
  'Vera',
  'Wendell',
  'Yara',
  'Zoé',
];

/** What the devices of strangers call themselves. Some give no name at all. */
const strangers: Named[] = [
  ['iphone', 'iPhone'],
  ['iphone', 'iPhone 15'],
  ['iphone', null],
  ['android', 'Galaxy S23'],
  ['android', 'Pixel 8'],
  ['android', 'Redmi Note 12'],
  ['android', null],
  ['tablet', 'iPad'],
  ['macbook', 'MacBook Air'],
  ['laptop', 'LAPTOP-7F3K2'],
  ['console', 'Xbox Series S'],
];

/**
 * `mark` looks up the reception assistant, the cold room sensor and the heating control by these
 * names and throws if one is missing.
 */
const things: Named[] = [
  ['speaker', 'Lobby speaker'],
  ['speaker', 'Bar speaker'],
  ['speaker', 'Terrace speaker'],
  ['assistant', 'Reception assistant'],
  ['wirelessScreen', 'Meeting room 1 screen'],
  ['wirelessScreen', 'Meeting room 2 screen'],
  ['sensor', 'Cold room sensor'],
  ['sensor', 'Cellar sensor'],
  ['sensor', 'Front door lock'],
  ['sensor', 'Heating control'],
];

/** Adds the clients of one site. */
class Arrivals {
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

  /** Who belongs to the place stays for a working day, guests for some hours. Without hours they never leave. */
  wireless(networkId: string, named: Named[], stayInHours?: [stay: number, away: number]): WirelessClient[] {
    const network = this.site.networks.findWireless(networkId);
    const accessPoints = this.site.devices.accessPoints;
    // Without access points there would be nothing to pick a place from, so the group is left out,
    // just as when the site lacks the network.
    if (!network || accessPoints.length === 0) return [];
    return named.map(([kind, name]) => {
      const base = this.base(clientKinds[kind], name, stayInHours);
      // The spread has to come first, because `base` carries an empty `deviceId` that the chosen
      // access point replaces. The square root favours good signals: a chance of 0.64 gives 12 +
      // 32 = 44 dB.
      const client: WirelessClient = {
        ...base,
        clientType: 'wireless',
        deviceId: pick(accessPoints, `${base.id} place`).id,
        wirelessNetworkId: networkId,
        band: pick(bandsOf(network), `${base.id} band`),
        snrInDb: 12 + Math.floor(40 * Math.sqrt(chance(`${base.id} signal`))),
      };
      // Has to happen before the next round of the loop, since `base` takes its number from the
      // length of this list.
      this.site.clients.all.push(client);
      return client;
    });
  }

  private base(kind: ClientKind, name: string | null, stayInHours?: [stay: number, away: number]): ClientBase {
    const { now, clients } = this.site;
    const number = clients.all.length + 1;
    const id = `client-${number}`;
    // One factor applies to both durations. For [4, 2] and a chance of 0.25 it is 0.8, which gives
    // 11,520 seconds of stay and 5,760 away. Without hours both are undefined and `visits` stays
    // undefined too.
    const [stay, away] = (stayInHours ?? []).map((hours) => Math.round(hours * hour * (0.6 + 0.8 * chance(id))));
    // The first arrival lies up to one cycle of stay and absence in the past, so a group is spread
    // over its cycle instead of arriving together. Clients begin offline.
    return {
      id,
      name,
      macAddress: macAddressOf(number),
      detectedOs: kind.detectedOs,
      isVoiceDevice: kind.isVoiceDevice,
      isWatchlisted: false,
      deviceId: '',
      hostNumber: 63 + number,
      services: kind.services ?? [],
      visits: stayInHours && { stay, away, firstArrival: now - Math.round((stay + away) * chance(`${id} arrival`)) },
      traffic: new Traffic(id, kind, 3 * hour * chance(`${id} before`)),
      isOnline: false,
      since: 0,
    };
  }
}

/**
 * 5 GHz is entered twice to give it more weight: on a network with all three bands it has two of
 * the four entries.
 */
function bandsOf(network: WirelessNetwork): ApiRadioBand[] {
  const bands: ApiRadioBand[] = [];
  if (network.isAvailableOn24GHzRadioBand) bands.push('2.4ghz');
  if (network.isAvailableOn5GHzRadioBand) bands.push('5ghz', '5ghz');
  if (network.isAvailableOn6GHzRadioBand) bands.push('6ghz');
  return bands;
}

/**
 * Client 26 is 1A in hexadecimal, which is padded to 00001A and gives 06:5E:C1:00:00:1A.
 */
function macAddressOf(number: number): string {
  const digits = number.toString(16).toUpperCase().padStart(6, '0');
  return `06:5E:C1:${digits.slice(0, 2)}:${digits.slice(2, 4)}:${digits.slice(4)}`;
}

function strangersIn(place: string, count: number): Named[] {
  // The place is part of the key, so that groups of strangers don't depend on each other.
  return Array.from({ length: count }, (_, index) => pick(strangers, `${place} ${index}`));
}

function ownedBy(names: string[]): Named[] {
  // The index decides the devices. Ana, at 0, gets an iPhone and a MacBook; Bilal, at 1, a phone
  // and "BILAL-LAPTOP". Ana has to stay at an even index, because `mark` expects her iPhone.
  return names.flatMap((name, index): Named[] => [
    index % 2 ? ['android', `${name}'s phone`] : ['iphone', `${name}'s iPhone`],
    index % 3 ? ['laptop', `${name.toUpperCase()}-LAPTOP`] : ['macbook', `${name}'s MacBook`],
  ]);
}

/** Gives some clients of the office a story. */
function mark({ clients, networks, now }: Site): void {
  const named = (name: string) => {
    const client = clients.all.find((each) => each.name === name);
    // Fails early if the lists and the names used here no longer agree.
    if (!client) throw new Error(`no client ${name}`);
    return client;
  };
  for (const name of ['Reception assistant', 'Cold room sensor', "Ana's iPhone"]) named(name).isWatchlisted = true;
  // Left an hour and a half ago.
  named('Cold room sensor').visits = { stay: hour, away: 1e9, firstArrival: now - 2.5 * hour };
  named('Heating control').blockedAt = now - 2 * 24 * hour;
  // Does nothing on a site without this network.
  networks.findWireless('guest-wifi')?.blockedCategories.add('gaming');
}

/** The clients that a site begins with. */
export function startClients(site: Site): void {
  const arrivals = new Arrivals(site);
  switch (site.start.kind) {
    case 'office':
      arrivals.wireless('things-wifi', things);
      arrivals.wireless('staff-wifi', ownedBy(staff.slice(0, 18)), [9, 4]);
      arrivals.wireless('secure-wifi', ownedBy(staff.slice(18)), [9, 4]);
      arrivals.wireless('guest-wifi', strangersIn('guest', 160), [4, 2]);
      arrivals.wireless('terrace-wifi', strangersIn('terrace', 50), [1, 1]);
      arrivals.wireless('meeting-wifi', strangersIn('meeting', 16), [3, 2]);
      arrivals.wireless('events-wifi', strangersIn('events', 6));
      // Needs the clients added above and has to run before `catchUp`.
      mark(site);
      break;
    case 'crowded':
      arrivals.wireless('crew-wifi', ownedBy(staff), [9, 4]);
      arrivals.wireless('visitor-wifi', strangersIn('visitor', 1900));
      break;
    case 'small':
      arrivals.wireless('staff-wifi', ownedBy(staff.slice(0, 3)), [9, 4]);
      arrivals.wireless('guest-wifi', strangersIn(site.id, 8), [2, 2]);
      break;
    // Begins without clients, though the steps after the switch still run.
    case 'new':
      break;
  }
  const { clients, createdTime, devices, now } = site;
  // Goes back six hours at most, and never to before the site was created.
  clients.catchUp(Math.max(createdTime, now - 6 * hour));
  for (const client of clients.online) {
    const deviceStart = devices.find(client.deviceId)?.startedAt ?? 0;
    // Spreads the starting times of clients that never leave over up to 400 hours, but no earlier
    // than a minute after their device started. With a chance of 0.5 that is 200 hours ago, unless
    // the device started later.
    if (!client.visits) client.since = Math.max(deviceStart + 60, now - Math.round(400 * hour * chance(client.id)));
  }
}
