import { expect, test } from './app.ts';

test('a lasting message covers neither the tabs nor the end of a list', async ({ page, app }) => {
  await page.setViewportSize({ width: 390, height: 600 });
  await page.clock.install();
  await app.signIn('several');
  await page.reload();
  await app.arrive('My Sites');
  await app.openFromOutside('/site/shop/tabs/networks-list');
  await app.arrive('Networks');
  await page.route('http://localhost:8101/**', (route) => route.abort());
  await page.clock.runFor(30_000);
  await expect(page.getByText('Your internet connection appears to be offline.')).toBeVisible();
  await page.getByRole('tab', { name: 'Clients' }).click();
  await app.arrive('Clients');

  await app.openFromOutside('/site-list');
  await app.arrive('My Sites');
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, 5000);
  await app.shown.locator('ion-item').last().click({ trial: true });
});
