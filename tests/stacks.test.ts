/*
 * Builds, changes and dissolves stacks of switches and removes devices, with emphasis on answers
 * that fail, come late or get lost. Tests mostly begin on the details page of a device or stack
 * and pick an action from its menu. The page's clock is run forward where polling or a retry
 * should happen, to show that unsaved choices survive it. Delayed answers leave time for a second
 * click or a step back. Collected requests then tell whether something was sent twice.
 */
import { type Page } from '@playwright/test';
import { type App, collectWrites, expect, test } from './app.ts';

/**
 * Installs the clock, signs in and waits until the details page shows, so call it once, at the
 * start of a test. Requests made before it returns belong to the sign-in and the list.
 */
async function openDevice({ app, page }: { app: App; page: Page }, name: string) {
  await page.clock.install();
  await app.signIn('owner');
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await app.shown.getByText(name, { exact: true }).click();
  await expect(app.shown.getByLabel('Device name').first()).toBeVisible();
}

/**
 * The menu entry is searched in the whole page, as the menu isn't part of the page content that
 * app.shown covers. App and page must therefore belong to the same phone.
 */
async function chooseAction({ app, page }: { app: App; page: Page }, name: string) {
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.getByText(name, { exact: true }).click();
}

test('three switches form a stack, also when the first try fails and the answer to the second is lost', async ({
  app,
  page,
  errors,
}) => {
  const sent: unknown[] = [];
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/deviceStacks')) {
      // Keeps one list of roles per call, in the order in which the members were sent.
      sent.push(request.postDataJSON().map((member: Record<string, unknown>) => member.deviceStackRole));
    }
  });
  await openDevice({ app, page }, 'Workshop left');
  await chooseAction({ app, page }, 'Create stack');
  const proceed = app.shown.getByRole('button', { name: 'Add device' });
  await expect(proceed).toBeDisabled();
  await app.shown.getByRole('checkbox', { name: 'Workshop store' }).click();
  await app.shown.getByRole('checkbox', { name: 'Workshop right' }).click();
  // Long enough for the list of devices to be read again. The two ticks must survive it, or the
  // button would be disabled again.
  await page.clock.runFor(25_000);
  await proceed.click();

  const backup = app.shown.getByRole('radio', { name: 'Workshop store' });
  // The device ticked first is proposed as backup, without a click by the user.
  await expect(backup).toBeChecked();
  await app.order('owner', { path: '/deviceStacks$', method: 'POST', status: 500 });
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await expect(app.shown.getByText('is being configured')).toBeVisible();
  await expect.poll(() => sent.length).toBe(1);
  // Gives the app time to deal with the failure. The user is then back at the choice of the
  // backup, which is still as it was.
  await page.clock.runFor(2500);
  await expect(backup).toBeChecked();
  expect(errors.splice(0).join()).toContain('Unable to create stack');

  // A different backup for the second try makes the two calls distinguishable in the list of
  // roles.
  await app.shown.getByRole('radio', { name: 'Workshop right' }).click();
  // A browser repeats a call by itself if the connection breaks. The cloud refuses that, and is asked once whether the
  // stack exists.
  await app.lagBehind(0);
  // The stack is created, but the app doesn't learn it from this call and has to find out in
  // another way.
  await app.order('owner', { path: '/deviceStacks$', method: 'POST', status: 0, carriedOut: true });
  await app.shown.getByRole('button', { name: 'Continue' }).click();
  await expect.poll(() => sent.length).toBe(2);
  await app.passTimeUntil(app.shown.getByText('has been created'));
  // The members come in the order left, store, right. The backup role moves from the second to the
  // third, and a third call would fail the comparison.
  expect(sent).toEqual([
    ['conductor', 'backup', null],
    ['conductor', null, 'backup'],
  ]);

  // The second click must not open the naming step twice or disturb it.
  await app.shown.getByRole('button', { name: 'Give it a name' }).dblclick();
  const name = app.shown.getByLabel('Stack name');
  await page.clock.runFor(1500);
  // The text below is typed on the keyboard, not into a given field, so it would get lost without
  // the focus.
  await expect(name).toBeFocused();
  await page.keyboard.type('Workshop ');
  await name.press('Enter');
  await expect(app.shown.getByText('Backup, Workshop right').first()).toBeVisible();
  await app.goBack();
  await expect(app.shown.getByText('Workshop (3/3)')).toBeVisible();
});

