import { expect, test } from './app.ts';

const cloud = 'http://localhost:8101/**';
const health = 'http://localhost:8101/health';

test('a cloud out of reach is told, and the app goes on by itself once it answers', async ({ page, app }) => {
  await page.clock.install();
  await app.signIn('several');
  await page.route(cloud, (route) => route.abort());
  await page.reload();
  const message = page.getByText('Your internet connection appears to be offline.');
  await expect(message).toBeVisible();
  await page.unroute(cloud);
  await app.passTimeUntil(app.shown.getByText('My Sites'));
  await expect(app.shown.getByText('Lakeside Hotel')).toBeVisible();
  await app.passTimeUntil(message, 'hidden');
});

test('a notification tapped without a connection opens its page once there is one', async ({ page, app }) => {
  await page.clock.install();
  await app.signIn();
  await page.route(cloud, (route) => route.abort());
  await page.reload();
  await expect(page.getByText('Your internet connection appears to be offline.')).toBeVisible();
  const opened = app.openFromOutside('/site/office/alerts-list');
  await page.unroute(cloud);
  await app.passTimeUntil(app.shown.getByRole('heading', { name: 'Alerts' }));
  await opened;
});

test('an outage shows what the cloud says of it, and the app goes on by itself after it', async ({ page, app }) => {
  await page.clock.install();
  await app.signIn('several');
  await page.route(health, (route) =>
    route.fulfill({ json: { status: 'outage', messages: { en: ['Back at <b>noon</b>.'] } } }),
  );
  await page.reload();
  await expect(app.shown.getByText('Temporarily Unavailable')).toBeVisible();
  await expect(app.shown.getByText('Back at <b>noon</b>.')).toBeVisible();
  await page.unroute(health);
  await app.passTimeUntil(app.shown.getByText('My Sites'));
});

test('an app that the cloud no longer serves asks for its update, also on the way back', async ({ page, app }) => {
  await page.route('**/public/portalManager', (route) => route.fulfill({ json: { isApiSupported: false } }));
  await page.goto('/');
  await expect(app.shown.getByText('Mobile App Update')).toBeVisible();
  for (const path of ['/help/help-lights', '/login', '/login']) {
    await app.openFromOutside(path);
    await expect(app.shown.getByText('Mobile App Update')).toBeVisible();
    expect(new URL(page.url()).pathname).toBe('/incompatible-software');
  }
});

test('the app starts in the colours that it was left in', async ({ app, page }) => {
  await page.goto('/');
  await expect(page.locator('body')).toHaveClass(/dark-theme/);
  await app.signIn('several');
  await expect(page.locator('body')).toHaveClass(/light-theme/);
  await page.route('**/main.js', (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await page.reload();
  await expect(page.locator('body')).toHaveClass('light-theme');
});

test('the beginning of an address leads to the list of sites', async ({ page, app }) => {
  await app.signIn('several');
  for (const path of ['/help', '/administration', '/site', '/site/shop/clients', '/site/shop/tabs']) {
    await app.openFromOutside('/account-management');
    await app.arrive('Account Management');
    await app.openFromOutside(path);
    await app.arrive('My Sites');
    await expect(page).toHaveURL('/site-list');
  }
});
