/*
 * Checks the lists of connected, watched and blocked clients and the page of a single client. Most
 * paths start in a list, open a client, change it and return, since the list must then show the
 * change and keep its place. Names are saved with PUT requests, which `collectWrites` records,
 * while blocking is a command that the tests follow by its messages and by the numbers on the
 * tabs. Tests that need polling install the page's clock before they sign in.
 */
import { type Locator, type Page } from '@playwright/test';
import { type App, collectWrites, expect, test, typeInto } from './app.ts';

/**
 * Finds the rows that are in the document. In a long list these are fewer than the clients, so
 * their number is that of the clients only in a short one.
 */
const clientsOf = (app: App) => app.shown.locator('app-client-list-row-item ion-item');
/**
 * The order matters, as tests pick tabs by index: 0 is for connected clients, 1 for watched and 2
 * for blocked ones.
 */
const tabs = (app: App) => app.shown.getByRole('navigation').getByRole('button');

/** Slides a row open, to show its actions. */
async function slide(page: Page, row: Locator) {
  // `boundingBox` gives null for a row that isn't visible, so the row must be on screen. In a row
  // 400 pixels wide, the pointer goes down at 280 and up at 40, which is 240 pixels to the left.
  // The ten steps produce moves in between, as a finger does.
  const { x, y, width, height } = (await row.boundingBox())!;
  await page.mouse.move(x + width * 0.7, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width * 0.1, y + height / 2, { steps: 10 });
  await page.mouse.up();
}

test('a client of a network is watched, blocked and unblocked', async ({ app, page }) => {
  await app.signIn('owner');
  await app.shown.getByRole('button', { name: 'active networks' }).click();
  await app.shown.getByRole('button', { name: 'Riverside Things', exact: true }).click();
  await app.shown.getByRole('button', { name: '7 clients' }).click();
  await expect(app.shown.getByText('Clients on Network Riverside Things')).toBeVisible();
  await expect(clientsOf(app)).toHaveCount(7);

  await app.shown.getByText('Lobby speaker').click();
  await expect(app.shown.getByLabel('Client name')).toHaveValue('Lobby speaker');
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.locator('ion-popover').getByText('Add to watchlist').click();
  await expect(page.getByText('Lobby speaker is being added to watchlist')).toBeVisible();
  await app.goBack();

  await slide(page, clientsOf(app).filter({ hasText: 'Lobby speaker' }));
  await app.shown.getByRole('button', { name: 'Block client' }).click();
  await expect(clientsOf(app).filter({ hasText: 'Lobby speaker' })).toContainText('is being disconnected...');

  await app.goBack();
  await app.arrive('Networks');
  await app.goBack();
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  // Four clients are watched at first, since a test below removes one and finds three. The new one
  // makes five. It also counts as the second blocked client, until unblocking brings that number
  // back to one.
  await expect(tabs(app)).toHaveText([/\(\d{3}\)/, '(5)', '(2)']);
  await app.shown.getByRole('button', { name: 'Blocked clients (2)' }).click();
  await app.shown.getByText('Lobby speaker').click();
  await expect(page.getByText('Unblock client Lobby speaker?')).toBeVisible();
  await page.getByRole('button', { name: 'Unblock' }).click();
  await expect(app.shown.getByText('Lobby speaker')).toHaveCount(0);
  await expect(tabs(app).nth(2)).toHaveText('(1)');
});