test('members of a stack swap their roles, and one of them leaves', async ({ app, page }) => {
  await openDevice({ app, page }, 'Server room (2/3)');
  const writes = collectWrites(page);
  await app.shown.getByText('Stack management').click();
  // Finds the row by the role it shows, not by device. After a swap the same call returns the row
  // of another switch.
  const member = (role: string) => app.shown.locator('ion-select').filter({ hasText: role });
  // Opens the row that is conductor at that moment and picks the switch to take over the role. The
  // former conductor gets another role in exchange.
  const choose = async (name: string) => {
    await member('Conductor').click();
    await page.getByRole('radio', { name }).click();
    await page.getByRole('button', { name: 'OK' }).click();
  };
  const done = app.shown.getByRole('button', { name: 'Done' });
  await choose('Server room bottom');
  await expect(done).toBeVisible();
  await choose('Server room top');
  // With the top switch as conductor again nothing differs from the saved roles, so there is
  // nothing to save and the button goes.
  await expect(done).toBeHidden();
  await choose('Server room middle');
  // New data from the cloud arrives meanwhile and must not overwrite the roles that aren't saved
  // yet.
  await page.clock.runFor(25_000);
  await expect(member('Backup').getByRole('button')).toHaveAccessibleName('Backup, Server room top');
  // Keeps the first save open for 2 seconds, so that the second click falls into it.
  await app.order('owner', { path: '/deviceStacks/', method: 'PUT', delayInSeconds: 2 });
  await done.click();
  await expect.poll(() => writes.length).toBe(1);
  // Sends the event straight to the button, without Playwright's checks that it is visible,
  // enabled and uncovered. A normal click would wait for those.
  await app.shown.locator('#device-stack-management-page-save-button').dispatchEvent('click');
  await expect(app.shown.getByText('Conductor, Server room middle').first()).toBeVisible();
  // Checked after the new roles are shown, when the first save is over and a second one would have
  // been recorded.
  expect(writes).toHaveLength(1);
  // The order is top, middle, bottom: the top switch hands its role to the middle one and becomes
  // backup.
  expect(writes[0].body.deviceStackMembers).toEqual([
    { deviceId: expect.any(String), deviceStackRole: 'backup' },
    { deviceId: expect.any(String), deviceStackRole: 'conductor' },
    { deviceId: expect.any(String), deviceStackRole: 'member1' },
  ]);

  await app.shown.getByText('Stack management').click();
  await app.arrive('Stack Management');
  await chooseAction({ app, page }, 'Remove from stack');
  await app.arrive('Remove Member, Server room bottom');
  await app.shown.getByRole('button', { name: 'Remove' }).click();
  await page.locator('#device-stack-remove-confirm').click();
  // The remaining conductor has to show first. On a page that is still empty, the count of zero
  // below would prove nothing.
  await expect(member('Conductor')).toBeVisible();
  await expect(member('Member')).toHaveCount(0);
});

test('a device is removed after a warning, even if the answer is lost', async ({ app, page, errors }) => {
  await openDevice({ app, page }, 'Archive');
  await chooseAction({ app, page }, 'Remove from inventory');
  await app.order('owner', { path: '/inventory/', method: 'DELETE', status: 400 });
  // Used for both tries, so the warning about internet access has to appear again after the
  // failure.
  const remove = async () => {
    await app.shown.getByRole('button', { name: 'Remove' }).click();
    const question = page.getByRole('dialog').filter({ hasText: 'remove Archive from the inventory?' });
    await expect(question).toContainText('could temporarily lose internet access');
    await question.getByRole('button', { name: 'Remove' }).click();
  };
  await remove();
  await expect(page.locator('ion-loading')).toBeVisible();
  // Takes the page past the refused removal, so that the loading sign can go and the button can be
  // used again.
  await page.clock.runFor(10_500);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect.poll(() => errors.splice(0).join()).toContain('Delete device failed');
  // The device is really removed this time although the app receives an error, and it must end up
  // in the list all the same.
  await app.order('owner', { path: '/inventory/', method: 'DELETE', status: 504, carriedOut: true });
  await remove();
  // Proves that the list is loaded. Only then does the absence of the other name mean something.
  await expect(app.shown.getByText('Lobby')).toBeVisible();
  await expect(app.shown.getByText('Archive')).toHaveCount(0);
});

