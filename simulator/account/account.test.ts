/*
 * Runs the simulator's account calls through one shared cloud, the way signed-in users would. The
 * accounts of a test carry a suffix of their own, such as +places or +self. Within a test the
 * steps build on each other, so a later assertion relies on the state that earlier calls left, and
 * a step can't be moved or dropped alone.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, TestCloud } from '../test-client.ts';

const cloud = new TestCloud();

const emailsOf = (administration: Answer['body']) =>
  administration.accounts.map((account: { email: string }) => account.email);

test('access to a site is granted, accepted, transferred, locked and revoked', async () => {
  const owner = await cloud.signIn('owner+places@example.com');
  const path = 'sites/office/administration';
  // Returns just the status, so that refusals can be compared like successes.
  const act = async (action: string, body: object) =>
    (await owner.send('POST', `${path}?action=${action}`, body)).status;

  const email = 'new+places@example.com';
  const roleOnSite = 'administrator';
  // Sent in capitals on purpose: the mail, the sign-in and the list of members are checked with
  // the lower-case address further down.
  assert.equal(await act('addAccount', { email: email.toUpperCase(), roleOnSite }), 200);
  // The call before brought the site to three accounts, as the list below shows. This one is
  // refused and must not appear there.
  assert.equal(await act('addAccount', { email: 'fourth@example.com', roleOnSite }), 400);
  const accounts = (await owner.get(path)).accounts;
  // The order is the owner, the operator, then the invited user, who isn't activated before the
  // first sign-in. The steps below rely on that place, accounts[2].
  assert.deepEqual(
    accounts.map((each: Record<string, unknown>) => [each.isCurrentUser, each.isPrimaryAccount, each.isActivated]),
    [
      [true, true, true],
      [false, false, true],
      [false, false, false],
    ],
  );

  assert.equal((await cloud.mailsTo(email))[0].subject, 'Manage Riverside Office');
  const invited = await cloud.signIn(email);
  assert.equal((await invited.get('sites')).elements[0].id, 'office');
  const { userId, isActivated, ...member } = (await owner.get(path)).accounts[2];
  assert.deepEqual([isActivated, member.email], [true, email], 'spelled as the account is');
  // Locking takes the id of the user, while adding, replacing and removing go by email.
  assert.equal(await act('lockAccount', { accountId: userId }), 200);
  // Read through the locked user's own session, which still gets an answer.
  assert.equal((await invited.get(path)).accounts[2].isLocked, true);

  assert.equal(
    await act('replaceAccount', { currentAccountEmail: email, newAccountEmail: 'mfa+places@example.com' }),
    200,
  );
  // The replacement takes over the third place but not the lock of the account before it.
  assert.equal((await owner.get(path)).accounts[2].isLocked, false);
  assert.deepEqual((await invited.get('sites')).elements, []);
  assert.equal((await invited.send('GET', path)).status, 403);
  // This address lost its membership when it was replaced, so there is nothing left to remove.
  assert.equal(await act('removeAccount', { email }), 404);
  assert.equal(await act('removeAccount', { email: 'mfa+places@example.com' }), 200);
  assert.equal(await act('removeAccount', { email: 'owner+places@example.com' }), 400, 'somebody must stay');
  // The operator is still there and the owner too, so the refused removal changed nothing.
  assert.deepEqual(emailsOf(await owner.get(path)), ['owner+places@example.com', 'operator+places@example.com']);
});

test('a provider gets only the chosen sites', async () => {
  const owner = await cloud.signIn('several+takeover@example.com');
  const request = await owner.get('mspTakeover');
  assert.equal((await owner.get('globalAlerts')).elements[0].id, request.alertId);
  const offered = request.sites.map((site: { siteId: string }) => site.siteId);
  assert.ok(offered.includes('shop') && !offered.includes('hotel'), 'a managed site is not offered again');

  const accept = (siteIds: string[]) => owner.send('POST', 'mspTakeover?action=acceptMspTakeoverRequest', { siteIds });
  // One site that isn't on offer spoils the whole call. The next call can still accept the shop,
  // which shows that the refusal left the request open.
  assert.equal((await accept(['shop', 'office'])).status, 400);
  assert.equal((await accept(['shop'])).status, 200);
  const shop = await owner.get('sites/shop');
  assert.deepEqual([shop.mspId, shop.mspName, shop.userRoleOnSite], [request.mspId, request.mspName, 'operator']);
  // The library wasn't in the accepted list, so the user's role there stays as it was.
  assert.equal((await owner.get('sites/library')).userRoleOnSite, 'administrator');
  // With the request answered, its alert is gone and the request itself can't be found any more.
  assert.deepEqual((await owner.get('globalAlerts')).elements, []);
  assert.equal((await owner.send('GET', 'mspTakeover')).status, 404);
});

test('all records show the same health and alerts of a site', async () => {
  const owner = await cloud.signIn('several+health@example.com');
  const { elements } = await owner.get('sites');
  const health = Object.fromEntries(elements.map((site: { id: string; health: string }) => [site.id, site.health]));
  assert.deepEqual([health.shop, health.workshop, health.warehouse], ['good', 'warning', 'problem']);
  // The list of sites is the reference, and two other records of each site must agree with it. The
  // message names the site and the record that differ.
  for (const site of elements) {
    for (const resource of ['landingPage', 'systemHealth']) {
      const record = await owner.get(`sites/${site.id}/${resource}`);
      assert.deepEqual(
        [record.health, record.healthReason],
        [site.health, site.healthReason],
        `${site.id} ${resource}`,
      );
      assert.equal(record.activeAlertsCount, site.activeAlertsCount);
    }
  }
});

test('a user reads, changes and deletes the account', async () => {
  const user = await cloud.signIn('operator+self@example.com');
  const changed = await user.send('PUT', 'users', {
    notificationSettings: { watchlistEmailNotificationsEnabled: true },
  });
  // Only the flag that was sent comes back, because the settings are replaced as a whole and not
  // merged.
  assert.deepEqual(changed.body.notificationSettings, { watchlistEmailNotificationsEnabled: true });
  // Two-factor authentication can't be switched on by flag alone: the account has no authenticator
  // key yet.
  assert.equal((await user.send('PUT', 'users', { isMfaEnabled: true })).status, 400);
  const { code } = (
    await user.send('POST', 'users?action=generateTechSupportCode', { siteOwnerEmail: 'operator+self@example.com' })
  ).body;
  assert.deepEqual((await user.get('users')).techSupportCodes, [{ code }]);
  // Moves the simulated time by two days, exactly the lifetime of a code.
  await user.forward(2 * 86_400);
  assert.deepEqual((await user.get('users')).techSupportCodes, []);

  assert.equal((await user.send('DELETE', 'users')).status, 200);
  // The session from before the deletion no longer counts as signed in.
  assert.equal((await user.send('GET', 'users')).status, 401);
  const owner = await cloud.signIn('owner+self@example.com');
  // Deleting the account also took the operator off the members of the office.
  assert.deepEqual(emailsOf(await owner.get('sites/office/administration')), ['owner+self@example.com']);
  const provider = await cloud.signIn('provider+self@example.com');
  assert.equal((await provider.send('DELETE', 'users')).status, 400);
});
