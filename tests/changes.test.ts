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

test('what two phones change of one access point is all kept, however slow the cloud', async ({ app, otherPhone }) => {
  for (const phone of [app, otherPhone]) {
    await phone.signIn();
    await phone.openFromOutside('/site/office/tabs/inventory/device-list');
    await phone.shown.getByText('Open-plan west', { exact: true }).click();
    await expect(phone.shown.getByLabel('Device name')).toHaveValue('Open-plan west');
  }
  const network = (name: string) => app.shown.getByRole('switch', { name });
  await app.shown.getByText('Network assignment').click();
  await expect(network('Riverside Guest')).toBeChecked();
  await otherPhone.shown.getByLabel('Device name').fill('Window side');
  await otherPhone.shown.getByRole('radio', { name: /quiet/i }).click();
  await expect(otherPhone.shown.getByRole('radio', { name: /quiet/i })).toBeChecked();

  await app.order('owner', { method: 'PUT', path: '/inventory/', delayInSeconds: 2 });
  await network('Riverside Guest').click();
  await app.shown.getByRole('button', { name: 'Back' }).click();
  await app.shown.getByText('Network assignment').click();
  await expect(network('Events')).toBeChecked();
  await expect(network('Riverside Guest')).not.toBeChecked();
  await network('Events').click();
  await app.shown.getByRole('button', { name: 'Back' }).click();
  await expect(app.shown.getByLabel('Device name')).toHaveValue('Window side');
  await expect(app.shown.getByRole('radio', { name: /quiet/i })).toBeChecked();

  await otherPhone.shown.getByText('Network assignment').click();
  await expect(otherPhone.shown.getByRole('switch', { name: 'Events' })).not.toBeChecked();
  await expect(otherPhone.shown.getByRole('switch', { name: 'Riverside Guest' })).not.toBeChecked();
});
