/*
 * Lets a site or its data fail to load and checks that the rest of the app stays usable and
 * recovers. The call for a site's capabilities is the one that is held up, since a site opens only
 * once it succeeds. Trouble ordered before the sign-in hits the first opening, and trouble ordered
 * later hits a refresh or a notification. The last test does the same with the data of single
 * editor pages.
 */
import { expect, test } from './app.ts';

/**
 * The dollar sign ends the pattern, so other calls of the same site are unaffected.
 */
const capabilities = (site: string) => `/sites/${site}/capabilities$`;

test("if the only site doesn't answer, the rest of the app works, and the site opens later", async ({ app, page }) => {
  // Has to come before the sign-in, because the app opens an only site by itself.
  await app.order('owner', { path: capabilities('office'), status: 500, times: 1000 });
  await app.signIn();
  const row = app.shown.getByRole('listitem').filter({ hasText: 'Riverside Office' });
  await expect(row).toContainText('Opening');

  const menu = app.shown.getByRole('button', { name: 'More actions' });
  const account = page.getByText('Account management');
  await menu.click();
  await expect(account).toBeVisible();
  // The menu is closed and opened once more, to see that it keeps working while the site is still
  // being tried.
  await page.keyboard.press('Escape');
  await expect(account).toBeHidden();
  await menu.click();
  await account.click();
  await expect(page).toHaveURL('/account-management');
  await app.endTrouble('owner');
  // The way back would lead to the list, but the site answers by now and opens on its own.
  await app.goBack();
  await expect(page).toHaveURL('/site/office/home');
});

test("the user can return to an open site while it doesn't answer", async ({ app, page }) => {
  await page.clock.install();
  await app.signIn();
  await app.shown.getByRole('button', { name: 'Account management' }).click();
  await expect(page).toHaveURL('/account-management');
  await app.order('owner', { path: capabilities('office'), noAnswer: true, times: 1000 });
  // The refresh goes out while the clock runs, so the wait for it must exist before. Going back is
  // tested once the call is hanging.
  const refresh = page.waitForRequest(/capabilities/);
  await page.clock.runFor(61_000);
  await refresh;
  await app.goBack();
  await expect(page).toHaveURL('/site/office/home');
});

test("other sites can be opened while one doesn't answer", async ({ app, page, errors }) => {
  // Status 200 with a text that isn't JSON: by its status the call succeeds, and the failure shows
  // only when the body is read.
  await app.order('several', { path: capabilities('shop'), body: 'Bad gateway', status: 200, times: 1000 });
  await app.signIn('several');
  const row = app.shown.getByRole('listitem').filter({ hasText: 'Market Street Shop' });
  await row.click();
  await expect(row).toContainText('Opening');
  await app.shown.getByText('Warehouse').click();
  await expect(page).toHaveURL('/site/warehouse/home');
  // Drops whatever the attempts for the shop have reported, as their number depends on timing.
  errors.length = 0;
});

test("a notification for a site that doesn't answer opens as soon as the site does", async ({ app, page }) => {
  await app.signIn('several');
  // Ordered after the sign-in, so that the delay meets the opening from the notification.
  await app.order('several', { path: capabilities('shop'), delayInSeconds: 7 });
  await app.openFromOutside('/site/shop/alerts-list');
  await expect(page).toHaveURL('/site/shop/alerts-list');
});

test("an editor page that couldn't read its data tries again", async ({ app, page }) => {
  await page.clock.install();
  await app.signIn();
  const loadingSign = app.shown.locator('app-loading-spinner').first();
  // Each pair holds the address of an editor page and the end of the call that brings its data.
  for (const [path, resource] of [
    ['/account-management/notification-settings', '/api/users'],
    ['/account-management/communication-preferences', '/api/users'],
    ['/site/office/administration', '/administration'],
    ['/site/office/applications/application-visibility-and-control', '/applicationCategoryUsageConfiguration'],
    ['/site/office/inventory/radio-management', '/radioManagement'],
    ['/site/office/inventory/dns-servers', '/dnsServer'],
    ['/site/office/inventory/power-schedule', '/poeSchedule'],
  ]) {
    // Limited to GET, so that the failure hits the reading of the data and no write.
    await app.order('owner', { path: resource, method: 'GET', status: 500 });
    await app.openFromOutside(path);
    await expect(page).toHaveURL(path);
    await expect(loadingSign).toBeVisible();
    // Lets the page's next try come due. The spinner, still visible before, has to vanish after
    // it.
    await page.clock.runFor(10_000);
    await expect(loadingSign).toBeHidden();
  }
});
