/*
 * Checks that the root address leads to the welcome page.
 */
import { expect, test } from './app.ts';

test('the app opens on the welcome page', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL('/welcome');
});
