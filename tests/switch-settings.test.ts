/*
 * Changes settings of switches and their ports through the pages, and checks both what is shown
 * and what is sent to the cloud. The list from collectWrites fills while the test goes on, so the
 * place of that call decides which writes are counted. Refused or slow answers are arranged with
 * app.order just before the click that they are meant for. Several tests open a page a second time
 * to see that a setting was kept.
 */
import { collectWrites, expect, test, typeInto } from './app.ts';

const inventory = '/site/office/inventory';
const groundFloor = `${inventory}/device-details/office-device-5`;
const firstFloor = `${inventory}/device-details/office-device-6`;

test('a power schedule can end after midnight', async ({ app, page }) => {
  await app.signIn();
  await app.openFromOutside('/site/office/tabs/inventory/device-list');
  const writes = collectWrites(page);
  const openSchedule = async () => {
    await app.shown.getByRole('button', { name: 'More actions' }).click();
    await page.locator('ion-popover').getByText('Power schedule').click();
  };
  // Anchored at the start only, so that a day is still found when its hours follow the name.
  const day = (name: string) => app.shown.getByRole('button', { name: new RegExp(`^${name}`) });

  await openSchedule();
  await app.shown.getByText('Variable').click();
  await day('Friday').click();
  await app.shown.getByRole('switch', { name: 'Active' }).click();
  await app.shown.getByText('Active between').click();
  await app.shown.getByRole('button', { name: 'End time' }).click();
  const columns = page.locator('ion-picker-column');
  // The count is awaited first because all() takes the columns that exist at that moment, without
  // waiting.
  await expect(columns).toHaveCount(3);
  const [hours, , halves] = await columns.all();
  // Without exact, '2' would match '12' as well.
  await hours.getByText('2', { exact: true }).click();
  await halves.getByText('AM').click();
  await page.getByRole('button', { name: 'OK' }).click();
  // The schedule starts at 9:00 AM, so an end at 2:00 AM can only be on the following day.
  await expect(app.shown.getByText('Next day')).toBeVisible();
  await app.goBack();
  // The range is shown split at midnight: Friday gets 9:00 AM to 11:59 PM, and the two hours left
  // over appear under Saturday.
  await expect(day('Friday')).toContainText('9:00 AM - 11:59 PM');
  await expect(day('Saturday')).toContainText('12:00 AM - 2:00 AM');
  // Nothing was saved while the schedule had no hours: all ports would have lost their power.
  expect(writes).toEqual([]);

  await app.goBack();
  // Opened again to see that the hours survive leaving the page. This visit changes nothing.
  await openSchedule();
  await expect(day('Saturday')).toContainText('12:00 AM - 2:00 AM');
  await day('Saturday').click();
  await expect(app.shown.getByText('A schedule set on the previous day carries over')).toBeVisible();
  await app.goBack();
  await app.goBack();
  await app.arrive('Inventory');
  // One write for both visits: the second one, which only looked at Saturday, must not add
  // another.
  expect(writes).toHaveLength(1);
});

