/*
 * Changes ports and link aggregations of switches and checks what the user sees, what is sent to
 * the cloud and what is kept. Most tests open a page by its address, edit the form, tap 'Done' and
 * open a page again to read the saved state. Refusals and delays are ordered for the account
 * 'owner' before the tap that sends the request. The later tests let two phones edit the same site
 * in a fixed order, so that one of them saves from a page that is out of date.
 */
import { type Locator } from '@playwright/test';
import { type App, collectWrites, expect, test, typeInto } from './app.ts';

/**
 * Builds the address of a device page: device(5) gives
 * '/site/office/inventory/device-details/office-device-5'. The tests append parts such as
 * '/ethernet-port/12' to it.
 */
const device = (number: number) => `/site/office/inventory/device-details/office-device-${number}`;
const groundFloor = device(5);
const firstFloor = device(6);

test('a port moves to another network, and its client with it', async ({ app, page }) => {
  await app.signIn();
  await app.openFromOutside(groundFloor);
  await app.shown.getByRole('button', { name: 'Port 12,' }).click();
  await app.shown.getByText('Port details').click();
  const untaggedNetwork = app.shown.locator('ion-select');
  await expect(untaggedNetwork.getByRole('button')).toHaveAccessibleName(/Cameras/);

  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'PUT' && sent.push(request.url()));
  await untaggedNetwork.click();
  await page.getByRole('radio', { name: 'Staff' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  // Waiting for the disabled checkbox shows that the form has taken over the new network. Only
  // then does the empty list of requests prove that choosing alone saves nothing.
  await expect(app.shown.getByRole('checkbox', { name: 'Staff' })).toBeDisabled();
  expect(sent).toEqual([]);
  await app.shown.getByRole('button', { name: 'Done' }).click();

  await app.shown.getByText('Clients and devices on this port').click();
  // With an array, it is enough that the texts are found in matching order in some of the entries.
  // Other entries may stand between them.
  await expect(app.shown.getByRole('listitem')).toContainText(['Entrance camera']);
  await expect(app.shown.getByRole('listitem')).toContainText(['On (VLAN 20) Staff']);
  expect(sent).toHaveLength(1);
});

test('two ports work as one, until their link aggregation is deleted', async ({ app, page }) => {
  await app.signIn();
  await app.openFromOutside(firstFloor);
  await app.shown.getByText('Aggregation', { exact: true }).click();
  await app.shown.getByText('Add link aggregation').click();
  // The word boundary separates numbers with the same beginning: 'Port 3' must not match 'Port
  // 30'.
  const port = (number: number) => app.shown.getByRole('button', { name: new RegExp(`^Port ${number}\\b`) });
  await expect(app.shown.getByText('Port membership')).toBeVisible();
  // Port 41 can't be chosen, and an ordinary click would wait for the button to become usable.
  // force skips that wait, so the tap arrives and the explanation can be checked.
  await port(41).click({ force: true });
  await expect(app.shown.getByText('This port belongs to another link aggregation.')).toBeVisible();
  await port(30).click();
  await port(31).click();
  await expect(app.shown.getByText('Port members: 30,31')).toBeVisible();
  await typeInto(app.shown.getByLabel('Link aggregation 1'), 'Render farm');
  await app.shown.getByText('LACP', { exact: true }).click();
  await app.shown.getByRole('button', { name: 'Done' }).click();

  await app.arrive('Switch Details');
  await app.openFromOutside(`${firstFloor}/ethernet-port/31`);
  await app.shown.getByRole('link', { name: 'Render farm' }).click();
  await expect(app.shown.getByText('Port members: 30,31')).toBeVisible();
  await expect(app.shown.getByRole('radio', { name: 'LACP' })).toBeChecked();
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.locator('ion-popover').getByText('Delete this link aggregation').click();
  // Slows down reading the inventory, so the app returns to the port page while its data may still
  // be from before the deletion. The page must show the networks of port 31 all the same.
  await app.order('owner', { path: '/inventory$', method: 'GET', delayInSeconds: 1, times: 9 });
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await app.arrive('Port Details');
  await expect(app.shown.getByText('Included networks')).toBeVisible();
});

test('the loading sign stays until the switches have applied a change', async ({ app, page }) => {
  await app.signIn();
  const done = app.shown.getByRole('button', { name: 'Done' });
  /** The time in milliseconds from the answer of the cloud until the page has closed. */
  const measurePause = async (button: Locator) => {
    // The wait is set up before the tap, because a quick request could finish unnoticed otherwise.
    // It reacts to POST and PUT, so readings that go on in the background don't count.
    const written = page.waitForEvent('requestfinished', (call) => ['POST', 'PUT'].includes(call.method()));
    await button.click();
    const { startTime, responseEnd } = (await written).timing();
    await app.arrive('Switch Details');
    // startTime is a point in time, and responseEnd is counted from it. If a request starts at
    // 10000 and its answer ends after 40, a page that closes at 11340 gives a pause of 1300.
    return Date.now() - startTime - responseEnd;
  };
  await app.openFromOutside(`${firstFloor}/ethernet-port/30`);
  await typeInto(app.shown.getByLabel('Port 30'), 'Plotter');
  // The three limits are lower bounds and grow with the kind of change: one second for a port, two
  // for a link aggregation and five for deleting one. A page that closed as soon as the cloud
  // answered would fail them.
  expect(await measurePause(done)).toBeGreaterThan(1000);

  await app.openFromOutside(`${firstFloor}/trunk-port/2`);
  await typeInto(app.shown.getByLabel('Link aggregation 2'), 'Render farm');
  expect(await measurePause(done)).toBeGreaterThan(2000);
  await app.openFromOutside(`${firstFloor}/trunk-port/2`);
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.locator('ion-popover').getByText('Delete this link aggregation').click();
  expect(await measurePause(page.getByRole('button', { name: 'Delete', exact: true }))).toBeGreaterThan(5000);
});

test('if the cloud refuses one of two writes, the user is told what was saved', async ({ app, errors, page }) => {
  await app.signIn();
  await app.openFromOutside(`${firstFloor}/ethernet-port/7`);
  // Refuses just the write of the RADIUS settings. The port itself is written to another path and
  // succeeds, which leaves the change half saved.
  await app.order('owner', { path: '/portAccessControlSettings$', method: 'PUT', status: 400 });
  const radiusServer = app.shown.getByLabel('RADIUS server');
  await typeInto(radiusServer, '192.168.20.11');
  await expect(app.shown.getByText('Must be different from the secondary RADIUS server.')).toBeVisible();
  await radiusServer.fill('192.168.20.12');
  await typeInto(app.shown.getByLabel('Port 7'), 'Drawing office');
  await app.shown.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('The port was saved, but not the RADIUS settings.')).toBeVisible();
  expect(errors.splice(0)).toHaveLength(1);
  await expect(page).not.toHaveURL(/ethernet-port/);

  await app.openFromOutside(`${firstFloor}/ethernet-port/7`);
  await expect(app.shown.getByLabel('Port 7')).toHaveValue('Drawing office');
  // The name typed before was kept, while the RADIUS server is back at its old value, neither the
  // 11 that the form rejected nor the 12 that the cloud refused.
  await expect(radiusServer).toHaveValue('192.168.20.10');
});

