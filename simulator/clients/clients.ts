import type {
  ApiEthernetSpeed,
  ApiOperatingSystem,
  ApiPoeClass,
  ApiRadioBand,
  ApiSharedServiceType,
  ApiWirelessProtocol,
} from '../../src/common/vocabulary/api-enums.ts';
import { networksOn } from '../ports/network-mapping.ts';
import { Wiring } from '../devices/wiring.ts';
import type { WiredNetwork, WirelessNetwork } from '../networks/network.ts';
import type { Site } from '../sites/site.ts';
import { Reception } from './reception.ts';
import { type Amount, sumOf, type Traffic } from './traffic.ts';

/** Something of the site's users that is connected over the air or by cable. */
interface ClientBase {
  id: string;
  name: string | null;
  macAddress: string;
  detectedOs?: ApiOperatingSystem;
  isVoiceDevice?: boolean;
  isWatchlisted: boolean;
  /** The access point or switch that it hangs on. */
  deviceId: string;
  /** Gives its address in every subnet. */
  hostNumber: number;
  /** Nobody has given it an address. */
  isWithoutAddress?: boolean;
  /** Nobody knows how good its connection is. */
  isUnmeasured?: boolean;
  services: ApiSharedServiceType[];
  /** Seconds that it stays and is away, in turn. Without it the client never leaves. */
  visits?: { stay: number; away: number; firstArrival: number };
  blockedAt?: number;
  traffic: Traffic;
  isOnline: boolean;
  /** When it came online or went offline. 0 until somebody has looked. */
  since: number;
}

export interface WirelessClient extends ClientBase {
  clientType: 'wireless';
  wirelessNetworkId: string;
  band: ApiRadioBand;
  snrInDb: number;
  /** The newest standard that it speaks. */
  standard: ApiWirelessProtocol;
}

export interface WiredClient extends ClientBase {
  clientType: 'wired';
  /** Several when it has several cables, as a link aggregation or not. */
  portNumbers: number[];
  /** A switch or the like of somebody else, with clients of its own behind it. */
  isInfrastructure?: boolean;
  /** It also uses the networks that are tagged on its port. */
  usesTaggedNetworks?: boolean;
  /** Slower than a gigabit: an old device or a bad cable. */
  maxSpeed?: ApiEthernetSpeed;
  /** What it draws from its port. */
  powerInMilliwatts?: number;
  /** When it says something else than that. */
  poeClass?: ApiPoeClass;
}

export type Client = WirelessClient | WiredClient;

/** A blocked client is let go only after a while. */
const secondsToDisconnect = 15;

/** The clients of a site. */
export class Clients {
  all: Client[] = [];
  /** Whether the app shows categories of applications. */
  isApplicationCategorizationEnabled = true;
  /** Who hangs on whom while a request is answered. */
  wiring!: Wiring;
  private readonly site: Site;
  /** Until when everything has happened to them. */
  private time = 0;

  constructor(site: Site) {
    this.site = site;
  }

  find(id: string): Client | undefined {
    return this.all.find((client) => client.id === id);
  }

  get online(): Client[] {
    return this.all.filter((client) => client.isOnline);
  }

  /** Those that the lists of the app know: who is online or watched. */
  get shown(): Client[] {
    return this.all.filter(({ isOnline, isWatchlisted }) => isOnline || isWatchlisted);
  }

  get throughputInBitsPerSecond(): number {
    const { downstream, upstream } = sumOf(this.all.map((client) => this.throughputOf(client)));
    return downstream + upstream;
  }

  /** What all clients have moved in the last 24 hours. */
  get traffic(): Amount {
    return sumOf(this.all.map(({ traffic }) => traffic.total));
  }

  throughputOf(client: Client): Amount {
    return client.isOnline ? client.traffic.throughputAt(this.site.now) : { downstream: 0, upstream: 0 };
  }

  /** Everybody who was on a wireless network lately. */
  onWireless(network: WirelessNetwork): WirelessClient[] {
    return this.all
      .filter((client) => client.clientType === 'wireless')
      .filter(({ wirelessNetworkId }) => wirelessNetworkId === network.id);
  }

  forget(clients: Client[]): void {
    this.all = this.all.filter((client) => !clients.includes(client));
    for (const { id } of clients) this.site.alerts.forget(id);
  }

  /** The wired networks that a wired client uses on a port. The first one gives it its address. */
  networksOf(client: WiredClient, portNumber = client.portNumbers[0]): WiredNetwork[] {
    const { deviceId, isVoiceDevice, isInfrastructure, usesTaggedNetworks } = client;
    const device = this.site.devices.find(deviceId);
    const port = device?.ports.find((each) => each.portNumber === portNumber);
    if (!device || !port) return [];
    const mapping = networksOn(this.site, this.wiring, device, port);
    const enabled = (ids: string[]) =>
      this.site.networks.wired.filter(({ id, isEnabled }) => isEnabled && ids.includes(id));
    const untagged = enabled([mapping.customMappingUntaggedWiredNetworkId ?? '']);
    const tagged = enabled(mapping.customMappingTaggedWiredNetworkIds);
    if (isInfrastructure || usesTaggedNetworks) return [...untagged, ...tagged];
    const voice = isVoiceDevice ? tagged.filter(({ isVoiceNetwork }) => isVoiceNetwork) : [];
    return voice.length > 0 ? voice : untagged;
  }

  /** The networks that a client shares with its neighbours. The first one gives it its address. */
  segmentsOf(client: Client): (WiredNetwork | WirelessNetwork)[] {
    if (client.clientType === 'wired') return this.networksOf(client);
    const { networks } = this.site;
    const network = networks.findWireless(client.wirelessNetworkId);
    return network ? [networks.segmentOf(network)] : [];
  }

  ipAddressOf(client: Client): string | undefined {
    const segment = this.segmentsOf(client).at(0);
    return segment && this.addressIn(client, segment);
  }

  addressIn(client: Client, network: WiredNetwork | WirelessNetwork): string | undefined {
    return client.isWithoutAddress ? undefined : this.site.networks.addressOf(client, network);
  }

  /** Lets everything happen to the clients that has happened since the last request. */
  catchUp(from = this.time): void {
    const { now, networks } = this.site;
    this.wiring = new Wiring(this.site);
    const reception = new Reception(this.site, this.wiring);
    for (const client of this.all) {
      const visit = visitAt(client, now);
      const isOnline = reception.serves(client) && visit.isThere && !this.isShutOut(client);
      const network = client.clientType === 'wireless' ? networks.findWireless(client.wirelessNetworkId) : undefined;
      client.traffic.pass(now - from, isOnline, network?.blockedCategories);
      if (isOnline !== client.isOnline || client.since === 0) {
        client.isOnline = isOnline;
        client.since = Math.max(from, visit.since);
      }
    }
    this.time = now;
    this.wiring = new Wiring(this.site);
  }

  private isShutOut({ blockedAt }: Client): boolean {
    return blockedAt !== undefined && this.site.now - blockedAt >= secondsToDisconnect;
  }
}

/** Whether the owner is on the premises, and since when this has been so. */
function visitAt({ visits }: Client, now: number): { isThere: boolean; since: number } {
  if (!visits) return { isThere: true, since: 0 };
  const { stay, away, firstArrival } = visits;
  const elapsed = now - firstArrival;
  if (elapsed < 0) return { isThere: false, since: 0 };
  const sinceArrival = elapsed % (stay + away);
  return sinceArrival < stay
    ? { isThere: true, since: now - sinceArrival }
    : { isThere: false, since: now - sinceArrival + stay };
}
