/*
 * Checks that a push notification leaves the user's typing alone, goes away by itself and leads to
 * the alerts of its site when tapped. The test runs in a browser, so playPhone first puts
 * imitations of the Capacitor bridge and the Cordova in-app browser into the page. The app
 * registers its listener with them, and the test delivers notifications to that listener through
 * receivePush.
 */
import { type Page } from '@playwright/test';
import { demoPassword } from '../simulator/demo-accounts.ts';
import { expect, test } from './app.ts';

/** Simulates an Android phone, as far as the app needs it to start, to sign in and to receive notifications. */
async function playPhone(page: Page): Promise<void> {
  // The function runs inside the page, before the page's own scripts and again after each
  // navigation. It is sent there as text, so it can't use variables of this module.
  await page.addInitScript(() => {
    const answers: Partial<Record<string, object | null>> = {
      'Device.getInfo': { osVersion: '15' },
      'Filesystem.readdir': { files: [] },
      'Network.getStatus': { connected: true },
      'Preferences.get': { value: null },
      'PushNotifications.requestPermissions': { receive: 'granted' },
      'SecureStorage.getItem': null,
    };
    const listeners: Partial<Record<string, (event: object) => void>> = {};
    type Find = (matches: (header: { name: string }) => boolean) => object;
    // Instead of listing plug-ins, the imitation says yes to each search. It tries the caller's
    // condition on 'addListener': if that matches, the method takes a callback; a search for
    // 'getInfo' doesn't match and gets 'promise'.
    const findMethod: Find = (matches) => ({ rtype: matches({ name: 'addListener' }) ? 'callback' : 'promise' });
    const findPlugin: Find = () => ({ methods: { find: findMethod } });
    Object.assign(window, {
      androidBridge: {},
      Capacitor: {
        PluginHeaders: { find: findPlugin },
        nativePromise: async (plugin: string, method: string) => {
          const answer = answers[`${plugin}.${method}`];
          // null is a real answer here, meaning that nothing is stored, so only undefined may be
          // replaced by the empty object.
          return answer === undefined ? {} : answer;
        },
        nativeCallback: async (_: string, __: string, options: { eventName: string }, hear: () => void) => {
          listeners[options.eventName] = hear;
        },
      },
      receivePush: (data: object) => listeners['pushNotificationReceived']?.({ data }),
    });
    // Fetching replaces showing the page. The listener receives the Response, whose url is the
    // address after redirects, in the place of the event's url.
    const open = (address: string) => ({
      addEventListener: (kind: string, hear: (event: object) => void) =>
        kind === 'loadstart' && void fetch(address).then(hear),
      close: () => undefined,
    });
    // Set only after the page has loaded. If the app finds it earlier, it waits for the plug-in's own event.
    addEventListener('load', () => Object.assign(window, { cordova: { InAppBrowser: { open } } }));
  });
}

test("a notification doesn't disturb typing, disappears by itself, and opens its page on a tap", async ({
  app,
  page,
}) => {
  await page.clock.install();
  await playPhone(page);
  await app.trySignIn('owner', demoPassword);
  await page.waitForURL(/\/site/);
  await app.openFromOutside('/site/office/tabs/inventory/device-list');
  await app.shown.getByText('Open-plan west', { exact: true }).click();
  const name = app.shown.getByLabel('Device name');
  await name.fill('Open');
  const receive = () =>
    page.evaluate(() => Reflect.get(window, 'receivePush')({ site_id: 'office', title: 'Lobby is offline' }));
  const notice = page.getByRole('status').filter({ hasText: 'Lobby is offline' });
  await receive();
  await expect(notice).toBeVisible();
  // These keys go to whatever has the focus. 'Open' becomes 'Open space' only if the notice hasn't
  // taken the focus away from the field.
  await page.keyboard.type(' space');
  await expect(name).toHaveValue('Open space');
  await name.blur();
  await page.clock.runFor(6000);
  await expect(notice).toBeHidden();
  // Gives delayed focus changes time to happen. With no field in use, the vanished notice must not
  // have moved the focus anywhere.
  await page.clock.runFor(100);
  await expect(page.locator('body')).toBeFocused();
  await receive();
  await notice.click();
  await expect(page).toHaveURL('/site/office/alerts-list');
});
