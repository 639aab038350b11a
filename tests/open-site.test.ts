/*
 * Checks what happens to the pages of a site when the user moves between sites: what they poll,
 * where their way back leads and whether they are released from memory. Requests are recorded in
 * the browser, while leftover pages show up in counts of DOM nodes.
 */
import { expect, test } from './app.ts';

test('only data of the open page and site is polled', async ({ page, app }) => {
  const calls = new Set<string>();
  // Keeps what follows the common part, such as 'shop/clientSummary'. Other addresses yield
  // undefined, which the filter in polled drops. The set counts repeated calls once.
  page.on('request', (request) => calls.add(request.url().split('/api/sites/')[1]));
  const polled = async () => {
    // Forgets the requests made while the page was loading, so that what remains comes from
    // polling during the next ten seconds.
    calls.clear();
    await page.clock.runFor(10_000);
    await page.waitForTimeout(300); // the last ones are on their way
    return [...calls].filter((call) => /client|inventory/.test(call)).sort();
  };
  await page.clock.install();
  await app.signIn('several');

  await app.openFromOutside('/site/shop/tabs/clients');
  await app.arrive('Clients');
  expect(await polled()).toEqual(['shop/clientBlacklist', 'shop/clientSummary']);

  await app.openFromOutside('/site/workshop/inventory/device-details/workshop-device-1');
  await app.arrive('Router Details');
  await expect(page.locator('app-site')).toHaveCount(1);
  expect(await polled()).toEqual(['workshop/inventory']);

  // The device belongs to the workshop but is requested under the shop. The app falls back to the
  // inventory of the shop, and nothing of the workshop may be polled.
  await app.openFromOutside('/site/shop/inventory/device-details/workshop-device-1');
  await app.arrive('Inventory');
  expect(await polled()).toEqual(['shop/inventory']);
});

test('pages opened from outside have a way back', async ({ app }) => {
  await app.signIn();
  // The page about a category needs the usage that the page before it reads.
  await app.openFromOutside('/site/office/applications/application-details/gaming');
  await app.arrive('Applications');
  for (const [path, before] of [
    ['applications/client-traffic-usage', 'Applications'],
    ['clients/client-overview/client-1/client-stats/client-1', 'Client Details'],
    ['inventory/extend-network/add-new-devices', 'Inventory'],
  ]) {
    await app.openFromOutside(`/site/office/${path}`);
    await app.goBack();
    await app.arrive(before);
  }
});

test("a site that was left through its menu doesn't stay in memory", async ({ page, app }) => {
  const devTools = await page.context().newCDPSession(page);
  const visit = async (times: number) => {
    for (let time = 0; time < times; time++) {
      await app.shown.getByRole('listitem').filter({ hasText: 'Market Street Shop' }).click();
      await app.shown.getByRole('button', { name: 'Menu' }).click();
      await page.getByText('Connect to another site').click();
      await app.arrive('My Sites');
    }
    // Without this, nodes that are merely waiting for garbage collection would count as kept.
    await devTools.send('HeapProfiler.collectGarbage');
    return (await devTools.send('Memory.getDOMCounters')).nodes;
  };
  await app.signIn('several');
  // The first two visits set the baseline, so nodes that are created once and then kept don't
  // count as a leak. If each of the four further visits left a page of 300 nodes behind, the count
  // would grow by 1200, twice the allowance.
  const nodes = await visit(2);
  // The browser removes the last page later. It has some 300 nodes.
  expect(await visit(4)).toBeLessThan(nodes + 600);
});
