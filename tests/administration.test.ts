/*
 * Covers what users do with a site and its accounts: inviting and revoking people, renaming,
 * deleting and transferring the site, updating its software and handing it to a provider. The app
 * runs against a simulated cloud, which app.order makes slow or failing for chosen requests and
 * app.lagBehind makes late in showing changes. Such an order has to be given before the step that
 * it affects. Some tests use a second phone to change the same site from outside, and some install
 * a fake clock to hurry through the waits between periodic reads.
 */
import { expect, test } from './app.ts';

test('a user who was invited to a site finds it after signing in', async ({ app, page }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/administration');
  await app.shown.getByRole('button', { name: 'Add account' }).click();
  const email = app.shown.getByLabel('Email');
  const add = app.shown.getByRole('button', { name: 'Add account' });
  // This person already has access to the site, so the form refuses the address before anything is
  // sent.
  await email.fill(app.address('operator'));
  await expect(app.shown.getByText('This email is already in use.')).toBeVisible();
  await expect(add).toBeDisabled();
  await email.fill(app.address('new'));
  await add.click();

  const invited = app.shown.getByRole('listitem').filter({ hasText: app.address('new') });
  await expect(invited).toContainText('Pending activation');
  await expect(app.shown.getByRole('button', { name: 'Add account' })).toBeHidden();
  await invited.getByRole('button', { name: 'More actions' }).click();
  // Comparing with an array checks the number and the order of the entries too, so an account that
  // is still pending offers exactly these two.
  await expect(page.locator('ion-popover ion-item')).toHaveText(['Lock account', 'Cancel account activation']);
  // Closes the menu, which would otherwise lie over the page in the next steps.
  await page.keyboard.press('Escape');

  await app.openFromOutside('/account-management');
  await app.shown.getByText('Sign out').click();
  // Waits until signing out is complete, so that the next user doesn't type into a page that is
  // about to close.
  await app.arrive('Sign in to Tovanel');
  await app.signIn('new');
  await expect(page).toHaveURL('/site/office/home');
});

test('a new site name is saved to the right site, even if another site is opened meanwhile and the cloud is slow', async ({
  app,
}) => {
  await app.lagBehind(1000);
  await app.signIn('several');
  await app.openFromOutside('/site/shop/administration');
  const name = app.shown.getByLabel('Site name');
  // Holds the first save for two seconds, so that the page is left, opened again and edited while
  // that save is still under way.
  await app.order('several', { path: '/administration$', method: 'PUT', delayInSeconds: 2 });
  await name.fill('Corner');
  await app.openFromOutside('/site/shop/home');
  await app.openFromOutside('/site/shop/administration');
  // Reads the field once, without the retries of expect(locator). The new name has to be there as
  // soon as the page is, although the cloud may not show it yet.
  expect(await name.inputValue()).toBe('Corner');
  await name.fill('Corner Shop');
  // Leaving for another site is what ends the edit here. The name must still go to the shop and
  // not to the warehouse that is now open.
  await app.openFromOutside('/site/warehouse/home');
  await expect(app.shown.getByRole('button', { name: 'Warehouse' })).toBeVisible();

  await app.openFromOutside('/site-list');
  // The warehouse still has its own name, so the late save did not reach it.
  await expect(app.shown.getByText('Warehouse')).toBeVisible();
  await app.shown.getByText('Corner Shop').click();
  await expect(app.shown.getByRole('button', { name: 'Everything is OK' })).toContainText('Corner Shop');
});

test('a new site name is sent again if the cloud has failed', async ({ app, page }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/administration');
  await app.shown.getByLabel('Site name').fill('Harbour House');
  await app.order('owner', { path: '/administration$', method: 'PUT', status: 503 });
  // Has to be set up before the page is left, or the answer could come too early to be seen. The
  // check for ok() passes over the 503 and waits for the repeated request.
  const saved = page.waitForResponse((response) => response.request().method() === 'PUT' && response.ok());
  await app.openFromOutside('/site/office/home');
  expect((await saved).request().postDataJSON()).toEqual({ siteName: 'Harbour House' });
});

