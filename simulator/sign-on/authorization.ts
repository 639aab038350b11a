/*
 * Simulates sign-on with the authorization code flow and PKCE. The authorize route turns a session
 * into a code, the token route exchanges that code for an access token and a refresh token, and
 * the refresh token later brings further access tokens. Both grants end in the same account check.
 * Two extra routes let tests skip the sign-in or change how long access tokens last.
 */
import { createHash } from 'node:crypto';
import type { Account } from '../account/state/account.ts';
import { number, oneOf, read, text } from '../body.ts';
import { Refusal, Reply } from '../http.ts';
import type { Call, Route } from '../route.ts';
import { registeredApp } from './registered-app.ts';

const refuse = (error: string, error_description: string) => new Refusal(400, { error, error_description });

function authorize({ cloud, query }: Call): Reply {
  const asked = (name: string) => query.get(name) ?? '';
  const { clientId, redirectUri } = registeredApp;
  // Thrown as a direct reply, because an address that isn't registered must not receive a
  // redirect. All later errors go back to the app through sendBack.
  if (asked('client_id') !== clientId || asked('redirect_uri') !== redirectUri) {
    throw refuse('invalid_request', 'unknown client or redirect address');
  }
  // Every redirect repeats the caller's state, or an empty one if none was sent, so the app can
  // match the answer to its request.
  const sendBack = (result: Record<string, string>) =>
    new Reply(302, {}, { location: `${redirectUri}?${new URLSearchParams({ ...result, state: asked('state') })}` });

  const codeChallenge = asked('code_challenge');
  if (asked('response_type') !== 'code') return sendBack({ error: 'unsupported_response_type' });
  // A SHA-256 hash has 32 bytes, which are 43 characters in base64url without padding.
  if (asked('code_challenge_method') !== 'S256' || !/^[\w-]{43}$/.test(codeChallenge)) {
    return sendBack({ error: 'invalid_request' });
  }
  const account = cloud.signOn.sessions.find(asked('sessionToken'));
  if (!account) return sendBack({ error: 'access_denied' });
  return sendBack({ code: cloud.signOn.codes.issue({ account, clientId, redirectUri, codeChallenge }) });
}

function exchangeCode(call: Call) {
  const sent = read(call.body, { client_id: text, redirect_uri: text, code: text, code_verifier: text });
  const granted = call.cloud.signOn.codes.take(sent.code);
  // Must be encoded just like the challenge that authorize stored, since the two are compared as
  // strings.
  const challenge = createHash('sha256').update(sent.code_verifier).digest('base64url');
  // The first comparison also covers an unknown code: granted is then undefined, which never
  // equals the client_id sent. That is why the next two can do without the question mark.
  if (
    granted?.clientId !== sent.client_id ||
    granted.redirectUri !== sent.redirect_uri ||
    granted.codeChallenge !== challenge
  ) {
    throw refuse('invalid_grant', 'the code is not valid');
  }
  const { account, clientId } = granted;
  return {
    ...accessFor(call, account),
    refresh_token: call.cloud.signOn.refreshTokens.issue({ account, clientId }),
  };
}

/**
 * Returns no new refresh token, so the client goes on using the one it has.
 */
function refresh(call: Call) {
  const sent = read(call.body, { client_id: text, refresh_token: text });
  const granted = call.cloud.signOn.refreshTokens.find(sent.refresh_token);
  if (granted?.clientId !== sent.client_id) throw refuse('invalid_grant', 'the refresh token is not valid');
  return accessFor(call, granted.account);
}

function accessFor({ cloud }: Call, account: Account) {
  // Compares the objects, not the e-mail addresses. If an account was removed and another created
  // with the same address, grants for the old one are refused.
  if (account.isLocked || cloud.accountOf(account.email) !== account) {
    throw refuse('invalid_grant', 'the account is locked or gone');
  }
  cloud.worldOf(account.email).arrive(account);
  // The same number goes into the token and into expires_in, so the two agree.
  const lifetime = cloud.signOn.accessTokenLifetimeOf(account);
  return { access_token: cloud.signOn.tokens.accessToken(account, lifetime), expires_in: lifetime };
}

export const authorization: Route<Call>[] = [
  { method: 'GET', path: 'as/authorization.oauth2', answer: authorize },
  {
    method: 'POST',
    path: 'as/token.oauth2',
    answer: (call) => {
      const { grant_type } = read(call.body, { grant_type: oneOf(['authorization_code', 'refresh_token']) });
      return grant_type === 'refresh_token' ? refresh(call) : exchangeCode(call);
    },
  },
  {
    method: 'POST',
    path: 'as/revoke_token.oauth2',
    answer: ({ cloud, body }) => {
      const { client_id, token } = read(body, { client_id: text, token: text });
      // An unknown token, or one of another client, changes nothing and isn't reported as an
      // error.
      if (cloud.signOn.refreshTokens.find(token)?.clientId === client_id) cloud.signOn.refreshTokens.take(token);
    },
  },
  // Lets a test start with a user who is signed in already.
  {
    method: 'POST',
    path: 'simulator/sessions',
    // Issues the token for the registered client, because refresh compares the client's ID. The
    // test still has to exchange it for an access token.
    answer: ({ cloud, body }) => {
      const account = cloud.accountOf(read(body, { account: text }).account);
      if (!account) throw new Refusal(404);
      return { refresh_token: cloud.signOn.refreshTokens.issue({ account, clientId: registeredApp.clientId }) };
    },
  },
  // Lets a test use tokens that expire quickly.
  {
    method: 'POST',
    path: 'simulator/access-token-lifetime',
    // The lifetime is read when a token is issued, so it has to be set before the sign-in or
    // refresh that should use it.
    answer: ({ cloud, body }) => {
      const { account, seconds } = read(body, { account: text, seconds: number });
      cloud.signOn.setAccessTokenLifetime(account, seconds);
    },
  },
];
