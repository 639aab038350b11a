/*
 * Checks how byte counts, bit rates and electrical powers turn into text, above all at the borders
 * between units and where rounding changes the number of digits.
 */
import { describe, expect, it } from 'vitest';
import { DataSize } from './data-size';
import { Power } from './power';
import { Throughput } from './throughput';

const local = (value: number): string => value.toLocaleString();

describe('quantities', () => {
  // The unit is chosen before rounding, so 999,999 bytes stay in kB and read as 1000.
  it.each([
    [0, '0 B'],
    [999, '999 B'],
    [1500, `${local(1.5)} kB`],
    [1234, `${local(1.23)} kB`],
    [12_345, `${local(12.3)} kB`],
    [999_999, `${local(1000)} kB`],
    [1_000_000, '1 MB'],
    [10 ** 15, '1 PB'],
  ])('shows %d bytes as %s', (bytes, text) => {
    expect(new DataSize(bytes).getFormattedStr()).toBe(text);
  });

  // A unit starts only above its border, so 1000 stays in bps. The decimals depend on the rounded
  // number: 9.996 rounds to 10, gets at most one decimal and reads "10".
  it.each([
    [1000, local(1000), 'bps'],
    [1001, '1', 'kbps'],
    [9_996_000, '10', 'Mbps'],
    [54_250_000, local(54.3), 'Mbps'],
    [99_960_000, '100', 'Mbps'],
    [2_500_000_000, local(2.5), 'Gbps'],
  ])('shows %d bits per second as %s and %s', (bits, text, unit) => {
    const throughput = new Throughput(bits);
    expect([throughput.getFormattedStr(), throughput.getFormattedUnit()]).toEqual([text, unit]);
  });

  it('rounds powers to three significant digits', () => {
    expect([12.345, 1234.5, 0.01234].map((watts) => new Power(watts).getFormattedValue())).toEqual([
      12.3, 1230, 0.0123,
    ]);
    expect(Power.fromMilliwatt(15_400).getFormattedStr()).toBe('15.4 W');
  });
});
