/*
 * Checks that messages and menus don't get in each other's way or block the page, and what the
 * back key does. Two of the tests cause a lasting message by stopping all requests to the local
 * server and then running the page's clock forward by 30 seconds. The clock is installed before
 * signing in, so that the timers of the app are under its control.
 */
import { expect, test } from './app.ts';

test('a lasting message covers neither the tabs nor the end of a list', async ({ page, app }) => {
  await page.setViewportSize({ width: 390, height: 600 });
  await page.clock.install();
  await app.signIn('several');
  await page.reload();
  await app.arrive('My Sites');
  await app.openFromOutside('/site/shop/tabs/networks-list');
  await app.arrive('Networks');
  await page.route('http://localhost:8101/**', (route) => route.abort());
  await page.clock.runFor(30_000);
  await expect(page.getByText('Your internet connection appears to be offline.')).toBeVisible();
  await page.getByRole('tab', { name: 'Clients' }).click();
  await app.arrive('Clients');

  await app.openFromOutside('/site-list');
  await app.arrive('My Sites');
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, 5000);
  // A trial click does all the checks of a click without clicking. It fails if the message covers
  // the last item after scrolling to the end.
  await app.shown.locator('ion-item').last().click({ trial: true });
});

for (const key of ['the back key', 'Escape']) {
  test(`${key} closes a menu, also if a message has appeared since it opened`, async ({ page, app }) => {
    await page.clock.install();
    await app.signIn();
    await app.openFromOutside('/site/office/inventory/device-details/office-device-11');
    await app.arrive('Access Point Details');
    await app.shown.getByRole('button', { name: 'More actions' }).click();
    const entry = page.locator('ion-popover').getByText('Restart');
    await expect(entry).toBeVisible();
    await page.route('http://localhost:8101/**', (route) => route.abort());
    await page.clock.runFor(30_000);
    await expect(app.message).toBeVisible();

    // Only the menu may close. The check after it makes sure that the same key press didn't leave
    // the page too.
    await (key === 'Escape' ? page.keyboard.press(key) : app.pressBackKey());
    await expect(entry).toBeHidden();
    await app.arrive('Access Point Details');
  });
}

test('the back key leaves a page whose dialogs are closed', async ({ app }) => {
  await app.signIn();
  await app.openFromOutside('/site/office/administration/software-update');
  await app.arrive('Software Update');
  await app.pressBackKey();
  await app.arrive('Tovanel');
});