test('a site is deleted, another one is transferred, and nothing more is written to them', async ({ app, page }) => {
  await app.signIn('several');
  await app.openFromOutside('/site/shop/administration');
  // This edit is still unsaved when the site is deleted, so it would normally be sent on leaving
  // the page.
  await app.shown.getByLabel('Site name').fill('Corner Shop');
  const sent: string[] = [];
  // Records just the writing methods, as the periodic reads would clutter the list.
  page.on('request', (request) => ['PUT', 'DELETE'].includes(request.method()) && sent.push(request.method()));
  await app.shown.getByRole('button', { name: 'More actions', exact: true }).click();
  await page.getByText('Delete this site').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(app.shown.getByText('Warehouse')).toBeVisible();
  await expect(app.shown.getByText('Market Street Shop')).toBeHidden();
  // A PUT in this list would mean that the new name was still sent for the deleted site.
  expect(sent).toEqual(['DELETE']);

  await app.openFromOutside('/site/warehouse/administration');
  // Each account has a menu of its own, named after its address. The exact name without an
  // address, used above, belongs to the site.
  await app.shown.getByRole('button', { name: `More actions: ${app.address('several')}` }).click();
  await page.getByText('Transfer ownership').click();
  await app.shown.getByLabel('Email').fill(app.address('new'));
  await app.shown.getByRole('button', { name: 'Transfer ownership' }).click();
  await app.shown.getByText('Garden Café').click();
  await expect(app.shown.getByRole('button', { name: 'Everything is OK' })).toBeVisible();
  // The text is the message that Playwright prints if the check fails. The notice about lost
  // access is meant for those who didn't cause the loss.
  await expect(app.message, 'who has given up a site knows').toBeHidden();
});

test('who deletes a site is not told that they lost it, even if the list of sites is faster than the answer', async ({
  app,
  page,
}) => {
  // Installed before signing in, so that the timers the app starts from then on follow the fake
  // clock.
  await page.clock.install();
  await app.signIn('several');
  await app.openFromOutside('/site/shop/administration');
  // Carries a function out of the route handler. The promise resolves once the cloud has deleted
  // the site, and calling the function later hands the answer to the page.
  const deleted = Promise.withResolvers<() => Promise<void>>();
  await page.route('**/api/sites/shop', async (route) => {
    const response = await route.fetch();
    deleted.resolve(() => route.fulfill({ response }));
  });
  await app.shown.getByRole('button', { name: 'More actions', exact: true }).click();
  await page.getByText('Delete this site').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  const answer = await deleted.promise;
  // Gives the app time to read the list of sites, now without the shop, while its own request to
  // delete still looks unanswered.
  await page.clock.runFor(10_000);
  await expect(app.shown.getByText('Warehouse')).toBeVisible();
  await answer();
  await app.shown.getByText('Garden Café').click();
  await expect(app.shown.getByRole('button', { name: 'Everything is OK' })).toBeVisible();
  await expect(app.message).toBeHidden();
});

test("if the cloud refuses to delete the user's only site, its home page opens", async ({ app, page, errors }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/administration');
  // The dollar sign ends the pattern at the site itself, so requests to paths below it are not
  // affected.
  await app.order('owner', { path: '/sites/office$', method: 'DELETE', status: 400 });
  await app.shown.getByRole('button', { name: 'More actions', exact: true }).click();
  await page.getByText('Delete this site').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(app.message).toContainText('Failed to execute the operation.');
  await expect(page).toHaveURL('/site/office/home');
  // The loading sign must go after a refusal as well, or it would block the home page.
  await expect(page.locator('ion-loading')).toHaveCount(0, { timeout: 5000 });
  await expect(app.shown.getByRole('button', { name: 'devices online' })).toBeVisible();
  // This error is expected. Taking it out with splice leaves the shared list empty.
  expect(errors.splice(0).join()).toContain('Delete site error');
});

test('who uses a site that somebody else deletes learns that, and not that the system has an error', async ({
  app,
  otherPhone,
  page,
}) => {
  await page.clock.install();
  await app.signIn('several');
  await app.openFromOutside('/site/shop/tabs/inventory/device-list');
  await app.arrive('Inventory');
  // The page reads its devices before the list of sites is known.
  await page.route('**/api/sites', async (route) => {
    await page.waitForTimeout(1000);
    await route.continue();
  });
  // The same user signs in on another phone, so the first phone can learn of the deletion only
  // from the cloud.
  await otherPhone.signIn('several');
  await otherPhone.openFromOutside('/site/shop/administration');
  await otherPhone.shown.getByRole('button', { name: 'More actions', exact: true }).click();
  await otherPhone.page.getByText('Delete this site').click();
  await otherPhone.page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(otherPhone.shown.getByText('Warehouse')).toBeVisible();

  await app.passTimeUntil(app.message);
  // Looks once and doesn't wait. The first message to appear must already be the right one, so a
  // general error shown before it makes the test fail.
  expect(await app.message.getByText('You no longer have access to this site.').isVisible()).toBe(true);
  await expect(app.shown.getByText('Warehouse')).toBeVisible();
});

