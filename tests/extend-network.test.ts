/*
 * Follows the adding of a new device from the search to its name or first wireless network,
 * including refused, lost and interrupted attempts. The helpers build on each other: `search`
 * starts from the list of devices, `choose` lets the search find something and picks a device,
 * `add` also expects the adding to begin, and `waitFor` covers the start of the device. Two kinds
 * of time are moved: `app.forward` and the clock of the page. Tests that use `choose` install that
 * clock before signing in.
 */
import { type Page } from '@playwright/test';
import { type App, collectWrites, expect, test, typeInto } from './app.ts';

interface Fixtures {
  app: App;
  page: Page;
}

/** Starts on the list of devices. `page.clock` must be installed. */
async function search({ app }: Fixtures): Promise<void> {
  await app.shown.getByRole('button', { name: 'Add new devices' }).click();
  await app.shown.getByRole('button', { name: 'Search for my devices' }).click();
  await app.arrive('Finding new devices');
}

/**
 * Stops right after accepting, without expecting success, so that a test can also use it for an
 * attempt that is refused.
 */
async function choose({ app, page }: Fixtures, name: string): Promise<void> {
  await app.forward(60);
  // `app.forward` alone isn't enough here: the timers of the page have to run as well before it
  // shows what was found.
  await page.clock.runFor(11_000);
  await app.shown.getByRole('button', { name: 'Add devices' }).click();
  // Nothing is selected yet, so there is nothing to accept.
  await expect(page.getByRole('button', { name: 'Accept' })).toBeDisabled();
  await page.getByRole('checkbox', { name }).click();
  await page.getByRole('button', { name: 'Accept' }).click();
}

async function add({ app, page }: Fixtures, name: string): Promise<void> {
  await choose({ app, page }, name);
  await expect(app.shown.getByText('Your new device is being added')).toBeVisible();
}

/** Waits as long as a new device needs to start. */
async function waitFor(app: App, text: string): Promise<void> {
  await app.forward(300);
  await app.passTimeUntil(app.shown.getByText(text));
}

test('a device found by the site is added and named', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn();
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await search({ app, page });
  await add({ app, page }, 'TVAP1001');
  await app.pressBackKey();
  await waitFor(app, 'TVAP1001 has been added to your network');

  // A double click, as by an impatient user, must still lead to one page for the name, from which
  // a single step back returns.
  await app.shown.getByRole('button', { name: 'Give it a name' }).dblclick();
  const name = app.shown.getByLabel('Device name');
  await expect(name).toHaveValue('TVAP1001');
  await page.clock.runFor(1000);
  // The text below is typed on the keyboard and not filled into the field, so it arrives only if
  // the field has the focus. Selecting all first makes it replace 'TVAP1001'.
  await expect(name).toBeFocused();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('Summer terrace');
  await app.goBack();
  await expect(app.shown.getByText('Summer terrace')).toBeVisible();
});

test('the first access point of a site needs a first wireless network, which is created at the second attempt', async ({
  app,
  errors,
  page,
}) => {
  await page.clock.install();
  await app.signIn('several');
  await app.shown.getByText('Archive').click();
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await search({ app, page });
  // Ordered before the device is chosen, because accepting the choice sends the request. The
  // second attempt further down succeeds without another order.
  await app.order('several', { path: 'joinNetwork', status: 400 });
  await choose({ app, page }, 'TVAP1002');
  await app.arrive('Your new device could not be configured');
  // `splice(0)` returns the recorded errors and empties the array at once, so the expected error
  // doesn't remain in it.
  expect(errors.splice(0)).toEqual([expect.stringContaining('Error adding devices to network')]);
  await app.shown.getByRole('button', { name: 'Start over' }).click();
  await app.shown.getByRole('button', { name: 'Search for my devices' }).click();
  await add({ app, page }, 'TVAP1002');

  await waitFor(app, 'Set up your first wireless network');
  await typeInto(app.shown.getByLabel('Network name'), 'Reading room');
  // 'silence' has 7 characters, one fewer than required, so the message appears and the button
  // stays disabled. 'silence, please' has 15 and is accepted.
  await app.shown.getByLabel('Network password', { exact: true }).fill('silence');
  await expect(app.shown.getByText('Use at least 8 characters.')).toBeVisible();
  await expect(app.shown.getByRole('button', { name: 'Finish' })).toBeDisabled();
  await typeInto(app.shown.getByLabel('Network password', { exact: true }), 'silence, please');
  await app.shown.getByRole('button', { name: 'Finish' }).click();
  await expect(app.shown.getByText('TVAP1002 has been added to your network')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Finish' }).click();
  await expect(app.shown.getByText('TVAP1002')).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/inventory\/device-list$/);
});

