/*
 * Replaces an access point, a switch and a router, each from the list of devices to the message at
 * the end. The helpers open the list under a controlled clock and then the replacement page of one
 * device. From there a test searches for new devices, picks one and lets time pass until the
 * outcome shows. One test has the answer to the replacement fail after the cloud has carried it
 * out, so the same device must be replaceable again.
 */
import { type Page } from '@playwright/test';
import { type App, expect, test } from './app.ts';

/** Opens the page that replaces a device, from the list of devices. */
async function beginToReplace({ app, page }: { app: App; page: Page }, name: string): Promise<void> {
  await app.shown.getByText(name, { exact: true }).click();
  // The details have to show the chosen device before the menu is opened, or the action could be
  // taken on a page that is still changing.
  await expect(app.shown.getByLabel('Device name')).toHaveValue(name);
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Replace device').click();
}

/** Opens the list of devices. The test controls the time of the page. */
async function openDevices({ app, page }: { app: App; page: Page }, account = 'workshop', site = 'Test Bench') {
  // Installed before the sign-in, so that timers which the app starts from then on obey the test.
  await page.clock.install();
  await app.signIn(account);
  await app.shown.getByText(site).click();
  await app.shown.getByRole('button', { name: 'devices online' }).click();
}

/**
 * Listens from the call on and returns an array that keeps growing, so call it before the
 * replacement and read it after. Of each request body it keeps the MAC address of the first entry.
 */
function collectReplacements(page: Page): string[] {
  const replacements: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('?action=replaceDevice')) {
      replacements.push(request.postDataJSON()[0].macAddress);
    }
  });
  return replacements;
}

test('a broken access point is replaced', async ({ app, page }) => {
  await openDevices({ app, page });
  await beginToReplace({ app, page }, 'Fallen from the ceiling');
  await app.shown.getByRole('button', { name: 'Search' }).click();
  await app.arrive('Finding new devices');
  await app.forward(60);
  await page.clock.runFor(11_000);
  const chosen = app.shown.getByRole('radio', { name: 'TVAP1107' });
  await chosen.click();
  // Time for the search to bring further results. They must not undo the user's choice.
  await page.clock.runFor(25_000);
  await expect(chosen).toBeChecked();

  const replacements = collectReplacements(page);
  // A double click could start the replacement twice. The number of requests is checked after the
  // replacement has finished, when a second one would have been recorded.
  await app.shown.getByRole('button', { name: 'Replace' }).dblclick();
  await expect(app.shown.getByText('Do not turn off or unplug TVAP1107')).toBeVisible();
  await app.forward(60);
  await app.passTimeUntil(app.shown.getByText('TVAP1107 has replaced Fallen from the ceiling.'));
  expect(replacements).toHaveLength(1);

  await app.shown.getByRole('button', { name: 'Finish' }).click();
  // The new device is listed under the old name, and its serial number shows on the page behind
  // it.
  await app.shown.getByText('Fallen from the ceiling', { exact: true }).click();
  await expect(app.shown.getByText('TVAP1107')).toBeVisible();
});

test("the user is told if a replacement doesn't start, even if the answer was lost, and can replace it again", async ({
  app,
  page,
  errors,
}) => {
  await openDevices({ app, page });
  await beginToReplace({ app, page }, 'Flooded switch');
  await app.shown.getByRole('button', { name: 'Search' }).click();
  await app.shown.getByRole('radio', { name: 'TVSW2202' }).click();
  // The replacement takes effect in the cloud while the app gets status 504, so the app can't tell
  // from this answer what happened.
  await app.order('workshop', { path: 'action=replaceDevice', status: 504, carriedOut: true });
  await app.shown.getByRole('button', { name: 'Replace' }).click();
  await expect(app.shown.getByText('Do not turn off or unplug TVSW2202')).toBeVisible();
  await app.passTimeUntil(app.shown.getByRole('alert').filter({ hasText: 'A problem occurred' }));

  // Takes the expected error out of the shared list and requires that it was the only one.
  expect(errors.splice(0)).toEqual([expect.stringContaining('TimeoutError')]);

  // The old device was replaced although the call failed.
  await app.shown.getByRole('button', { name: 'Start over' }).click();
  await app.arrive('Inventory');
  await beginToReplace({ app, page }, 'Flooded switch');
  await app.shown.getByRole('button', { name: 'Search' }).click();
  // No click comes before this check, so the page itself must have selected TVSW2201.
  await expect(app.shown.getByRole('radio', { name: 'TVSW2201' })).toBeChecked();
});

test('if the router is down, the phone finds its replacement', async ({ app, page }) => {
  await openDevices({ app, page }, 'several', 'Winter Market');
  await beginToReplace({ app, page }, 'Router');
  await app.arrive('Replace my router');
  // If a later page is opened from outside, the flow begins here, too.
  await app.openFromOutside(`${new URL(page.url()).pathname}/replace-add-new-device`);
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await app.shown.getByLabel('Serial number').fill('TVSW2001');
  await app.shown.getByRole('button', { name: 'Search for this device' }).click();
  // A serial number typed by hand is checked for its kind, too: this one is found unsuitable as a
  // router, and the button stays disabled.
  await expect(app.shown.getByText('This device is not compatible')).toBeVisible();
  await expect(app.shown.getByRole('button', { name: 'Replace' })).toBeDisabled();

  await app.shown.getByRole('button', { name: 'Automatic' }).click();
  for (const permission of ['Allow location', 'Allow Bluetooth']) {
    await app.arrive(permission);
    // Registered before the click that raises the dialog, because Playwright dismisses a dialog
    // that nobody listens for. Each listener serves one dialog, hence one per round.
    page.once('dialog', (dialog) => dialog.accept());
    await app.shown.getByRole('button', { name: 'Continue' }).click();
  }
  await expect(app.shown.getByText('Searching for a new router')).toBeVisible();
  await page.clock.runFor(6000);
  await expect(app.shown.getByText('TVAP1004')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Replace' }).click();
  await expect(app.shown.getByText('Your new router is being configured')).toBeVisible();
  await app.forward(60);
  // The name Router is that of the old device, and TVAP1004 was found by the automatic search, not
  // typed in.
  await app.passTimeUntil(app.shown.getByText('TVAP1004 has replaced Router.'));
});