test('while a client is loading, the list stays usable: the user can go back or open another client', async ({
  app,
  page,
}) => {
  await app.signIn('owner');
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  await expect(clientsOf(app).first()).toBeVisible();
  const waiting = page.getByRole('status', { name: 'Loading' });
  const back = () => app.shown.getByRole('button', { name: 'Back', exact: true }).click();
  // A call can be given up with the button or with the back key of the phone. Each round orders a
  // new call without an answer, so both start from the same state.
  for (const callOff of [back, () => app.pressBackKey()]) {
    await app.order('owner', { path: '/clientDetails/', noAnswer: true });
    await clientsOf(app).nth(1).click();
    await expect(waiting).toBeVisible();
    // The loading sign must not hide that the list is still there.
    await expect(clientsOf(app).nth(1)).toBeInViewport();
    await callOff();
    await expect(waiting).toHaveCount(0);
    await app.arrive('Clients');
  }
  // From here on, clients have to open, so no order for unanswered calls may be left.
  await app.endTrouble('owner');
  const scroller = app.shown.locator('ion-content .inner-scroll');
  // Scrolls first, because a row far from the visible part may not be in the document yet.
  await scroller.evaluate((list) => (list.scrollTop = 2000));
  const farDown = clientsOf(app).filter({ hasText: 'File server' });
  await farDown.click();
  await expect(app.shown.getByLabel('Client name')).toBeVisible();
  await app.goBack();
  await app.arrive('Clients');
  // The focus returns to the row that was opened, so a user of a keyboard or screen reader goes on
  // from there.
  await expect(farDown).toBeFocused();

  // The renamed row can't be found by its old name any more, so the row of another client has to
  // show that the list kept its position.
  const neighbour = app.shown.getByText('Front door lock');
  await farDown.click();
  await typeInto(app.shown.getByLabel('Client name'), 'Zebra printer');
  await app.goBack();
  await expect(farDown).toHaveCount(0);
  await expect(neighbour).toBeInViewport();
  await app.goBack();
  await app.arrive('Tovanel');
});

test('a list of 2,000 clients keeps few rows in the document, and its position while it is polled', async ({
  app,
  page,
}) => {
  await page.clock.install();
  await app.signIn('crowd');
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  // Accepts four digits that begin with 1 or 2, with or without a comma, such as "(1998)" or
  // "(2,000)".
  await expect(tabs(app).first()).toHaveText(/\([12],?\d{3}\)/);
  const scroller = app.shown.locator('ion-content').locator('.inner-scroll');
  await scroller.evaluate((element) => (element.scrollTop = element.scrollHeight / 2));
  // The clock is installed, so this gives the list time to draw the rows of its new position.
  await page.clock.runFor(100);
  // Takes the element 100 pixels to the right of and 33 below the top left corner of the list,
  // goes up to its row and reads the name there. The result is undefined while no row is drawn at
  // that point, which is why the first use polls.
  const topmost = () =>
    scroller.evaluate((element) => {
      const { left, top } = element.getBoundingClientRect();
      return document
        .elementFromPoint(left + 100, top + 33)
        ?.closest('app-client-list-row-item')
        ?.querySelector('b')?.textContent;
    });
  await expect.poll(topmost).toBeTruthy();
  const name = await topmost();
  // The list is read again in this time. If that moved it or drew it from the start, another name
  // would be on top.
  await page.clock.runFor(25_000);
  expect(await topmost()).toBe(name);
  expect(await clientsOf(app).count()).toBeLessThan(70);
});

test('a new client name is saved when the page is left, but only if the user has changed it', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('owner');
  // Records from here on, before the first client is opened, so the empty list below covers all
  // PUT requests of the visits.
  const writes = collectWrites(page);
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  await app.openTab(tabs(app).nth(1));
  const open = (name: string) => app.shown.getByText(name, { exact: true }).click();
  const field = app.shown.getByLabel('Client name');

  await open('Reception till');
  await expect(field).toHaveValue('Reception till');
  // The page can read the client again meanwhile. A value that was only refreshed must not count
  // as a change by the user.
  await page.clock.runFor(12_000);
  await app.goBack();
  await open('Reception till');
  await field.fill('');
  await expect(app.shown.getByRole('alert')).toHaveText('A value is required.');
  // An empty name is invalid, so leaving the page drops it. The next line checks this visit and
  // the one before it together.
  await app.goBack();
  expect(writes).toEqual([]);

  await open('Reception till');
  await field.fill('Till');
  await app.goBack();
  await expect(app.shown.getByText('Till', { exact: true })).toBeVisible();
  // Compares the whole list, so a second write or a further field in the body would fail the test.
  expect(writes.map(({ body }) => body)).toEqual([{ kind: 'clientDetails', name: 'Till' }]);

  // What the user has changed is written once. What somebody else has made of it since shows by itself, and stays.
  await open('Till');
  await typeInto(field, 'Front till');
  await app.shown.getByRole('button', { name: 'through device' }).click();
  await expect(app.shown.getByLabel('Device name')).toBeVisible();
  await expect.poll(() => writes.length).toBe(2);
  // From now on, the client has a name that somebody else seems to have given it. It differs from
  // what was typed, so a page that held on to its own text would show.
  await page.route(/clientDetails\//, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), name: 'Till 2' } });
  });
  await app.goBack();
  await page.clock.runFor(11_000);
  await expect(field).toHaveValue('Till 2');
  await app.goBack();
  await expect(tabs(app).nth(1)).toBeVisible();
  // The two writes are "Till" and "Front till". Leaving the page with "Till 2" in the field must
  // not add a third.
  expect(writes).toHaveLength(2);
});