test('the power of a port and the schedule that it follows are saved with the port', async ({ app, page }) => {
  await app.signIn();
  await app.openFromOutside(`${groundFloor}/ethernet-port/12/details`);
  const writes = collectWrites(page);
  const openPower = async () => {
    await app.shown.getByRole('button', { name: 'More options' }).click();
    await app.shown.getByText('Power management').click();
  };
  await openPower();
  await app.shown.getByRole('radio', { name: 'Critical' }).click();
  await app.shown.getByRole('switch', { name: 'Use site power schedule' }).click();
  await app.shown.getByText('Edit site power schedule').click();
  await app.shown.getByRole('checkbox', { name: 'Monday' }).click();
  await app.shown.getByText('PoE ports schedule').click();
  await app.shown.getByRole('button', { name: 'Ground floor' }).click();
  // The port already counts as following the schedule, although neither the port nor the schedule
  // has been saved yet.
  await expect(app.shown.getByRole('button', { name: 'Port 12', pressed: true })).toBeVisible();
  await app.goBack();
  await app.goBack();
  await app.goBack();
  // Going back through the pages keeps the changes but sends nothing. That is left to Done.
  expect(writes).toEqual([]);
  await app.shown.getByRole('button', { name: 'Done' }).click();
  await app.arrive('Switch Details');
  // The fifth piece of the path tells what was written: 'a/b/c/d/e' gives 'e'. The order is
  // checked too: the schedule goes out before the port that follows it.
  expect(writes.map(({ path }) => path.split('/').at(4))).toEqual(['poeSchedule', 'inventory']);

  // The port is opened anew, so that the values come from what was saved and not from the form
  // that was just left.
  await app.openFromOutside(`${groundFloor}/ethernet-port/12/details`);
  await openPower();
  await expect(app.shown.getByRole('radio', { name: 'Critical' })).toBeChecked();
  await expect(app.shown.getByRole('switch', { name: 'Use site power schedule' })).toBeChecked();
});

test('a port that is switched to the power schedule and back always has power', async ({ app, page }) => {
  await app.signIn();
  await app.openFromOutside(`${groundFloor}/ethernet-port/12/details`);
  await app.shown.getByRole('button', { name: 'More options' }).click();
  await app.shown.getByText('Power management').click();
  const followsSchedule = app.shown.getByRole('switch', { name: 'Use site power schedule' });
  await followsSchedule.click();
  await app.shown.getByText('Edit site power schedule').click();
  await app.shown.getByRole('checkbox', { name: 'Monday' }).click();
  await app.goBack();
  // Takes back the first click on this switch, while the change of Monday stays.
  await followsSchedule.click();
  await app.goBack();
  const writes = collectWrites(page);
  await app.shown.getByRole('button', { name: 'Done' }).click();
  await app.arrive('Switch Details');
  // Only the schedule is sent. The port ends with the setting it began with, so there is nothing
  // to write for it.
  expect(writes.map(({ path }) => path.split('/').at(4))).toEqual(['poeSchedule']);

  await app.openFromOutside(`${groundFloor}/ethernet-port/12/details`);
  await app.shown.getByRole('button', { name: 'More options' }).click();
  await expect(app.shown.getByText('Always available')).toBeVisible();
});

test('the traffic of two ports is copied to a third one until that is stopped', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn();
  await app.openFromOutside(`${firstFloor}/port-mirroring`);
  const start = app.shown.getByRole('button', { name: 'Start mirroring' });
  await app.shown.getByRole('radio', { name: 'Ports' }).click();
  // Choosing ports as the source without picking one is an error, and the start stays disabled
  // until there is one.
  await expect(app.shown.getByText('At least one source port must be selected')).toBeVisible();
  await expect(start).toBeDisabled();
  for (const port of ['Port 11', 'Port 12']) await app.shown.getByRole('button', { name: port }).click();

  // The first attempt is refused, and the button to start must be there again three seconds later.
  // The order is used up by then, so the second click goes through.
  await app.order('owner', { path: '/inventory/', method: 'PUT', status: 400 });
  await start.click();
  await page.clock.runFor(3000);
  await expect(start).toBeVisible();
  // Read inside the page, because its clock is the installed one. The clock of the test process
  // knows nothing of the time that is skipped.
  const getTime = () => page.evaluate(() => Date.now());
  const begin = await getTime();
  await start.click();
  await app.passTimeUntil(app.shown.getByRole('button', { name: 'Stop mirroring' }));
  // The switch takes a while to begin.
  expect((await getTime()) - begin).toBeGreaterThan(10_000);
  // The source can't be changed while the mirroring runs.
  await expect(app.shown.getByRole('radio', { name: 'Network' })).toBeDisabled();

  await app.openFromOutside(firstFloor);
  const notice = app.shown.getByText('Port mirroring is activated');
  await expect(notice).toBeVisible();
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.locator('ion-popover').getByText('Port mirroring').click();
  await app.shown.getByRole('button', { name: 'Stop mirroring' }).click();
  await expect(page.locator('ion-loading')).toBeVisible();
  // Pressed while the loading indicator covers the page. The stop must still finish: the indicator
  // goes, the details of the switch appear and the notice is gone.
  await app.pressBackKey();
  // This timeout is real time of the test runner, not time of the page's clock.
  await expect(page.locator('ion-loading')).toHaveCount(0, { timeout: 5000 });
  await app.arrive('Switch Details');
  await expect(notice).toBeHidden();
});

