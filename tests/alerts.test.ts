/*
 * Opens alerts by links from outside, as a notification does, and checks which one comes into
 * view. Each test learns an alert's id from an answer of the cloud and puts it into the path for
 * `openFromOutside`. The listener or route for that answer is set up before `signIn`, since the
 * answer can arrive while the app is still starting. Faults ordered from the cloud then show how
 * the page copes with refused and slow calls.
 */
import { type App, expect, test } from './app.ts';

/**
 * Matches any part of the text and is looked up anew at each use, so an alert whose text changes
 * is no longer found by its old one.
 */
const sheet = (app: App, text: string) => app.shown.getByRole('article').filter({ hasText: text });

test('a notification opens its alert from any page, where it can be acknowledged', async ({ app, page }) => {
  await page.clock.install();
  // The cloud goes on showing the changed topology after the acknowledgement is written, until
  // `forward(1000)` below.
  await app.lagBehind(1000);
  const answer = page.waitForResponse(/\/depot\/alerts$/);
  await app.signIn('trouble');
  const { elements } = await (await answer).json();
  const { id } = elements.find(({ type }: { type: string }) => type === 'stackRedundancyTopologyMismatch');
  await app.shown.getByRole('button', { name: 'devices online' }).click();
  await app.shown.getByText('Ticket hall').click();

  await app.openFromOutside(`/site/depot/alert-details/${id}`);
  const alert = sheet(app, 'The topology of Workshop has changed');
  await expect(alert).toBeInViewport({ ratio: 0.95 });
  // With the alert scrolled out of view, opening the same address again must scroll back to it,
  // although the page is open already.
  await sheet(app, 'Signal box is offline').scrollIntoViewIfNeeded();
  await expect(alert).not.toBeInViewport();
  await app.openFromOutside(`/site/depot/alert-details/${id}`);
  await expect(alert).toBeInViewport({ ratio: 0.95 });
  await expect(app.shown.locator('article:not([inert])')).toHaveAccessibleName(/The topology of Workshop has changed$/);
  const acknowledge = alert.getByRole('button', { name: 'Acknowledge' });
  await app.order('trouble', { method: 'PUT', path: '/deviceStacks/', status: 400 });
  await acknowledge.click();
  await expect(app.message).toContainText('Failed to apply the changes.');
  // Set up only after the failure is reported, so it can't resolve with the refused first PUT.
  const written = page.waitForResponse((response) => response.request().method() === 'PUT');
  // The message doesn't cover the button.
  await acknowledge.click({ timeout: 3000 });
  await written;
  // The change can't be acknowledged again while the cloud still shows it.
  await page.waitForResponse(/\/depot\/alerts$/);
  await expect(acknowledge).toBeDisabled();
  // The two clocks are separate: this one makes the written change readable, and the next line
  // lets the page's timers run so that it reads again.
  await app.forward(1000);
  await page.clock.runFor(10_000);
  await expect(sheet(app, 'The topology of Workshop is as expected')).toBeInViewport({ ratio: 0.95 });
  await expect(app.shown.getByRole('button', { name: 'Acknowledge' })).toHaveCount(0);

  await app.goBack();
  await expect(app.shown.getByRole('button', { name: 'Active alerts: 9' })).toBeVisible();
});

test("a notification opens a new alert of the site even if the account's alerts can't be read", async ({
  app,
  errors,
  page,
}) => {
  const newAlert = Promise.withResolvers<string>();
  // Hides one alert from the app but passes its id to the test, so the alert is new to the app
  // when the link opens.
  await page.route('**/depot/alerts', async (route) => {
    const response = await route.fetch();
    const { elements } = (await response.json()) as { elements: { id: string; type: string }[] };
    const { id } = elements.find(({ type }) => type === 'stackRedundancyTopologyMismatch')!;
    await route.fulfill({ response, json: { elements: elements.filter((alert) => alert.id !== id) } });
    newAlert.resolve(id);
  });
  await app.signIn('trouble');
  const id = await newAlert.promise;
  await expect(app.shown.getByRole('button', { name: 'Active alerts' })).toBeVisible();
  await page.unroute('**/depot/alerts');
  await app.order('trouble', { path: '/globalAlerts', status: 500, times: 1000 });
  await app.openFromOutside(`/site/depot/alert-details/${id}`);
  await expect(sheet(app, 'The topology of Workshop has changed')).toBeInViewport({ ratio: 0.95 });
  // `splice` also empties the list, which the `errors` fixture expects to be empty at the end.
  expect(errors.splice(0).join()).toContain('globalAlerts');
});

test("a provider's request opens from its notification on any site, can be answered once, and then the list of alerts opens", async ({
  app,
  page,
}) => {
  const answer = page.waitForResponse(/\/globalAlerts$/);
  await app.signIn('several');
  const [{ id }] = (await (await answer).json()).elements;
  await app.shown.getByText('Market Street Shop').click();
  await page.waitForURL(/\/home$/);
  // Keeps the address up to the site's id: `/site/shop/home` gives `/site/shop`.
  const [site] = page.url().match(/\/site\/[^/]+/)!;
  await app.openFromOutside(`${site}/alert-details/${id}`);
  await expect(sheet(app, 'is asking for permission to manage your Tovanel site.')).toBeInViewport({ ratio: 0.95 });
  // The cloud carries out the answer but reports a 504 two seconds later, so the request is
  // settled although the app sees a failure.
  await app.order('several', {
    method: 'POST',
    path: '/mspTakeover',
    delayInSeconds: 2,
    status: 504,
    carriedOut: true,
  });
  const answers: string[] = [];
  page.on('request', (call) => call.url().includes('/mspTakeover?') && answers.push(call.url()));
  const confirm = app.shown.getByRole('button', { name: 'Confirm' });
  // Two fingers at once: the second tap comes before the page can disable the other button.
  const deny = await app.shown.getByRole('button', { name: 'Deny' }).elementHandle();
  // Both clicks run in one script. Playwright's own `click` would wait until Confirm is enabled.
  // Deny comes first, so it must be the only answer sent.
  await confirm.evaluate((other: HTMLElement, first) => {
    (first as HTMLElement).click();
    other.click();
  }, deny);
  await expect(confirm).toBeDisabled();
  await app.arrive('Tovanel');
  expect(answers).toEqual([expect.stringContaining('deny')]);

  // The request is answered by now, so the same link leads to the list.
  await app.openFromOutside(`${site}/alert-details/${id}`);
  await app.arrive('Alerts');
  await app.goBack();
  await app.arrive('Tovanel');
});
