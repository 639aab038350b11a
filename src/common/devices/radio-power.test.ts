import { describe, expect, it } from 'vitest';
import { RadioBand } from './radio-band';
import { RadioTxPowerConfigLevel } from './radio-tx-power-config-level';
import { RadioTxPowerLevel } from './radio-tx-power-level';

const { BAND_2_4GHZ, BAND_5GHZ, BAND_6GHZ } = RadioBand;

describe('transmit power', () => {
  it.each([
    [BAND_2_4GHZ, 20.9, 30, RadioTxPowerLevel.MEDIUM],
    [BAND_2_4GHZ, 21, 30, RadioTxPowerLevel.HIGH],
    [BAND_5GHZ, 20, 30, RadioTxPowerLevel.LOW],
    [BAND_6GHZ, 32.5, 36, RadioTxPowerLevel.HIGH],
    [BAND_6GHZ, 33, 36, RadioTxPowerLevel.VERY_HIGH],
    [BAND_6GHZ, 18, 18, RadioTxPowerLevel.MAXIMUM],
    [BAND_5GHZ, undefined, 30, RadioTxPowerLevel.LOW],
  ])('tells the level of a radio (%#)', (band, power, maximum, level) => {
    expect(RadioTxPowerLevel.getRadioTxPowerInstance(band, power, maximum)).toBe(level);
  });

  it('offers each band the levels that apply to it', () => {
    const offered = [BAND_2_4GHZ, BAND_5GHZ, BAND_6GHZ].map((band) =>
      RadioTxPowerConfigLevel.getStepsForGivenBand(band).map((step) =>
        RadioTxPowerConfigLevel.getEnumValueFromStepAndBand(step, band)?.getApiId(),
      ),
    );
    expect(offered.map((levels) => [levels.length, levels[0], levels.at(-2), levels.at(-1)])).toEqual([
      [10, '6dbm', '30dbm', 'regulatoryMax'],
      [7, '15dbm', '30dbm', 'regulatoryMax'],
      [8, '15dbm', '33dbm', 'regulatoryMax'],
    ]);
    expect(RadioTxPowerConfigLevel.TX_POWER_33_DBM.getStepForGivenBand(BAND_6GHZ)).toBe(6);
    expect(RadioTxPowerConfigLevel.TX_POWER_33_DBM.getStepForGivenBand(BAND_5GHZ)).toBe(-1);
    expect(RadioTxPowerConfigLevel.getStepsForGivenBand(undefined)).toEqual([]);
    expect(RadioTxPowerConfigLevel.TX_POWER_15_DBM.getStepForGivenBand(undefined)).toBe(3);
  });
});
