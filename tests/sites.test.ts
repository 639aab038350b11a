/*
 * Walks from the list of sites into single sites and back, and checks which data the app asks for
 * on the way. An owner with one site skips the list, while others choose from it. Navigation is
 * judged by the address after each step, by the app's own back button, the back key and the
 * browser's history. For polling, the requests are recorded while the clock runs and compared with
 * the page on screen.
 */
import { expect, test } from './app.ts';

test('the owner of a single site sees its health at once', async ({ app, page }) => {
  await app.signIn('owner');
  await expect(page).toHaveURL('/site/office/home');
  // With the s flag the dot matches line breaks too, so the two texts may stand on separate lines
  // of the button.
  await expect(app.shown.getByRole('button', { name: /Attention Required.*Riverside Office/s })).toBeVisible();

  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await expect(page).toHaveURL('/site/office/tabs/inventory/device-list');
  await expect(page.locator('ion-tab-button').first()).toHaveId('0');
  await page.getByRole('tab', { name: 'Networks' }).click();
  await expect(page).toHaveURL('/site/office/tabs/networks-list');
  // One step back from the second tab leads home, not to the first tab, so switching tabs must not
  // add a step.
  await app.goBack();
  await expect(page).toHaveURL('/site/office/home');
});

test('several sites are listed with the worst first; the menu and the back key lead back to the list', async ({
  app,
  page,
}) => {
  await app.signIn('several');
  // A locator searches anew at each use, so this one still serves after the list has been left and
  // opened again.
  const sites = app.shown.getByRole('listitem');
  await expect(sites.first()).toContainText('Warehouse');
  await sites.filter({ hasText: 'Market Street Shop' }).click();
  await expect(app.shown.getByRole('button', { name: 'Market Street Shop' })).toContainText('Everything is OK');
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  await expect(page).toHaveURL('/site/shop/tabs/clients/client-list');
  await app.goBack();
  await expect(page).toHaveURL('/site/shop/home');

  await app.shown.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Connect to another site').click();
  await expect(page).toHaveURL('/site-list');

  await sites.filter({ hasText: 'Market Street Shop' }).click();
  await expect(page).toHaveURL('/site/shop/home');
  // The list was reached through the menu this time, and the back key must still lead to it from
  // the site.
  await app.pressBackKey();
  await expect(page).toHaveURL('/site-list');
});

test('a site that a provider manages opens for its operators, not for its administrators', async ({
  app,
  page,
  errors,
}) => {
  await app.signIn('several');
  await app.shown.getByText('Lakeside Hotel').click();
  // Every attempt empties the list, so the error counts in the attempt that finds it and is gone
  // afterwards.
  await expect.poll(() => errors.splice(0)).toEqual([expect.stringContaining('Failed moving to site hotel')]);
  await expect(app.shown.getByText('My Sites')).toBeVisible();

  await app.signOut();
  await app.signIn('operator');
  await app.shown.getByText('Harbour Clinic').click();
  await expect(page).toHaveURL('/site/clinic/home');
  await expect(app.shown.getByRole('paragraph')).toHaveText('Managed by Northwind Networks');
});

test('only data on screen is polled', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('owner');
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  await expect(page).toHaveURL(/client-list/);

  // Begins after the clients page has opened, so requests of the home page aren't counted. Only
  // the last part of the address is kept: ".../office/inventory" becomes "inventory".
  const polled = new Set<string>();
  page.on('request', (request) => polled.add(request.url().split('/').at(-1)!));
  await page.clock.runFor(11_000);
  // Waits for a call that must come before looking for one that must not. Otherwise the next check
  // could pass before any polling.
  await expect.poll(() => polled.has('clientSummary')).toBe(true);
  expect(polled).not.toContain('landingPage');

  await page.getByRole('tab', { name: 'Inventory' }).click();
  await expect(page).toHaveURL(/device-list/);
  // Forgets what the clients tab asked for, or clientSummary would still be in the set.
  polled.clear();
  await page.clock.runFor(11_000);
  await expect.poll(() => polled.has('inventory')).toBe(true);
  expect(polled).not.toContain('clientSummary');
  expect(polled).not.toContain('clientBlacklist');
});

test('a swipe opens the menu on the home page only', async ({ app, page }) => {
  await app.signIn();
  const menu = page.locator('ion-menu');
  // Reads the property of the menu element, which need not appear as an attribute.
  await expect(menu).toHaveJSProperty('swipeGesture', true);
  await app.shown.getByRole('button', { name: 'Account management' }).click();
  await expect(menu).toHaveJSProperty('swipeGesture', false);
  await page.goBack();
  await expect(menu).toHaveJSProperty('swipeGesture', true);
});
