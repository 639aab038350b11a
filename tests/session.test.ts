/*
 * Checks how the app behaves when the cloud fails or a session ends: old data stays for the same
 * user, is gone for the next one, and the way back works without a restart. Trouble is ordered for
 * one account and lasts for a number of calls or until it is ended. Most timing runs on the page's
 * installed clock, which is moved by one polling period at a time. Waits for a response are set up
 * before the clock moves.
 */
import { type Route } from '@playwright/test';
import { demoPassword } from '../simulator/demo-accounts.ts';
import { expect, test } from './app.ts';

const systemError = 'Tovanel has encountered a system error.';
/**
 * In milliseconds. Moving the clock by this much lets the list of sites be read once more.
 */
const pollingPeriod = 10_000;

test('a failure of the cloud shows one message, and the old data stays', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('several');
  await expect(app.shown.getByText('Warehouse')).toBeVisible();
  // The high number keeps the failure going through all calls until the trouble is ended below.
  await app.order('several', { path: '^/api/', status: 500, times: 1000 });
  const message = page.getByText(systemError);
  for (let poll = 0; poll < 2; poll++) {
    // Created before the clock moves and awaited after it, or the response could pass unnoticed.
    const failure = page.waitForResponse(/\/api\/sites$/);
    await page.clock.runFor(pollingPeriod);
    await failure;
    // In the second round this shows that another failure doesn't put a second message on top of
    // the first.
    await expect(message).toHaveCount(1);
  }
  await expect(app.shown.getByText('Warehouse')).toBeVisible();

  await app.endTrouble('several');
  await page.getByRole('button', { name: 'OK' }).click();
  const answer = page.waitForResponse(/\/api\/sites$/);
  await page.clock.runFor(pollingPeriod);
  expect((await answer).ok()).toBe(true);
  await expect(message).toBeHidden();
});

test('the next user sees no data of the previous one, even if the cloud fails', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('several');
  await expect(app.shown.getByText('Warehouse')).toBeVisible();
  await app.signOut();
  // The pattern covers the data under /api/ but not the token address under /as/, so the operator
  // gets signed in and then receives no data.
  await app.order('operator', { path: '^/api/', status: 500, times: 1000 });
  await app.fillInSignIn('operator');
  await expect(page.getByText(systemError)).toBeVisible();
  await expect(page).toHaveURL('/site-list');
  // Searches the whole page, not just the part on screen, so old data in a hidden page would be
  // found as well.
  await expect(page.getByText('Warehouse')).toHaveCount(0);

  await app.endTrouble('operator');
  await page.clock.runFor(pollingPeriod);
  // An array demands exactly these two items in this order.
  await expect(app.shown.getByRole('listitem')).toHaveText([/Riverside Office/, /Harbour Clinic/]);
});

// Each key completes the title of a test. In the first case the sign-on service refuses the
// renewal, in the second the request gets no answer at all.
for (const [how, answer] of Object.entries({
  'has expired': (route: Route) => route.fulfill({ status: 400, json: { error: 'invalid_grant' } }),
  'nobody renews': (route: Route) => route.abort(),
})) {
  test(`a session that ${how} leads to the sign-in page, and from there on`, async ({ app, page, errors }) => {
    await page.clock.install();
    await app.signIn('several');
    await expect(app.shown.getByText('Warehouse')).toBeVisible();
    // Set after the sign-in, which needs the same address to get its first token.
    await page.route('**/as/token.oauth2', answer);
    // Jumps ahead by 12 hours and fires each due timer at most once, so the many polls in between
    // are skipped.
    await page.clock.fastForward('12:00:00');
    await app.arrive('Sign in to Tovanel');
    expect(errors.splice(0).join()).toContain('refresh access token');
    // Without this the new sign-in would meet the same failing token address.
    await page.unrouteAll();
    await app.fillInSignIn('several');
    await expect(app.shown.getByText('Warehouse')).toBeVisible();
  });
}

test('if the cloud refuses a new session, the user is told and can try again', async ({ app }) => {
  // Both refusals have to be used up by the first attempt, since the second press of the button
  // must succeed.
  await app.order('several', { path: '^/api/sites$', status: 401, times: 2 });
  await app.trySignIn('several', demoPassword);
  await expect(app.shown.getByRole('alert')).toHaveText(new RegExp(systemError));
  await app.shown.getByRole('button', { name: 'Sign in' }).click();
  await app.arrive('My Sites');
});

test('the app starts for a signed-in user, whichever of its first calls fails', async ({ app, page }) => {
  await app.signIn();
  await expect(page).toHaveURL(/\/home/);
  for (const path of ['/api/sites$', '/capabilities$']) {
    await app.order('owner', { path, status: 403 });
    // Starts the app anew with the session kept. The address is "/" again at first, so the check
    // below can't pass on the earlier page.
    await page.goto('/');
    await expect(page).toHaveURL(/\/home/);
  }
});

test('if the cloud refuses all about the only site, the list of sites opens and stays', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn();
  await app.arrive('Tovanel');
  // The pattern needs "/office/" after "/sites", so calls about this site fail while the list at
  // /api/sites still loads.
  await app.order('owner', { path: '/sites/office/', status: 403, times: 1000 });
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  await app.passTimeUntil(app.shown.getByRole('heading', { name: 'My Sites' }));
  // The site isn't tried again.
  await expect(page.waitForRequest(/office/, { timeout: 1000 })).rejects.toThrow();
  await app.endTrouble('owner');
  await app.shown.getByText('Riverside Office').click();
  await app.arrive('Tovanel');
});

test('the only site opens again each time the user comes back from a notification', async ({ app }) => {
  await app.signIn();
  await app.arrive('Tovanel');
  // The second round shows that the site opens again after it has already been reopened once.
  for (const page of ['alerts-list', 'about']) {
    await app.openFromOutside(`/site/office/${page}`);
    await app.pressBackKey();
    await app.arrive('Tovanel');
  }
});
