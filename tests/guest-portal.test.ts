/*
 * Edits the guest portal of a site and checks what is saved, and when. Changes made on sub-pages
 * are gathered in the editor and sent in one PUT request when the editor is left, so the tests go
 * back step by step and inspect the recorded requests. Pictures for the logo are made in the
 * browser and handed over through the file chooser. The last test uses two phones to show that
 * changes of different parts don't overwrite each other.
 */
import { type App, expect, test, typeInto } from './app.ts';

/**
 * Relative to `/site/<id>/`, which the tests put in front.
 */
const editor = 'network/network-wireless-overview/captive-portal-editor';

test('a logo made from a photo and new colours are saved together', async ({ app, page }) => {
  await app.signIn();
  // The id is taken from the address after signing in: `/site/abc/home` would give 'abc'. The
  // first element, the whole match, is skipped.
  const [, siteId] = /\/site\/([^/]+)/.exec(page.url())!;
  const writes: { logoImageFile: string; backgroundColor: string; welcomeMsgText: string }[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT') writes.push(request.postDataJSON().internalAckPageSettings);
  });
  await app.openFromOutside(`/site/${siteId}/${editor}`);
  await app.shown.getByRole('button', { name: /^Welcome/ }).click();
  await app.shown.getByLabel('Text', { exact: true }).fill('Come in');
  await app.goBack();
  await expect(app.shown.getByRole('button', { name: 'Come in', exact: true })).toBeVisible();

  // Playwright clicks the centre of an element by default. The position moves the click to 5
  // pixels from the top left corner.
  await app.shown.getByRole('button', { name: 'Background' }).click({ position: { x: 5, y: 5 } });
  // Noise, which can't be compressed well.
  const photo = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(160, 160);
    const context = canvas.getContext('2d')!;
    const noise = context.createImageData(canvas.width, canvas.height);
    // Pixels are stored as four bytes: red, green, blue and alpha. Indexes 3, 7, 11 and so on are
    // alpha and get 255, which makes the picture opaque; the others are random.
    noise.data.forEach((_none, index) => (noise.data[index] = index % 4 === 3 ? 255 : Math.random() * 256));
    context.putImageData(noise, 0, 0);
    // The bytes are returned as a plain array of numbers, from which the test builds a `Buffer` on
    // its own side.
    return [...new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer())];
  });
  // The wait begins before the click and is awaited later. If it began after the click, the event
  // could already have passed.
  const chooser = page.waitForEvent('filechooser');
  await app.shown.getByRole('button', { name: 'Logo / Image' }).click();
  // Read before a file is handed over, so that a different `src` proves that the new logo has
  // arrived.
  const before = await app.shown.getByRole('img', { name: 'Logo / Image' }).getAttribute('src');
  await (await chooser).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: Buffer.from(photo) });
  await expect(app.shown.getByRole('img', { name: 'Logo / Image' })).not.toHaveAttribute('src', before!);
  await app.shown.getByRole('button', { name: 'Background' }).click();
  await app.shown.getByRole('slider', { name: 'Hue' }).press('ArrowRight');
  await app.goBack();

  await expect(app.shown.getByRole('button', { name: 'Come in', exact: true })).toBeVisible();
  // Two sub-pages have been changed and left, but the editor is still open, so nothing may have
  // been sent yet.
  expect(writes).toEqual([]);
  await app.goBack();
  await expect.poll(() => writes.length).toBe(1);
  expect(writes[0].welcomeMsgText).toBe('Come in');
  expect(writes[0].logoImageFile).toMatch(/^data:image\/jpeg/);
  // The 160 by 160 pixels take 102,400 bytes uncompressed, so the logo must be compressed to fit
  // into 30,000 characters. The lower limit makes sure that it isn't reduced much further than
  // that.
  expect(writes[0].logoImageFile.length).toBeGreaterThan(25_000);
  expect(writes[0].logoImageFile.length).toBeLessThanOrEqual(30_000);
});

