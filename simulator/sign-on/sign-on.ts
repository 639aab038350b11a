import { type Account } from '../accounts/account.ts';
import { Grants } from './grants.ts';
import { Tokens } from './tokens.ts';

interface Authorization {
  account: Account;
  clientId: string;
  redirectUri: string;
  codeChallenge: string;
}

/** What the sign-on service hands out. */
export class SignOn {
  readonly tokens = new Tokens();
  readonly sessions = new Grants<Account>(300);
  readonly codes = new Grants<Authorization>(60);
  readonly refreshTokens = new Grants<{ account: Account; clientId: string }>(30 * 86_400);
}
