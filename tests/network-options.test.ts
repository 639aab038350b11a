/*
 * Tests the options on the deeper pages of a network: schedule, access and RADIUS. The tests open
 * a network, change something on a sub-page and go back, and then look at the summary, at whether
 * Done is offered, or at the data that is sent. Going back keeps a change as a draft, Cancel drops
 * it, and Done sends it. The list of allowed clients is different, because it is saved at once.
 */
import { collectWrites, expect, test, typeInto } from './app.ts';

test('a schedule past midnight continues on the next day, and is saved with the network', async ({ app, page }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  await app.shown.getByRole('button', { name: 'Meeting Rooms Employee network' }).click();
  await app.shown.getByText('More options').click();
  await app.shown.getByText('Network access schedule').click();

  await app.shown.getByRole('button', { name: 'Friday 8:00 AM - 4:00 PM' }).click();
  await app.shown.getByRole('button', { name: 'End time: 4:00 PM' }).click();
  // Changes 4:00 PM to 4:00 AM. That is before the start at 8:00 AM, so the end can only be on the
  // following day.
  await page.locator('ion-picker-column').last().getByText('AM', { exact: true }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(app.shown.getByText('Next day')).toBeVisible();
  await app.goBack();
  await app.shown.getByRole('button', { name: 'Saturday' }).click();
  // The overlap is shown on Saturday as well, although only Friday was edited.
  await expect(app.shown.getByText('A schedule set on the previous day carries over from')).toContainText('4:00 AM');
  await app.goBack();
  await app.goBack();

  // Collecting starts just before Done, so the first entry is the request that saves the network.
  const writes = collectWrites(page);
  await app.shown.getByText('Done').click();
  await app.arrive('Networks');
  const { activeSchedule, weekSchedule } = writes[0].body;
  expect(activeSchedule).toBe('week');
  // Only Friday is compared. The end stays 04:00 under Friday, so the step into Saturday follows
  // from the end being earlier than the start.
  expect(weekSchedule).toMatchObject({ schedulePerWeekdayMap: { friday: { startTime: '08:00', endTime: '04:00' } } });
});

test('a network is limited to chosen clients, and a search finds new ones that try to connect', async ({
  app,
  page,
}) => {
  // Lets the test run the timers of the search forward instead of waiting for them.
  await page.clock.install();
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  await app.shown.getByRole('button', { name: 'Riverside Things Employee network' }).click();
  await app.shown.getByText('More options').click();
  await app.shown.getByText('Network access', { exact: true }).click();
  await app.shown.getByText('Allowed clients list').click();
  await expect(app.shown.getByText('Front door lock')).toBeVisible();

  const writes = collectWrites(page);
  await app.shown.locator('ion-fab-button').click();
  await app.shown.getByRole('button', { name: 'Search for new clients' }).click();
  await expect(app.shown.getByText('discovered on Riverside Things')).toBeVisible();
  // The search switches this flag on in the cloud, and it must be off again at the end. Polling is
  // needed because the request may not have been sent yet, in which case there is no last entry.
  await expect.poll(() => writes.at(-1)?.body.isExtendAllowListEnabled).toBe(true);
  await app.forward(10);
  await page.clock.runFor(11_000);
  await app.shown.getByRole('checkbox', { name: 'Visitor counter' }).click();
  await expect(app.shown.getByText('The maximum wireless clients per allowed list')).toBeVisible();
  // One more client fills the list, so the remaining ones can't be ticked any more.
  await expect(app.shown.getByRole('checkbox', { checked: false }).first()).toBeDisabled();

  // The user looks at the alerts while the client is being added.
  await app.order('owner', { path: 'addToAllowList', delayInSeconds: 1 });
  // The waiting starts before the click, so that the answer can't arrive unnoticed. It is awaited
  // further down, when the alerts are already on the screen.
  const added = page.waitForResponse(/addToAllowList/);
  await app.shown.getByRole('button', { name: 'Add client' }).click();
  await app.shown.locator('app-alerts-button ion-button').click();
  await app.arrive('Alerts');
  await added;
  await page.clock.runFor(1000);
  await app.goBack();
  await expect(app.shown.getByText('Front door lock')).toBeVisible();
  await expect(app.shown.getByText('Visitor counter')).toBeVisible();
  // The flag has to be cleared even though the user was on another page when the client was added.
  await expect.poll(() => writes.at(-1)?.body.isExtendAllowListEnabled).toBe(false);

  await app.goBack();
  await app.goBack();
  await expect(app.shown.getByText('Unrestricted access, Allowed clients only')).toBeVisible();
  // The clients were saved by their own requests, so nothing is left for Done to save.
  await expect(app.shown.getByText('Done')).toBeHidden();
});

test('a restriction without any allowed destination shows an error', async ({ app }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  await app.openFromOutside('/site/office/network/network-wired-overview/staff');
  // This entry on the page of the network also shows the current choice, which is how the test
  // sees whether a draft was kept.
  const access = app.shown.locator('app-link-item-block').filter({ hasText: 'Network access' });
  await app.shown.getByText('More options').click();
  await access.click();
  await app.shown.getByText('Restricted access', { exact: true }).click();
  const toggle = (name: string) => app.shown.getByRole('switch', { name });
  const noDestination = app.shown.getByText('At least one destination must be allowed');
  const noAddress = app.shown.getByText('At least one IP address must be added');

  // With both general destinations off, nothing can be reached and the first error appears.
  // Allowing specific addresses replaces it with the second error, because the list of addresses
  // is still empty.
  await toggle('Allow Internet access').click();
  await toggle('Allow network access').click();
  await expect(noDestination).toBeVisible();
  await toggle('Allow specific IP address').click();
  await expect(noDestination).toBeHidden();
  await expect(noAddress).toBeVisible();
  // Cancel must drop the restriction with all its switches, so the entry shows the old value and
  // there is nothing to save.
  await app.shown.getByRole('button', { name: 'Cancel' }).click();
  await expect(access).toContainText('Unrestricted access');
  await expect(app.shown.getByText('Done')).toBeHidden();

  await access.click();
  await app.shown.getByText('Restricted access', { exact: true }).click();
  await toggle('Allow specific IP address').click();
  await app.shown.getByRole('textbox', { name: 'IP address' }).fill('192.168.60.20');
  await app.shown.getByRole('button', { name: 'Add' }).click();
  await expect(noAddress).toBeHidden();
  await app.goBack();
  await expect(access).toContainText('Restricted access');
  await expect(app.shown.getByText('Done')).toBeVisible();
});

test('a network can be restricted again after its restriction was removed, even at the limit of the site', async ({
  app,
}) => {
  await app.signIn('workshop');
  await app.openFromOutside('/site/campus/network/network-wired-overview/tenant-1');
  await app.shown.getByText('More options').click();
  await app.shown.getByText('Network access', { exact: true }).click();
  await app.shown.getByRole('radio', { name: 'Unrestricted access' }).click();
  await app.goBack();
  await expect(app.shown.getByText('Done')).toBeVisible();
  await app.shown.getByText('Network access', { exact: true }).click();
  // The name is matched as a part and without regard to case, so it also finds "Unrestricted
  // access". The last match is the radio button that is meant.
  await app.shown.getByRole('radio', { name: 'Restricted access', exact: false }).last().click();
  await app.goBack();
  // The network is back to what was saved, so the restriction counts as unchanged and not as a new
  // one that would exceed the limit.
  await expect(app.shown.getByText('Done')).toBeHidden();
});

test('the address for RADIUS requests is saved together with the new name of the network', async ({ app, page }) => {
  await app.signIn('several');
  await app.openFromOutside('/site/cafe/network/network-list');
  await app.shown.getByRole('button', { name: 'Garden Café Staff Employee network' }).click();
  await typeInto(app.shown.getByLabel('Network name'), 'Back room');
  await app.shown.getByText('RADIUS', { exact: true }).click();
  await typeInto(app.shown.getByLabel('RADIUS server IP address'), '10.0.0.5');
  await typeInto(app.shown.getByLabel('Shared Secret', { exact: true }), 'quiet-orchard-7');
  await app.shown.getByText('More RADIUS parameters').click();

  await app.shown.getByRole('switch', { name: 'Secondary RADIUS Server' }).click();
  // The second field appears with the switch. From here on, the first match is the primary server
  // and the last one the secondary.
  await expect(app.shown.getByLabel('Server IP address')).toHaveCount(2);
  const secondary = app.shown.getByLabel('Server IP address').last();
  const isSame = app.shown.getByText('Must be different from the primary RADIUS server.');
  await typeInto(secondary, '10.0.0.5');
  await expect(isSame).toBeVisible();
  // The conflict is resolved by changing the primary address, so the error at the secondary field
  // must react to the other field too.
  await typeInto(app.shown.getByLabel('Server IP address').first(), '10.0.0.6');
  await expect(isSame).toBeHidden();
  await app.shown.getByRole('switch', { name: 'Secondary RADIUS Server' }).click();

  await app.shown.getByText('Network Access Attributes').click();
  await app.shown.getByText('NAS IP address').click();
  await app.shown.getByText('Use a single IP').click();
  const address = app.shown.getByLabel('NAS IP address');
  await typeInto(address, '10.9.9.9');
  await expect(app.shown.getByText('must be in the management IP Subnet')).toBeVisible();
  await typeInto(address, '10.0.20.250');
  await app.goBack();
  await expect(app.shown.getByText('10.0.20.250')).toBeVisible();
  await app.goBack();

  const writes = collectWrites(page);
  await app.shown.getByText('Done').click();
  await app.arrive('Networks');
  // One request carries everything from the various pages. The primary server has the later
  // address ending in 6, not the 5 typed first, and the secondary server is off again.
  expect(writes[0].body).toMatchObject({
    networkName: 'Back room',
    isSecondaryRadiusServerEnabled: false,
    radiusServerPrimary: { serverHost: '10.0.0.6', timeout: 5 },
    radiusNasIpSettings: { useNasIpAddress: true, nasIpAddress: '10.0.20.250' },
  });
});