test('a transparent logo gets the background colour of the portal, even if that is changed later', async ({
  app,
  page,
}) => {
  await app.signIn();
  await app.openFromOutside(`/site/office/${editor}`);
  await app.shown.getByRole('button', { name: 'Background' }).click({ position: { x: 5, y: 5 } });
  const logo = app.shown.getByRole('img', { name: 'Logo / Image' });
  // Nothing is drawn, because the pixels of a new 2D canvas are transparent from the start. The
  // size serves to tell the pictures apart later.
  const transparent = async (width: number) =>
    Buffer.from(
      await page.evaluate(async (size) => {
        const canvas = new OffscreenCanvas(size, size);
        canvas.getContext('2d');
        return [...new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer())];
      }, width),
    );
  const choose = async (buffer: Buffer) => {
    const chooser = page.waitForEvent('filechooser');
    await logo.click();
    await (await chooser).setFiles({ name: 'logo.png', mimeType: 'image/png', buffer });
  };
  // Compares the top left pixel of the logo with the background behind it and returns the largest
  // difference of a colour channel. A ground of `rgb(200, 100, 50)` and a pixel of 198, 100, 53
  // give 3. The canvas has one pixel, so the rest of the picture falls outside it.
  const differsFromGround = () =>
    logo.evaluate((image: HTMLImageElement) => {
      const context = new OffscreenCanvas(1, 1).getContext('2d')!;
      context.drawImage(image, 0, 0);
      const ground = getComputedStyle(image.parentElement!).backgroundColor.match(/\d+/g)!.map(Number);
      const { data } = context.getImageData(0, 0, 1, 1);
      return Math.max(...ground.map((value, index) => Math.abs(value - data[index])));
    });

  // The second size shows that a logo can be replaced by another one, and not only set once.
  for (const size of [40, 50]) {
    await choose(await transparent(size));
    await expect(logo).toHaveJSProperty('naturalWidth', size);
  }
  await app.goBack();
  await app.shown.getByRole('button', { name: 'Background' }).click({ position: { x: 5, y: 5 } });
  await app.arrive('Background');
  await app.shown.getByRole('button', { name: 'Background' }).click();
  await app.shown.getByRole('slider', { name: 'Color' }).click({ position: { x: 250, y: 40 } });
  // Polled, because the logo is adapted some time after the colour changes. A difference of up to
  // 4 is tolerated, as compression can alter colours slightly.
  await expect.poll(differsFromGround).toBeLessThan(5);

  // A file that can't be read as a picture must neither block the next choice nor leave a message
  // behind once a good one follows.
  await choose(Buffer.from('no picture'));
  await choose(await transparent(60));
  await expect(logo).toHaveJSProperty('naturalWidth', 60);
  await expect(app.message).toBeHidden();
});

test('a portal that has no design yet can be given one', async ({ app }) => {
  await app.signIn();
  // The portal has a type, but `null` in place of its design. The editor has to open with that and
  // ask for the missing values.
  const settings = { guestPortalType: 'internalAck', internalAckPageSettings: null };
  await app.order('owner', { path: '/guestPortalSettings$', body: settings });
  await app.openFromOutside(`/site/office/${editor}`);
  await app.shown.getByRole('button', { name: 'Background' }).click({ position: { x: 5, y: 5 } });
  await expect(app.shown.getByText('A value is required.')).toBeVisible();
  await app.shown.getByRole('button', { name: 'Background' }).click();
  await app.shown.getByRole('slider', { name: 'Color' }).click({ position: { x: 250, y: 40 } });
  await app.goBack();
  await expect(app.shown.getByRole('button', { name: 'Back', exact: true })).toBeVisible();
});

test('an external portal is saved only when it has a RADIUS server', async ({ app, page }) => {
  await app.signIn();
  const [, siteId] = /\/site\/([^/]+)/.exec(page.url())!;
  const writes: { serverHost: string; radiusServerPrimary: { serverHost: string } }[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT') writes.push(request.postDataJSON().externalPageSettings);
  });
  await app.openFromOutside(`/site/${siteId}/${editor}`);
  await app.shown.locator('app-sub-banner ion-select').click();
  await page.getByRole('radio', { name: 'External' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await app.shown.getByRole('button', { name: 'Custom' }).click();
  await app.shown.getByText('User authentication (default)').click();
  await expect(app.shown.getByLabel('Shared secret')).toBeVisible();
  await typeInto(app.shown.getByLabel('Server URL'), 'https://portal.example.com/welcome');
  const discard = app.shown.getByRole('button', { name: 'Cancel' });
  // While the portal is incomplete, the button to cancel is offered. It disappears as soon as the
  // address and the secret of the server are filled in, and going back then saves.
  await expect(discard).toBeVisible();
  await app.shown.getByLabel(/Server IP address/).fill('10.0.0.5');
  await typeInto(app.shown.getByLabel('Shared secret'), 'between us');
  await expect(discard).toBeHidden();
  await app.goBack();
  await expect.poll(() => writes.length).toBe(1);
  expect(writes[0]).toMatchObject({
    serverHost: 'portal.example.com',
    radiusServerPrimary: { serverHost: '10.0.0.5' },
  });
});

test("a social login that is switched on and off again doesn't count as a change", async ({ app, page }) => {
  await app.signIn('several');
  const writes: string[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT') writes.push(request.url());
  });
  await app.openFromOutside(`/site/shop/${editor}`);
  const login = app.shown.getByRole('switch', { name: 'Twitter' });
  await login.click();
  // Waiting for the switched-on state makes sure that there was a change to take back. Without it,
  // the test could pass although the first click did nothing.
  await expect(login).toBeChecked();
  await login.click();
  await expect(login).not.toBeChecked();
  await app.goBack();
  await app.arrive('Networks');
  // Checked only after the list of networks has opened, since leaving the editor is what would
  // send a request.
  expect(writes).toEqual([]);
});

