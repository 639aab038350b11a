/*
 * Follows networks through their life: creating, editing, sharing between two phones, and
 * deleting. Most tests open a network from the list, change it and press Done, which is offered
 * only for a valid change. Several tests order a special answer from the cloud beforehand, such as
 * an error, a delay or a lost reply, to see that the app neither saves twice nor gets stuck. Where
 * a second phone takes part, both sign in as the same user, and the first one learns of changes as
 * time passes.
 */
import { type App, expect, test, typeInto } from './app.ts';

test('a new guest network isolates its guests', async ({ app }) => {
  await app.signIn('owner');
  await app.shown.getByText('active networks').click();
  await app.shown.getByRole('button', { name: 'Create Network' }).click();
  await app.shown.getByText('Wireless', { exact: true }).click();
  await app.shown.getByText('Guest', { exact: true }).click();

  const done = app.shown.getByText('Done');
  const name = app.shown.getByLabel('Network name');
  const password = app.shown.getByLabel('Network password');
  await typeInto(name, 'Riverside Guest');
  await expect(app.shown.getByText('That name is already being used.')).toBeVisible();
  await name.clear();
  // Types key by key, so the error has to disappear while the name is being changed.
  await name.pressSequentially('Quayside café');
  await expect(app.shown.getByText('That name is already being used.')).toBeHidden();
  await typeInto(password, 'short');
  await expect(app.shown.getByText('Use at least 8 characters.')).toBeVisible();
  await expect(done).toBeHidden();
  await app.shown.getByText('Open', { exact: true }).first().click();
  // The name contains a hyphen that doesn't break, written as an escape because it looks like an
  // ordinary one, which wouldn't match.
  await app.shown.getByRole('switch', { name: 'Wi\u2011Fi Enhanced Open' }).click();
  await expect(app.shown.getByRole('switch', { name: 'Guest portal' })).toBeChecked();
  await done.click();

  // The name alone matches two buttons, the one that unfolds the entry and the one that opens the
  // network. Only the first has an expanded state.
  await app.shown.getByRole('button', { name: 'Quayside café', expanded: false }).click();
  await expect(app.shown.getByText('Wi\u2011Fi Enhanced Open')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Quayside café Guest network' }).click();
  await expect(app.shown.getByText('Customize guest portal')).toBeVisible();
  await app.shown.getByText('More options').click();
  await expect(app.shown.getByText('Specific to this wireless network')).toBeVisible();
  await app.shown.getByText('Restricted access').click();
  // A restricted guest may reach the Internet but not the local network, without the user having
  // set either.
  await expect(app.shown.getByRole('switch', { name: 'Allow Internet access' })).toBeChecked();
  await expect(app.shown.getByRole('switch', { name: 'Allow network access' })).not.toBeChecked();
});

test("a new network doesn't count as wireless if the page for wireless networks can't open", async ({ app }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  await app.shown.getByRole('button', { name: 'Create Network' }).click();
  // The order must come before the tap, which triggers the request. It applies to one call, so the
  // second tap below succeeds.
  await app.order('owner', { path: 'defaultNetworkSummary', status: 500 });
  await app.shown.getByText('Wireless', { exact: true }).click();
  await expect(app.message).toBeVisible();
  // The choice has to fall back to wired. Otherwise the form would claim a type whose page never
  // opened.
  await expect(app.shown.getByRole('radio', { name: 'Wired', exact: true })).toBeChecked();
  await app.shown.getByText('Wireless', { exact: true }).click();
  await expect(app.shown.getByLabel('Network password')).toBeVisible();
});

test('changes on the sub-pages of a network are saved only by Done, and discarded by going back', async ({ app }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  const done = app.shown.getByText('Done');
  const openOptions = async () => {
    await app.shown.getByRole('button', { name: 'Riverside Secure Employee network' }).click();
    await app.shown.getByText('More options').click();
    await app.shown.getByText('Wireless options').click();
  };
  const options = app.shown.locator('app-link-item-block').filter({ hasText: 'Wireless options' });

  await openOptions();
  await app.shown.getByRole('checkbox', { name: '2.4 GHz' }).click();
  // 5 GHz is now the only band left, so it can't be switched off too.
  await expect(app.shown.getByRole('checkbox', { name: '5 GHz' })).toBeDisabled();
  await app.goBack();
  await expect(options).toContainText('Available in 5 GHz only');
  await expect(done).toBeVisible();
  const name = app.shown.getByLabel('Network name');
  await typeInto(name, 'Vault');
  // Opens the sub-page and leaves it without a change, to show that this doesn't overwrite the
  // name typed before.
  await options.click();
  await app.goBack();
  await expect(name).toHaveValue('Vault');
  await expect(done).toBeVisible();
  await name.fill('');
  await expect(done).toBeHidden();
  // Drops the name and the band together, so the second round starts from the saved network with
  // both bands on.
  await app.shown.getByRole('button', { name: 'Cancel' }).click();

  await openOptions();
  await app.shown.getByRole('checkbox', { name: '2.4 GHz' }).click();
  await app.goBack();
  await options.click();
  await app.shown.getByRole('checkbox', { name: '2.4 GHz' }).click();
  await app.goBack();
  await expect(options).toContainText('Available in 2.4 GHz and 5 GHz');
  // Done depends on the difference from the saved network, not on whether something was touched.
  // Switching a band off and on again leaves nothing to save.
  await expect(done).toBeHidden();
});

/**
 * Opens a network of the office site by the accessible name of its entry in the list. It returns
 * only when the name field is visible, so the caller can edit at once.
 */
const openNetwork = async (app: App, name: string) => {
  await app.openFromOutside('/site/office/network/network-list');
  await app.shown.getByRole('button', { name }).click();
  await expect(app.shown.getByLabel('Network name')).toBeVisible();
};

test("an operator sees how a network is protected, but can't change it", async ({ app }) => {
  await app.signIn('operator');
  await openNetwork(app, 'Riverside Secure Employee network');
  await expect(app.shown.getByText('WPA2 Enterprise')).toBeVisible();
  await expect(app.shown.getByText('WPA2 + WPA3 Enterprise')).toBeHidden();
  // A hidden check also passes if there is no such element, so this means that no switch is
  // offered at all.
  await expect(app.shown.getByRole('switch')).toBeHidden();
  await expect(app.shown.getByLabel('Network name')).not.toBeEditable();
  await expect(app.shown.getByLabel('Shared Secret')).toBeHidden();
});

test('a port assigned to a network on one phone stays assigned when another phone renames the network', async ({
  app,
  otherPhone,
}) => {
  const port = app.shown.getByRole('button', { name: 'Port 12,' });
  const openPorts = async () => {
    await app.shown.getByText('More options').click();
    await app.shown.getByText('Network assignment').click();
  };
  await app.page.clock.install();
  await app.signIn('owner');
  await otherPhone.signIn('owner');
  await openNetwork(app, 'Management (default)');
  // Both phones must have the network open before the port changes. The second phone then works
  // with a state in which port 12 isn't assigned yet, and saving its new name must not bring that
  // state back.
  await openNetwork(otherPhone, 'Management (default)');

  await openPorts();
  await port.tap();
  await expect(port).toHaveAccessibleName('Port 12, Untagged');
  await app.goBack();
  await app.shown.getByText('Done').click();
  await app.arrive('Networks');
  await app.forward(5);
  await otherPhone.shown.getByLabel('Network name').fill('Devices');
  await otherPhone.shown.getByText('Done').click();
  await otherPhone.arrive('Networks');

  // The first phone isn't told about the new name directly, so its clock is run on until the list
  // shows it.
  await app.passTimeUntil(app.shown.getByRole('button', { name: 'Devices (default)' }));
  await openNetwork(app, 'Devices (default)');
  await openPorts();
  await expect(port).toHaveAccessibleName('Port 12, Untagged');
});

test('a network is created only once if the answer is lost', async ({ app }) => {
  // A browser repeats a call by itself if the connection breaks. The cloud refuses that, and is asked once whether the
  // network exists.
  await app.lagBehind(0);
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  // Each row is tried from an empty form. A row with a VLAN uses the page for wired networks, and
  // the one without it uses the page for wireless networks, which needs a password.
  for (const [name, vlan, status] of [
    ['Tills', '44', 504],
    ['Doors', '45', 0],
    ['Garden', '', 0],
  ] as const) {
    await app.openFromOutside(`/site/office/network/network-${vlan ? 'wired' : 'wireless'}-overview`);
    await typeInto(app.shown.getByLabel('Network name'), name);
    if (vlan) await app.shown.getByLabel('VLAN').fill(vlan);
    else await app.shown.getByRole('textbox', { name: 'Password' }).fill('quiet-orchard-7');
    // The network is created although the app doesn't get a proper answer. The pattern covers the
    // addresses for both kinds of network.
    await app.order('owner', { method: 'POST', path: '/(wiredNetworks|networksSummary)$', status, carriedOut: true });
    await app.shown.getByText('Done').click();
    // Two matches would mean that the network was created twice, and none that it was lost. The
    // start of the name is anchored, so other networks can't match by accident.
    await expect(app.shown.getByRole('button', { name: new RegExp(`^${name} (VLAN|Employee)`) })).toHaveCount(1);
    await expect(app.page.getByText('Failed to')).toBeHidden();
  }
});

test('more taps on Done, until the page has closed, create no second network', async ({ app, page }) => {
  const answers: string[] = [];
  page.on('response', (response) => response.request().method() === 'POST' && answers.push(response.url()));
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-wired-overview');
  await typeInto(app.shown.getByLabel('Network name'), 'Tills');
  // Slows down the reading of the list after the network is created, which keeps the page open
  // long enough for another tap.
  await app.order('owner', { method: 'GET', path: '/wiredNetworks$', delayInSeconds: 1, times: 9 });
  // Forgets the calls made while signing in, so that only those caused by Done are counted.
  answers.splice(0);
  // Holds on to the element itself. A locator would search again and might find nothing, or
  // another button, once the page is closing.
  const done = (await app.shown.getByText('Done').elementHandle())!;
  await done.click();
  await expect.poll(() => answers.length).toBe(1);
  // Sends the event straight to the button. A normal click would wait until nothing covers it, and
  // the moment to be tested would be over.
  await done.dispatchEvent('click');
  await page.waitForURL(/network-list$/);
  await done.dispatchEvent('click');
  await app.arrive('Networks');
  // Comparing the whole list proves that exactly one creating request was answered, despite three
  // taps.
  expect(answers).toEqual([expect.stringMatching(/\/wiredNetworks$/)]);
});

test('when another phone deletes the open network, the list opens with an explanation', async ({ app, otherPhone }) => {
  await app.page.clock.install();
  await app.signIn('owner');
  await otherPhone.signIn('owner');
  await openNetwork(app, 'Cameras VLAN 50');
  await openNetwork(otherPhone, 'Cameras VLAN 50');
  await otherPhone.shown.getByRole('button', { name: 'More actions' }).click();
  await otherPhone.page.getByText('Delete').click();
  await app.passTimeUntil(app.shown.getByRole('button', { name: 'Staff VLAN 20' }));
  await expect(app.shown.getByRole('button', { name: 'Cameras VLAN 50' })).toBeHidden();
  await expect(app.page.getByText('This network is no longer there.')).toBeVisible();
  await otherPhone.arrive('Networks');
  // The explanation is only for the phone that was surprised by the deletion, not for the one that
  // asked for it.
  await expect(otherPhone.message).toBeHidden();
});

test('a notification opens its page while a network is being saved, without the loading sign', async ({
  app,
  page,
}) => {
  await app.signIn('owner');
  await openNetwork(app, 'Cameras VLAN 50');
  await typeInto(app.shown.getByLabel('Network name'), 'Eyes');
  await app.order('owner', { method: 'PUT', path: '/wiredNetworks', delayInSeconds: 30 });
  await app.shown.getByText('Done').click();
  await expect(page.locator('ion-loading')).toBeVisible();
  await app.openFromOutside('/site/office/inventory/loop-protection');
  // The save is held back for 30 seconds, so a sign that disappears within 10 has gone because of
  // the new page and not because the save has finished.
  await expect(page.locator('ion-loading')).toBeHidden({ timeout: 10_000 });
  await expect(app.shown.getByRole('switch')).toBeVisible();
});
