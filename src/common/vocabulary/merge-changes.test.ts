/*
 * Checks the three-way merge with one table: each row gives a record as it was before, as the user
 * changed it, as it is now, and as it should come out. The rows go from plain members over groups
 * and keyed lists to nested records.
 */
import { describe, expect, it } from 'vitest';
import { mergeChanges } from './merge-changes';

/**
 * A row for a list with a key: `portNumber` identifies it, and `changes` replaces or adds members.
 */
const port = (portNumber: number, changes: object = {}) => ({ portNumber, name: '', isOn: true, ...changes });
/**
 * Groups that are taken as a whole from the changed record. A group of one, such as "address",
 * keeps a nested record from being merged member by member.
 */
const together = [['security', 'password'], ['width', 'channels'], ['lowest', 'highest'], ['address']];

describe('mergeChanges', () => {
  // In "rows that came and went", the keys are visited in the order 1, 2, 5, 3, 4: those of the
  // latest list first, then new ones. The user deleted 1 and somebody else deleted 3, so both go,
  // although the user had renamed 3. Ports 5 and 4 were each added on one side and stay, which
  // gives 2, 5, 4. The printers are replaced as a whole because "mac" is not among the members
  // that can be a key.
  it.each<[name: string, before: object, changed: object, latest: object, merged: object]>([
    ['what nobody else changed', { a: 1, b: [2] }, { a: 3, b: [] }, { a: 1, b: [2] }, { a: 3, b: [] }],
    ['each their own', { a: 1, b: 1, c: 1 }, { a: 2, b: 1, c: 1 }, { a: 1, b: 3, d: 4 }, { a: 2, b: 3, d: 4 }],
    ['the same', { a: 1 }, { a: 2 }, { a: 3 }, { a: 2 }],
    [
      'what goes together',
      { security: 'wpa2', password: 'old', name: 'a' },
      { security: 'open', name: 'a' },
      { security: 'wpa2', password: 'new', name: 'b' },
      { security: 'open', name: 'b' },
    ],
    [
      'different rows, and different members of a row',
      { ports: [port(1), port(2), port(3)] },
      { ports: [port(1, { name: 'till' }), port(2), port(3)] },
      { ports: [port(1, { isOn: false }), port(2, { name: 'door' }), port(3)] },
      { ports: [port(1, { name: 'till', isOn: false }), port(2, { name: 'door' }), port(3)] },
    ],
    [
      'rows that came and went on both sides',
      { ports: [port(1), port(2), port(3)] },
      { ports: [port(2), port(3, { name: 'mine' }), port(4)] },
      { ports: [port(1), port(2), port(5)] },
      { ports: [port(2), port(5), port(4)] },
    ],
    [
      'rows of a table',
      { bands: { low: { channel: 1 }, high: { channel: 36, width: 20 } } },
      { bands: { low: { channel: 6 }, high: { channel: 36, width: 20 } } },
      { bands: { low: { channel: 1 }, high: { channel: 40, width: 40 } } },
      { bands: { low: { channel: 6 }, high: { channel: 40, width: 40 } } },
    ],
    [
      'rows inside a record',
      { scope: { mask: 24, reserved: [{ macAddress: 'a' }] } },
      { scope: { mask: 24, reserved: [{ macAddress: 'a' }, { macAddress: 'b' }] } },
      { scope: { mask: 16, reserved: [{ macAddress: 'a' }, { macAddress: 'c' }] } },
      { scope: { mask: 16, reserved: [{ macAddress: 'a' }, { macAddress: 'c' }, { macAddress: 'b' }] } },
    ],
    [
      'switches side by side',
      { told: { byPhone: false, byMail: false } },
      { told: { byPhone: true, byMail: false } },
      { told: { byPhone: false, byMail: true } },
      { told: { byPhone: true, byMail: true } },
    ],
    [
      'different members of a record',
      { page: { title: 'a', color: 'red' } },
      { page: { title: 'b', color: 'red' } },
      { page: { title: 'a', color: 'blue' } },
      { page: { title: 'b', color: 'blue' } },
    ],
    [
      'what goes together inside a record',
      { radio: { width: 20, channels: [1, 6], lowest: 3, highest: 9 } },
      { radio: { width: 40, channels: [1], lowest: 3, highest: 9 } },
      { radio: { width: 20, channels: [6], lowest: 3, highest: 7 } },
      { radio: { width: 40, channels: [1], lowest: 3, highest: 7 } },
    ],
    [
      'a record of a group, and lists without a key, as a whole',
      { address: { ip: '10.0.0.1', mask: 24 }, printers: [{ mac: 'a' }, { mac: 'a' }] },
      { address: { ip: '10.1.0.1', mask: 24 }, printers: [{ mac: 'b' }] },
      { address: { ip: '10.0.0.1', mask: 16 }, printers: [{ mac: 'c' }] },
      { address: { ip: '10.1.0.1', mask: 24 }, printers: [{ mac: 'b' }] },
    ],
  ])('keeps %s', (_name, before, changed, latest, merged) => {
    const [one, two, three] = [before, changed, latest] as Record<string, unknown>[];
    // `toEqual` ignores members that are undefined. The merge leaves such members: when security
    // becomes "open", `password` is taken from the changed record, which has none.
    expect(mergeChanges(one, two, three, together)).toEqual(merged);
  });
});
