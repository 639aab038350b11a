/*
 * Sends logos of different kinds and lengths to the settings route and checks which ones it
 * accepts.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { TestCloud } from '../test-client.ts';

const cloud = new TestCloud();

test('the logo of a guest portal is a small JPEG', async () => {
  const owner = await cloud.signIn('owner+logo@example.com');
  const path = 'sites/office/guestPortalSettings';
  const { guestPortalType, internalAckPageSettings } = await owner.get(path);
  const statusWith = async (logoImageFile: string | null) => {
    // The other members of the page are sent back unchanged, so the logo alone decides the status.
    const body = { guestPortalType, internalAckPageSettings: { ...internalAckPageSettings, logoImageFile } };
    return (await owner.send('PUT', path, body)).status;
  };
  assert.equal(await statusWith(`data:image/png;base64,AAAA`), 400);
  // `padEnd` counts the data URL prefix too, so this is one character over the limit and the next
  // is exactly at it.
  assert.equal(await statusWith(internalAckPageSettings.logoImageFile.padEnd(30_001, 'A')), 400);
  assert.equal(await statusWith(internalAckPageSettings.logoImageFile.padEnd(30_000, 'A')), 200);
  assert.equal(await statusWith(null), 200);
  assert.equal((await owner.get(path)).internalAckPageSettings.logoImageFile, null);
});