test('switching off a port takes no RADIUS server from the others', async ({ app }) => {
  await app.signIn();
  await app.openFromOutside(`${firstFloor}/ethernet-port/7`);
  // An empty server blocks 'Done' while the port is active. Switching the port off makes saving
  // possible again, with the field still empty.
  await app.shown.getByLabel('RADIUS server').clear();
  await expect(app.shown.getByRole('button', { name: 'Done' })).toBeDisabled();
  await app.shown.getByRole('switch', { name: 'Active' }).click();
  await app.shown.getByRole('button', { name: 'Done' }).click();
  await app.arrive('Switch Details');

  await app.openFromOutside(`${firstFloor}/ethernet-port/8`);
  // Port 8 uses the same RADIUS server. The field emptied on port 7 must not have been saved as a
  // change for both.
  await expect(app.shown.getByLabel('RADIUS server')).toHaveValue('192.168.20.10');
});

test('on a stack, ports join a link aggregation only after its settings are saved', async ({ app, errors, page }) => {
  await app.signIn();
  const sent: string[] = [];
  page.on('request', (request) => {
    // Takes the word after the site: '/sites/office/deviceStacks/1' gives 'deviceStacks'. Without
    // a match, the empty array leaves resource undefined, and the request is skipped.
    const [, resource] = /sites\/office\/(\w+)/.exec(request.url()) ?? [];
    if (request.method() === 'PUT' && resource) sent.push(resource);
  });
  // Adds port 3 to link aggregation 5 while writes to the given path are refused. The refusal is
  // ordered after the page has opened and concerns PUT alone, so loading the page is not affected.
  const addWithTrouble = async (path: string) => {
    await app.openFromOutside(`${device(2)}/trunk-port/5`);
    await app.shown.getByRole('button', { name: /^Port 3\b/ }).click();
    await app.order('owner', { path, method: 'PUT', status: 400 });
    await app.shown.getByRole('button', { name: 'Done' }).click();
  };
  await addWithTrouble('/deviceStacks/');
  await expect(page).not.toHaveURL(/trunk-port/);
  // The settings were refused, so no write of the ports may follow. Otherwise ports would join a
  // link aggregation whose settings don't exist.
  expect(sent).toEqual(['deviceStacks']);

  await addWithTrouble('/inventory/');
  await expect(
    page.getByText('The settings of the link aggregation were saved, but its ports were not.'),
  ).toBeVisible();
  // The list goes on from the first attempt: one entry from there, then the settings and the ports
  // of the second attempt, in this order.
  expect(sent).toEqual(['deviceStacks', 'deviceStacks', 'inventory']);
  expect(errors.splice(0)).toEqual([expect.stringContaining('deviceStacks'), expect.stringContaining('inventory')]);
});

