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
 * What the start data of a site is made of: everything there is, a handful of devices, 60 devices with 2,000 clients,
 * stacks and cables in trouble, whatever else seldom happens, nearly as many devices as a site can have, or nothing yet.
 */
export type SiteKind = 'office' | 'small' | 'crowded' | 'faulty' | 'workshop' | 'campus' | 'new';

/** The first network of a site, as its owner asked for it. Without a key it is a wired one. */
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
  /** Country, which decides the radio channels. */
  regulatoryDomain?: string;
  mainNetwork?: MainNetwork;
  /** A device of the site is its router, so that it gives out the addresses. */
  hasGateway?: boolean;
  /** How the provider gives out the address of the gateway, when not by DHCP. */
  internetAccess?: 'pppoe' | 'static';
  /** What its devices can do, when not everything. */
  capabilities?: ApiCapability[];
  compatibility?: ApiCompatibilitySeverity;
  provider?: Provider;
  /** The gravest alert that it begins with. A site is unreachable when its gateway is down. */
  trouble?: 'minor' | 'major' | 'unreachable';
  /** New devices that it finds are the odd ones of the workshop. */
  isInWorkshop?: boolean;
  isUpdating?: boolean;
  /** Its country has rules of its own for such sites. */
  isOutdoors?: boolean;
  /** Without one its guests see a plain page. */
  guestPortal?: GuestPortalKind;
}

/**
 * The state of one site. Each fact is kept in one place, by the area that it belongs to; a record that repeats it (a
 * device's name in a client, a count on the landing page) is computed from there when it is read.
 */
export class Site {
  readonly clock: Clock;
  /** The devices that belong to no site. All sites of a world share them. */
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
  /** Who hangs on whom, as somebody has seen it last. */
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

  /** What its clocks show. */
  get localTime(): string {
    return localTime(this.now, this.timezoneIana);
  }

  /** How many devices it can have. */
  get maxDevices(): number {
    return this.start.kind === 'crowded' ? 100 : 55;
  }

  /** A site of switches alone has wireless networks once somebody has added an access point. */
  get shownNetworks() {
    const { networkTypes } = this.start;
    return {
      shouldShowWiredNetworks: networkTypes !== 'wirelessOnly',
      shouldShowWirelessNetworks: networkTypes !== 'wiredOnly' || this.networks.wireless.length > 0,
    };
  }

  /** Looks anew who hangs on whom. To be called after every change that bears on it. */
  traceCables(): Wiring {
    const { clients, devices, now } = this;
    this.wiring = new Wiring(devices, clients, now, isWithinHours(devices.poeHours, this.localTime));
    return this.wiring;
  }

  memberOf(email: string): Member | undefined {
    return this.members.find((member) => member.email.toLowerCase() === email.toLowerCase());
  }
}
