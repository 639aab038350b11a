/*
 * Tests the building blocks of the interface on gallery pages, one page for each group, without
 * signing in. Each test opens its group through the small helper below and then taps, types, drags
 * or turns the screen like a user. The results are read from the page itself: an answer that the
 * gallery writes down, properties of the Ionic elements, or measured positions and font sizes. The
 * tests share no state, so they can run in any order.
 */
import { type Page } from '@playwright/test';
import { expect, test } from './app.ts';

const open = (page: Page, group: string) => page.goto(`/gallery/${group}`);

test('a popup answers with the tapped button, or with nothing after a tap outside', async ({ page }) => {
  await open(page, 'overlays');
  const answer = page.locator('#gallery-answer');
  await page.getByText('Question', { exact: true }).tap();
  await page.getByText('Delete', { exact: true }).tap();
  await expect(answer).toHaveText('popup-confirm.button-delete');

  await page.getByText('Question', { exact: true }).tap();
  await expect(page.getByText("This can't be undone.")).toBeVisible();
  // A popup can't be closed while it is opening, so the tap is repeated.
  await expect(async () => {
    await page.touchscreen.tap(20, 820);
    // The short timeout makes a failed attempt end quickly, so that the surrounding block soon
    // repeats the tap. With the usual timeout, one early tap would use up much of the time of the
    // test.
    await expect(answer).toHaveText('none', { timeout: 500 });
  }).toPass();
});

test('the buttons of a popup stand side by side while they fit, the first lowest otherwise', async ({ page }) => {
  await open(page, 'overlays');
  // Opens a popup, measures the top edge of each button, and closes the popup with its last
  // button. It waits until the buttons are gone, because the next call uses the same selector and
  // would otherwise measure the old popup as well.
  const tops = async (popup: string) => {
    await page.getByText(popup, { exact: true }).tap();
    const buttons = page.locator('.bottom-action-buttons ion-button');
    await expect(buttons.first()).toBeVisible();
    // Reading all buttons at once doesn't wait for them, which is why the first one must be
    // visible before. Rounding hides differences of a fraction of a pixel between buttons in one
    // row.
    const found = await buttons.evaluateAll((all) =>
      all.map((button) => Math.round(button.getBoundingClientRect().top)),
    );
    await buttons.last().tap();
    await expect(buttons).toHaveCount(0);
    return found;
  };
  const [cancel, remove] = await tops('Question');
  expect(cancel).toBe(remove);
  for (const popup of ['Three buttons', 'Wide buttons']) {
    const found = await tops(popup);
    // Tops must fall from the first button to the last: 700, 640, 580 passes and puts the first
    // button lowest. The sorting makes a copy, so the list isn't compared with itself.
    expect(found).toEqual(found.toSorted((one, other) => other - one));
    // Equal tops would survive the sorting, as in 700, 700, 640. Requiring distinct values proves
    // that no two buttons share a row.
    expect(new Set(found).size).toBe(found.length);
  }
});

test('a long popup shows that it can be scrolled', async ({ page }) => {
  await open(page, 'overlays');
  await page.getByText('Long text', { exact: true }).tap();
  const up = page.locator('app-popups .kob-carat-up');
  const down = page.locator('app-popups .kob-carat-down');
  await expect(down).toBeVisible();
  await expect(up).toHaveCount(0);
  // The browser limits the position to the end of the text, so the full height is a simple way to
  // reach the bottom.
  await page.locator('app-popups .description').evaluate((box) => box.scrollTo(0, box.scrollHeight));
  await expect(up).toBeVisible();
  await expect(down).toHaveCount(0);
});

test('when the phone is turned, a popup stays on screen and a menu closes', async ({ page }) => {
  await open(page, 'overlays');
  await page.getByText('Long text', { exact: true }).tap();
  const answer = page.locator('.bottom-action-buttons ion-button').last();
  // A ratio of 1 demands that the whole button is on screen, not just an edge of it.
  await expect(answer).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(answer).toBeInViewport({ ratio: 1 });
  await answer.tap();
  // The popup must be gone before the menu opens, or the last check of this test couldn't tell
  // which of the two was still there.
  await expect(page.locator('ion-popover')).toHaveCount(0);

  await page.getByText('Menu', { exact: true }).tap();
  await expect(page.getByText('Open the rows')).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.locator('ion-popover')).toHaveCount(0);
});

test('an entry of the menu opens its page and answers', async ({ page }) => {
  await open(page, 'overlays');
  await page.getByText('Menu', { exact: true }).tap();
  await page.getByText('Open the rows').tap();
  await expect(page).toHaveURL('/gallery/rows');
  await expect(page.locator('ion-popover')).toHaveCount(0);
});

