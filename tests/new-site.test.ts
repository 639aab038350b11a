/*
 * Drives the setup of a new site in the browser, once by a Bluetooth search and once by a serial
 * number, and checks two side roads: devices spread over several places, and a search whose
 * connection fails. goToDevices signs in and brings each test to the device search; listen goes on
 * from there where the permissions are not themselves the subject. Tests that control the page's
 * clock install it before goToDevices, so the app already starts with it. Server trouble is
 * ordered for the account 'new' right before the tap that should meet it.
 */
import { type Page } from '@playwright/test';
import { type App, expect, test, typeInto } from './app.ts';

/** Opens the page that searches for devices. `choices` are the options to select on the way. */
async function goToDevices(app: App, ...choices: string[]): Promise<void> {
  // Signing in happens here, so anything that must be in place before the app starts, such as the
  // clock, has to be set up before this call.
  await app.signIn('new');
  const go = (name: string) => app.shown.getByRole('button', { name }).click();
  await go('Setup a new site');
  // The second tap must not skip a page.
  await app.shown.getByRole('button', { name: 'Continue' }).dblclick();
  await app.arrive('Getting started');
  for (const choice of choices) {
    // Names match as substrings by default. The exact match keeps a choice such as 'Switch' from
    // also finding an option whose longer name contains that word. Without choices the loop does
    // nothing, and the page is left as it was.
    await app.shown.getByRole('radio', { name: choice, exact: true }).click();
  }
  await go('Continue');
  await app.arrive('Connectivity');
  await go('Continue');
  await go('Step completed');
  await go('Find my device');
}

/** Starts a Bluetooth search. The phone asks for two permissions first. */
async function listen(app: App, page: Page): Promise<void> {
  await app.shown.getByRole('button', { name: 'Automatic' }).click();
  for (const permission of ['Allow location', 'Allow Bluetooth']) {
    // Both permission pages have a button 'Continue'. Waiting for the right page first keeps the
    // second tap from landing on the first page again.
    await app.arrive(permission);
    // The handler has to be there before the tap that opens the dialog, because Playwright
    // dismisses dialogs that nobody listens for. It serves one dialog, so each pass registers its
    // own.
    page.once('dialog', (dialog) => dialog.accept());
    await app.shown.getByRole('button', { name: 'Continue' }).click();
  }
  await expect(app.shown.getByText('Searching for Tovanel devices')).toBeVisible();
}

test('a new site is created with access points nearby and a wireless network', async ({ app, page }) => {
  await page.clock.install();
  await goToDevices(app);
  // Refuses the location once and returns a locator for the question that follows. The locator is
  // resolved when it is used, so the caller's click is what waits for the question. It runs twice:
  // one question is cancelled, the other leads to the settings.
  const refuse = async () => {
    await app.shown.getByRole('button', { name: 'Automatic' }).click();
    page.once('dialog', (dialog) => dialog.dismiss());
    await app.shown.getByRole('button', { name: 'Continue' }).click();
    return page.getByRole('dialog', { name: 'may not use the location' });
  };
  await (await refuse()).getByRole('button', { name: 'Cancel' }).click();
  await expect(app.shown.getByLabel('Serial number'), 'a refusal leaves other ways').toBeVisible();
  const question = await refuse();
  // This handler must be used up by the dialog that follows 'Open settings'. If it were still
  // waiting at the Bluetooth dialog, two handlers would answer the same dialog, and the second
  // answer would fail.
  page.once('dialog', (dialog) => dialog.accept());
  await question.getByRole('button', { name: 'Open settings' }).click();
  await expect(app.shown.getByRole('heading', { name: 'Allow Bluetooth' }), 'goes on by itself').toBeVisible();
  page.once('dialog', (dialog) => dialog.accept());
  await app.shown.getByRole('button', { name: 'Continue' }).click();

  await app.passTimeUntil(app.shown.getByText('3 Tovanel devices detected'));
  await app.shown.getByRole('button', { name: 'Add devices' }).click();
  await typeInto(app.shown.getByLabel('Network name'), 'Boathouse');
  // Without the exact match, a longer label that contains 'Network password' would match as well,
  // and Playwright refuses to type when a locator finds several elements.
  await typeInto(app.shown.getByLabel('Network password', { exact: true }), 'lake-side');
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  // The site name was not typed: it is proposed from the network name, so 'Boathouse' becomes
  // 'Boathouse Site'.
  await expect(app.shown.getByLabel('Site name')).toHaveValue('Boathouse Site');
  await app.lagBehind(5);
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await app.arrive('Your site is ready!');
  await app.shown.getByRole('button', { name: 'Show it to me' }).click();
  // The site gets its identifier during the setup, so the pattern accepts any non-empty one.
  await expect(page).toHaveURL(/\/site\/.+\/home/);
  await expect(app.shown.getByRole('button', { name: 'Everything is OK' })).toContainText('Boathouse Site');
});

