/*
 * Checks that what a user changes is neither lost nor shown wrongly when the cloud is slow, shows
 * writes late, hears from two phones or can't be reached. `order` slows down the writes
 * themselves, while `lagBehind` lets them through at once but keeps reads at the old state. The
 * tests then compare the bodies of the PUT requests with what the pages show. Faults and lag are
 * set before the change they are meant to affect.
 */
import { type Page } from '@playwright/test';
import { type App, collectWrites, expect, test, typeInto } from './app.ts';

/**
 * This is the address of the list and not of the device, so that `goBack` has a list to return to.
 */
const reception = '/site/office/tabs/inventory/device-list';

/**
 * The returned locator is evaluated at each use, so it finds the field again after the page has
 * been left and reopened.
 */
async function openReception(app: App) {
  await app.signIn();
  await app.openFromOutside(reception);
  await app.shown.getByText('Reception', { exact: true }).click();
  return app.shown.getByLabel('Name');
}

test('a second change keeps the first one, even if the cloud is slow', async ({ app, page }) => {
  // Nine delayed writes cover the first one and those that follow, so the second change is made
  // while the first may still be under way.
  await app.order('owner', { method: 'PUT', path: '/inventory/', delayInSeconds: 1, times: 9 });
  const name = await openReception(app);
  // A write with nothing but the new name doesn't match. The one that matches must still carry the
  // name.
  const lastWrite = page.waitForRequest((request) => !!request.postData()?.includes('led_quiet'));
  await name.fill('Front desk');
  await app.shown.getByRole('radio', { name: /quiet/i }).click();
  await app.goBack();
  expect((await lastWrite).postDataJSON()).toMatchObject({ name: 'Front desk', ledMode: 'led_quiet' });
});

test('changes of one access point by two phones are all kept, even if the cloud is slow', async ({
  app,
  otherPhone,
  page,
}) => {
  // Both phones open the device before either changes it, so each starts from a state without the
  // other's changes.
  for (const phone of [app, otherPhone]) {
    await phone.signIn();
    await phone.openFromOutside('/site/office/tabs/inventory/device-list');
    await phone.shown.getByText('Open-plan west', { exact: true }).click();
    await expect(phone.shown.getByLabel('Device name')).toHaveValue('Open-plan west');
  }
  const network = (name: string) => app.shown.getByRole('switch', { name });
  await app.shown.getByText('Network assignment').click();
  await expect(network('Riverside Guest')).toBeChecked();
  // Counts a PUT when its answer is complete, not when it is sent. `Number` turns the comparison
  // into 1 or 0, so other calls add nothing.
  const countSaves = (phone: Page) => {
    const saves = { count: 0 };
    phone.on('requestfinished', (request) => (saves.count += Number(request.method() === 'PUT')));
    return saves;
  };
  const savesOfOther = countSaves(otherPhone.page);
  await otherPhone.shown.getByLabel('Device name').fill('Window side');
  await otherPhone.shown.getByRole('radio', { name: /quiet/i }).click();
  // The name and the light are saved by a write each.
  await expect.poll(() => savesOfOther.count).toBe(2);
  // Both phones share one world and so one cloud clock. If `LAG` is set to at most 5, the first
  // phone can now read what the other has written.
  await otherPhone.forward(5);

  const saves = countSaves(page);
  // The save takes two seconds, so the page about the networks is open again before the cloud has
  // answered.
  await app.order('owner', { method: 'PUT', path: '/inventory/', delayInSeconds: 2 });
  await network('Riverside Guest').click();
  await app.goBack();
  await app.shown.getByText('Network assignment').click();
  await expect(network('Events')).toBeChecked();
  await expect(network('Riverside Guest')).not.toBeChecked();
  await network('Events').click();
  await app.goBack();
  // These values come from the other phone. Saving the networks here must not put the old ones
  // back.
  await expect(app.shown.getByLabel('Device name')).toHaveValue('Window side');
  await expect(app.shown.getByRole('radio', { name: /quiet/i })).toBeChecked();

  await expect.poll(() => saves.count).toBeGreaterThanOrEqual(2);
  await otherPhone.shown.getByText('Network assignment').click();
  await expect(otherPhone.shown.getByRole('switch', { name: 'Events' })).not.toBeChecked();
  await expect(otherPhone.shown.getByRole('switch', { name: 'Riverside Guest' })).not.toBeChecked();
});

