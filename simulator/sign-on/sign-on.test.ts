/*
 * Runs the sign-on service through `TestCloud`, from the password check to the tokens. The helpers
 * follow the order of a sign-in: `validate` gives a session token, `authorize` turns it into a
 * code, and `exchange` turns the code into tokens. Their `changes` replace single fields, so that
 * a test can break one condition at a time. The tests share one cloud and its state.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { test } from 'node:test';
import { TestCloud } from '../test-client.ts';
import { oneTimePassword } from './one-time-password.ts';
import { registeredApp } from './registered-app.ts';

const cloud = new TestCloud();
const password = 'Welcome123!';
/**
 * `authorize` sends the SHA-256 digest of this text, `exchange` the text itself; the service can
 * match them only if both come from the same verifier.
 */
const verifier = 'k'.repeat(75);

/**
 * Leaves the `otp` field out altogether when no code is given, which is how a client without a
 * second factor signs in.
 */
async function validate(username: string, otp?: string, secret = password) {
  return cloud.form('ezu/api/v1/mfa/validate/full', { username, password: secret, ...(otp && { otp }) });
}

/** The query of the address that the authorization call redirects to. */
async function authorize(sessionToken: string, changes: Record<string, string> = {}): Promise<URLSearchParams> {
  // `changes` comes last so that its fields win over the correct ones.
  const query = new URLSearchParams({
    client_id: registeredApp.clientId,
    redirect_uri: registeredApp.redirectUri,
    response_type: 'code',
    state: 'abc',
    code_challenge_method: 'S256',
    code_challenge: createHash('sha256').update(verifier).digest('base64url'),
    sessionToken,
    ...changes,
  });
  const { status, body } = await cloud.send('GET', `as/authorization.oauth2?${query}`);
  // The body serves as the message, so a refusal shows its reason when the status is wrong.
  assert.equal(status, 302, JSON.stringify(body));
  return new URL(body).searchParams;
}

function exchange(code: string, changes: Record<string, string> = {}) {
  return cloud.form('as/token.oauth2', {
    client_id: registeredApp.clientId,
    redirect_uri: registeredApp.redirectUri,
    code,
    code_verifier: verifier,
    grant_type: 'authorization_code',
    ...changes,
  });
}

/**
 * Decodes the middle part of the token, the claims, without checking the signature.
 */
const claimsOf = (token: string) => JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString());

/**
 * Trades the app's fixed credential for a session token and returns it as the header that sign-up
 * and password reset expect.
 */
async function administrativeToken() {
  const { body } = await cloud.send('GET', 'ezu/api/v1/session_token', undefined, {
    authorization: `Bearer ${registeredApp.adminCredential}`,
  });
  return { authorization: `Bearer ${body.sessionToken}` };
}

test('one-time passwords are those of RFC 6238', () => {
  const key = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';
  // The times are in seconds. 59 / 30 rounds down to counter 1, and 1111111109 gives 37037036. The
  // second code also shows that a leading zero is kept.
  assert.deepEqual(
    [59, 1111111109, 20000000000].map((time) => oneTimePassword(key, time)),
    ['287082', '081804', '353130'],
  );
});

test('a refused sign-in gives the reason', async () => {
  // The locked account appears twice: the lock is named only when the password is right, and with
  // a wrong password the answer is the general one.
  const refusals: [string, string, RegExp][] = [
    ['owner@example.com', 'Wrong123!x', /user name or password/],
    ['nobody@example.com', password, /user name or password/],
    ['locked@example.com', password, /locked/],
    ['inactive@example.com', password, /disabled/],
    ['locked@example.com', 'Wrong123!x', /user name or password/],
    ['mfa@example.com', password, /OTP/],
  ];
  for (const [username, secret, reason] of refusals) {
    const { status, body } = await validate(username, undefined, secret);
    assert.equal(status, 400);
    assert.equal(body.error, 'invalid_grant');
    assert.match(body.error_description, reason);
  }
});