test('the address for the RADIUS requests of a portal shows as soon as it is chosen', async ({ app, page }) => {
  await app.signIn('several');
  // If a sub-page is opened from outside, the editor opens first.
  await app.openFromOutside(`/site/annexe/${editor}/captive-portal-edit-nas-ip`);
  await app.shown.locator('app-sub-banner ion-select').click();
  await page.getByRole('radio', { name: 'External' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await app.shown.getByRole('button', { name: 'Custom' }).click();
  await app.shown.getByText('User authentication (default)').click();
  await typeInto(app.shown.getByLabel('Server URL'), 'https://portal.example.com/');
  await app.shown.getByLabel(/Server IP address/).fill('10.0.0.5');
  await typeInto(app.shown.getByLabel('Shared secret'), 'between us');
  await app.shown.getByText('Network Access Attributes').click();
  await app.shown.getByText('NAS IP address').click();
  await app.shown.getByText('Use a single IP').click();
  await typeInto(app.shown.getByLabel('NAS IP address'), '10.0.16.9');
  await app.goBack();
  await expect(app.shown.getByText('10.0.16.9')).toBeVisible();

  // If a notification opens another page, nothing is lost either.
  await app.shown.getByText('10.0.16.9').click();
  await typeInto(app.shown.getByLabel('NAS IP address'), '10.0.16.10');
  // Has to be waiting before the other page is opened, because leaving the field by that route is
  // what triggers the saving.
  const saved = page.waitForRequest((request) => request.method() === 'PUT');
  await app.openFromOutside('/site/annexe/alerts-list');
  expect((await saved).postDataJSON().externalPageSettings.radiusNasIpSettings.nasIpAddress).toBe('10.0.16.10');
});

test('changes of a portal by two phones are all kept, even if the connection fails when one of them leaves the page', async ({
  app,
  otherPhone,
}) => {
  const write = async (phone: App, part: RegExp, text: string) => {
    await phone.shown.getByRole('button', { name: part }).click();
    await phone.shown.getByLabel('Text', { exact: true }).fill(text);
    await phone.goBack();
  };
  // Both phones load the portal before either changes it, so the first phone works with an old
  // state when the second one has saved.
  for (const phone of [app, otherPhone]) {
    await phone.signIn();
    await phone.openFromOutside('/site/office/network/network-list');
    await phone.openFromOutside(`/site/office/${editor}`);
    await expect(phone.shown.getByRole('button', { name: /^Welcome/ })).toBeVisible();
  }
  // The second phone finishes its change first. Were the first phone to send back all that it
  // loaded, 'Let me in' would be lost.
  await write(otherPhone, /^Go online/, 'Let me in');
  await otherPhone.goBack();
  await otherPhone.arrive('Networks');

  await write(app, /^Welcome/, 'Come in');
  await app.order('owner', { method: 'PUT', path: 'guestPortalSettings', status: 0, times: 99 });
  const cut = app.page.waitForEvent('requestfailed', (request) => request.method() === 'PUT');
  await app.goBack();
  // The trouble ends only after a PUT request has really failed. Ended sooner, the first attempt
  // might succeed, and the retry would go untested.
  await cut;
  await app.endTrouble('owner');
  // The retry can take a while, so the whole block is repeated until both texts are there. Going
  // through the list makes the editor load again in each round, and the short timeout keeps a
  // round from waiting long on an old state.
  await expect(async () => {
    await otherPhone.openFromOutside('/site/office/network/network-list');
    await otherPhone.openFromOutside(`/site/office/${editor}`);
    await expect(otherPhone.shown.getByRole('button', { name: 'Let me in' })).toBeVisible();
    await expect(otherPhone.shown.getByRole('button', { name: 'Come in' })).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(app.page.getByText('Failed to')).toBeHidden();
});