test('who goes back while a device or stack is being removed gets to the list without a message', async ({
  app,
  page,
}) => {
  await page.clock.install();
  await app.signIn();
  for (const [name, action] of [
    ['Archive', 'Remove from inventory'],
    ['Server room (2/3)', 'Unstack'],
  ]) {
    await app.openFromOutside('/site/office/tabs/inventory/device-list');
    await app.shown.getByText(name, { exact: true }).click();
    // The label reads "Device name" in the first round and "Stack name" in the second.
    await expect(app.shown.getByLabel(/(Device|Stack) name/).first()).toBeVisible();
    await chooseAction({ app, page }, action);
    await app.arrive(action);
    // One pattern serves both rounds, as devices and stacks are deleted at different addresses.
    // The delay keeps the removal running while the back key is pressed.
    await app.order('owner', { path: '/(inventory|deviceStacks)/', method: 'DELETE', delayInSeconds: 2 });
    // Found by its element, since its label differs between the two actions.
    await app.shown.locator('ion-footer ion-button').click();
    const confirm = page.getByRole('dialog').getByRole('button').last();
    await confirm.click();
    await expect(confirm).toBeHidden();
    await expect(page.locator('ion-loading')).toBeVisible();
    await app.pressBackKey();
    // The back key leaves the page of the action and leads to the details: the address ends in
    // "-details/" and one more part. The list opens later, when the removal is done.
    await expect(page).toHaveURL(/-details\/[^/]+$/);
    await app.passTimeUntil(app.shown.getByText('Lobby'));
    // Time for a late message to appear before the messages are counted.
    await page.clock.runFor(1000);
    // Without a retry, since messages close by themselves.
    expect(await app.message.count(), name).toBe(0);
  }
});

test('when another phone dissolves the open stack, the list of devices opens', async ({ app, otherPhone }) => {
  // Controls the time of the first phone only. The other one runs in real time.
  await app.page.clock.install();
  for (const phone of [app, otherPhone]) {
    await phone.signIn();
    await phone.openFromOutside('/site/office/tabs/inventory/device-list');
    await phone.shown.getByText('Server room (2/3)').click();
    await expect(phone.shown.getByLabel('Stack name')).toHaveValue('Server room');
  }
  // The first phone goes one page deeper, so the end of the stack has to be noticed there as well.
  await app.shown.getByText('Stack management').click();
  await expect(app.shown.getByText('Roles')).toBeVisible();

  await chooseAction({ app: otherPhone, page: otherPhone.page }, 'Unstack');
  await otherPhone.shown.getByRole('button', { name: 'Unstack' }).click();
  await otherPhone.page.locator('#device-stack-remove-confirm').click();
  await app.passTimeUntil(app.shown.getByText('Lobby'));
  await app.arrive('Inventory');
  await expect(app.message).toContainText('This stack is no longer there.');
  // The second argument is the text shown if the check fails. The phone that dissolved the stack
  // needs no notice.
  await expect(otherPhone.message, 'who did it knows').toBeHidden();
});

test('a member can be removed from a stack only on the page of the stack', async ({ app, page }) => {
  await app.signIn();
  await app.openFromOutside('/site/office/inventory/loop-protection');
  await app.shown.getByText('Server room top').first().click();
  await app.arrive('Switch Details');
  // The member's address is read from the page, since its id isn't known to the test.
  const member = new URL(page.url()).pathname;
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await expect(page.locator('ion-popover')).toContainText('Restart');
  // Checked after "Restart" has appeared, because an empty menu would pass as well.
  await expect(page.locator('ion-popover')).not.toContainText(/Remove|local management|stack/);
  // Leaves the member's page first, so that reaching its address below is the work of the app and
  // not a leftover.
  await app.openFromOutside('/site/office/home');
  await app.openFromOutside(`${member}/device-action/remove`);
  // The page for removal sends the user to the details of the member, even if its address is
  // opened directly.
  await expect(page).toHaveURL(member);
});
