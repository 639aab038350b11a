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

/** A device of the site's users, connected wirelessly or by cable. */
interface ClientBase {
  id: string;
  name: string | null;
  macAddress: string;
  detectedOs?: ApiOperatingSystem;
  isVoiceDevice?: boolean;
  isWatchlisted: boolean;
  /** The access point or switch that the client is connected to. */
  deviceId: string;
  /** Determines the last part of the address in every subnet. */
  hostNumber: number;
  /** Whether the client hasn't got an address. */
  isWithoutAddress?: boolean;
  /** Whether the quality of the connection is unknown. */
  isUnmeasured?: boolean;
  services: ApiSharedServiceType[];
  /** How many seconds the client stays and is away, in turn. Without this, it is always online. */
  visits?: { stay: number; away: number; firstArrival: number };
  blockedAt?: number;
  traffic: Traffic;
  isOnline: boolean;
  /** When the client last came online or went offline. 0 until the first update. */
  since: number;
}

export interface WirelessClient extends ClientBase {
  clientType: 'wireless';
  wirelessNetworkId: string;
  band: ApiRadioBand;
  snrInDb: number;
  /** The newest standard that the client supports. */
  standard: ApiWirelessProtocol;
}

export interface WiredClient extends ClientBase {
  clientType: 'wired';
  /** Several for a client with several cables. They may form a link aggregation. */
  portNumbers: number[];
  /** Whether this is a switch or the like that doesn't belong to the site, with clients of its own. */
  isInfrastructure?: boolean;
  /** Whether the client also uses the tagged networks of its port. */
  usesTaggedNetworks?: boolean;
  /** Set for clients slower than 1 Gbps: old devices or bad cables. */
  maxSpeed?: ApiEthernetSpeed;
  /** The power that the client takes from its port. */
  powerInMilliwatts?: number;
  /** The PoE class that the client reports, if it isn't the one for its power. */
  poeClass?: ApiPoeClass;
}

export type Client = WirelessClient | WiredClient;

/** The clients of a site. */
export class Clients {
  all: Client[] = [];
  /** Whether the app shows categories of applications. */
  isApplicationCategorizationEnabled = true;
  /** The time up to which the clients have been updated. */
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

  /** The clients that exist for the app: those that are online or on the watchlist. */
  get shown(): Client[] {
    return this.all.filter(({ isOnline, isWatchlisted }) => isOnline || isWatchlisted);
  }

  get throughputInBitsPerSecond(): number {
    const { downstream, upstream } = sumOf(this.all.map((client) => this.throughputOf(client)));
    return downstream + upstream;
  }

  /** The traffic of all clients in the last 24 hours. */
  get traffic(): Amount {
    return sumOf(this.all.map(({ traffic }) => traffic.total));
  }

  throughputOf(client: Client): Amount {
    return client.isOnline ? client.traffic.throughputAt(this.clock.now) : { downstream: 0, upstream: 0 };
  }

  /** All recent clients of a wireless network, online and offline. */
  onWireless(network: WirelessNetwork): WirelessClient[] {
    return this.all
      .filter((client) => client.clientType === 'wireless')
      .filter(({ wirelessNetworkId }) => wirelessNetworkId === network.id);
  }
}