test('another client is allowed at a locked port, and then the port is unlocked', async ({ app, page }) => {
  await app.signIn();
  const port = `${groundFloor}/ethernet-port/21`;
  await app.openFromOutside(port);
  await expect(app.shown.getByLabel('Port 21')).toBeVisible();
  await app.openFromOutside(`${port}/details/port-power-management`);
  await app.arrive('Power management');
  // If the page is opened from outside, the clients of the port show first.
  await app.openFromOutside(`${port}/port-clients-and-devices/port-allow-list`);
  await expect(app.shown.getByRole('listitem').filter({ hasText: 'Label printer' })).toContainText('Blocked');
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.locator('ion-popover').getByText('Allowed clients and devices').click();

  await app.shown.getByText('Allowed clients and devices list').click();
  await app.shown.getByRole('button', { name: 'Add' }).click();
  await app.shown.getByRole('button', { name: 'Search for new clients and devices' }).click();
  await app.shown.getByRole('checkbox', { name: 'Label printer' }).click();
  await app.shown.getByRole('button', { name: 'Add clients and devices' }).click();
  await expect(app.shown.getByRole('listitem')).toContainText(['COUNTER-PC', 'Label printer']);

  await app.goBack();
  await app.shown.getByRole('switch', { name: 'Allow selected clients and devices' }).click();
  await app.order('owner', { path: '/deviceDetails/', method: 'PUT', status: 400 });
  await app.shown.getByRole('button', { name: 'Done' }).click();
  // After the refused write, the switch has to show the state that still applies, so it is on
  // again. The next tap therefore repeats the same change.
  await expect(app.shown.getByRole('switch')).toBeChecked();
  await app.shown.getByRole('switch').click();
  await app.shown.getByRole('button', { name: 'Done' }).click();
  await expect(app.shown.getByRole('button', { name: 'Done' })).toBeHidden();
  await app.goBack();
  // An address in the list shows that the clients have loaded. Without this wait, an empty list
  // would also pass the check for 'Blocked'.
  await expect(app.shown.getByText('0A:4C:19:7E:30:52')).toBeVisible();
  await expect(app.shown.getByText('Blocked')).toHaveCount(0);
});

/** Opens a page on one of two phones. The cloud shows what the other one has changed by then. */
const open = async (phone: App, path: string) => {
  // A phone that has not opened any page yet still shows 'about:blank'. It signs in on its first
  // use and keeps that session for later calls.
  if (phone.page.url() === 'about:blank') await phone.signIn();
  await phone.forward(5);
  await phone.openFromOutside(path);
};
/**
 * Saves the form without waiting for a result, so the caller can expect either the next page or a
 * message about a failure.
 */
const done = async (phone: App) => {
  await phone.forward(5);
  await phone.shown.getByRole('button', { name: 'Done' }).click();
};

test('two phones change the same port, and neither undoes what the other does', async ({ app, otherPhone }) => {
  const port = `${firstFloor}/ethernet-port/30`;
  await open(app, port);
  await app.shown.getByLabel('Port 30').fill('Plotter');
  await open(otherPhone, port);
  await otherPhone.shown.getByRole('radio', { name: 'Port-based' }).click();
  await otherPhone.shown.getByRole('switch', { name: 'Active' }).click();
  await done(otherPhone);
  await otherPhone.arrive('Switch Details');
  // This page was loaded before the other phone saved, so its form still shows the port as active.
  // Saving must change the name and leave alone the two settings that were not touched here.
  await done(app);
  await app.arrive('Switch Details');

  await open(otherPhone, port);
  await expect(otherPhone.shown.getByLabel('Port 30')).toHaveValue('Plotter');
  // The switch is found by the name 'Inactive', so this tap already proves that the port has
  // stayed switched off. The mode chosen on the other phone is checked after it.
  await otherPhone.shown.getByRole('switch', { name: 'Inactive' }).click();
  await expect(otherPhone.shown.getByRole('radio', { name: 'Port-based' })).toBeChecked();
});