test('popups and loading signs of a site close when a notification opens another site', async ({ app, page }) => {
  await app.signIn('several');
  await app.openFromOutside('/site/shop/administration');
  await app.shown.getByRole('button', { name: 'More actions', exact: true }).click();
  await page.getByText('Delete this site').click();
  // The question is left open on purpose, so that there is something to close when the other site
  // opens.
  await expect(page.getByRole('dialog', { name: 'Confirmation' })).toBeVisible();
  await app.openFromOutside('/site/warehouse/administration');
  await expect(app.shown.getByLabel('Site name')).toHaveValue('Warehouse');
  await expect(page.locator('ion-popover')).toHaveCount(0);

  await app.openFromOutside('/site/shop/administration');
  // Keeps the loading sign up for 30 seconds unless something else closes it.
  await app.order('several', { method: 'POST', path: '/administration', delayInSeconds: 30 });
  // With the colon, the name matches the menus of accounts and not the menu of the site.
  await app.shown.getByRole('button', { name: 'More actions: ' }).first().click();
  await page.getByText('Lock account').click();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^(Lock|Unlock)$/ })
    .click();
  await expect(page.locator('ion-loading')).toBeVisible();
  await app.openFromOutside('/site/warehouse/administration');
  // The limit of 10 seconds is shorter than the 30 seconds of the delayed answer, so the sign must
  // have been closed by the change of site.
  await expect(page.locator('ion-loading')).toHaveCount(0, { timeout: 10_000 });
  await expect(app.shown.getByLabel('Site name')).toHaveValue('Warehouse');
});

test('an update is planned in the time zone of the site, then installed at once, and its result is shown', async ({
  app,
  page,
}) => {
  await page.clock.install();
  await app.signIn('owner');
  await app.openFromOutside('/site/office/administration');
  await app.shown.getByRole('button', { name: 'Time zone' }).click();
  await app.shown.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Kolkata' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  // The pattern uses \s because the space before AM or PM can be a no-break space, which a plain
  // space would not match.
  await expect(app.shown.getByText(/\d:\d\d\s[AP]M \(IST\)/)).toBeVisible();
  await app.goBack();

  await app.shown.getByText('Software update', { exact: true }).click();
  await expect(app.shown.getByText(/Update will occur .* at 3:00\sAM \(IST\)/)).toBeVisible();
  await app.shown.getByRole('button', { name: 'Schedule update' }).click();
  // The site can have another day than the phone.
  const day = new Intl.DateTimeFormat('en-US', {
    weekday: 'short',
    month: 'short',
    day: 'numeric',
    timeZone: 'Asia/Kolkata',
  });
  // The first day on offer is that of an hour from now. At 18:00 UTC it is 23:30 in Kolkata, and
  // an hour later it is 00:30 of the next day, so the picker starts with that next day.
  const nextHour = Date.now() + 3_600_000;
  await expect(page.locator('ion-picker-column-option').first()).toHaveText(day.format(nextHour));
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(app.shown.getByText(/Update will occur on .* at 3:00\sAM \(IST\)/)).toBeVisible();

  // From here the cloud answers with an earlier state, as if the installation had not been
  // started.
  await app.lagBehind(3);
  await app.shown.getByRole('button', { name: 'Install now' }).click();
  // Starts to listen before the tap, so that the answer can't be missed.
  const staleAnswer = page.waitForResponse((response) => /maintenance$/.test(response.url()));
  // The second tap must not reach the button below the question.
  await page.getByRole('button', { name: 'Install', exact: true }).dblclick();
  // Only after such an answer does the next check mean something: the page must go on showing the
  // installation although the cloud doesn't know of it yet.
  await staleAnswer;
  await page.clock.runFor(1000);
  await expect(app.shown.getByRole('heading', { name: 'New software is being installed' })).toBeVisible();
  await app.lagBehind(0);
  await app.forward(60);
  await app.passTimeUntil(app.shown.getByText('Version 4.3.0 was installed'));
  // The bar runs from 0 to 1, so 1 means complete.
  await expect(app.shown.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '1');
  await expect(app.shown.getByRole('button', { name: 'devices are offline' })).toBeVisible();
});

