/*
 * Compares `formatNumber` with the browser's own formatting for each tag in `decimalSigns`. The
 * mocked `navigator.language` picks the sign, and values below 1000 keep `formatNumber` off its
 * `toLocaleString` branch.
 */
import { describe, expect, it, vi } from 'vitest';
import { decimalSigns, formatNumber } from './format-number';

describe('formatNumber', () => {
  it.each(Object.keys(decimalSigns))('writes as the browser does in %s', (languageTag) => {
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(languageTag);
    // 1.005 must round up to 1.01, and 99.96 with one digit to 100 without a decimal sign.
    const numbers: [number, number][] = [
      [0, 2],
      [1.005, 2],
      [12.35, 1],
      [99.96, 1],
      [7.1, 2],
    ];
    expect(numbers.map(([value, digits]) => formatNumber(value, digits))).toEqual(
      numbers.map(([value, digits]) => value.toLocaleString(languageTag, { maximumFractionDigits: digits })),
    );
  });
});
