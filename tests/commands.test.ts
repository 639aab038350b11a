/*
 * Checks that impatient tapping sends a command once, and that a button shows when its command is
 * running or has failed. The tests record POST requests through a listener, tap faster than the
 * page can react, and count what was recorded. Where a slow or failing answer is needed, it is
 * ordered through `app` before the tap that it concerns.
 */
import { type Locator } from '@playwright/test';
import { demoPassword } from '../simulator/demo-accounts.ts';
import { expect, test } from './app.ts';

/** Taps twice before the page can change. */
const tapTwice = (button: Locator) =>
  button.evaluate((element: HTMLElement) => {
    // Both clicks run in one synchronous call inside the page, so no timer or network answer can
    // come between them. Two clicks by Playwright would be separate calls, and the page could
    // change in the meantime.
    element.click();
    element.click();
  });

test('two taps send a command once and open one menu', async ({ app, page }) => {
  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
  await app.signIn('several');
  await tapTwice(app.shown.getByRole('button', { name: 'More actions' }));
  await expect(page.locator('ion-popover')).toHaveCount(1);
  await page.getByText('Account management').click();

  await app.shown.getByRole('button', { name: 'Password' }).click();
  await app.shown.getByLabel(/current password/).fill(demoPassword);
  await app.shown.getByLabel(/new password/).fill('Different123!');
  // Forgets any POST requests recorded so far. The array is emptied, not replaced, because the
  // listener keeps pushing into this same one.
  sent.length = 0;
  const change = app.shown.getByRole('button', { name: 'Change password' });
  await expect(change).toBeEnabled();
  await tapTwice(change);
  await expect(app.shown.getByRole('status')).toContainText('successfully');
  expect(sent).toHaveLength(1);
});

for (const { site, account, next } of [
  { site: 'shop', account: 'ann', next: 'Site Management' },
  { site: 'workshop', account: 'several', next: 'My Sites' },
]) {
  test(`repeated taps until "${next}" opens send a command only once`, async ({ app, page }) => {
    // With animations, as on a phone.
    await page.emulateMedia({ reducedMotion: 'no-preference' });
    await app.signIn('several');
    await app.openFromOutside(`/site/${site}/administration`);
    await app.shown.getByRole('button', { name: `More actions: ${app.address(account)}` }).click();
    await page.getByText('Revoke').click();
    const sent: string[] = [];
    page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
    const revoke = app.shown.locator('ion-button', { hasText: 'Revoke ownership' });
    await revoke.hover();
    await app.order('several', { path: '/sites$', delayInSeconds: 1, times: 3 });
    await revoke.evaluate(async (button: HTMLElement) => {
      const { x, y } = button.getBoundingClientRect();
      // Taps until the button has left the document. A tap is skipped while something else covers
      // the point 9 pixels inside the button's top left corner, where a finger couldn't reach it.
      // The zero timeout lets the page work between rounds.
      while (button.isConnected) {
        if (button.contains(document.elementFromPoint(x + 9, y + 9))) {
          button.click();
        }
        await new Promise((resolve) => setTimeout(resolve));
      }
    });
    await app.arrive(next);
    expect(sent).toHaveLength(1);
  });
}

test('a button shows that its command takes long, and a new attempt closes the last error', async ({ app, page }) => {
  await app.signIn('mfa');
  await app.openFromOutside('/account-management/security');
  const more = app.shown.getByRole('button', { name: 'More actions' });
  await more.click();
  await page.waitForTimeout(500);
  await expect(app.shown.locator('[aria-busy=true]'), 'an open menu is no running command').toHaveCount(0);
  await page.getByText('Change recovery email address').click();
  await app.arrive('Change recovery email address');
  await app.shown.getByLabel('New recovery email').fill('spare@example.com');
  await app.shown.getByLabel('Confirm recovery email').fill('spare@example.com');
  await app.order('mfa', { path: '/users$', method: 'PUT', status: 500, times: 9 });
  const change = app.shown.locator('ion-button', { hasText: 'Change recovery email' });
  await change.click();
  await expect(change).toHaveAttribute('aria-busy', 'true');
  await expect(app.message).toContainText('system error');
  await expect(change).not.toHaveAttribute('aria-busy');
  await app.endTrouble('mfa');
  // The delay leaves time to see that the old error is gone before the message of success appears
  // in the same place.
  await app.order('mfa', { path: '/users$', method: 'PUT', delayInSeconds: 2 });
  await change.click();
  await expect(app.message).toBeHidden();
  await expect(app.message).toHaveText('Recovery email address is updated.');
});
