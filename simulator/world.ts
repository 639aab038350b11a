import { type Account } from './accounts/account.ts';
import { Clock } from './clock.ts';
import { demoAccounts, demoPassword, demoSites } from './demo-accounts.ts';
import { Site } from './site/site.ts';

/** A whole cloud: accounts, their sites and a time of its own. Two worlds know nothing of each other. */
export class World {
  readonly clock = new Clock();
  readonly accounts = new Map<string, Account>();
  readonly sites = new Map<string, Site>();
  /** Stands in the addresses of this world: `owner+tag@example.com`. */
  private readonly tag: string;
  private readonly startedSites = new Set<string>();

  constructor(tag: string) {
    this.tag = tag;
    for (const demo of demoAccounts) {
      const email = this.addressHere(demo.email);
      this.accounts.set(email, {
        id: `user-${demo.email.split('@')[0]}`,
        email,
        password: demoPassword,
        isActivated: demo.isActivated ?? true,
        isLocked: demo.isLocked ?? false,
      });
    }
  }

  /** The sites on which this account has a role. */
  sitesOf(account: Account): Site[] {
    this.startDemoSites(account);
    return [...this.sites.values()].filter((site) => site.roleOf(account.email));
  }

  /** A site with all its devices and clients is made when somebody first needs it, so that a new world costs little. */
  private startDemoSites(account: Account): void {
    for (const demo of demoSites) {
      const administrators = demo.administrators.map((email) => this.addressHere(email));
      const operators = (demo.operators ?? []).map((email) => this.addressHere(email));
      if (this.startedSites.has(demo.id) || ![...administrators, ...operators].includes(account.email)) continue;
      this.startedSites.add(demo.id);
      this.sites.set(demo.id, new Site(this, { ...demo, administrators, operators }));
    }
  }

  private addressHere(email: string): string {
    return this.tag ? email.replace('@', `+${this.tag}@`) : email;
  }
}
