import type {
  ApiEthernetSpeed,
  ApiOperatingSystem,
  ApiPoeClass,
  ApiRadioBand,
  ApiSharedServiceType,
  ApiWirelessProtocol,
} from '../../../src/common/vocabulary/api-enums.ts';
import type { Clock } from '../../clock.ts';
import type { WirelessNetwork } from '../../networks/state/network.ts';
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

/** The clients of a site. */
export class Clients {
  all: Client[] = [];
  /** Whether the app shows categories of applications. */
  isApplicationCategorizationEnabled = true;
  /** Until when everything has happened to them. */
  seenAt = 0;
  private readonly clock: Clock;

  constructor(clock: Clock) {
    this.clock = clock;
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
    return client.isOnline ? client.traffic.throughputAt(this.clock.now) : { downstream: 0, upstream: 0 };
  }

  /** Everybody who was on a wireless network lately. */
  onWireless(network: WirelessNetwork): WirelessClient[] {
    return this.all
      .filter((client) => client.clientType === 'wireless')
      .filter(({ wirelessNetworkId }) => wirelessNetworkId === network.id);
  }
}
