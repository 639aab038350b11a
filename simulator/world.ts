import { type Account, newAccount } from './account/state/account.ts';
import { Clock } from './clock.ts';
import { demoAccounts, demoPassword, demoSites } from './demo-accounts.ts';
import { existing, Refusal } from './http.ts';
import { Lag } from './lag.ts';
import { type FreeDevice, startStock } from './onboarding/state/stock.ts';
import { openSite } from './sites/rules/life.ts';
import type { Site } from './sites/site.ts';
import type { Member } from './sites/state/members.ts';

/** A whole cloud with its accounts, its sites and its own time. Worlds don't affect each other. */
export class World {
  readonly clock = new Clock();
  readonly lag = new Lag();
  readonly sites = new Map<string, Site>();
  /** The devices that don't belong to a site. */
  readonly freeDevices: Set<FreeDevice>;
  /** The devices that were proposed for a new site, by the proposal's id. */
  readonly potentialSites = new Map<string, FreeDevice[]>();
  /** By address in lower case. */
  private readonly accounts = new Map<string, Account>();
  /** The tag in the addresses of this world, as in `owner+tag@example.com`. */
  private readonly tag: string;
  private readonly startedSites = new Set<string>();

  constructor(tag: string) {
    this.tag = tag;
    this.freeDevices = new Set(startStock(this.clock.now));
    for (const { email, shows, recoveryEmail = '', ...demo } of demoAccounts) {
      const account = newAccount(`user-${email.split('@')[0]}`, this.addressHere(email), demoPassword);
      this.add({ ...account, isActivated: true, recoveryEmail: this.addressHere(recoveryEmail), ...demo });
    }
  }

  accountOf(email: string): Account | undefined {
    return this.accounts.get(email.toLowerCase());
  }

  add(account: Account): void {
    this.accounts.set(account.email.toLowerCase(), account);
  }

  /** Deletes an account and removes it from its sites. */
  remove(account: Account): void {
    this.accounts.delete(account.email.toLowerCase());
    for (const site of this.sitesOf(account)) {
      const place = site.memberOf(account.email);
      site.members = site.members.filter((member) => member !== place);
    }
  }

  /** The sites that this account has access to. */
  sitesOf(account: Account): Site[] {
    return [...this.sites.values()].filter((site) => site.memberOf(account.email));
  }

  /** The site that a call of this account is about. */
  siteOf(account: Account, id: string): Site {
    const site = existing(this.sites.get(id));
    if (!site.memberOf(account.email)) throw new Refusal(403);
    return site;
  }

  /**
   * Called when a user signs in. Accepts the user's invitations, and creates the demo sites of the account the first
   * time.
   */
  arrive(account: Account): void {
    for (const demo of demoSites) {
      const members = demo.members.map(([name, role, state]): Member => {
        return { email: this.addressHere(`${name}@example.com`), role, isActivated: true, isLocked: false, ...state };
      });
      // Created only when it is needed, so that new worlds are fast.
      if (this.startedSites.has(demo.id) || !members.some((member) => member.email === account.email)) continue;
      this.startedSites.add(demo.id);
      const site = openSite(this.clock, this.freeDevices, demo);
      site.members = members;
      this.sites.set(site.id, site);
    }
    for (const site of this.sitesOf(account)) {
      const member = site.memberOf(account.email);
      if (member) member.isActivated = true;
    }
  }

  private addressHere(email: string): string {
    return this.tag ? email.replace('@', `+${this.tag}@`) : email;
  }
}
