import { expect, test } from './app.ts';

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

  await app.openFromOutside('/site/shop/tabs/clients');
  await page.waitForURL('/site/shop/tabs/clients/client-list');
  expect(await polled()).toEqual(['shop/clientBlacklist', 'shop/clientSummary']);

  await app.openFromOutside('/site/workshop/inventory/device-details/workshop-device-1');
  await page.waitForURL('/site/workshop/inventory/device-details/workshop-device-1');
  await expect(page.locator('app-site')).toHaveCount(1);
  expect(await polled()).toEqual(['workshop/inventory']);

  await app.openFromOutside('/site/shop/inventory/device-details/workshop-device-1');
  await expect.poll(() => [...calls].some((call) => call === 'shop/inventory')).toBe(true);
  await expect(page).toHaveURL('/site/workshop/inventory/device-details/workshop-device-1');
  expect(await polled()).toEqual(['workshop/inventory']);
});
