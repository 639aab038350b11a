import type { Account } from '../account/state/account.ts';
import { Grants } from './grants.ts';
import { Tokens } from './tokens.ts';

interface Authorization {
  account: Account;
  clientId: string;
  redirectUri: string;
  codeChallenge: string;
}

/** The tokens and codes that the sign-on service has issued. */
export class SignOn {
  readonly tokens = new Tokens();
  readonly sessions = new Grants<Account>(300);
  readonly codes = new Grants<Authorization>(60);
  readonly refreshTokens = new Grants<{ account: Account; clientId: string }>(30 * 86_400);
  readonly administrativeSessions = new Grants<true>(300);
  /** The keys of users who haven't entered their first code yet. */
  readonly enrolments = new Map<Account, string>();
  /** One-time passwords sent by e-mail to users without their authenticator. */
  readonly mailedCodes = new Map<Account, string>();
  private readonly accessTokenLifetimes = new Map<string, number>();

  accessTokenLifetimeOf(account: Account): number {
    return this.accessTokenLifetimes.get(account.email) ?? 900;
  }

  setAccessTokenLifetime(email: string, seconds: number): void {
    this.accessTokenLifetimes.set(email, seconds);
  }
}
