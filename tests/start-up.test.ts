/*
 * Checks how the app starts under trouble or from an odd address. The tests fake the trouble with
 * page.route before a reload or a first load, and some lift it again with page.unroute to see the
 * app go on by itself. Where waiting is part of the test, the page's clock is installed before the
 * app is loaded, so that the app's timers run on it.
 */
import { expect, test } from './app.ts';

const cloud = 'http://localhost:8101/**';
const health = 'http://localhost:8101/health';

test("if the cloud can't be reached at the start, the user is told, and the app continues as soon as it can", async ({
  page,
  app,
}) => {
  await page.clock.install();
  await app.signIn('several');
  // Blocked only after signing in, which needs the cloud. An aborted request fails like a broken
  // connection, without any HTTP status.
  await page.route(cloud, (route) => route.abort());
  await page.reload();
  const message = page.getByText('Your internet connection appears to be offline.');
  await expect(message).toBeVisible();
  await page.unroute(cloud);
  await app.passTimeUntil(app.shown.getByText('My Sites'));
  await expect(app.shown.getByText('Lakeside Hotel')).toBeVisible();
  // The message may outlast the arrival of the sites, so more time passes until it is gone.
  await app.passTimeUntil(message, 'hidden');
});

test('a notification tapped while offline opens its page as soon as the app is online', async ({ page, app }) => {
  await page.clock.install();
  await app.signIn();
  await page.route(cloud, (route) => route.abort());
  await page.reload();
  await expect(page.getByText('Your internet connection appears to be offline.')).toBeVisible();
  // Not awaited here: the cloud is still blocked, and the page can open only after the unroute
  // below.
  const opened = app.openFromOutside('/site/office/alerts-list');
  await page.unroute(cloud);
  await app.passTimeUntil(app.shown.getByRole('heading', { name: 'Alerts' }));
  await opened;
});

test("during an outage the cloud's message is shown, and the app continues afterwards", async ({ page, app }) => {
  await page.clock.install();
  await app.signIn('several');
  // Only the health request is answered by the test. Other requests still reach the cloud, so the
  // outage is known from this status alone.
  await page.route(health, (route) =>
    route.fulfill({ json: { status: 'outage', messages: { en: ['Back at <b>noon</b>.'] } } }),
  );
  await page.reload();
  await expect(app.shown.getByText('Temporarily Unavailable')).toBeVisible();
  // The tags must appear as plain characters. If the message were rendered as HTML, the text would
  // read "Back at noon." and this would fail.
  await expect(app.shown.getByText('Back at <b>noon</b>.')).toBeVisible();
  await page.unroute(health);
  await app.passTimeUntil(app.shown.getByText('My Sites'));
});

test('an unsupported version of the app asks for an update, also after going back', async ({ page, app }) => {
  await page.route('**/public/portalManager', (route) => route.fulfill({ json: { isApiSupported: false } }));
  await page.goto('/');
  await expect(app.shown.getByText('Mobile App Update')).toBeVisible();
  // The second '/login' repeats the path just refused, which must not get through either.
  for (const path of ['/help/help-lights', '/login', '/login']) {
    await app.openFromOutside(path);
    await expect(app.shown.getByText('Mobile App Update')).toBeVisible();
    expect(new URL(page.url()).pathname).toBe('/incompatible-software');
  }
});

test('the app starts with the theme that it had before', async ({ app, page }) => {
  await page.goto('/');
  await expect(page.locator('body')).toHaveClass(/dark-theme/);
  await app.signIn('several');
  await expect(page.locator('body')).toHaveClass(/light-theme/);
  // With an empty main script the app's own code doesn't run, so the class has to be on the body
  // without it.
  await page.route('**/main.js', (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await page.reload();
  // A string is compared with the whole class attribute, unlike the patterns above, which match a
  // part of it.
  await expect(page.locator('body')).toHaveClass('light-theme');
});

test('an incomplete address opens the list of sites', async ({ page, app }) => {
  await app.signIn('several');
  for (const path of ['/help', '/administration', '/site', '/site/shop/clients', '/site/shop/tabs']) {
    // Each round starts from another page. Otherwise the list of sites left by the previous round
    // would satisfy the checks.
    await app.openFromOutside('/account-management');
    await app.arrive('Account Management');
    await app.openFromOutside(path);
    await app.arrive('My Sites');
    await expect(page).toHaveURL('/site-list');
  }
});
