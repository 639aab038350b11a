/*
 * Checks where the keyboard focus goes when pages, the menu and tabs open and close. The tests
 * mostly press keys on elements instead of clicking, because a key press needs the focus on the
 * element, and that is the place to which the focus must later return.
 */
import { expect, test } from './app.ts';

test('the focus moves to the title of a new page, and returns to its previous place after going back', async ({
  page,
  app,
}) => {
  const title = (name: string) => app.shown.getByRole('heading', { name, exact: true });
  await app.signIn();
  await expect(title('Tovanel')).toBeFocused();

  const account = app.shown.getByRole('button', { name: 'Account management' });
  await account.press('Enter');
  await expect(title('Account Management')).toBeFocused();
  await page.goBack();
  await expect(account).toBeFocused();

  const menuButton = app.shown.getByRole('button', { name: 'Menu' });
  const menu = page.getByRole('navigation', { name: 'Menu' });
  await menuButton.press('Enter');
  await expect(menu).toBeFocused();
  // From the last entry, the focus goes to the first one.
  await menu.getByRole('button', { name: 'About' }).focus();
  await page.keyboard.press('Tab');
  await expect(menu.getByRole('button', { name: 'Site management' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(menuButton).toBeFocused();
  await menuButton.press('Enter');
  // The menu is closed by choosing an entry this time. The entry is gone after going back, so the
  // focus has to return to the button that opened the menu.
  await menu.getByText('About').click();
  await expect(title('About')).toBeFocused();
  await page.goBack();
  await expect(menuButton).toBeFocused();

  await app.shown.getByRole('button', { name: /^\d+ Wired \d+ Wireless active networks$/ }).press('Enter');
  await page.getByRole('tab', { name: 'Inventory' }).press('Enter');
  await expect(title('Inventory')).toBeFocused();

  await app.openFromOutside('/site/office/home');
  // The menu appears on the first page and is gone on the second, which proves that both page
  // changes have taken place before the focus is checked. This 'About' was not reached by a tap,
  // yet its title must get the focus.
  await expect(page.locator('ion-menu')).toBeAttached();
  await app.openFromOutside('/site/office/about');
  await expect(page.locator('ion-menu')).not.toBeAttached();
  await expect(title('About')).toBeFocused();
});

test('after the type of a new network was chosen with the keyboard, the focus stays there', async ({ page, app }) => {
  await app.signIn();
  await app.shown.getByRole('button', { name: 'active networks' }).click();
  await app.shown.getByRole('button', { name: 'Create Network' }).click();
  const wireless = app.shown.getByRole('radio', { name: 'Wireless', exact: true });
  const wired = app.shown.getByRole('radio', { name: 'Wired', exact: true });
  await expect(wireless.or(wired).first()).toBeAttached();
  // The test doesn't assume which type is preselected but reads it from the address. Starting from
  // wired, it presses the right arrow and expects wireless; starting from wireless, it goes the
  // opposite way.
  const isWired = page.url().includes('network-wired');
  await (isWired ? wired : wireless).focus();
  await page.keyboard.press(isWired ? 'ArrowRight' : 'ArrowLeft');
  await page.waitForURL(isWired ? /network-wireless/ : /network-wired/);
  // The address has changed with the choice, so this looks for the radio button on the page shown
  // now. The focus must be there and not on a title.
  await expect(isWired ? wireless : wired).toBeFocused();
});
