/*
 * Exercises the port map and port summary on the gallery page, without a sign-in step. Each test
 * loads the page through one helper and searches only the section that it returns, since names
 * like "Port 1" can occur more than once. The choice has to survive new device data, and the map
 * has to work by tap as well as by arrow keys.
 */
import { type Page } from '@playwright/test';
import { expect, test } from './app.ts';

/** Opens a section of the gallery by its title. */
async function open(page: Page, title: string) {
  await page.goto('/gallery/ports');
  return page.locator('app-section-separator', { has: page.getByRole('heading', { name: title }) });
}

/**
 * Sees only responses that arrive after the call, so it must be awaited where the next reading is
 * wanted.
 */
const newRecords = (page: Page) => page.waitForResponse((response) => response.url().endsWith('/inventory'));

test('a port can be selected by touch or keyboard, and stays selected when the device is read again', async ({
  page,
}) => {
  const device = await open(page, 'Ground floor');
  const summary = device.locator('lib-ethernet-port-summary');
  await device.getByRole('button', { name: 'Port 16,' }).tap();
  await expect(summary).toContainText('Gate camera');
  // Two readings in a row: when the second arrives, the page has had time to draw the first, so a
  // selection lost on redrawing would show below.
  await newRecords(page);
  await newRecords(page);
  await expect(device.getByRole('button', { pressed: true })).toHaveAccessibleName(/^Port 16, Gate camera, Error/);

  // To the upper row, and then to the fibre slots.
  for (const key of ['ArrowUp', ...Array<string>(5).fill('ArrowRight'), 'Enter']) await page.keyboard.press(key);
  // From port 16 the upper row is entered at 15, and five steps of two ports each end at 25.
  await expect(summary).toContainText('Port 25');
  await expect(device.getByRole('button', { pressed: true })).toBeInViewport({ ratio: 1 });
});

test('a touch on the map of a wide switch scrolls to other ports', async ({ page }) => {
  const device = await open(page, 'First floor');
  const lastPort = device.getByRole('button', { name: 'Port 52,' });
  await expect(lastPort).not.toBeInViewport();
  const map = device.locator('lib-ports-map');
  await map.scrollIntoViewIfNeeded();
  const { width, height } = (await map.boundingBox())!;
  // The position counts from the top left corner of the map, so this tap lands 2 pixels inside its
  // right edge, at half height.
  await map.tap({ position: { x: width - 2, y: height / 2 } });
  await expect(lastPort).toBeInViewport({ ratio: 1 });
});

test('a network is assigned to all free ports of a stack at once, or to single ports by taps', async ({ page }) => {
  const stack = await open(page, 'Ports that carry a network');
  const firstPorts = (state: string) => stack.getByRole('button', { name: `Port 1, ${state}`, exact: true });
  await stack.getByRole('button', { name: 'All tagged' }).tap();
  await expect(firstPorts('Tagged')).toHaveCount(3);
  // The state is part of the button's name, so the locator matches other buttons after a tap. This
  // tap turns one of three ports from Tagged to Excluded. The next one needs exactly one Excluded
  // match, which shows that the other two ports kept their state.
  await firstPorts('Tagged').first().tap();
  await firstPorts('Excluded').tap();
  await expect(firstPorts('Untagged')).toHaveCount(1);
  await expect(stack.getByRole('status').first()).toHaveText('Port 1, Untagged');

  await stack.getByRole('button', { name: 'Clear' }).tap();
  await expect(firstPorts('Excluded')).toHaveCount(3);
  await expect(stack.getByRole('button', { name: 'Clear' })).toBeDisabled();
});
