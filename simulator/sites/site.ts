import type {
  ApiCapability,
  ApiCompatibilitySeverity,
  ApiNetworkTopology,
  ApiUserSiteRole,
} from '../../src/common/vocabulary/api-enums.ts';
import { Clients } from '../clients/clients.ts';
import { startClients } from '../clients/start.ts';
import { Devices } from '../devices/devices.ts';
import { updateReach } from '../devices/reach.ts';
import { startDevices } from '../devices/start.ts';
import { Networks } from '../networks/networks.ts';
import { startAccess } from '../networks/start-access.ts';
import { startNetworks } from '../networks/start.ts';
import type { GuestPortal } from '../guest-portal/guest-portal-settings.ts';
import { type GuestPortalKind, startGuestPortal } from '../guest-portal/start.ts';
import type { World } from '../world.ts';
import { Alerts } from '../monitoring/alerts.ts';
import { Maintenance } from './maintenance.ts';
import { startMonitoring } from '../monitoring/start.ts';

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

/** A managed service provider: a firm that runs networks for others. */
export interface Provider {
  id: string;
  name: string;
}

/** Somebody's place on a site. The first administrator is the primary account. */
export interface Member {
  email: string;
  role: ApiUserSiteRole;
  /** False until an invited user signs in. */
  isActivated: boolean;
  /** Others can neither revoke nor hand over a locked place. */
  isLocked: boolean;
}

/**
 * One site. Each fact is kept in one place, by the part that it belongs to; a record that repeats it (a device's name in
 * a client, a count on the landing page) is computed from there when it is read.
 */
export class Site {
  readonly world: World;
  readonly start: SiteStart;
  readonly createdTime: number;
  name: string;
  timezoneIana: string;
  provider?: Provider;
  members: Member[] = [];
  techSupportDataTime?: number;
  guestPortal: GuestPortal;
  readonly alerts = new Alerts(this);
  readonly networks = new Networks(this);
  readonly devices = new Devices(this);
  readonly clients = new Clients(this);
  readonly maintenance: Maintenance;

  constructor(world: World, start: SiteStart) {
    this.world = world;
    this.start = start;
    this.createdTime = world.clock.now - (start.kind === 'new' ? 0 : 400 * 86_400);
    this.name = start.name;
    this.timezoneIana = start.timezoneIana;
    this.provider = start.provider;
    this.guestPortal = startGuestPortal(start.guestPortal);
    this.maintenance = new Maintenance(this);
    startNetworks(this);
    startDevices(this);
    startClients(this);
    startAccess(this);
    startMonitoring(this);
  }

  get id(): string {
    return this.start.id;
  }

  get now(): number {
    return this.world.clock.now;
  }

  /** Lets everything happen that has happened since the last request. */
  catchUp(): void {
    updateReach(this);
    this.clients.catchUp();
    this.alerts.follow();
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

  /** Does something once that many seconds have passed. */
  after(seconds: number, action: () => void): void {
    this.world.clock.after(seconds, action);
  }

  memberOf(email: string): Member | undefined {
    return this.members.find((member) => member.email.toLowerCase() === email.toLowerCase());
  }
}