test('an offline client exists only while it is watched', async ({ app, page }) => {
  await app.signIn('owner');
  await app.shown.getByRole('button', { name: 'connected clients' }).click();
  await app.openTab(tabs(app).nth(1));
  await clientsOf(app).filter({ hasText: 'Cold room sensor' }).click();
  await expect(app.shown.getByText('Watchlisted client is offline')).toBeVisible();
  await expect(app.shown.getByText('Was connected to network')).toBeVisible();
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.locator('ion-popover').getByText('Remove from watchlist').click();
  await expect(clientsOf(app)).toHaveCount(3);
  await expect(app.shown.getByText('Cold room sensor')).toHaveCount(0);
});

test('a failed command shows a message, unless only its answer was lost', async ({ app, errors, page }) => {
  await page.clock.install();
  await app.signIn('owner');
  await app.openFromOutside('/site/office/tabs/clients/client-watchlist');
  const block = async () => {
    await clientsOf(app).filter({ hasText: 'Cold room sensor' }).click();
    await app.shown.getByRole('button', { name: 'More actions' }).click();
    await page.locator('ion-popover').getByText('Block client').click();
  };
  // Enough failures for the browser's own attempts, too.
  await app.order('owner', { method: 'POST', path: '/clientBlacklist$', status: 0, times: 99 });
  await block();
  await expect(page.getByText('Failed to execute the operation.')).toBeVisible();
  // Takes the expected error out of the list, since the `errors` fixture fails a test that leaves
  // any.
  expect(errors.splice(0)).toEqual([expect.stringMatching(/Failed to block client.*clientBlacklist","status":0/)]);
  await app.endTrouble('owner');

  // The client is blocked although the answer is a 504, so the user must see the message of
  // success and not that of a failure.
  await app.order('owner', { method: 'POST', path: '/clientBlacklist$', status: 504, carriedOut: true });
  await block();
  await expect(page.getByText('Cold room sensor is being blocked')).toBeVisible();
  await app.order('owner', { method: 'DELETE', path: '/clientBlacklist/', status: 504, carriedOut: true });
  await app.openTab(tabs(app).nth(2));
  const blocked = app.shown.getByText('Cold room sensor');
  // The blocked client shows only after another reading. This moves the clocks of page and cloud
  // together, which works because the page's clock was installed at the start.
  await app.passTimeUntil(blocked);
  await blocked.click();
  await page.getByRole('button', { name: 'Unblock' }).click();
  // The DELETE was answered with a 504 as well but carried out, so the number falls from two to
  // one.
  await expect(tabs(app).nth(2)).toHaveText('(1)');
  await expect(page.getByText('system error')).toHaveCount(0);
});

test('changes of a client by another phone show, but not in a field that is being edited', async ({
  app,
  otherPhone,
  page,
}) => {
  // Controls the first phone only. The other has a page of its own, whose timers run as usual.
  await page.clock.install();
  for (const phone of [app, otherPhone]) {
    await phone.signIn('owner');
    await phone.openFromOutside('/site/office/tabs/clients/client-watchlist');
    await clientsOf(phone).filter({ hasText: 'Cold room sensor' }).click();
  }
  const field = app.shown.getByLabel('Client name');
  // Leaving the page saves the name, and opening the client by it shows that the list has it and
  // prepares the next call. The first phone must then have received an answer, and half a second
  // more to use it. Otherwise the check that a field stays as it is could pass before the new name
  // arrives.
  const rename = async (name: string) => {
    await otherPhone.shown.getByLabel('Client name').fill(name);
    await otherPhone.goBack();
    await otherPhone.shown.getByText(name).click();
    const polled = page.waitForResponse(/clientDetails/);
    await page.clock.runFor(11_000);
    await polled;
    await page.clock.runFor(500);
  };
  await rename('Thermometer');
  await expect(field).toHaveValue('Thermometer');
  // `fill` leaves the focus in the field, so the user counts as still editing when the next name
  // arrives.
  await field.fill('Cold store');
  await rename('Sensor 2');
  await expect(field).toHaveValue('Cold store');

  // The name is removed together with the client, which is known only while it is watched.
  const chooseAction = async (phone: App, action: string) => {
    await phone.shown.getByRole('button', { name: 'More actions' }).click();
    await phone.page.locator('ion-popover').getByText(action).click();
  };
  await chooseAction(otherPhone, 'Remove from watchlist');
  await expect(otherPhone.page.getByText('is being removed from watchlist')).toBeVisible();
  // This phone removes a client that the other has removed already, while the typed name is still
  // unsaved. Neither may keep the list from opening.
  await chooseAction(app, 'Remove from watchlist');
  await expect(clientsOf(app)).toHaveCount(3);
});

test('each network of a client has its own card, with the traffic there', async ({ app, page }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/clients/client-overview/client-3');
  await expect(app.shown.getByLabel('Client name')).toHaveValue('Telephone exchange');
  await app.shown.getByRole('button', { name: 'Staff', exact: true }).click();
  // The index counts from 0, so this is the second card. Tapping the network must scroll until its
  // name is completely in view.
  const card = app.shown.locator('app-client-connection').nth(1);
  await expect(card.getByText('Staff')).toBeInViewport({ ratio: 1 });
  await card.getByRole('button', { name: 'Transferred' }).click();
  await expect(app.shown.getByText('Session usage of Telephone exchange')).toBeVisible();
  await app.goBack();
  await card.getByRole('button', { name: 'Port 3' }).click();
  await expect(page).toHaveURL(/ethernet-port\/3/);
});

test("a category of a client's traffic opens even if the traffic of the site isn't known yet", async ({ app }) => {
  await app.signIn('owner');
  // The traffic of the site never arrives, so the category has to open with what is known about
  // the client.
  await app.order('owner', { path: '/applicationCategoryUsage$', noAnswer: true });
  await app.openFromOutside('/site/office/clients/client-overview/client-76/client-stats/client-76');
  await app.shown.getByText('Streaming').click();
  await expect(app.shown.getByText('Netflix')).toBeVisible();
  await app.shown.getByRole('button', { name: 'alerts' }).click();
  await app.arrive('Alerts');
  await app.goBack();
  // After the detour to the alerts, the page must still be about this client and not about the
  // whole site.
  await expect(app.shown.getByText("Session usage of Ana's iPhone")).toBeVisible();
});

test("a client leads to its device, also while a slow cloud hasn't listed the devices yet", async ({ app }) => {
  await app.signIn('owner');
  // The pattern ends at `inventory`, so it delays the list of devices. The tap comes before the
  // list is there and must still lead to the page for a stack.
  await app.order('owner', { path: '/inventory$', method: 'GET', delayInSeconds: 3, times: 9 });
  await app.openFromOutside('/site/office/clients/client-overview/client-2');
  await app.shown.getByRole('button', { name: 'through device' }).click();
  await app.arrive('Stack Details');
});