test("a link aggregation that another phone has deleted isn't created again, nor does a new one take ports from others", async ({
  app,
  errors,
  page,
  otherPhone,
}) => {
  // Listens to the first phone alone. The writes of the other phone succeed and must not appear in
  // this list.
  const writes = collectWrites(page);
  const existing = `${firstFloor}/trunk-port/2`;
  await open(app, existing);
  await typeInto(app.shown.getByLabel('Link aggregation 2'), 'Render farm');
  await open(otherPhone, existing);
  await otherPhone.shown.getByRole('button', { name: 'More actions' }).click();
  await otherPhone.page.locator('ion-popover').getByText('Delete this link aggregation').click();
  await otherPhone.page.getByRole('button', { name: 'Delete', exact: true }).click();
  await otherPhone.arrive('Switch Details');
  await done(app);
  await expect(page.getByText('Failed to apply the changes.')).toBeVisible();
  await app.arrive('Switch Details');

  const choosePort = (phone: App, number: number) =>
    phone.shown.getByRole('button', { name: new RegExp(`^Port ${number}\\b`) }).click();
  // The two phones create link aggregations with different numbers, 4 and 3, but choose the same
  // port 31. The one that saves first gets it.
  await open(app, `${firstFloor}/trunk-port/4`);
  await choosePort(app, 31);
  await open(otherPhone, `${firstFloor}/trunk-port/3`);
  await choosePort(otherPhone, 31);
  await done(otherPhone);
  await otherPhone.arrive('Switch Details');
  await done(app);
  await expect(page.getByText('The link aggregation was not added')).toBeVisible();
  // Both attempts of the first phone end with a message and without a write, so the conflict has
  // to be noticed before anything is sent. Each attempt leaves one error.
  expect(writes).toEqual([]);
  expect(errors.splice(0)).toHaveLength(2);
});

test('if the only network of a port is deleted meanwhile, the user has to choose another one', async ({
  app,
  page,
  otherPhone,
}) => {
  await open(app, `${groundFloor}/ethernet-port/12`);
  // Changes the name alone, so the deleted network is not part of what the user has edited. Saving
  // must still notice that the port would be left without a network.
  await app.shown.getByLabel('Port 12').fill('Gate');
  await open(otherPhone, '/site/office/tabs/networks-list');
  await otherPhone.shown.getByText('Cameras').first().click();
  await expect(otherPhone.page).toHaveURL(/network-wired-overview/);
  await otherPhone.shown.getByRole('button', { name: 'More actions' }).click();
  await otherPhone.page.locator('ion-popover').getByText('Delete this network').click();
  await otherPhone.arrive('Networks');

  const writes = collectWrites(page);
  await done(app);
  await expect(page.getByText('The networks chosen here no longer exist.')).toBeVisible();
  await page.locator('ion-toast').getByRole('button').click();
  expect(writes).toEqual([]);
  await app.shown.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Staff' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  // Saves from the same page, which has stayed open after the message. The user has to choose a
  // network but doesn't start over.
  await done(app);
  await app.arrive('Switch Details');
});

test("typed changes aren't lost by a tap on a link, and the loading sign of their saving doesn't cover other pages", async ({
  app,
  page,
}) => {
  await open(app, `${firstFloor}/ethernet-port/30`);
  await app.shown.getByLabel('Port 30').fill('Plotter');
  await app.shown.getByRole('link', { name: 'Management' }).click();
  await expect(page.getByText('Your changes will be lost')).toBeVisible();
  await page.locator('ion-popover').getByRole('button', { name: 'Cancel' }).click();

  // Keeps the write unanswered for 30 seconds, so that saving is still going on when the other
  // page opens.
  await app.order('owner', { path: '/inventory/', method: 'PUT', delayInSeconds: 30 });
  await done(app);
  // The sign has to be seen first, otherwise the later check that it is hidden would prove
  // nothing. It also shows that there was something to save, so cancelling the warning has kept
  // the typed name.
  await expect(page.locator('ion-loading')).toBeVisible();
  await app.openFromOutside('/site/office/inventory/loop-protection');
  await expect(app.shown.getByRole('switch')).toBeVisible();
  await expect(page.locator('ion-loading')).toBeHidden();
});
