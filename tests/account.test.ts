/*
 * Drives the account pages in a browser against a simulated cloud: signing up, resetting a
 * password, using a second factor and deleting the account. The app fixture turns short user names
 * into the addresses of the test and gives access to the page that is shown. Where a step depends
 * on an e-mail, followLink asks the simulator for it and opens its link in a second tab, while the
 * first tab stays where it was.
 */
import { type Page } from '@playwright/test';
import { oneTimePassword } from '../simulator/sign-on/one-time-password.ts';
import { expect, test } from './app.ts';

/**
 * The existing accounts don't have this password, so signing in with it fails until a reset has
 * set it.
 */
const password = 'Different123!';

/** Opens the link of the latest e-mail in another tab, as a mail program does. */
async function followLink(page: Page, to: string): Promise<Page> {
  // Encodes the address, so that characters such as @ or + arrive unchanged in the query.
  const query = new URLSearchParams({ to });
  const response = await page.request.get(`http://127.0.0.1:8101/simulator/mails?${query}`);
  // The whole text of the mail serves as the link. With no mail for the address, the destructuring
  // throws and the test fails here.
  const [{ text }] = (await response.json()).elements;
  // A tab of the same context shares cookies and storage with the app's tab.
  const linked = await page.context().newPage();
  await linked.goto(text);
  return linked;
}

test('a new user signs up, confirms the address and sets up a first site', async ({ app, page }) => {
  await page.goto('/');
  await app.shown.getByRole('button', { name: 'Create an account' }).click();
  const create = app.shown.getByRole('button', { name: 'Create account' });
  await app.shown.getByLabel('Email', { exact: true }).fill(app.address('owner'));
  await app.shown.getByLabel('Create a new password').fill(password);
  // The e-mail and the password are filled in by now, so only the missing consent can hold the
  // button back.
  await expect(create).toBeDisabled();
  await app.shown.getByRole('checkbox', { name: 'Agree to the terms' }).click();
  await create.click();
  await expect(app.shown.getByRole('alert')).toHaveText('This account already exists');

  // Only the address is replaced. The password and the consent must have survived the refusal, or
  // the second attempt could not succeed.
  await app.shown.getByLabel('Email', { exact: true }).fill(app.address('fresh'));
  await create.click();
  await expect(app.shown.getByText(`sent to ${app.address('fresh')}`)).toBeVisible();
  // Going on before the link was opened must be refused without leaving the page, as the same
  // button is used again afterwards.
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await expect(app.shown.getByRole('alert')).toHaveText('This account has not been activated.');
  await followLink(page, app.address('fresh'));
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await expect(page).toHaveURL('/new-site');
});

test('a user who forgot the password gets back in', async ({ app, page }) => {
  await app.trySignIn('owner', password);
  await expect(app.shown.getByRole('alert')).toBeVisible();
  await app.shown.getByText('Forgot your password?').click();
  // The address typed for the failed sign-in is carried over to the reset page.
  await expect(app.shown.getByLabel('Email')).toHaveValue(app.address('owner'));
  await app.shown.getByRole('button', { name: 'Reset password' }).click();
  await expect(app.shown.getByRole('status')).toContainText('spam folder');

  const linked = await followLink(page, app.address('owner'));
  await linked.getByLabel('New password').fill(password);
  await linked.getByRole('button').click();
  await expect(linked.getByText('has been changed')).toBeVisible();

  // The first tab still shows the reset page, so it has to return to the sign-in form.
  await app.goBack();
  await app.fillInSignIn('owner', password);
  await expect(page).toHaveURL(/\/site/);
});

test('a second factor is switched on, used to sign in, and switched off', async ({ app, page }) => {
  await app.signIn('several');
  await app.openFromOutside('/account-management/security');
  await app.shown.getByRole('button', { name: 'Set up two-factor authentication' }).click();
  await app.shown.getByLabel('Password', { exact: true }).fill('Welcome123!');
  await app.shown.getByRole('button', { name: 'Validate password' }).click();
  await app.shown.getByLabel('Recovery email', { exact: true }).fill('spare@example.com');
  // Differs from the first entry only in its capital S, which must still count as the same
  // address.
  await app.shown.getByLabel('Re-enter recovery email').fill('Spare@example.com');
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  // The key is Base32, which uses the letters A to Z and the digits 2 to 7.
  const key = await app.shown.getByText(/^[A-Z2-7]{32}$/).innerText();
  // The key is a secret, so it must not end up in the address, the history state or the local
  // storage.
  expect(await page.evaluate(() => location.href + JSON.stringify([history.state, localStorage]))).not.toContain(key);

  await app.shown.getByRole('button', { name: 'Continue' }).click();
  const code = app.shown.getByLabel('One-time password');
  const activate = app.shown.getByRole('button', { name: 'Activate two-factor authentication' });
  await code.fill('000000');
  await activate.click();
  await expect(app.shown.getByRole('alert')).toHaveText('One-time password could not be validated.');
  const valid = oneTimePassword(key);
  // Typed with spaces, as people copy codes: 123456 becomes "123 456 " with one more space at the
  // end.
  await code.fill(`${valid.slice(0, 3)} ${valid.slice(3)} `);
  // If the answer is lost, the second factor is switched on all the same.
  await page.route(/mfa.*verify/i, async (route) => {
    // Fetching lets the cloud carry out the request, and aborting then keeps the answer from the
    // page.
    await route.fetch({ url: route.request().url().replace('sso.', '') });
    await route.abort();
  });
  await activate.click();
  await app.arrive('Two-Factor Authentication');
  await expect(app.shown.getByText('This account is protected')).toBeVisible();

  // The pages of the steps are closed.
  await app.goBack();
  await app.arrive('Account Management');
  await app.shown.getByText('Sign out').click();
  await app.fillInSignIn('several');
  // Codes change with time, so a new one is computed from the same key.
  await code.fill(oneTimePassword(key));
  await app.shown.getByRole('button', { name: 'Validate' }).click();
  await app.arrive('My Sites');

  // The last step can't be opened directly.
  await app.openFromOutside('/account-management/security/one-time-password');
  await app.arrive('Two-Factor Authentication');
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Disable two-factor authentication').click();
  await page.getByRole('button', { name: 'Disable', exact: true }).click();
  await expect(app.shown.getByText('Protect your account')).toBeVisible();
});

test('an account is deleted by typing the number that is shown', async ({ app, page }) => {
  await app.signIn('several');
  await app.openFromOutside('/account-management');
  await app.shown.getByText('Delete account').click();
  await app.shown.getByRole('checkbox').click();
  await app.shown.getByRole('button', { name: 'Delete account' }).click();
  const confirm = page.getByRole('button', { name: 'Delete', exact: true });
  const number = await page.getByText(/^\d{6}$/).innerText();
  // Leaves out the first digit: 123456 becomes 23456, which must not unlock the button.
  await page.getByLabel('Number').fill(number.slice(1));
  await expect(confirm).toBeDisabled();
  await page.getByLabel('Number').fill(number);
  await confirm.click();

  // The credentials worked at the start of the test, so their refusal shows that the account is
  // gone.
  await app.fillInSignIn('several');
  await expect(app.shown.getByRole('alert')).toHaveText('Invalid username or password.');
});
