import { Clients } from '../clients/clients.ts';
import { startClients } from '../clients/start.ts';
import { Devices } from '../devices/devices.ts';
import { startDevices } from '../devices/start.ts';
import { Networks } from '../networks/networks.ts';
import { startNetworks } from '../networks/start.ts';
import { type World } from '../world.ts';

/** What the start data of a site is made of. */
export type SiteKind = 'office' | 'small' | 'crowded' | 'wired-only' | 'wireless-only' | 'empty';

export interface SiteStart {
  id: string;
  name: string;
  timezoneIana: string;
  kind: SiteKind;
  administrators: string[];
  operators: string[];
}

export type Role = 'administrator' | 'operator';

export interface Member {
  email: string;
  role: Role;
}

/**
 * One site. Each fact is kept in one place, by the part that it belongs to; a record that repeats it (a device's name in
 * a client, a count on the landing page) is computed from there when it is read.
 */
export class Site {
  readonly world: World;
  readonly id: string;
  readonly kind: SiteKind;
  name: string;
  timezoneIana: string;
  members: Member[];
  readonly networks = new Networks(this);
  readonly devices = new Devices(this);
  readonly clients = new Clients(this);

  constructor(world: World, start: SiteStart) {
    this.world = world;
    this.id = start.id;
    this.kind = start.kind;
    this.name = start.name;
    this.timezoneIana = start.timezoneIana;
    this.members = [
      ...start.administrators.map((email): Member => ({ email, role: 'administrator' })),
      ...start.operators.map((email): Member => ({ email, role: 'operator' })),
    ];
    startNetworks(this);
    startDevices(this);
    startClients(this);
  }

  get now(): number {
    return this.world.clock.now;
  }

  /** Does something once that many seconds have passed. */
  after(seconds: number, action: () => void): void {
    this.world.clock.after(seconds, action);
  }

  roleOf(email: string): Role | undefined {
    return this.members.find((member) => member.email === email)?.role;
  }
}
