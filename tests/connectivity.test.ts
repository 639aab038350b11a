/*
 * Runs a connectivity test twice: the first run goes on to the list of routers, the second is left
 * early. A request listener notes the actions of the test commands in the order in which they are
 * sent, and the last check compares that order.
 */
import { expect, test } from './app.ts';

test('a connectivity test finds the slow router, and is cancelled when its page is left', async ({ app, page }) => {
  await app.signIn('owner');
  const commands: (string | undefined)[] = [];
  // An address with `onnectivityTest/` and later `action=start` gives 'start'. Other requests push
  // `undefined`, which is filtered out at the end.
  page.on('request', (request) => commands.push(/onnectivityTest\/.*action=(\w+)/.exec(request.url())?.[1]));
  const start = async (address: string) => {
    await app.shown.getByLabel('Destination').fill(address);
    await app.shown.getByRole('button', { name: 'Start connection test' }).click();
    await expect(app.shown.getByText('Resolving hostname')).toBeVisible();
  };

  await app.shown.getByRole('button', { name: 'Attention Required' }).click();
  await app.shown.getByText('Run a connectivity test.').click();
  await expect(app.shown.getByText('A value is required.')).toBeVisible();
  await start('very-slow.example.com');
  await app.forward(9);
  await expect(app.shown.getByText('Analyzing path...')).toBeVisible();
  await app.forward(20);
  await expect(app.shown.getByText('Very slow connectivity to host')).toBeVisible();
  await app.shown.getByRole('button', { name: 'More details' }).click();
  await expect(app.shown.getByRole('row')).toHaveText([
    /< 1 ms/,
    /5.2 ms/,
    'Unknown router',
    /203.0.113.62 ?896 ms/,
    /640 ms/,
  ]);

  await app.goBack();
  await start('www.example.com');
  await app.goBack();
  // Polled, because the 'abort' may be sent slightly after going back. Leaving the finished first
  // run adds none.
  await expect.poll(() => commands.filter(Boolean)).toEqual(['start', 'start', 'abort']);
});
