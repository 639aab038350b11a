/*
 * Tests the simulator over real HTTP, from malformed requests and cross-origin calls to delayed
 * reads and ordered faults. All tests share one cloud. Lag and faults are set for an account, so
 * the tests that order them sign in with accounts of their own and don't disturb the others.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { TestCloud } from './test-client.ts';

const cloud = new TestCloud();

test('malformed requests are refused, and the simulator keeps running', async () => {
  const owner = await cloud.signIn('owner+malformed@example.com');
  const authorization = `Bearer ${owner.tokens.access_token}`;
  // Uses fetch directly, so that broken paths and bodies go out exactly as written.
  const raw = async (path: string, init: RequestInit) =>
    (await fetch(`${cloud.address}/${path}`, { ...init, headers: { 'x-zyn-api-version': '13', authorization } }))
      .status;
  // The last escape sequence is cut short, so the segment can't be decoded.
  assert.equal(await raw('api/sites/%E0%A4%A/alerts', {}), 400);
  // The path has only empty segments, which are dropped, so no route matches.
  assert.equal(await raw('//', {}), 404);
  assert.equal(await raw('api/sites/office/timezone', { method: 'PUT', body: '{"timezoneIana":' }), 400);
  // 1,100,000 bytes is over the server's limit of 1,000,000.
  assert.equal(await raw('api/sites/office/timezone', { method: 'PUT', body: 'x'.repeat(1_100_000) }), 413);
  // The message of the assertion shows which body was not refused.
  for (const body of [undefined, null, [], 'text', { siteName: 7 }]) {
    assert.equal((await owner.send('PUT', 'sites/office/administration', body)).status, 400, JSON.stringify(body));
  }
  assert.equal((await cloud.send('GET', 'api/sites')).status, 401);
  // Replaces only what follows the last dot, so the rest of the token stays as it was issued.
  const forged = owner.tokens.access_token.replace(/\.[^.]*$/, '.forged');
  assert.equal((await cloud.send('GET', 'api/sites', undefined, { authorization: `Bearer ${forged}` })).status, 401);
  // The token is valid here, so the refusal comes from the version alone.
  const old = await cloud.send('GET', 'api/sites', undefined, { authorization, 'x-zyn-api-version': '12' });
  assert.equal(old.status, 400);
  assert.equal((await owner.send('GET', 'sites')).status, 200);
});

test('browsers can call the simulator from any address, and can read errors', async () => {
  const preflight = await fetch(`${cloud.address}/api/sites`, { method: 'OPTIONS' });
  // Has neither a token nor a version. Without the header checked below, a browser would hide the
  // error from the page.
  const refused = await fetch(`${cloud.address}/api/sites`);
  assert.deepEqual([preflight.status, refused.status], [200, 400]);
  for (const { headers } of [preflight, refused]) assert.equal(headers.get('access-control-allow-origin'), '*');
});

test('with a lag, reads show writes only after that time', async () => {
  const account = 'owner+lag@example.com';
  const owner = await cloud.signIn(account);
  const name = async () => (await owner.get('sites/office')).name;
  const lagBehind = (seconds: number) => cloud.send('POST', 'simulator/lag', { account, seconds });
  // Far longer than the test runs, so no write becomes visible until the lag is set back to 0.
  await lagBehind(1000);
  // This read must come before the writes, because it fixes the answer that later reads repeat.
  const first = await name();
  const fullName = async () => (await owner.get('sites/office/administration')).siteName;
  await owner.send('PUT', 'sites/office/administration', { siteName: 'a' });
  assert.equal(await fullName(), 'a', 'nobody knows how an answer was that nobody had asked for');
  await owner.send('PUT', 'sites/office/administration', { siteName: 'b' });
  // Each address repeats its own first answer: the old name for one, 'a' for the other.
  assert.deepEqual([await name(), await fullName()], [first, 'a']);
  await lagBehind(0);
  assert.equal(await name(), 'b');
});

test('ordered faults affect only the matching calls', async () => {
  const account = 'owner+faults@example.com';
  const owner = await cloud.signIn(account);
  const stranger = await cloud.signIn('owner+nofaults@example.com');
  const order = (fault: object) => cloud.send('POST', 'simulator/faults', { account, ...fault });
  const name = async () => (await owner.get('sites/office')).name;

  await order({ path: '/administration$', method: 'PUT', status: 503, times: 2 });
  const rename = (siteName: string) => owner.send('PUT', 'sites/office/administration', { siteName });
  // The stranger's call matches the path and method too, but uses up neither of the two faults.
  assert.equal((await stranger.send('PUT', 'sites/office/administration', { siteName: 'Mine' })).status, 200);
  assert.deepEqual([(await rename('a')).status, (await rename('b')).status], [503, 503]);
  assert.equal((await rename('c')).status, 200);

  // Status 0 cuts the connection. The call fails for the client, yet the new name is stored.
  await order({ path: '/administration$', status: 0, carriedOut: true });
  await assert.rejects(rename('d'));
  assert.equal(await name(), 'd');

  // The server never replies, so it is the timeout of 200 ms that makes the call fail.
  await order({ path: '/sites$', noAnswer: true });
  await assert.rejects(
    fetch(`${cloud.address}/api/sites`, {
      headers: { authorization: `Bearer ${owner.tokens.access_token}`, 'x-zyn-api-version': '13' },
      signal: AbortSignal.timeout(200),
    }),
  );

  // No status is given, so the body goes out with 200. Of the 100 times, most are still left when
  // the faults are deleted below.
  await order({ path: '^/health', body: { status: 'outage', messages: { en: ['Back at noon.'] } }, times: 100 });
  const health = async (caller: string) =>
    (await cloud.send('GET', 'health', undefined, { 'x-simulator-account': caller })).body.status;
  assert.deepEqual([await health(account), await health('owner@example.com')], ['outage', 'ok']);
  await cloud.send('DELETE', `simulator/faults?account=${encodeURIComponent(account)}`);
  assert.equal(await health(account), 'ok');
});
