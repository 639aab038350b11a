/*
 * Changes the names and lights of devices and compares what the page shows with what it writes.
 * `openDevice` brings a test to the page of one device under a clock that the test controls, so
 * periodic work happens only when time is moved on. Writes are collected from then on, which keeps
 * those of signing in out of the comparison.
 */
import { type Page } from '@playwright/test';
import { type App, collectWrites, expect, test, typeInto } from './app.ts';

async function openDevice({ app, page }: { app: App; page: Page }, name: string) {
  // Installed before signing in, so that the timers which the app starts there already belong to
  // the controlled clock.
  await page.clock.install();
  await app.signIn('owner');
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await app.shown.getByText(name, { exact: true }).click();
  await expect(app.shown.getByLabel('Device name').first()).toBeVisible();
}

test('a device can be renamed while its data is being polled', async ({ app, page }) => {
  await openDevice({ app, page }, 'Lobby');
  const writes = collectWrites(page);
  const name = app.shown.getByLabel('Device name');
  await name.fill('Lob');
  await page.clock.runFor(25_000);
  await expect(name).toHaveValue('Lob');
  // The last text has a space at its end and still counts as a duplicate of 'Canteen'. It stays in
  // the field, so the Enter key below is pressed on an invalid name: the space goes, but nothing
  // is written.
  for (const [text, error] of [
    ['  ', 'A value is required.'],
    ['会議室の受付カウンター', 'The text is too long.'],
    ['Canteen ', 'This value already exists.'],
  ]) {
    await name.fill(text);
    await expect(app.shown.getByRole('alert')).toHaveText(error);
  }
  await name.press('Enter');
  await page.clock.runFor(25_000);
  await expect(name).toHaveValue('Canteen');
  expect(writes).toEqual([]);

  // The page is left at once. The name is saved all the same, and only once.
  await typeInto(name, 'Entrance hall');
  await app.goBack();
  await expect(app.shown.getByText('Entrance hall')).toBeVisible();
  await page.clock.runFor(25_000);
  expect(writes).toHaveLength(1);
  expect(writes[0].body).toMatchObject({ name: 'Entrance hall', ethernetPorts: [{ portNumber: 0 }] });
});

test('the chosen mode of the lights stays, unless the cloud refuses it', async ({ app, page }) => {
  await openDevice({ app, page }, 'Lobby');
  const writes = collectWrites(page);
  const [normal, quiet] = ['Normal mode', 'Quiet light mode'].map((label) =>
    app.shown.getByRole('radio', { name: label }),
  );
  await app.order('owner', { path: '/inventory/', method: 'PUT', delayInSeconds: 1 });
  await quiet.click();
  await normal.click();
  await quiet.click();
  await expect(quiet).toBeChecked();
  // Looks at the choice once a second for ten seconds, so a brief jump back to the old mode would
  // be noticed. A single check at the end would miss it.
  for (let checks = 0; checks < 10; checks++) {
    expect(await quiet.isChecked()).toBe(true);
    await page.clock.runFor(1000);
  }
  // Three taps during the delayed answer lead to one write with the last choice. The 'normal' in
  // between is never sent.
  expect(writes.map(({ body }) => body.ledMode)).toEqual(['led_quiet']);

  await app.order('owner', { path: '/inventory/', method: 'PUT', status: 400 });
  await normal.click();
  await expect(quiet).toBeChecked();
  await expect(app.shown.getByLabel('Device name')).toHaveValue('Lobby');
});

test('the names of a stack and its members are validated together, but saved separately', async ({ app, page }) => {
  await openDevice({ app, page }, 'Server room (2/3)');
  const writes = collectWrites(page);
  const [top, middle] = [0, 1].map((index) => app.shown.getByLabel('Device name').nth(index));
  await typeInto(top, 'Server room');
  await expect(app.shown.getByRole('alert')).toHaveText('This value already exists.');
  await middle.fill('Rack middle');
  await app.shown.getByLabel('Stack name').fill('Rack');
  await expect(app.shown.getByRole('alert')).toHaveCount(0);
  await page.keyboard.press('Enter');
  await expect(app.shown.getByRole('button', { name: 'Conductor, Server room', exact: true })).toBeVisible();
  // Takes the last but one part of the path, which tells the kind of resource: a path ending in
  // `/inventory/x` gives 'inventory'.
  const names = () => writes.map(({ path, body }) => [path.split('/').at(-2), body.name]);
  // The order counts. 'Server room' is free for the top device only after the stack has been
  // renamed to 'Rack', so that write comes last.
  await expect.poll(names).toEqual([
    ['inventory', 'Rack middle'],
    ['deviceStacks', 'Rack'],
    ['inventory', 'Server room'],
  ]);
});
