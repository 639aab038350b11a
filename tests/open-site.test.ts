import { type Page } from '@playwright/test';
import { expect, test } from './app.ts';

/** As the native side of the app does when a notification is tapped. */
const openFromOutside = (page: Page, url: string) =>
  page.evaluate(
    (path) => (window as unknown as { navigateToRouteUrl(url: string): unknown }).navigateToRouteUrl(path),
    url,
  );

test('what is polled goes with the page, the branch and the site that are open', async ({ page, app }) => {
  const calls = new Set<string>();
  page.on('request', (request) => calls.add(request.url().split('/api/sites/')[1]));
  const polled = async () => {
    calls.clear();
    await page.clock.runFor(10_000);
    await page.waitForTimeout(300); // the last ones are on their way
    return [...calls].filter((call) => /client|inventory/.test(call)).sort();
  };
  await app.signIn('several');
  await page.clock.install();

  await openFromOutside(page, '/site/shop/tabs/clients');
  await page.waitForURL('/site/shop/tabs/clients/client-list');
  expect(await polled()).toEqual(['shop/clientBlacklist', 'shop/clientSummary']);

  await openFromOutside(page, '/site/workshop/inventory/device-details/workshop-device-1');
  await page.waitForURL('/site/workshop/inventory/device-details/workshop-device-1');
  await expect(page.locator('app-site')).toHaveCount(1);
  expect(await polled()).toEqual(['workshop/inventory']);

  await openFromOutside(page, '/site/shop/inventory/device-details/workshop-device-1');
  await expect.poll(() => [...calls].some((call) => call === 'shop/inventory')).toBe(true);
  await expect(page).toHaveURL('/site/workshop/inventory/device-details/workshop-device-1');
  expect(await polled()).toEqual(['workshop/inventory']);
});