test('a second change keeps the first one, even if the cloud shows changes late', async ({ app, page }) => {
  // Time is never moved forward here, so the cloud shows the old name until the end.
  await app.lagBehind(1000);
  const writes = collectWrites(page);
  const name = await openReception(app);
  await name.fill('Front desk');
  await name.press('Enter');
  // The first write must be out before the light changes. Otherwise both changes could go into one
  // write, and the test would prove nothing about the second.
  await expect.poll(() => writes.length).toBe(1);
  await app.shown.getByRole('radio', { name: /quiet/i }).click();
  // The cloud still answers with "Reception", so the name in this second write can only come from
  // what the app remembers.
  await expect.poll(() => writes.at(-1)?.body).toMatchObject({ name: 'Front desk', ledMode: 'led_quiet' });
  await app.goBack();
  await expect(app.shown.getByText('Front desk', { exact: true })).toBeVisible();
  await expect(app.shown.getByText('Reception', { exact: true })).toBeHidden();
});

test('a client keeps its new name, even if the cloud shows it late', async ({ app }) => {
  await app.lagBehind(1000);
  await app.signIn();
  await app.openFromOutside('/site/office/clients/client-overview/client-2');
  const name = app.shown.getByLabel('Client name');
  await typeInto(name, 'Cellar server');
  // The page is left by a link forward and not by going back, and this must save the name as well.
  const saved = app.page.waitForResponse((response) => response.request().method() === 'PUT');
  await app.shown.getByRole('button', { name: 'through device' }).click();
  await saved;
  await app.goBack();
  await expect(name).toHaveValue('Cellar server');
});

test('the effect of a command shows at once, even if the cloud shows it late', async ({ app, page }) => {
  await app.lagBehind(1000);
  await app.signIn();
  await app.openFromOutside('/site/office/tabs/applications');
  const shopping = app.shown.getByRole('listitem').filter({ hasText: 'Shopping' });
  const access = app.shown.getByRole('switch', { name: 'Riverside Guest' });
  await shopping.click();
  await access.click();
  await app.goBack();
  await shopping.click();
  await expect(access).not.toBeChecked();

  const chooseAction = async (name: string) => {
    await app.shown.getByRole('button', { name: 'More actions' }).click();
    await page.locator('ion-popover').getByText(name).click();
  };
  await app.openFromOutside('/site/office/tabs/clients/client-watchlist');
  const client = app.shown.getByText('Cold room sensor');
  await client.click();
  await app.arrive('Client Details');
  await chooseAction('Remove from watchlist');
  await app.arrive('Clients');
  // Shows that the list has loaded. In an empty list, the removed client would be hidden, too.
  await expect(app.shown.getByText('Gate camera')).toBeVisible();
  // The cloud is 1000 seconds behind, so no reading can remove the client within this second. The
  // app has to do it by itself.
  await expect(client).toBeHidden({ timeout: 1000 });

  await app.openFromOutside('/site/office/tabs/inventory/device-list');
  await app.shown.getByText('Lobby', { exact: true }).click();
  await app.arrive('Access Point Details');
  await chooseAction('Restart');
  await app.arrive('Restart');
  await app.shown.getByRole('button', { name: 'Restart' }).click();
  // The page and the dialog both have a button with this name, so the search is limited to the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Restart' }).click();
  await app.arrive('Inventory');
  await expect(app.shown.getByText('Restarting device')).toBeVisible({ timeout: 1000 });
});

test("a change that doesn't reach the cloud is sent again, and the user is told if it never gets there", async ({
  app,
  page,
}) => {
  const name = await openReception(app);
  const toast = page.getByText('Failed to apply the changes.');
  // Blocked here and not in the cloud, since browsers repeat calls by themselves after a broken connection.
  const lose = (times: number) =>
    page.route('**/inventory/*', (route) => (route.request().method() === 'PUT' ? route.abort() : route.continue()), {
      times,
    });
  await lose(1);
  // An aborted call has no response, so this resolves only when the app has sent the change again.
  const saved = page.waitForResponse((response) => response.request().method() === 'PUT');
  await name.fill('Front desk');
  await app.goBack();
  await expect(app.shown.getByText('Front desk', { exact: true })).toBeVisible();
  await saved;
  await expect(toast).toBeHidden();

  // One lost call is made up for without a word. After four, the app gives up, shows the message
  // and returns to the last name that was saved.
  await lose(4);
  await app.shown.getByText('Front desk', { exact: true }).click();
  await name.fill('Entrance');
  await app.goBack();
  await expect(toast).toBeVisible();
  await expect(app.shown.getByText('Front desk', { exact: true })).toBeVisible();
});
