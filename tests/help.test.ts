/*
 * Drives the help pages in a browser, mostly as a visitor who hasn't signed in. The first two
 * tests follow links from one help page to another and check which section is unfolded on arrival,
 * because a link can name a section as well as a page. The last test checks that a support code
 * can be requested only after signing in.
 */
import { expect, test } from './app.ts';

test('the help about lights links to the page that solves the problem', async ({ app, page }) => {
  await page.goto('/');
  await app.shown.getByRole('link', { name: 'Help' }).click();
  await app.arrive('Why do I need an account?');

  await app.openFromOutside('/help/help-lights');
  await app.shown.getByRole('link', { name: 'Troubleshoot the device' }).click();
  await expect(page).toHaveURL('/help/help-troubleshooting');
  await app.shown.getByRole('link', { name: 'set up PPPoE' }).click();
  await expect(page).toHaveURL('/help/help-topology');
  // The locator is looked up again at each use, so it follows whichever section is open at that
  // moment. The text check also fails if two sections are expanded at once, because it accepts a
  // single match only.
  const open = app.shown.getByRole('button', { expanded: true });
  await expect(open).toHaveText('Set up PPPoE');

  // A link back to a help page that is still open shows the section that it names.
  await app.shown.getByRole('button', { name: 'Connect an access point' }).click();
  await app.shown.getByRole('link', { name: 'set up PPPoE' }).click();
  await expect(open).toHaveText('Set up PPPoE');
  await app.shown.getByRole('link', { name: 'lights' }).click();
  await expect(page).toHaveURL('/help/help-lights');
});

test('a link to an open help page shows the section that it names, and "back" the one that was left', async ({
  app,
  page,
}) => {
  await page.goto('/');
  await expect(app.shown.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await app.openFromOutside('/help/help-topology');
  const open = app.shown.getByRole('button', { expanded: true });
  const follow = (name: string) => app.shown.getByRole('link', { name }).click();
  // The second time, the link names the same section as before.
  for (let time = 1; time <= 2; time++) {
    // Moves away from the PPPoE section first, so that the check after the links can't pass on a
    // section that was still open.
    await app.shown.getByRole('button', { name: 'Connect a switch' }).click();
    await follow('cloud status light');
    await follow('Troubleshoot the device');
    await follow('set up PPPoE');
    await expect(open).toHaveText('Set up PPPoE');
  }
  await follow('lights');
  await app.arrive('Troubleshoot your devices');
  await app.goBack();
  await expect(open).toHaveText('Set up PPPoE');
});

test('a signed-in user can generate a code for technical support', async ({ app, page }) => {
  await page.goto('/');
  await expect(app.shown.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await app.openFromOutside('/help/help-and-support');
  const generate = app.shown.getByRole('button', { name: 'Generate support ID' });
  await expect(generate).toBeDisabled();
  await app.signIn('several');
  await app.openFromOutside('/help/help-and-support');
  await generate.click();
  // The s flag lets the dot match line breaks, so the eight digits and the word about expiry may
  // stand on different lines.
  await expect(app.shown.getByRole('status')).toContainText(/\d{8}.*expire/s);
  await expect(generate).toBeDisabled();
});