test('a device that was added but never starts is in the list, even if the answer was lost', async ({
  app,
  errors,
  page,
}) => {
  await page.clock.install();
  await app.signIn('workshop');
  await app.shown.getByText('Test Bench').click();
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await search({ app, page });
  // The answer is an error, although the request is carried out. The app must therefore go on as
  // if the device had been added, which `add` checks in the next line.
  await app.order('workshop', { path: 'joinNetwork', status: 504, carriedOut: true });
  await add({ app, page }, 'TVAP1102');
  await waitFor(app, 'Not online yet');
  expect(errors.splice(0)).toEqual([expect.stringContaining('TimeoutError')]);
  await app.shown.getByRole('button', { name: 'Show my devices' }).click();
  await expect(app.shown.getByText('TVAP1102')).toBeVisible();
});

test('no more devices can be selected than the site can have', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('workshop');
  await app.shown.getByText('Campus').click();
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await search({ app, page });
  await app.forward(60);
  await page.clock.runFor(11_000);
  await app.shown.getByRole('button', { name: 'Add devices' }).click();
  await page.getByRole('checkbox', { name: 'TVAP1101' }).click();
  await page.getByRole('checkbox', { name: 'TVAP1102' }).click();
  // The message has to be visible as a whole at both heights, since `ratio: 1` allows no part of
  // it to be cut off.
  for (const height of [844, 568]) {
    await page.setViewportSize({ width: 320, height });
    await expect(page.getByText('Maximum number of devices')).toBeInViewport({ ratio: 1 });
  }
  await expect(page.getByRole('button', { name: 'Accept' })).toBeDisabled();
  // The message must not cover the list in large text on a small phone.
  await page.setViewportSize({ width: 320, height: 640 });
  // Sizes that depend on the root font grow by a quarter, for example from 16 to 20 pixels.
  await page.evaluate(() => (document.documentElement.style.fontSize = '125%'));
  // Deselects the device again. Playwright clicks only where the element itself would receive the
  // click, so this step would time out if the message lay over the checkbox.
  await page.getByRole('checkbox', { name: 'TVAP1102' }).click();
  await expect(page.getByRole('button', { name: 'Accept' })).toBeEnabled();
});

test('a search that was opened by a link starts from the beginning', async ({ app }) => {
  await app.signIn();
  await expect(app.shown.getByRole('button', { name: 'devices online' })).toBeVisible();
  await app.openFromOutside('/site/office/inventory/extend-network/extend-devices-list');
  await app.shown.getByRole('button', { name: 'Cancel search' }).click();
  await expect(app.shown.getByRole('button', { name: 'Search for my devices' })).toBeVisible();
});

test('a notification about another site ends the search, and starts none on that site', async ({ app, page }) => {
  const writes = collectWrites(page);
  await page.clock.install();
  await app.signIn('several');
  await app.openFromOutside('/site/cafe/inventory/extend-network');
  await app.shown.getByRole('button', { name: 'Search for my devices' }).click();
  // Waits until the search on the first site has really been requested. Otherwise the notification
  // could come before there is a search to end.
  await expect.poll(() => writes).toHaveLength(1);
  // The search isn't started again at once.
  await page.clock.runFor(6000);
  // Long enough for the page of the search to get an answer about the other site.
  await app.order('several', { path: 'sites/library/capabilities', delayInSeconds: 2 });
  await app.openFromOutside('/site/library/home');
  await expect(page).toHaveURL(/library\/home/);
  // The complete list is compared: one write for 'cafe', none for 'library', and no second start
  // on either site.
  expect(writes.map(({ path }) => path)).toEqual(['/api/sites/cafe/extendNetwork']);
});
