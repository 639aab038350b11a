/*
 * Checks how open changes are merged into replies, and when they are closed. A subject stands for
 * the write: a value from it means success, an error means refusal. Most cases then pass replies
 * to `closeShownIn`, as if they had just been read, and compare what `showIn` makes of old and new
 * ones.
 */
import { of, Subject } from 'rxjs';
import { expect, it } from 'vitest';
import { type Change, OpenChanges } from './open-changes';

/**
 * `isPart` is false, so a record that is absent from a reply counts as deleted.
 */
const home = { siteId: 'home', isPart: false };

/** Opens a change. `write` controls how its write ends. */
function open(change: Omit<Change, 'siteId' | 'id'>) {
  const changes = new OpenChanges();
  const write = new Subject<unknown>();
  // The empty error handler keeps a refused write from being reported as an unhandled error.
  changes.showDuring({ siteId: 'home', id: 'a', ...change }, write).subscribe({ error: () => {} });
  return { changes, write };
}

it('merges a change into older replies, and keeps their other members', () => {
  const reply = (name: string, speed: number) => ({
    elements: [{ id: 'a', name: 'Hall', status: 'up', ports: [{ portNumber: 1, name, speed }, { portNumber: 2 }] }],
  });
  // What is written has neither `status` nor `speed`, so these must come from the reply.
  const body = (name: string) => ({ id: 'a', name: 'Hall', ports: [{ portNumber: 1, name }, { portNumber: 2 }] });
  const stored = reply('', 100).elements[0];
  const { changes, write } = open({ before: body(''), after: body('till'), stored });

  expect(changes.showIn(reply('', 1000), home)).toEqual(reply('till', 1000));
  expect(changes.showIn(reply('', 1000), home, true)).toEqual(reply('', 1000));
  write.next({});
  // The speed went from 100 in `stored` to 1000 in the reply, so the reply's value is kept. The
  // name is still the stored one, so the written "till" replaces it.
  expect(changes.showIn(reply('', 1000), home, true)).toEqual(reply('till', 1000));
  // Somebody else has changed it since.
  expect(changes.showIn(reply('door', 100), home)).toEqual(reply('door', 100));
  expect(changes.showIn(reply('', 100), { siteId: 'cabin', isPart: false })).toEqual(reply('', 100));
});

it('shows the answer to a write, since members can have other names in replies than in writes', () => {
  const stored = { id: 'a', name: 'Stack', routerDeviceId: 'a' };
  const answer = { id: 'a', name: 'Stack' };
  const { changes, write } = open({ after: { id: 'a', isRouter: false }, stored, answer });
  write.next({});
  // The reply has no `isRouter`, which alone could pass for false. As the stored record has no
  // such member either, only the answer tells what has changed: `routerDeviceId` is gone. The
  // reply still has it, so the change stays open.
  changes.closeShownIn([stored], home);
  expect(changes.showIn([stored], home)).toEqual([answer]);
});

it('shows a new record and hides a deleted one until a reply does so', () => {
  const list = (...ids: string[]) => ({ elements: ids.map((id) => ({ id })) });
  const changes = new OpenChanges();
  changes.showAnswer('home', { id: 'new' }, true);
  changes.showDeleted('home', 'old');
  expect(changes.showIn(list('old', 'a'), home)).toEqual(list('a', 'new'));
  changes.closeShownIn(list('old', 'a'), home);
  expect(changes.showIn(list('old', 'a'), home)).toEqual(list('a', 'new'));
  // This list has "new" and lacks "old", which closes both changes. The older list after it is
  // therefore shown unchanged.
  changes.closeShownIn(list('a', 'new'), home);
  expect(changes.showIn(list('old', 'a'), home)).toEqual(list('old', 'a'));
});

it('keeps a change open while replies leave out the member that was set', () => {
  const { changes, write } = open({ after: { isWatchlisted: true } });
  write.next({});
  // A member that is left out counts as off. That would confirm false, but not the true that was
  // written.
  const late = [{ id: 'a' }];
  changes.closeShownIn(late, home);
  expect(changes.showIn(late, home)).toEqual([{ id: 'a', isWatchlisted: true }]);
});