test('a drop-down, a switch, a check box and a radio list work by touch', async ({ page }) => {
  await open(page, 'blocks');
  await page.locator('#gallery-select').tap();
  await page.getByRole('radio', { name: '6 GHz' }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.locator('#gallery-select ion-select')).toHaveJSProperty('value', '6');

  const toggle = page.locator('#gallery-toggle ion-toggle');
  // The first tap goes to the label and the second to the switch itself, so both ways of toggling
  // are covered.
  await page.locator('#gallery-toggle').getByText('Clients can connect').tap();
  await expect(toggle).toHaveJSProperty('checked', true);
  await toggle.tap();
  await expect(toggle).toHaveJSProperty('checked', false);

  await page.getByText('I accept the terms').tap();
  await expect(page.locator('#gallery-checkbox ion-checkbox')).toHaveJSProperty('checked', true);

  await page.getByText('Clients reach everything.').tap();
  await expect(page.locator('#gallery-radios').getByRole('textbox')).toHaveValue('Unrestricted');

  await page.getByRole('button', { name: 'Why is this disabled?' }).tap();
  await expect(page.getByText('Another setting needs this one to be on.')).toBeVisible();
});

test('a section scrolls into view when it opens, and closes again', async ({ page }) => {
  await open(page, 'rows');
  const content = page.getByText('Hidden until opened');
  const title = page.getByRole('button', { name: 'More options' });
  await expect(content).toBeHidden();
  await title.tap();
  await expect(content).toBeInViewport();
  // Uses the keyboard: the title is still scrolling, so a tap could miss it.
  await title.press('Enter');
  await expect(content).toBeHidden();
});

test('a text shrinks to its width, down to the smallest size, and then wraps where it may', async ({ page }) => {
  await open(page, 'rows');
  const texts = page.locator('#gallery-resized app-font-resize-text > span');
  // Measures the four sample texts. A text is cut if its content is wider than its box, and the
  // number of lines is the height of the box divided by the line height: 48 pixels at 24 pixels a
  // line are two lines.
  const sizes = () =>
    texts.evaluateAll((all) =>
      all.map((text) => ({
        size: parseFloat(getComputedStyle(text).fontSize),
        isCut: text.scrollWidth > text.clientWidth,
        lines: Math.round(text.clientHeight / parseFloat(getComputedStyle(text).lineHeight)),
      })),
    );
  const full = { size: 16, isCut: false, lines: 1 };
  // The first two texts fit at full size. The other two stop at 12 pixels: the third stays on one
  // line and is cut, while the fourth isn't cut. Its number of lines is left open. Polling is
  // needed because the sizes settle only after the page has been laid out.
  await expect.poll(sizes).toMatchObject([full, full, { size: 12, isCut: true, lines: 1 }, { size: 12, isCut: false }]);
  await page.setViewportSize({ width: 320, height: 568 });
  // On the narrower screen the second text no longer fits at 16 pixels, so it must shrink, and the
  // next check makes sure that shrinking was enough.
  await expect.poll(async () => (await sizes())[1].size).toBeLessThan(16);
  expect((await sizes())[1].isCut).toBe(false);
});

test('a text is never smaller where the user has chosen larger text', async ({ page }) => {
  // The script has to be registered before the page is opened, because it runs at the start of
  // each later navigation.
  await page.addInitScript(() => {
    document.addEventListener('DOMContentLoaded', () => (document.documentElement.style.fontSize = '75%'));
  });
  await page.setViewportSize({ width: 320, height: 568 });
  await open(page, 'rows');
  const texts = page.locator('#gallery-resized app-font-resize-text > span');
  await expect(texts).toHaveCount(4);
  for (const text of await texts.all()) {
    // With a usual browser default of 16 pixels, 75% gives a root size of 12, and 19.2 is 1.6
    // times that. The width is the one at which a text shrinks in the test before, so an unchanged
    // size here shows that larger text is respected.
    await expect(text).toHaveCSS('font-size', '19.2px');
    // No overflow is left, so a text that may not shrink has to wrap instead.
    expect(await text.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
  }
});

test('names with markup are shown as plain text everywhere', async ({ page }) => {
  const fetched: string[] = [];
  // Must be in place before the page opens. If a name were treated as markup, its image would
  // cause a request to this host, which is recorded and then stopped.
  await page.route('http://x.test/**', (route) => {
    fetched.push(route.request().url());
    return route.abort();
  });
  const name = page.getByText('<b>AP</b><img src="http://x.test/y">');
  await open(page, 'names');
  await page.locator('#gallery-names').tap();
  // The names are checked in turn in an alert, a toast, a menu and a popup, since each of them
  // puts text on the screen in its own way.
  await expect(page.locator('ion-alert').getByText(/^<b>AP/)).toHaveCount(2);
  await page.getByRole('button', { name: 'Cancel' }).tap();

  await page.getByRole('button', { name: 'Show', exact: true }).tap();
  await expect(page.locator('ion-toast').and(page.locator(':visible'))).toContainText('<b>AP</b>');
  await page
    .locator('app-more-menu-pop-over')
    .getByText(/^<b>AP/)
    .tap();
  await expect(page.locator('app-popups').getByText(/^<b>AP/)).toHaveCount(2);
  await expect(page.locator('app-popups').getByRole('button', { name: '<b>AP</b>' })).toBeVisible();

  // Guards the two checks below, which would also pass if the names weren't shown at all.
  expect(await name.count()).toBeGreaterThan(20);
  await expect(page.locator('img[src*="x.test"]')).toHaveCount(0);
  expect(fetched).toEqual([]);
});

test('two handles of a slider at the same end can be separated again', async ({ page }) => {
  await open(page, 'editors');
  // One slider consists of two range inputs that lie over each other, so a drag starts at a
  // position on the screen and not at a chosen handle.
  const handles = page.getByRole('slider', { name: 'Transmit power' });
  await handles.first().scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await handles.first().boundingBox())!;
  // Five steps, with half a handle on either side.
  const drag = async (from: number, to: number) => {
    // The centre of a handle travels from 12 pixels inside the left edge to 12 pixels inside the
    // right one. With a width of 324, step 0 is at 12, step 2 at 162 and step 4 at 312.
    const at = (step: number) => [x + 12 + ((width - 24) * step) / 4, y + height / 2] as const;
    await page.mouse.move(...at(from));
    await page.mouse.down();
    await page.mouse.move(...at(to), { steps: 4 });
    await page.mouse.up();
    return handles.evaluateAll((all) => all.map((handle) => (handle as HTMLInputElement).value));
  };
  expect(await drag(3, 4)).toEqual(['1', '4']);
  expect(await drag(1, 4)).toEqual(['4', '4']);
  // Both handles are at 4 now, and only the lower one can go to the left without passing the
  // other. If the upper handle caught the mouse, the two would be stuck together at the end.
  expect(await drag(4, 2)).toEqual(['2', '4']);
});