test('a site is created only once, even if the first attempt is refused and the answer to the second is lost', async ({
  app,
  errors,
  page,
}) => {
  await page.clock.install();
  await goToDevices(app, 'Switch');
  await expect(app.shown.getByRole('button', { name: 'Automatic' })).toBeHidden();
  // The browser asks for the code with a prompt, and accept passes the text on as if it had been
  // scanned. No device is found for this one, so the test can go on with a typed number.
  page.once('dialog', (dialog) => dialog.accept('TVSW9999'));
  await app.shown.getByRole('button', { name: 'Scan QR code' }).click();
  await expect(app.shown.getByText('Cannot find this device')).toBeVisible();
  // Some e-mails put blanks between the characters.
  await app.shown.getByLabel('Serial number').fill(' T V S W - 2 0 0 1 ');
  await app.shown.getByRole('button', { name: 'Search for devices' }).click();
  await app.shown.getByRole('button', { name: 'Add device' }).click();
  await app.shown.getByLabel('Network name').fill('Workshop');
  // With just a switch there is no wireless network to protect. The setup must therefore go on
  // with a network name alone.
  await expect(app.shown.getByLabel('Network password')).toBeHidden();
  await app.shown.getByRole('button', { name: 'Continue' }).click();

  await expect(app.shown.getByLabel('Site name')).toHaveValue('Workshop Site');
  // The first attempt meets a plain refusal: the request is answered with status 400, and the user
  // should be able to try again.
  await app.order('new', { path: '/initialSetup$', status: 400 });
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await app.passTimeUntil(app.shown.getByRole('alert'));
  await expect(app.shown.getByRole('alert')).toContainText('The site could not be created.');
  // splice(0) returns the noted errors and empties the list in one step, so the expected error is
  // not mixed up with later ones.
  expect(errors.splice(0)).toEqual([expect.stringContaining('Error creating site')]);
  await expect(app.shown.getByRole('button', { name: 'Continue' })).toBeEnabled();
  await app.shown.getByRole('button', { name: 'Search again' }).click();
  await app.shown.getByLabel('Serial number').fill('TVSW2001');
  await app.shown.getByRole('button', { name: 'Search for devices' }).click();
  await app.shown.getByRole('button', { name: 'Add device' }).click();
  // The network name isn't typed again. That 'Workshop Site' is proposed once more shows that the
  // name has survived the new search.
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await expect(app.shown.getByLabel('Site name')).toHaveValue('Workshop Site');
  // The toast of the refused attempt has to be gone before the second one starts, because the test
  // later checks that no toast is visible.
  await app.passTimeUntil(page.locator('ion-toast'), 'hidden');

  // The second attempt is the harder case: the site is created, but the app receives status 504.
  // It can't tell from this answer whether the site exists, and sending the request again could
  // create a second one.
  await app.order('new', { path: '/initialSetup$', status: 504, carriedOut: true });
  const created: string[] = [];
  // Starts counting after the refused attempt, so a single entry is expected at the end. A
  // repeated request would make the list ['POST', 'POST'].
  page.on('request', (request) => request.url().endsWith('/initialSetup') && created.push(request.method()));
  // Waiting begins before the tap, since a quick answer could otherwise be missed. It is awaited
  // afterwards, so that the back key is pressed once the app has got the 504.
  const failure = page.waitForResponse(/initialSetup$/);
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await failure;
  await app.pressBackKey();
  await app.passTimeUntil(app.shown.getByRole('heading', { name: 'Your site is ready!' }));
  await expect(app.shown.getByText('Workshop Site')).toBeVisible();
  await expect(page.locator('ion-toast'), 'nothing has failed after all').toBeHidden();
  expect(created).toEqual(['POST']);
  // From the final page, the back key must lead to the home page of the new site and not back into
  // the setup.
  await app.pressBackKey();
  await expect(page).toHaveURL(/\/site\/.+\/home/);
});

test('devices in several places are offered one place at a time', async ({ app, page }) => {
  await page.clock.install();
  await goToDevices(app);
  await listen(app, page);
  await app.passTimeUntil(app.shown.getByText('TVAP1001'));
  await app.shown.getByRole('button', { name: 'Devices in next area' }).click();
  // The device of the next area is awaited first. Otherwise the check that TVAP1001 is gone could
  // pass while the list is merely empty between two areas.
  await expect(app.shown.getByText('TVAP1012')).toBeVisible();
  await expect(app.shown.getByText('TVAP1001')).toBeHidden();
  await app.shown.getByRole('button', { name: 'Devices in next area' }).click();
  await expect(app.shown.getByText('This device is connected to a modem')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Start over' }).click();
  await app.arrive('Connectivity');
});

test('who searches for a serial number while the connection fails is told so', async ({ app }) => {
  await goToDevices(app);
  await app.shown.getByLabel('Serial number').fill('TVAP1001');
  // Status 0 is what a browser reports when no HTTP answer has arrived, unlike the 400 of a
  // refusal. The trouble is ordered for several requests and ended explicitly before the second
  // search, which must succeed with the number that is still in the field.
  await app.order('new', { path: 'potentialSite', status: 0, times: 9 });
  await app.shown.getByRole('button', { name: 'Search for devices' }).click();
  await expect(app.message).toContainText('Failed to execute the operation.');
  await app.endTrouble('new');
  await app.shown.getByRole('button', { name: 'Search for devices' }).click();
  await expect(app.shown.getByText('TVAP1001')).toBeVisible();
});
