import type { ApiOperatingSystem, ApiRadioBand, ApiSharedServiceType } from '../../src/common/vocabulary/api-enums.ts';
import type { Device } from '../devices/devices.ts';
import { admits } from '../networks/allow-list.ts';
import { hasAllowList, type WiredNetwork, type WirelessNetwork } from '../networks/networks.ts';
import { addressIn } from '../networks/subnet.ts';
import type { Site } from '../site/site.ts';
import { pick } from './chance.ts';
import { type Amount, sumOf, type Traffic } from './traffic.ts';

/** Something of the site's users that is connected over the air or by cable. */
export interface ClientBase {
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
}

export interface WiredClient extends ClientBase {
  clientType: 'wired';
  /** Several when it is connected by a link aggregation. */
  portNumbers: number[];
  /** A switch or the like of somebody else, with clients of its own behind it. */
  isInfrastructure: boolean;
  /** What it draws from its port. */
  powerInMilliwatts?: number;
}

export type Client = WirelessClient | WiredClient;

/** A blocked client is let go only after a while. */
const secondsToDisconnect = 15;
/** Short absences, such as the restart of a device, are no reason for an alert. */
const secondsToAlert = 60;

/** The clients of a site. */
export class Clients {
  all: Client[] = [];
  /** Whether the app shows categories of applications. */
  isApplicationCategorizationEnabled = true;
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

  /** The wired networks that a wired client reaches through its port, the untagged one first. */
  networksOf(_client: WiredClient): WiredNetwork[] {
    return [this.site.networks.management];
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
    return segment && this.addressOf(client, segment);
  }

  addressOf({ macAddress, hostNumber }: Client, network: WiredNetwork | WirelessNetwork): string {
    const { networks } = this.site;
    const reserved = networks.scopeOf(network)?.ipReservations.find((each) => each.macAddress === macAddress);
    return reserved?.ipAddress ?? addressIn(networks.subnetOf(network), hostNumber);
  }

  /** Lets everything happen to the clients that has happened since the last request. */
  catchUp(from = this.time): void {
    const { now, networks, devices } = this.site;
    const working = new Set(devices.all.filter(isWorking).map(({ id }) => id));
    const onAir = new Map(
      networks.wireless
        .filter((network) => networks.isOnAir(network))
        .map((network) => [network.id, { network, accessPoints: networks.accessPointsOf(network) }]),
    );
    for (const client of this.all) {
      const air = client.clientType === 'wireless' ? onAir.get(client.wirelessNetworkId) : undefined;
      if (air) roam(client, air.accessPoints);
      const isAdmitted = air && (!hasAllowList(air.network) || admits(air.network.allowList, client, this.site));
      const isServed = working.has(client.deviceId) && (client.clientType === 'wired' || isAdmitted);
      const visit = visitAt(client, now);
      const isOnline = isServed === true && visit.isThere && !this.isShutOut(client);
      client.traffic.pass(now - from, isOnline, air?.network.blockedCategories);
      if (isOnline !== client.isOnline || client.since === 0) {
        client.isOnline = isOnline;
        client.since = Math.max(from, visit.since);
      }
      if (client.isWatchlisted) this.watch(client);
    }
    this.time = now;
  }

  private isShutOut({ blockedAt }: Client): boolean {
    return blockedAt !== undefined && this.site.now - blockedAt >= secondsToDisconnect;
  }

  private watch({ id, isOnline, since }: Client): void {
    const { alerts, now } = this.site;
    if (isOnline) alerts.clear('watchlistEntityDown', id);
    else if (now - since >= secondsToAlert && !alerts.active.some(({ clientId }) => clientId === id)) {
      alerts.raise('watchlistEntityDown', { clientId: id }, now - since - secondsToAlert);
    }
  }
}

function isWorking({ operationalState }: Device): boolean {
  return operationalState !== 'down' && operationalState !== 'rebooting' && operationalState !== 'deleting';
}

/** Moves a client to another access point when its own is down, has left the site or no longer carries its network. */
function roam(client: Client, accessPoints: Device[]): void {
  const places = accessPoints.filter(({ operationalState }) => operationalState !== 'down');
  if (places.length === 0 || places.some(({ id }) => id === client.deviceId)) return;
  client.deviceId = pick(places, client.id).id;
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
