/*
 * Changes devices and radio settings of a site and checks what the page shows and what it sends.
 * The writes are collected from before the first change, so their number and order can be compared
 * with the clicks. Failures are ordered from the simulated cloud just before the action that
 * should meet them.
 */
import { type App, collectWrites, expect, test } from './app.ts';

/**
 * Looks in the first group of buttons on the page. The exact name matters, as 1 would otherwise
 * match 11 too.
 */
const channel = (app: App, number: number) =>
  app.shown
    .getByRole('group')
    .first()
    .getByRole('button', { name: `${number}`, exact: true });

test('a restarted device comes back', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('owner');
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  const lobby = app.shown.getByRole('listitem').filter({ hasText: 'Lobby' });
  await lobby.click();
  await expect(app.shown.getByLabel('Device name')).toBeVisible();
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Restart', { exact: true }).click();
  await app.arrive('Restart Lobby');
  await app.shown.getByRole('button', { name: 'Restart' }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Restart' }).click();

  await app.arrive('Inventory');
  await expect(lobby).toContainText('Restarting device');
  await app.forward(300);
  // Fires the page's timers for 10 seconds, so that the list can read the device again without a
  // real wait.
  await page.clock.runFor(10_000);
  await expect(lobby).toContainText('Active');
});

test('a refused choice of networks stays on the page and is saved with the next change', async ({ app, page }) => {
  const writes = collectWrites(page);
  await app.signIn();
  await app.openFromOutside('/site/office/tabs/inventory/device-list');
  await app.shown.getByText('Open-plan west', { exact: true }).click();
  await app.shown.getByText('Network assignment').click();
  const [guests, events] = ['Riverside Guest', 'Events'].map((name) => app.shown.getByRole('switch', { name }));
  await app.order('owner', { path: '/inventory/', method: 'PUT', status: 400 });
  await guests.click();
  await expect(app.message).toContainText('Failed to apply the changes.');
  // The refused choice isn't rolled back: the switch stays off, and the next write has to carry
  // it.
  await expect(guests).not.toBeChecked();
  await events.click();
  // The refused write counts as well, so writes[0] is the one for the guest network and writes[1]
  // the one after the second click.
  await expect.poll(() => writes.length).toBe(2);
  const off = (networkName: string) => expect.objectContaining({ networkName, isBoundToAP: false });
  expect(writes[1].body.wirelessNetworks).toEqual(expect.arrayContaining([off('Riverside Guest'), off('Events')]));
});

test('channels changed just before leaving the page are saved once, to the right site', async ({ app, page }) => {
  const writes = collectWrites(page);
  await app.signIn('several');
  await app.openFromOutside('/site/shop/inventory/radio-management');
  // Both clicks have to end up in one write, where 3 and 4 join 1, 6 and 11.
  await channel(app, 3).click();
  await channel(app, 4).click();
  await app.goBack();
  await expect.poll(() => writes.length).toBe(1);
  await app.openFromOutside('/site/shop/inventory/radio-management');
  // Waits until the saved channels are on screen. A click before that could toggle channel 4 from
  // the wrong state.
  await expect(channel(app, 4)).toHaveAttribute('aria-pressed', 'true');

  await channel(app, 4).click();
  await app.openFromOutside('/site/workshop/home');
  await expect(page).toHaveURL('/site/workshop/home');
  // A real wait, as this test doesn't install a clock. It gives a surplus write time to appear
  // before the list is compared.
  await page.waitForTimeout(1200);
  const radios = (channels: number[]) => ({
    radios: { '2.4ghz': { configuration: { channels } }, '5ghz': { configuration: { channelWidth: '80mhz' } } },
  });
  const path = '/api/sites/shop/radioManagement';
  // The arrays must agree in length, so a third write fails the test, as does a write to the
  // workshop. Channel 4 is in the first body and gone from the second, and the 5 GHz settings go
  // along although nobody touched them.
  expect(writes).toMatchObject([
    { path, body: radios([1, 3, 4, 6, 11]) },
    { path, body: radios([1, 3, 6, 11]) },
  ]);
});
