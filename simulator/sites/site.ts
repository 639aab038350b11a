import type {
  ApiCapability,
  ApiCompatibilitySeverity,
  ApiNetworkTopology,
} from '../../src/common/vocabulary/api-enums.ts';
import { Clients } from '../clients/state/clients.ts';
import type { Clock } from '../clock.ts';
import { Devices } from '../devices/state/devices.ts';
import { Wiring } from '../devices/state/wiring.ts';
import { type GuestPortalKind, startGuestPortal } from '../guest-portal/state/start.ts';
import { Alerts } from '../monitoring/state/alerts.ts';
import { Networks } from '../networks/state/networks.ts';
import type { FreeDevice } from '../onboarding/state/stock.ts';
import { localTime } from './state/local-time.ts';
import { startMaintenance } from './state/maintenance.ts';
import type { Member, Provider } from './state/members.ts';
import { isWithinHours } from './state/schedules.ts';

/**
 * The kinds of start data:
 * - office: everything there is
 * - small: a few devices
 * - crowded: 60 devices with 2,000 clients
 * - faulty: stacks and cables with problems
 * - workshop: rare cases
 * - campus: nearly as many devices as a site can have
 * - new: nothing yet
 */
export type SiteKind = 'office' | 'small' | 'crowded' | 'faulty' | 'workshop' | 'campus' | 'new';

/** The first network of a site, as the user has chosen it. Without a key, it is a wired one. */
export interface MainNetwork {
  networkName: string;
  preSharedKey?: string;
}

export interface SiteStart {
  id: string;
  name: string;
  timezoneIana: string;
  kind: SiteKind;
  networkTypes?: ApiNetworkTopology;
  /** The country. It determines the radio channels. */
  regulatoryDomain?: string;
  mainNetwork?: MainNetwork;
  /** Whether a device of the site is its router, which then assigns the addresses. */
  hasGateway?: boolean;
  /** How the gateway gets its address, if not by DHCP. */
  internetAccess?: 'pppoe' | 'static';
  /** The capabilities of the site. The default is all. */
  capabilities?: ApiCapability[];
  compatibility?: ApiCompatibilitySeverity;
  provider?: Provider;
  /** The most severe alert at the start. If a site is unreachable, its gateway is down. */
  trouble?: 'minor' | 'major' | 'unreachable';
  /** Whether the site finds the new devices of the workshop. */
  isInWorkshop?: boolean;
  isUpdating?: boolean;
  /** Whether the site is outdoors, for which some countries have special rules. */
  isOutdoors?: boolean;
  /** The default is a plain page. */
  guestPortal?: GuestPortalKind;
}

/**
 * The state of one site. Each fact is stored only once, in the area that it belongs to. If a record of another area
 * contains it, too (such as a device's name in a client), it is looked up when the record is read.
 */
export class Site {
  readonly clock: Clock;
  /** The devices that don't belong to a site. All sites of a world share them. */
  readonly freeDevices: Set<FreeDevice>;
  readonly start: SiteStart;
  readonly createdTime: number;
  name: string;
  timezoneIana: string;
  provider?: Provider;
  members: Member[] = [];
  techSupportDataTime?: number;
  guestPortal;
  readonly maintenance;
  readonly alerts: Alerts;
  readonly networks = new Networks();
  readonly devices: Devices;
  readonly clients: Clients;
  /** The connections between the devices, as last calculated. */
  wiring: Wiring;

  constructor(clock: Clock, freeDevices: Set<FreeDevice>, start: SiteStart) {
    this.clock = clock;
    this.freeDevices = freeDevices;
    this.start = start;
    this.createdTime = clock.now - (start.kind === 'new' ? 0 : 400 * 86_400);
    this.name = start.name;
    this.timezoneIana = start.timezoneIana;
    this.provider = start.provider;
    this.guestPortal = startGuestPortal(start.guestPortal);
    this.maintenance = startMaintenance(Math.max(this.createdTime, clock.now - 40 * 86_400));
    this.alerts = new Alerts(clock, start.id);
    this.devices = new Devices(clock, start.regulatoryDomain ?? 'FR');
    this.clients = new Clients(clock);
    this.wiring = this.traceCables();
  }

  get id(): string {
    return this.start.id;
  }

  get now(): number {
    return this.clock.now;
  }

  /** The current time at the site. */
  get localTime(): string {
    return localTime(this.now, this.timezoneIana);
  }

  /** The highest number of devices. */
  get maxDevices(): number {
    return this.start.kind === 'crowded' ? 100 : 55;
  }

  /** A site with switches only shows wireless networks as soon as it has one. */
  get shownNetworks() {
    const { networkTypes } = this.start;
    return {
      shouldShowWiredNetworks: networkTypes !== 'wirelessOnly',
      shouldShowWirelessNetworks: networkTypes !== 'wiredOnly' || this.networks.wireless.length > 0,
    };
  }

  /** Calculates the connections between the devices again. Must be called after each change that can affect them. */
  traceCables(): Wiring {
    const { clients, devices, now } = this;
    this.wiring = new Wiring(devices, clients, now, isWithinHours(devices.poeHours, this.localTime));
    return this.wiring;
  }

  memberOf(email: string): Member | undefined {
    return this.members.find((member) => member.email.toLowerCase() === email.toLowerCase());
  }
}