test('the router gets an address that no other network has', async ({ app }) => {
  await app.signIn();
  await app.openFromOutside(`${inventory}/device-stack-details/server-room/switch-routing`);
  await app.shown.getByRole('button', { name: 'Payments' }).click();
  await app.arrive('Payments');
  await app.shown.getByRole('switch').click();
  await app.shown.getByRole('radio', { name: 'Static' }).click();
  const address = app.shown.getByLabel('Network IP address');
  await address.fill('192.168.20.9');
  // An address that is taken gives an error and hides Done, so it can't be saved.
  await expect(app.shown.getByText('This network IP address is already being used')).toBeVisible();
  await expect(app.shown.getByRole('button', { name: 'Done' })).toBeHidden();
  await typeInto(address, '10.20.30.1');
  await app.shown.getByRole('button', { name: 'Done' }).click();
  await expect(app.shown.getByRole('button', { name: 'Payments' })).toContainText('Routable 10.20.30.1/24');
});

test('a refused change of the loop protection is taken back, and the last one counts', async ({ app, page }) => {
  await app.signIn();
  await app.openFromOutside(`${inventory}/loop-protection`);
  const protection = app.shown.getByRole('switch');
  const nextRefusal = () => page.waitForResponse((response) => response.status() === 400);
  await app.order('owner', { path: '/spanningTree$', method: 'PUT', status: 400 });
  // The wait is listed first so that it is listening before the click. Started afterwards, it
  // could miss a quick answer.
  await Promise.all([nextRefusal(), protection.click()]);
  // The click turned the protection off, and the refusal has to turn it on again.
  await expect(protection).toBeChecked();

  await app.shown.getByText('Bridge priority assignments').click();
  await app.order('owner', { path: '/spanningTree$', method: 'PUT', status: 400 });
  const select = app.shown.locator('ion-select');
  const choose = async (value: string) => {
    await select.click();
    // Bridge priorities are multiples of 4096, so without exact the text '4096' would also match
    // 40960.
    await page.getByRole('radio', { name: value, exact: true }).click();
    await page.getByRole('button', { name: 'OK' }).click();
  };
  await Promise.all([nextRefusal(), choose('4096')]);
  // While the user reads the message.
  await expect(select.getByRole('button')).toHaveAccessibleName(/ 4096$/);
  // Afterwards the select falls back to 32768, the value from before the refused choice.
  await expect(select.getByRole('button')).toHaveAccessibleName(/ 32768 /);
  // Collected from here on, so the refused write isn't counted below.
  const writes = collectWrites(page);
  await choose('4096');
  await expect(app.shown.getByRole('heading', { name: 'Bridge priority 4096' })).toBeVisible();

  // The delay keeps one answer open while the next values are chosen, so that the choices overlap.
  await app.order('owner', { path: '/spanningTree$', method: 'PUT', delayInSeconds: 3 });
  await choose('8192');
  await choose('4096');
  // No choice is skipped or reordered, even though 4096 is chosen, left and chosen again.
  await expect.poll(() => writes.map(({ body }) => body['stpBaseBridgePriority'])).toEqual([4096, 8192, 4096]);
  // A late answer to the choice of 8192 must not replace the last one.
  await expect(select.getByRole('button')).toHaveAccessibleName(/ 4096$/);
});
