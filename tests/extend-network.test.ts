import { type Page } from '@playwright/test';
import { type App, expect, test } from './app.ts';

/** Goes to the page on which the site's own devices search, with a clock that the test puts forward. */
async function search({ app, page }: { app: App; page: Page }, account = 'owner'): Promise<void> {
  await page.clock.install();
  await app.signIn(account);
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await app.shown.getByRole('button', { name: 'Add new devices' }).click();
  await app.shown.getByRole('button', { name: 'Search for my devices' }).click();
  await expect(app.shown.getByRole('heading', { name: 'Finding new devices' })).toBeVisible();
}

test('a device that the site has found joins it and gets a name', async ({ app, page }) => {
  await search({ app, page });
  await app.forward(60);
  await page.clock.runFor(11_000);
  await expect(app.shown.getByText('TVAP1001')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Add devices' }).click();
  await expect(page.getByRole('button', { name: 'Accept' })).toBeDisabled();
  await page.getByRole('checkbox', { name: 'TVAP1001' }).click();
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(app.shown.getByText('Your new device is being added')).toBeVisible();
  await app.forward(300);
  await expect(async () => {
    await page.clock.runFor(5000);
    await expect(app.shown.getByText('TVAP1001 has been added to your network')).toBeVisible({ timeout: 500 });
  }).toPass();

  await app.shown.getByRole('button', { name: 'Give it a name' }).click();
  const name = app.shown.getByLabel('Device name');
  await expect(name).toHaveValue('TVAP1001');
  await page.clock.runFor(1000);
  await expect(name).toBeFocused();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('Summer terrace');
  await app.shown.getByRole('button', { name: 'Back' }).click();
  await expect(app.shown.getByText('Summer terrace')).toBeVisible();
});