test("scrolling the page doesn't move a slider under the finger", async ({ page }) => {
  await open(page, 'editors');
  const handle = page.getByRole('slider', { name: 'Download' });
  await handle.scrollIntoViewIfNeeded();
  const value = await handle.inputValue();
  const { x, y, height } = (await handle.boundingBox())!;
  // Playwright's touchscreen can only tap, so the swipe is sent through the debugging protocol of
  // Chromium.
  const phone = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...distances: number[]) => {
    const touchPoints = distances.map((distance) => ({ x: x + 20, y: y + height / 2 + distance }));
    return phone.send('Input.dispatchTouchEvent', { type, touchPoints });
  };
  await touch('touchStart', 0);
  // Ten moves of 10 pixels each, straight down. Small steps let the browser recognise a scroll, as
  // it would with a real finger.
  for (let distance = 10; distance <= 100; distance += 10) await touch('touchMove', distance);
  // Called without a distance, so the list of touch points is empty, as the protocol requires for
  // the end of a touch.
  await touch('touchEnd');
  // Proves that the page really scrolled. Without it, an unchanged value could also mean that the
  // touch had no effect.
  await expect.poll(async () => (await handle.boundingBox())!.y).toBeGreaterThan(y);
  await expect(handle).toHaveValue(value);
});

test('a schedule, a list of addresses and a slider are edited in place', async ({ page }) => {
  await open(page, 'editors');
  await page.getByRole('button', { name: 'End time: 2:00 AM' }).tap();
  await page.locator('ion-picker-column').first().getByText('3', { exact: true }).click();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('button', { name: 'End time: 3:00 AM' })).toBeVisible();

  // Clicking these three clears the last selected days, which brings up the error. Selecting any
  // day, here Monday, removes it.
  for (const day of ['Thursday', 'Friday', 'Saturday']) await page.getByRole('checkbox', { name: day }).click();
  await expect(page.getByText('At least one day should be selected')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Monday' }).click();
  await expect(page.getByText('At least one day should be selected')).toBeHidden();

  const address = page.getByLabel('IP address');
  // 300 is above 255, the highest value of a part of an IPv4 address, so it can't be added.
  await address.fill('10.0.0.300');
  await expect(page.getByRole('button', { name: 'Add' })).toBeDisabled();
  await address.fill('10.0.0.30');
  await page.getByRole('button', { name: 'Add' }).tap();
  await expect(address).toHaveValue('');
  await page.getByRole('button', { name: 'Delete: 10.0.0.30' }).tap();
  // This is the confirmation. The exact name keeps the delete button of the address itself from
  // matching.
  await page.getByRole('button', { name: 'Delete', exact: true }).tap();
  await expect(page.getByRole('button', { name: 'Delete: 10.0.0.30' })).toHaveCount(0);

  await expect(page.locator('ion-popover')).toHaveCount(0);
  const slider = page.getByRole('slider', { name: 'Download' });
  await expect(slider).toHaveAttribute('aria-valuetext', '40 Mbps');
  await slider.press('ArrowLeft');
  // The dot accepts any single character between the number and the unit, for example a space that
  // doesn't break.
  await expect(slider).toHaveAttribute('aria-valuetext', /^25.Mbps$/);
});
