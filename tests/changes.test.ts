import { expect, test } from './app.ts';

test('a change made right after another one keeps it, however slow the cloud', async ({ app, page }) => {
  await app.order('owner', { method: 'PUT', path: '/inventory/', delayInSeconds: 1, times: 9 });
  await app.signIn();
  await app.openFromOutside('/site/office/tabs/inventory/device-list');
  await app.shown.getByText('Reception', { exact: true }).click();

  const lastWrite = page.waitForRequest((request) => !!request.postData()?.includes('led_quiet'));
  await app.shown.getByLabel('Name').fill('Front desk');
  await app.shown.getByRole('radio', { name: /quiet/i }).click();
  await app.shown.getByRole('button', { name: 'Back' }).click();
  expect((await lastWrite).postDataJSON()).toMatchObject({ name: 'Front desk', ledMode: 'led_quiet' });
});
