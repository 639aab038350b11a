/*
 * Checks the page about a site's traffic: its categories, the switches that block a category on a
 * network, and what shows without categories or traffic. The tests open the page by its address
 * and go from there to a category. A switch changes on screen first, and its command follows after
 * a pause or when the page is left. Faults ordered from the cloud refuse or delay that command, to
 * show when the switch must return and when it must stay.
 */
import { expect, test } from './app.ts';

test('a category is blocked on one network, and a refused change is undone', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('owner');
  await app.openFromOutside('/site/office/tabs/applications');
  // The options are looked up in the whole document, since the dialog isn't part of the page on
  // screen. The last line waits until the choice has taken effect, so later checks don't read the
  // figures of the previous network.
  const chooseNetwork = async (name: string) => {
    await app.shown.locator('ion-select').click();
    await page.getByRole('radio', { name, exact: true }).click();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(app.shown.getByText(`usage for ${name}`)).toBeVisible();
  };
  const shopping = app.shown.getByRole('listitem').filter({ hasText: 'Shopping' });
  const access = (network: string) => app.shown.getByRole('switch', { name: network });

  await chooseNetwork('Riverside Guest');
  await expect(app.shown.getByRole('img', { name: /^Streaming \d+ %, .*Other \d+ %$/ })).toBeVisible();
  await shopping.click();
  await expect(app.shown.getByText('Amazon')).toBeVisible();
  // While one network is chosen, the category offers only the switch of that network. The other
  // switches are used below, after the choice of all networks.
  await expect(access('Terrace Café')).toBeHidden();
  // A switch that is on means access is allowed, so this click blocks the category.
  await access('Riverside Guest').click();
  await expect(app.shown.getByText('Blocked access')).toBeVisible();
  // The change is sent when the page is left, without the usual pause.
  await app.goBack();
  await expect(shopping).toContainText('Blocked');
  // The category is blocked on one network only, so for all networks together its row shows an
  // amount of traffic.
  await chooseNetwork('All networks');
  await expect(shopping).toContainText('MB');

  // The networks are read again after a failure.
  await app.order('owner', { path: '/networksSummary', method: 'GET', status: 500 });
  await shopping.click();
  const networks = app.shown.locator('app-section-separator').filter({ hasText: 'Allow network access' });
  await expect(networks.getByRole('status')).toBeVisible();
  // Moves the page's timers on instead of waiting ten real seconds for the next attempt.
  await page.clock.runFor(10_000);
  await expect(access('Riverside Guest')).not.toBeChecked();
  await app.order('owner', { path: 'action=updateNetworksApplicationBlockStatus', status: 400 });
  await access('Terrace Café').click();
  // The switch goes off before the command is sent. The two seconds below let the command go out,
  // and only its refusal turns the switch on again. The block of the other network, which the
  // cloud had accepted, must stay.
  await expect(access('Terrace Café')).not.toBeChecked();
  await page.clock.runFor(2000);
  await expect(page.getByText('Failed to execute the operation.')).toBeVisible();
  await expect(access('Terrace Café')).toBeChecked();
  await expect(access('Riverside Guest')).not.toBeChecked();

  // A change that the cloud hasn't received yet shows, too.
  await app.order('owner', { path: 'action=updateNetworksApplicationBlockStatus', delayInSeconds: 5 });
  await access('Riverside Guest').click();
  await app.goBack();
  await shopping.click();
  await expect(access('Riverside Guest')).toBeChecked();
});

test("a client's traffic in a category opens from the page about the same category", async ({ app }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/tabs/applications');
  const streaming = app.shown.getByRole('listitem').filter({ hasText: 'Streaming' });
  await streaming.click();
  await app.shown.locator('app-client-usage-list button:enabled').first().click();
  await app.shown.getByRole('button', { name: 'Transferred' }).click();
  // The same locator now finds the row on the client's page, because `app.shown` is evaluated
  // again at each use.
  await streaming.click();
  await expect(app.shown.getByText('Netflix')).toBeVisible();
  await expect(app.shown.getByText('Session usage of')).toBeVisible();
});

test('a site without application categories shows only the total traffic', async ({ app, page }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/tabs/applications');
  await expect(app.shown.getByText('Social network')).toBeVisible();
  await app.shown.getByRole('button', { name: 'More actions' }).click();
  await page.getByText('Visibility and control', { exact: true }).click();
  await expect(app.shown.getByRole('radio', { name: 'Application details' })).toBeChecked();
  await app.shown.getByRole('radio', { name: 'Application summary only' }).click();
  await app.goBack();
  await expect(app.shown.getByText('Social network')).toBeHidden();
  await expect(app.shown.getByText('of data transferred in the last 24 hours')).toBeVisible();
});

test('a site without traffic says so after a while', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn('several');
  const answer = page.waitForResponse(/applicationCategoryUsage$/);
  await app.openFromOutside('/site/annexe/tabs/applications');
  // The answer must have arrived before time moves on, so that the text stands for a site without
  // traffic and not for one still loading.
  await answer;
  await page.clock.runFor(10_000);
  await expect(app.shown.getByText('No traffic yet')).toBeVisible();
});

test('blocking a category just before another site opens changes the first site', async ({ app, page }) => {
  await app.signIn('several');
  await app.openFromOutside('/site/shop/tabs/applications');
  await app.shown.locator('g.applications-other').click();
  await app.shown.locator('g.applications-streaming').click();
  await expect(app.shown.getByText('Netflix')).toBeVisible();
  // Set up before the tap, since the command may leave at any moment from then on.
  const command = page.waitForRequest(/updateNetworksApplicationBlockStatus/);
  await app.shown.getByRole('switch').first().click();
  await app.openFromOutside('/site/workshop/home');
  // Another site is open by now, so the address of the command shows whether it kept the site
  // where the switch was tapped.
  expect((await command).url()).toContain('/sites/shop/applicationCategoryUsage');
});
