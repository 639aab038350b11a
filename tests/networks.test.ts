import { expect, test } from './app.ts';

test('a guest network is made from nothing, and keeps guests apart', async ({ app }) => {
  await app.signIn('owner');
  await app.shown.getByText('active networks').click();
  await app.shown.getByRole('button', { name: 'Create Network' }).click();
  await app.shown.getByText('Wireless', { exact: true }).click();
  await app.shown.getByText('Guest', { exact: true }).click();

  const done = app.shown.getByText('Done');
  const name = app.shown.getByLabel('Network name');
  const password = app.shown.getByLabel('Network password');
  await name.fill('Riverside Guest');
  await expect(app.shown.getByText('That name is already being used.')).toBeVisible();
  await name.fill('Quayside café');
  await expect(app.shown.getByText('That name is already being used.')).toBeHidden();
  await password.fill('short');
  await expect(app.shown.getByText('Use at least 8 characters.')).toBeVisible();
  await expect(done).toBeHidden();
  await app.shown.getByText('Open', { exact: true }).first().click();
  await app.shown.getByRole('switch', { name: 'Wi\u2011Fi Enhanced Open' }).click();
  await expect(app.shown.getByRole('switch', { name: 'Guest portal' })).toBeChecked();
  await done.click();

  await app.shown.getByRole('button', { name: 'Quayside café', expanded: false }).click();
  await expect(app.shown.getByText('Wi\u2011Fi Enhanced Open')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Quayside café Guest network' }).click();
  await expect(app.shown.getByText('Customize guest portal')).toBeVisible();
  await app.shown.getByText('More options').click();
  await expect(app.shown.getByText('Specific to this wireless network')).toBeVisible();
  await app.shown.getByText('Restricted access').click();
  await expect(app.shown.getByRole('switch', { name: 'Allow Internet access' })).toBeChecked();
  await expect(app.shown.getByRole('switch', { name: 'Allow network access' })).not.toBeChecked();
});

test('what a sub-page of a network changes is written by Done alone, and going back undoes it', async ({ app }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  const done = app.shown.getByText('Done');
  const back = app.shown.getByRole('button', { name: 'back' });
  const openOptions = async () => {
    await app.shown.getByRole('button', { name: 'Riverside Secure Employee network' }).click();
    await app.shown.getByText('More options').click();
    await app.shown.getByText('Wireless options').click();
  };
  const options = app.shown.locator('app-link-item-block').filter({ hasText: 'Wireless options' });

  await openOptions();
  await app.shown.getByRole('checkbox', { name: '2.4 GHz' }).click();
  await expect(app.shown.getByRole('checkbox', { name: '5 GHz' })).toBeDisabled();
  await back.click();
  await expect(options).toContainText('Available in 5 GHz only');
  await expect(done).toBeVisible();
  const name = app.shown.getByLabel('Network name');
  await name.fill('Vault');
  await options.click();
  await back.click();
  await expect(name).toHaveValue('Vault');
  await expect(done).toBeVisible();
  await name.fill('');
  await expect(done).toBeHidden();
  await app.shown.getByRole('button', { name: 'Cancel' }).click();

  await openOptions();
  await app.shown.getByRole('checkbox', { name: '2.4 GHz' }).click();
  await back.click();
  await options.click();
  await app.shown.getByRole('checkbox', { name: '2.4 GHz' }).click();
  await back.click();
  await expect(options).toContainText('Available in 2.4 GHz and 5 GHz');
  await expect(done).toBeHidden();
});
