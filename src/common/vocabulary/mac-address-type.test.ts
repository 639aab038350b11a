/*
 * Checks which texts count as a MAC address, and where letter case matters.
 */
import { describe, expect, it } from 'vitest';
import { MacAddressType } from './mac-address-type';

describe('MacAddressType', () => {
  // Twelve characters without separators get ":" between the pairs; other texts stay as typed,
  // even with mixed separators. "a1b2c3d4e5fg" has the right length, but "g" is no hexadecimal
  // digit.
  it.each([
    ['a1b2c3d4e5f6', 'a1:b2:c3:d4:e5:f6'],
    ['a1-b2-c3-d4-e5-f6', 'a1-b2-c3-d4-e5-f6'],
    ['A1:b2-C3:d4:e5:f6', 'A1:b2-C3:d4:e5:f6'],
    ['a1b2c3d4e5fg', undefined],
    ['a1b2c3d4e5f67', undefined],
    ['a1:b2:c3:d4:e5', undefined],
    ['', undefined],
  ])('reads "%s" as %s', (text, address) => expect(MacAddressType.fromString(text)?.getValue()).toBe(address));

  it('shows in capitals but tells letter case apart', () => {
    const address = new MacAddressType('a1-b2-c3-d4-e5-f6');
    expect(address.getFormattedStr()).toBe('A1-B2-C3-D4-E5-F6');
    // `isEqual` compares the stored text, not the capitals that are shown.
    expect(address.isEqual('A1-B2-C3-D4-E5-F6')).toBe(false);
  });

  it('sorts without regard to letter case, absent addresses last', () => {
    const address = new MacAddressType('a1:b2:c3:d4:e5:f6');
    expect(address.compareTo(new MacAddressType('A1:B2:C3:D4:E5:F6'))).toBe(0);
    expect(address.compareTo(undefined)).toBe(-1);
  });
});