test('a code can be used once, with the right client, address and verifier', async () => {
  const session = (await validate('owner+pkce@example.com')).body.access_token;
  const changes: Record<string, string>[] = [
    { code_verifier: 'x'.repeat(75) },
    { redirect_uri: 'http://localhost:8101/other' },
    { client_id: 'somebody' },
  ];
  for (const change of changes) {
    // Each change needs a fresh code, because the failed exchange spends it. The correct exchange
    // that follows must therefore fail as well.
    const code = (await authorize(session)).get('code') ?? '';
    assert.equal((await exchange(code, change)).body.error, 'invalid_grant', JSON.stringify(change));
    assert.equal((await exchange(code)).status, 400, 'a code that was tried wrongly is spent');
  }

  const callback = await authorize(session);
  assert.deepEqual([...callback.keys()], ['code', 'state']);
  const tokens = await exchange(callback.get('code') ?? '');
  assert.equal(claimsOf(tokens.body.access_token).email, 'owner+pkce@example.com');
  assert.equal((await exchange(callback.get('code') ?? '')).status, 400);
  // An unknown session still leads to a redirect, with an error in the query in place of the code.
  assert.equal((await authorize('no session')).get('error'), 'access_denied');
});

test('an access token expires, a refresh token is valid until it is revoked', async () => {
  const account = 'owner+expiry@example.com';
  // Has to come before the sign-in, because a token's expiry is fixed when it is issued.
  await cloud.send('POST', 'simulator/access-token-lifetime', { account, seconds: 1 });
  const owner = await cloud.signIn(account);
  assert.equal((await owner.send('GET', 'sites')).status, 200);
  // The expiry is the issue time, rounded down to whole seconds, plus 1, so it is surely past
  // after 1100 ms.
  await new Promise((resolve) => setTimeout(resolve, 1100));
  assert.equal((await owner.send('GET', 'sites')).status, 401);

  const { refresh_token } = owner.tokens;
  const refresh = () =>
    cloud.form('as/token.oauth2', { grant_type: 'refresh_token', client_id: registeredApp.clientId, refresh_token });
  // Later calls of `owner` use the new token, which shows that the refresh token outlived the
  // expired access token.
  owner.tokens.access_token = (await refresh()).body.access_token;
  assert.equal((await owner.send('GET', 'sites')).status, 200);
  await cloud.form('as/revoke_token.oauth2', { client_id: registeredApp.clientId, token: refresh_token });
  assert.equal((await refresh()).status, 400);
});

test('two-factor authentication: enrol, sign in with a code, lose the phone, switch it off', async () => {
  const username = 'owner+mfa@example.com';
  const owner = await cloud.signIn(username);
  const { key } = (await cloud.form('ezu/api/v1/mfa/enroll', { username, password })).body;
  const verify = (otp: string) =>
    cloud.form('ezu/api/v1/mfa/enroll/verify', { username, otp, recoveryemail: 'spare@example.com' });
  // Seven characters can't equal a six-digit code, so this is wrong at whatever time the test
  // runs.
  assert.equal((await verify('000000x')).body.error, 'invalid_otp');
  // The key is still waiting in the enrolments, so the password alone is enough.
  assert.equal((await validate(username)).status, 200, 'not on before the first code');
  assert.equal((await verify(oneTimePassword(key))).status, 200);

  const { refresh_token } = owner.tokens;
  const refreshed = await cloud.form('as/token.oauth2', {
    grant_type: 'refresh_token',
    client_id: registeredApp.clientId,
    refresh_token,
  });
  // The refresh token is older than the enrolment, yet the new access token carries the account's
  // present state.
  const { isMfaEnabled, recoveryMail } = claimsOf(refreshed.body.access_token);
  assert.deepEqual([isMfaEnabled, recoveryMail], [true, 'spare@example.com']);
  assert.equal((await cloud.form('ezu/api/v1/mfa/enroll', { username, password })).body.error, 'enrolled');
  assert.match((await validate(username)).body.error_description, /OTP/);
  assert.equal((await validate(username, oneTimePassword(key))).status, 200);

  // Both calls get the same status, though only the second address is the account's recovery
  // address. The mailboxes show the difference.
  for (const recoveryemail of ['stranger@example.com', 'spare@example.com']) {
    assert.equal((await cloud.form('ezu/api/v1/mfa/lost', { username, recoveryemail })).status, 200);
  }
  assert.equal((await cloud.mailsTo('stranger@example.com')).length, 0);
  const [{ text: mailedCode }] = await cloud.mailsTo('spare@example.com');
  assert.equal((await validate(username, mailedCode)).status, 200);
  // The first use deleted the code, and the authenticator's codes don't stand in for it here.
  assert.equal((await validate(username, mailedCode)).status, 400, 'a mailed code works once');

  assert.equal((await owner.send('PUT', 'users', { isMfaEnabled: false })).body.isMfaEnabled, false);
  // With the second factor switched off, the password is enough again.
  assert.equal((await validate(username)).status, 200);
});

