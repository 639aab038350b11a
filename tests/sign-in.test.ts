/*
 * Follows users through the sign-in: wrong password, second factor, recovery code, and a sign-in
 * that is left or interrupted by a notification. The tests fill in the real form and check the
 * address or message that follows. Demo accounts and one-time passwords come from the simulator's
 * own modules, so both sides work with the same keys. Requests that should hang are caught by a
 * route that never replies.
 */
import { demoAccounts, demoPassword } from '../simulator/demo-accounts.ts';
import { oneTimePassword } from '../simulator/sign-on/one-time-password.ts';
import { expect, test } from './app.ts';

test('a user stays signed in when the app starts again', async ({ app, page }) => {
  await app.signIn();
  const addresses: string[] = [];
  // Added after the sign-in, so only the restart is recorded. The event also fires when the app
  // changes the address without loading a page, which is how a brief visit to the list would be
  // noticed.
  page.on('framenavigated', (frame) => addresses.push(new URL(frame.url()).pathname));
  await page.goto('/');
  await expect(page).toHaveURL(/\/home/);
  // The list of sites shows only if the site takes long to open.
  expect(addresses).not.toContain('/site-list');
});

test('a wrong password is refused', async ({ app, page }) => {
  await app.trySignIn('owner', 'Wrong123!!');
  await expect(app.shown.getByRole('alert')).toHaveText(/password/i);
  await expect(page).toHaveURL('/login');
});

test('the button that shows the password works at the first tap, even if the field is empty', async ({ app, page }) => {
  await page.goto('/');
  await app.shown.getByRole('button', { name: 'Sign in' }).tap();
  await app.shown.getByRole('button', { name: 'Show the text' }).tap();
  await expect(app.shown.getByLabel('Password', { exact: true })).toHaveAttribute('type', 'text');
});

test('an account with a second factor asks for its code', async ({ app, page }) => {
  await app.trySignIn('mfa', demoPassword);
  // The code is computed from the key of the same demo account that signs in. Another account's
  // key would give a code that is refused.
  const { mfaKey = '' } = demoAccounts.find(({ email }) => email === 'mfa@example.com')!;
  const code = app.shown.getByLabel('One-time password');
  await code.fill('000000');
  await app.shown.getByRole('button', { name: 'Validate' }).click();

  // After a wrong code, the sign-in page opens again with its fields filled in.
  await expect(app.shown.getByRole('alert')).toHaveText('Invalid one-time password');
  await app.shown.getByRole('button', { name: 'Sign in' }).click();
  await code.fill(oneTimePassword(mfaKey));
  await app.shown.getByRole('button', { name: 'Validate' }).click();
  await expect(page).toHaveURL(/\/site\/.*\/home/);
});

test('a notification tapped on the sign-in page opens after the sign-in', async ({ app, page }) => {
  await page.goto('/');
  await app.shown.getByRole('button', { name: 'Sign in' }).click();
  await app.arrive('Sign in to Tovanel');
  // The sign-in page is already open when this address arrives, so the app has to take over the
  // new target while it waits for the user.
  await app.openFromOutside('/login?redirectUrl=/site/office/alerts-list');
  await app.fillInSignIn('owner');
  await expect(page).toHaveURL('/site/office/alerts-list');
});

test('leaving the sign-in page cancels the sign-in', async ({ app, page }) => {
  // The handler neither fulfils nor aborts the request, so it stays open. The returned text has no
  // effect.
  await page.route('http://sso.localhost:8101/**', () => 'no answer');
  await app.trySignIn('owner', demoPassword);
  // Also fires when the page aborts a request. Since the route never ends it, leaving the page
  // must be what does. The wait has to begin before the click.
  const cancelled = page.waitForEvent('requestfailed');
  await app.shown.getByText('Forgot your password?').click();
  await cancelled;
  await app.goBack();
  // The cancelled attempt must not leave the button locked.
  await expect(app.shown.getByRole('button', { name: 'Sign in' })).toBeEnabled();
});

test("if a code can't be sent to the recovery address, the user is told", async ({ app, page }) => {
  await page.clock.install();
  await page.route('**/mfa/lost', () => 'no answer');
  await app.trySignIn('mfa', demoPassword);
  await app.shown.getByText('recovery email address').click();
  await app.shown.getByLabel('Recovery email address').fill('spare@example.com');
  await app.shown.getByRole('button', { name: 'Send one-time password' }).click();
  // This page appears while the request is still open. Waiting for it makes sure that the sending
  // has begun before the clock moves.
  await expect(app.shown.getByText('Enter the one-time password sent')).toBeVisible();
  // Enough for the app to give up on the request, which would otherwise hang for as long as the
  // test runs.
  await page.clock.runFor(20_000);
  await expect(page.getByText('Failed to execute the operation.')).toBeVisible();
});
