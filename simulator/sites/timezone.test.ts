/*
 * Checks that a changed time zone is stored, shared between the users of a site, and kept apart
 * from other worlds.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { TestCloud } from '../test-client.ts';

const cloud = new TestCloud();

test('a new time zone applies to all users of the site, but only in their world', async () => {
  const owner = await cloud.signIn('owner+zone@example.com');
  const operator = await cloud.signIn('operator+zone@example.com');
  const stranger = await cloud.signIn('owner@example.com');
  assert.equal((await owner.send('PUT', 'sites/office/timezone', { timezoneIana: 'Nowhere/Land' })).status, 400);

  const written = await owner.send('PUT', 'sites/office/timezone', { timezoneIana: 'Asia/Kolkata' });
  assert.equal(written.body.timezoneIana, 'Asia/Kolkata');

  const { timezoneIana, currentTimeStr } = await operator.get('sites/office/timezone');
  assert.equal(timezoneIana, 'Asia/Kolkata');
  const ahead = (Date.parse(`${currentTimeStr}Z`) - Date.now()) / 60_000;
  // India is 5.5 hours ahead of UTC all year, which is 330 minutes. Rounding absorbs the seconds
  // that pass during the test.
  assert.equal(Math.round(ahead), 330);
  // The same path leads this user to another site, which still has its original zone.
  assert.equal((await stranger.get('sites/office/timezone')).timezoneIana, 'Europe/Paris');
});
