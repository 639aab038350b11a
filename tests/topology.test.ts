/*
 * Checks the map of a site: what its devices open, and that polling leaves the view alone. Both
 * tests reach it through openTopology and find the devices by their accessible names. The second
 * test steers the page's clock, so that changes, polls and redraws happen when it lets time pass.
 */
import { type Page, type Request } from '@playwright/test';
import { type App, expect, test } from './app.ts';

async function openTopology(app: App, page: Page): Promise<void> {
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await app.shown.getByRole('button', { name: 'Topology' }).click();
  await expect(page).toHaveURL(/\/topology$/);
}

test('the map of the site opens a device, a switch of a stack and the list of clients', async ({ app, page }) => {
  await app.signIn();
  await openTopology(app, page);
  const map = app.shown.getByRole('group', { name: 'Topology' });
  await map.getByRole('button', { name: 'Quiet room, Offline' }).click();
  // A list of one text also demands that there is exactly one button: a device that is offline
  // offers nothing but its details.
  await expect(page.locator('ion-popover ion-button')).toHaveText(['Details']);
  await page.getByRole('button', { name: 'Details' }).click();
  await expect(page).toHaveURL(/\/inventory\/device-details\//);
  await expect(app.shown.getByLabel('Device name')).toHaveValue('Quiet room');
  await app.goBack();

  // With this view the members of a stack are buttons of their own, such as 'Server room top'
  // below.
  await app.shown.getByRole('switch', { name: 'View stack topology' }).click();
  // Enter instead of a click shows that the map can be used with the keyboard.
  await map.getByRole('button', { name: 'Server room top' }).press('Enter');
  await expect(page.locator('ion-popover')).toContainText('Conductor, Server room');
  await page.getByRole('button', { name: 'Locate' }).click();
  await expect(page).toHaveURL(/\/device-action\/locate$/);
  await app.goBack();

  await app.shown.getByRole('button', { name: /^Wired/ }).click();
  await expect(page).toHaveURL('/site/office/clients/client-list');
  await expect(app.shown.getByText('Wired', { exact: true })).toBeVisible();
});

test('the map keeps its zoom and position while the site is polled', async ({ app, page }) => {
  await page.clock.install();
  await app.signIn();
  await openTopology(app, page);
  const map = app.shown.getByRole('group', { name: 'Topology' });
  const root = map.getByRole('img', { name: 'WAN' });
  const gateway = map.getByRole('button', { name: 'Internet gateway' });
  // Compares the top edges with a margin of 10 pixels: 100 and 105 give false, 100 and 200 give
  // true. There is no box for an element that isn't visible, so both must be shown before this is
  // called.
  const isAbove = async () => (await root.boundingBox())!.y + 10 < (await gateway.boundingBox())!.y;
  await expect(gateway).toBeVisible();
  expect(await isAbove()).toBe(false);

  // Two changes within a second: both are applied.
  await app.shown.getByRole('switch', { name: 'View stack topology' }).click();
  await app.shown.getByRole('button', { name: 'Turn the topology' }).click();
  await page.clock.runFor(1000);
  await expect(map.getByRole('button', { name: 'Server room top' })).toBeVisible();
  await expect.poll(isAbove).toBe(true);

  // Zooms with the wheel, then drags by 30 pixels to the right and 40 down. The place noted
  // afterwards is what polling must preserve.
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, -300);
  await page.mouse.down();
  await page.mouse.move(230, 540);
  await page.mouse.up();
  await page.clock.runFor(1000);
  const place = await gateway.boundingBox();
  // A message at the bottom makes the map smaller in the same way.
  await page.setViewportSize({ width: 390, height: 750 });
  const isMap = (request: Request) => request.url().endsWith('/graphTopology');
  // The caller creates the wait as the argument, so it is listening before the clock moves. The 11
  // seconds have to include a poll, and one more second gives the map time to redraw.
  const expectNoMove = async (polled: Promise<unknown>) => {
    await page.clock.runFor(11_000);
    await polled;
    await page.clock.runFor(1000);
    // The whole box is compared, so a change of zoom would show in its size and a shift in its
    // position.
    expect(await gateway.boundingBox()).toEqual(place);
  };
  // First the polls fail without an answer, often enough to cover retries. Then they succeed, and
  // the map must stay put in both cases.
  await app.order('owner', { path: '/graphTopology', status: 0, times: 99 });
  await expectNoMove(page.waitForEvent('requestfailed', isMap));
  await app.endTrouble('owner');
  await expectNoMove(page.waitForEvent('requestfinished', isMap));

  // Leaving for another tab and returning must keep the stack view and the turned direction.
  await app.openTab(app.shown.getByRole('button', { name: 'Devices', exact: true }));
  await app.openTab(app.shown.getByRole('button', { name: 'Topology', exact: true }));
  await expect(map.getByRole('button', { name: 'Server room top' })).toBeVisible();
  expect(await isAbove()).toBe(true);
});
