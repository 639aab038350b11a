/*
 * Checks the lookup of netmasks by dotted form, and the order of one list.
 */
import { expect, it } from 'vitest';
import { Netmask } from './netmask';

it('knows the netmasks by their dotted form', () => {
  expect(
    ['0.0.0.0', '255.255.248.0', '255.255.255.0', '255.255.255.255', '255.0.255.0'].map(
      (mask) => Netmask.fromId(mask)?.getMemberItem().value,
    ),
  ).toEqual([0, 21, 24, 32, undefined]);
  expect(Netmask.getManagementScopeList()[0]).toBe(Netmask.LENGTH_24);
});
