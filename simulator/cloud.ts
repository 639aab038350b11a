import type { Account } from './account/state/account.ts';
import { Mailbox } from './mailbox.ts';
import { Orders } from './orders.ts';
import { SignOn } from './sign-on/sign-on.ts';
import { World } from './world.ts';

/** Everything that one running simulator keeps. */
export class Cloud {
  readonly orders = new Orders();
  readonly mailbox: Mailbox;
  readonly signOn = new SignOn();
  private readonly worlds = new Map<string, World>();

  constructor(tell: (line: string) => void) {
    this.mailbox = new Mailbox(tell);
  }

  /** The world of an address: the part between "+" and "@" names it, and addresses without one share a world. */
  worldOf(email: string): World {
    const tag = /\+([^@]*)@/.exec(email)?.[1].toLowerCase() ?? '';
    const world = this.worlds.get(tag) ?? new World(tag);
    this.worlds.set(tag, world);
    world.clock.catchUp();
    return world;
  }

  accountOf(email: string): Account | undefined {
    return this.worldOf(email).accountOf(email);
  }
}