it('closes a change that a reply shows, though times and counters have gone on; not for one that only looks so', () => {
  const { changes, write } = open({
    before: { name: 'Hall' },
    after: { name: 'Foyer' },
    stored: { id: 'a', name: 'Hall', seconds: 1 },
    answer: { id: 'a', name: 'Foyer', seconds: 1 },
  });
  write.next({});
  const back = new Subject<unknown>();
  const takenBack = { siteId: 'home', id: 'a', before: { name: 'Foyer' }, after: { name: 'Hall' } };
  changes.showDuring(takenBack, back).subscribe();
  back.next({});
  const reply = (name: string, seconds: number) => [{ id: 'a', name, seconds }];
  // This reply is older than both changes, yet its name is what the second one wrote. The first
  // change is merged into it before the second is compared, which then sees "Foyer" and stays
  // open.
  changes.closeShownIn(reply('Hall', 1), home);
  expect(changes.showIn(reply('Foyer', 2), home)).toEqual(reply('Hall', 2));
  // "Foyer" closes the first change and "Hall" the second, although `seconds` differs. The last
  // "Foyer" must then come from somebody else, and is shown as it is.
  changes.closeShownIn(reply('Foyer', 2), home);
  changes.closeShownIn(reply('Hall', 3), home);
  expect(changes.showIn(reply('Foyer', 4), home)).toEqual(reply('Foyer', 4));
});

it('never shows a change again that later ones have replaced, also if they lead back to the old settings', () => {
  const changes = new OpenChanges();
  const record = (isOn: boolean, isAllDay: boolean) => ({ id: 'a', isOn, isAllDay });
  // The last state equals the first. If the first change were still open when the last reply
  // comes, it would take that reply for the old record and show `record(true, true)`.
  const states = [record(false, false), record(true, true), record(true, false), record(false, false)];
  for (const [index, after] of states.entries()) {
    const [before, answer] = [states[index - 1], after];
    const change = { siteId: 'home', id: 'a', before, after, together: [['isOn', 'isAllDay']], stored: before, answer };
    // `of({})` emits before it completes, so the change has its time by then and isn't dropped.
    if (before) changes.showDuring(change, of({})).subscribe();
  }
  for (const reply of states.slice(2)) {
    changes.closeShownIn([reply], home);
    expect(changes.showIn([reply], home)).toEqual([states.at(-1)]);
  }
});

it("doesn't mix settings that depend on each other with those that another phone has written since", () => {
  const server = (host: string, secret: string) => ({ id: 'a', host, secret });
  const [stored, after] = [server('old', 'old'), server('own', 'own')];
  const { changes, write } = open({ before: stored, after, together: [['host', 'secret']], stored });
  write.next({});
  // Only the secret differs from `stored`, but the group takes both members from the reply. Merged
  // one by one, they would give the host "own" with the secret "new".
  expect(changes.showIn([server('old', 'new')], home)).toEqual([server('old', 'new')]);
});

it('shows the new roles of a stack as long as replies have the old ones, though their counters have gone on', () => {
  const reply = (first: string, second: string, seconds: number) => ({
    id: 'a',
    members: [
      { deviceId: 'top', role: first, device: { seconds } },
      { deviceId: 'bottom', role: second, device: { seconds } },
    ],
  });
  const [stored, answer] = [reply('conductor', 'backup', 1), reply('backup', 'conductor', 1)];
  // A group of one name is ignored once the write has succeeded. Otherwise, the new `seconds`
  // would make the whole `members` list count as newer, and the old roles would come back.
  const { changes, write } = open({ after: {}, together: [['members']], stored, answer });
  write.next({});
  expect(changes.showIn([reply('conductor', 'backup', 2)], home)).toEqual([reply('backup', 'conductor', 2)]);
});

it('drops a refused change, and closes one that a reply shows', () => {
  const refused = open({ after: { name: 'Foyer' } });
  // No value came before the error, so the change has no time and is removed at once.
  refused.write.error(new Error('400'));
  const shown = open({ after: { name: 'Foyer' } });
  shown.write.next({});
  shown.changes.closeShownIn([{ id: 'a', name: 'Foyer' }], home);
  for (const { changes } of [refused, shown]) {
    expect(changes.showIn([{ id: 'a', name: 'Hall' }], home)).toEqual([{ id: 'a', name: 'Hall' }]);
  }
});
