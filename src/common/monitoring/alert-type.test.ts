/*
 * Checks the lookups and fallbacks of `AlertType` and `AlertSeverity`. Members are single shared
 * objects, so `toBe` can compare them by identity, and texts are compared as translation keys,
 * without a translation service.
 */
import { describe, expect, it } from 'vitest';
import { AlertSeverity } from './alert-severity';
import { AlertType } from './alert-type';

describe('AlertType', () => {
  it('reads the alert of a new app version, which has no type in the cloud', () =>
    expect(AlertType.fromApiId(undefined)).toBe(AlertType.NEW_APP_AVAILABLE));

  // DEVICE_DOWN has no `strShort` and so gives its `str`, while STACK_MEMBER_DOWN has one.
  it('falls back to the title of the active alert', () => {
    expect(AlertType.DEVICE_DOWN.getStrActiveShort()).toBe('alert-type-enum.DEVICE_DOWN.str');
    expect(AlertType.STACK_MEMBER_DOWN.getStrActiveShort()).toBe('alert-type-enum.STACK_MEMBER_DOWN.strShort');
  });

  // The rows cover a type with both texts, a type without a text for the unexpected restart, which
  // uses the usual one, and a type with neither, which gives ''.
  it.each([
    [AlertType.DEVICE_DOWN, true, 'alert-type-enum.DEVICE_DOWN.descriptionClearedUnexpected'],
    [AlertType.DEVICE_DOWN, false, 'alert-type-enum.DEVICE_DOWN.descriptionCleared'],
    [AlertType.DEVICE_NOT_UPDATED, true, 'alert-type-enum.DEVICE_NOT_UPDATED.descriptionCleared'],
    [AlertType.NEW_APP_AVAILABLE, true, ''],
  ])('%o cleared after an unexpected restart (%s) is described by "%s"', (type, unexpectedly, key) =>
    expect(type.getDescriptionCleared(unexpectedly)).toBe(key),
  );

  // The expected order is the order of declaration in `AlertType`, so moving a member there can
  // break this test.
  it('marks five problems in the topology', () =>
    expect(AlertType.getProblemAlertTypes()).toEqual([
      AlertType.DEVICE_DOWN,
      AlertType.DEVICE_UNDERPOWERED,
      AlertType.DEVICE_NOT_UPDATED,
      AlertType.POE_PSE_FAULT,
      AlertType.POE_PSE_PORT_DENIED,
    ]));
});

it('AlertSeverity tells active from cleared alerts by the same wire value', () => {
  expect(AlertSeverity.fromApiId('major')).toBe(AlertSeverity.MAJOR);
  expect(AlertSeverity.fromApiId('major', true)).toBe(AlertSeverity.MAJOR_CLEARED);
  expect(AlertSeverity.fromId('majorCleared')).toBe(AlertSeverity.MAJOR_CLEARED);
  expect(AlertSeverity.fromApiId('fatal', true)).toBe(AlertSeverity.INFO_CLEARED);
});
