import type { Account } from './account/state/account.ts';
import { Mailbox } from './mailbox.ts';
import { Orders } from './orders.ts';
import { SignOn } from './sign-on/sign-on.ts';
import { World } from './world.ts';

/** All data of a running simulator. */
export class Cloud {
  readonly orders = new Orders();
  readonly mailbox: Mailbox;
  readonly signOn = new SignOn();
  private readonly worlds = new Map<string, World>();

  constructor(tell: (line: string) => void) {
    this.mailbox = new Mailbox(tell);
  }

  /**
   * The world of an e-mail address, named by the part between "+" and "@". All addresses without that part share a
   * world.
   */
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