test('sign-up: confirmed by e-mail, refused for weak passwords, existing addresses and other apps', async () => {
  const userName = 'fresh+signup@example.com';
  const headers = await administrativeToken();
  const signUp = (change: object = {}, sent = headers) =>
    cloud.send('POST', 'ezu/api/v1/scim', { userName, password, marketing: { email: true }, ...change }, sent);

  assert.equal((await signUp({}, { authorization: 'Bearer nonsense' })).status, 401);
  // Long enough, but without an uppercase letter and a symbol.
  assert.deepEqual((await signUp({ password: 'password12' })).body, { code: 18 });
  assert.equal((await signUp({ userName: 'owner+signup@example.com' })).body.response.scimType, 'uniqueness');
  assert.equal((await signUp()).status, 200);
  assert.match((await validate(userName)).body.error_description, /disabled/);
  assert.equal((await signUp()).status, 200, 'asking again sends the e-mail again');

  // Two mails are there because sign-up was asked for twice; `earlier` proves that the second
  // request sent one too.
  const [mail, earlier] = await cloud.mailsTo(userName);
  assert.ok(earlier);
  // Following the link activates the account; before that, signing in was refused as disabled.
  await fetch(mail.text);
  const user = await cloud.signIn(userName);
  assert.equal((await user.get('users')).promotionalOffersEmailEnabled, true);
  assert.deepEqual((await user.get('sites')).elements, []);
});

test('a password is changed and reset', async () => {
  const mail = 'owner+password@example.com';
  const change = async (oldPassword: string, newPassword: string) =>
    (await cloud.send('POST', 'ezu/api/v1/change_password', { mail, oldPassword, newPassword })).body;
  assert.deepEqual(await change('Wrong123!x', 'Better123!'), { code: 32 });
  assert.deepEqual(await change(password, password), { code: 6 });
  // All four kinds of characters are there, but 8 characters are fewer than the required 10.
  assert.deepEqual(await change(password, 'short1!A'), { code: 18 });
  // Strong, and full of characters that have a meaning in form encoding. The sign-in below sends
  // it as a form field, so it also tests that they arrive unchanged.
  assert.deepEqual(await change(password, 'a+b&c=d e F1'), {});
  assert.equal((await validate(mail)).status, 400);
  assert.equal((await validate(mail, undefined, 'a+b&c=d e F1')).status, 200);

  const headers = await administrativeToken();
  assert.deepEqual((await cloud.send('POST', 'ezu/api/v1/reset_password', { mail: 'x@y.z' }, headers)).body, {
    code: 32,
  });
  await cloud.send('POST', 'ezu/api/v1/reset_password', { mail }, headers);
  assert.equal((await validate(mail)).status, 400, 'nothing changes before the link is followed');
  const link = /http\S+/.exec((await cloud.mailsTo(mail))[0].text)?.[0] ?? '';
  // The sign-in uses the original password. An empty entry just opens the form and 'simple' is too
  // weak, so both leave the changed password in place (400); the third restores the original one
  // (200).
  for (const [chosen, status] of [
    ['', 400],
    ['simple', 400],
    [password, 200],
  ] as const) {
    await fetch(link, chosen ? { method: 'POST', body: new URLSearchParams({ password: chosen }) } : {});
    assert.equal((await validate(mail)).status, status, `after "${chosen}"`);
  }
});