test('a provider takes over the chosen sites, also where the cloud is late', async ({ app }) => {
  await app.lagBehind(8);
  await app.signIn('several');
  await app.shown.getByRole('button', { name: 'Active alerts' }).click();
  await expect(app.shown.getByText('Robin Vance from Northwind Networks')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Accept' }).click();
  const confirm = app.shown.getByRole('button', { name: 'Confirm' });
  // No site is ticked at first, and a confirmation without one would hand over nothing.
  await expect(confirm).toBeDisabled();
  await app.shown.getByRole('checkbox', { name: 'Market Street Shop' }).click();
  await confirm.click();

  const sites = app.shown.getByRole('listitem');
  const taken = sites.filter({ hasText: 'Market Street Shop' });
  await expect(taken.getByRole('img', { name: 'Managed by Northwind Networks' })).toBeVisible();
  // Only the ticked site may change hands, so the warehouse carries no provider's mark.
  await expect(sites.filter({ hasText: 'Warehouse' }).getByRole('img')).toHaveCount(0);
  await taken.click();
  await app.openFromOutside('/site/shop/administration');
  await expect(app.shown.getByText('This site is being managed by Northwind Networks')).toBeVisible();
  // Once the provider manages the site, its former administrator can still open the page but not
  // edit the name.
  await expect(app.shown.getByLabel('Site name')).toBeDisabled();
});

test('an invitation is sent even if the answer is lost, and can be cancelled only until it is accepted', async ({
  app,
  otherPhone,
  page,
}) => {
  await app.signIn();
  await app.openFromOutside('/site/office/administration');
  await app.shown.getByRole('button', { name: 'Add account' }).click();
  // The space at the end must not become part of the address, or the list would not show the
  // person as invited.
  await app.shown.getByLabel('Email').fill(`${app.address('new')} `);
  // The cloud does send the invitation but answers with 504, so the app has to find out by itself
  // that it worked.
  await app.order('owner', { path: 'addAccount', method: 'POST', carriedOut: true, status: 504 });
  await app.shown.getByRole('button', { name: 'Add account' }).click();
  const invited = app.shown.getByRole('listitem').filter({ hasText: app.address('new') });
  await expect(invited).toContainText('Pending activation');

  // This clock is needed at the end, when the second phone has to notice the lost access without a
  // real wait.
  await otherPhone.page.clock.install();
  // Signing in accepts the invitation, while the first phone still shows it as pending and offers
  // to cancel it.
  await otherPhone.signIn('new');
  await invited.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Cancel account activation').click();
  await expect(invited).not.toContainText('Pending activation');

  // The account is still listed after the late attempt to cancel. Now that it is active, its menu
  // offers to revoke it instead.
  await invited.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Revoke').click();
  await app.shown.getByRole('button', { name: 'Revoke ownership' }).click();
  await otherPhone.passTimeUntil(otherPhone.shown.getByText('No Sites Registered'));
  await expect(otherPhone.message).toHaveText(/You no longer have access to this site/);
});

test('an account that was revoked leaves the list, even if the user has gone back before the cloud shows it', async ({
  app,
  page,
}) => {
  await app.lagBehind(3);
  await app.signIn();
  await app.openFromOutside('/site/office/administration');
  const operator = app.shown.getByRole('listitem').filter({ hasText: app.address('operator') });
  await operator.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Revoke').click();
  const answer = page.waitForResponse(/removeAccount/);
  await app.shown.getByRole('button', { name: 'Revoke ownership' }).click();
  // The cloud has accepted the removal at this point, but its lists may still contain the account
  // because of the lag.
  await answer;
  await app.goBack();
  // Waits for the list to be filled. On an empty list the operator would be hidden anyway, and the
  // next check would prove nothing.
  await expect(app.shown.getByText(app.address('owner'))).toBeVisible();
  await expect(operator).toBeHidden();
});

test('the dialog that schedules an update closes when another phone installs it', async ({ app, otherPhone, page }) => {
  // Only the first phone gets a fake clock, as it is the one that has to wait for news from the
  // cloud.
  await page.clock.install();
  for (const phone of [app, otherPhone]) {
    await phone.signIn();
    await phone.openFromOutside('/site/office/administration/software-update');
  }
  await app.shown.getByRole('button', { name: 'Schedule update' }).click();
  const dialog = page.getByRole('dialog', { name: 'Schedule update' });
  await expect(dialog).toBeVisible();
  await otherPhone.shown.getByRole('button', { name: 'Install now' }).click();
  await otherPhone.page.getByRole('button', { name: 'Install', exact: true }).click();
  // Nobody touches the first phone here. It learns of the installation from its periodic reads,
  // and that alone must close the open dialog.
  await app.passTimeUntil(app.shown.getByText('New software is being installed'));
  await expect(dialog).toBeHidden();
});
