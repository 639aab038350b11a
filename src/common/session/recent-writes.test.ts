/*
 * Checks that a write held by `RecentWrites` is merged into replies that still have the old
 * record, without hiding what changed in the cloud meanwhile.
 */
import { expect, it } from 'vitest';
import { RecentWrites } from './recent-writes';

it('shows what was written in replies that are from before it, with all that only replies hold', () => {
  const reply = (name: string, speed: number) => ({
    elements: [{ id: 'a', name: 'Hall', status: 'up', ports: [{ portNumber: 1, name, speed }, { portNumber: 2 }] }],
  });
  const writes = new RecentWrites();
  const body = { id: 'a', name: 'Hall', ports: [{ portNumber: 1, name: 'till' }, { portNumber: 2 }] };
  writes.add({ siteId: 'home', id: 'a', before: reply('', 100).elements[0], body, together: [] });

  // The write changed the name from '' to 'till', but left the speed at 100, so the 1000 of the
  // reply stays.
  expect(writes.showIn(reply('', 1000), 'home', false)).toEqual(reply('till', 1000));
  expect(writes.showIn(reply('door', 100), 'home', false)).toEqual(reply('door', 100));
  expect(writes.showIn(reply('', 100), 'cabin', false)).toEqual(reply('', 100));
});

it('takes the answer for what was written: members may be written by one name and read by another', () => {
  const writes = new RecentWrites();
  const before = { id: 'a', name: 'Stack', routerDeviceId: 'a' };
  const answer = { id: 'a', name: 'Stack', routerDeviceId: null };
  // The answer has the id 'a', so it replaces the body. Merging `isRouter` instead would leave
  // `routerDeviceId` at 'a'.
  writes.add({ siteId: 'home', id: 'a', before, body: { id: 'a', isRouter: false }, answer, together: [] });

  expect(writes.showIn([before], 'home', false)).toEqual([answer]);
});
