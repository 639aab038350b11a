import { expect, test } from './app.ts';

test('a user stays signed in when the app starts again', async ({ app, page }) => {
  await app.signIn();
  await page.goto('/');
  await expect(page).toHaveURL(/\/site/);
});

test('a wrong password is refused', async ({ app, page }) => {
  await app.trySignIn('owner', 'Wrong123!!');
  await expect(app.shown.getByRole('alert')).toHaveText(/password/i);
  await expect(page).toHaveURL('/login');
});
