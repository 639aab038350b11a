import { type ApiRadioBand, type ApiRadioTxPowerConfigLevel } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { RadioBand } from './radio-band';

interface RadioTxPowerConfigLevelItem extends MemberItem<ApiRadioTxPowerConfigLevel> {
  /** In dBm. */
  readonly value: number;
  /** The label on the slider of each band that has this level. */
  readonly labels?: Partial<Record<ApiRadioBand, string>>;
}

const ALL_BANDS: ApiRadioBand[] = ['2.4ghz', '5ghz', '6ghz'];

function texts(level: string, bands: ApiRadioBand[]): Pick<RadioTxPowerConfigLevelItem, 'str' | 'labels'> {
  const key = `radio-tx-power-config-level-enum.${level}`;
  return {
    str: `${key}.str`,
    labels: Object.fromEntries(bands.map((band) => [band, `${key}.label-${band.replace('.4', '')}`])),
  };
}

/**
 * A transmit power that can be set as the minimum or maximum of a radio. The sliders number the levels of a band from
 * 0.
 */
export class RadioTxPowerConfigLevel extends BaseEnum<RadioTxPowerConfigLevelItem> {
  static readonly members: RadioTxPowerConfigLevel[] = [];
  static readonly TX_POWER_6_DBM = this.addMember({ apiId: '6dbm', value: 6, ...texts('TX_POWER_6_DBM', ['2.4ghz']) });
  static readonly TX_POWER_9_DBM = this.addMember({ apiId: '9dbm', value: 9, ...texts('TX_POWER_9_DBM', ['2.4ghz']) });
  static readonly TX_POWER_12_DBM = this.addMember({
    apiId: '12dbm',
    value: 12,
    ...texts('TX_POWER_12_DBM', ['2.4ghz']),
  });
  static readonly TX_POWER_15_DBM = this.addMember({
    apiId: '15dbm',
    value: 15,
    ...texts('TX_POWER_15_DBM', ALL_BANDS),
  });
  static readonly TX_POWER_18_DBM = this.addMember({
    apiId: '18dbm',
    value: 18,
    ...texts('TX_POWER_18_DBM', ALL_BANDS),
  });
  static readonly TX_POWER_21_DBM = this.addMember({
    apiId: '21dbm',
    value: 21,
    ...texts('TX_POWER_21_DBM', ALL_BANDS),
  });
  static readonly TX_POWER_24_DBM = this.addMember({
    apiId: '24dbm',
    value: 24,
    ...texts('TX_POWER_24_DBM', ALL_BANDS),
  });
  static readonly TX_POWER_27_DBM = this.addMember({
    apiId: '27dbm',
    value: 27,
    ...texts('TX_POWER_27_DBM', ALL_BANDS),
  });
  static readonly TX_POWER_30_DBM = this.addMember({
    apiId: '30dbm',
    value: 30,
    ...texts('TX_POWER_30_DBM', ALL_BANDS),
  });
  static readonly TX_POWER_33_DBM = this.addMember({
    apiId: '33dbm',
    value: 33,
    ...texts('TX_POWER_33_DBM', ['6ghz']),
  });
  static readonly TX_POWER_REGULATORY_MAX = this.addMember({
    apiId: 'regulatoryMax',
    value: Number.MAX_SAFE_INTEGER,
    ...texts('TX_POWER_REGULATORY_MAX', ALL_BANDS),
  });

  static getStepsForGivenBand(band: RadioBand | undefined): number[] {
    return this.forBand(band).map((_, step) => step);
  }

  static getEnumValueFromStepAndBand(step: number, band: RadioBand | undefined): RadioTxPowerConfigLevel | undefined {
    return this.forBand(band)[step];
  }

  static getSteps2Ghz(): number[] {
    return this.getStepsForGivenBand(RadioBand.BAND_2_4GHZ);
  }

  static getSteps5Ghz(): number[] {
    return this.getStepsForGivenBand(RadioBand.BAND_5GHZ);
  }

  static getSteps6Ghz(): number[] {
    return this.getStepsForGivenBand(RadioBand.BAND_6GHZ);
  }

  static getEnumValueFromStep2Ghz(step: number): RadioTxPowerConfigLevel | undefined {
    return this.getEnumValueFromStepAndBand(step, RadioBand.BAND_2_4GHZ);
  }

  static getEnumValueFromStep5Ghz(step: number): RadioTxPowerConfigLevel | undefined {
    return this.getEnumValueFromStepAndBand(step, RadioBand.BAND_5GHZ);
  }

  static getEnumValueFromStep6Ghz(step: number): RadioTxPowerConfigLevel | undefined {
    return this.getEnumValueFromStepAndBand(step, RadioBand.BAND_6GHZ);
  }

  private static forBand(band: RadioBand | undefined): RadioTxPowerConfigLevel[] {
    return this.members.filter((level) => level.getLabelForGivenBand(band) !== undefined);
  }

  /** -1 if the band doesn't have this level. */
  getStepForGivenBand(band: RadioBand = RadioBand.BAND_2_4GHZ): number {
    return RadioTxPowerConfigLevel.forBand(band).indexOf(this);
  }

  getLabelForGivenBand(band: RadioBand | undefined): string | undefined {
    const bandId = band?.getApiId();
    return bandId && this.memberItem.labels?.[bandId];
  }

  getStep2Ghz(): number {
    return this.getStepForGivenBand(RadioBand.BAND_2_4GHZ);
  }

  getStep5Ghz(): number {
    return this.getStepForGivenBand(RadioBand.BAND_5GHZ);
  }

  getStep6Ghz(): number {
    return this.getStepForGivenBand(RadioBand.BAND_6GHZ);
  }

  getLabel2Ghz(): string | undefined {
    return this.getLabelForGivenBand(RadioBand.BAND_2_4GHZ);
  }

  getLabel5Ghz(): string | undefined {
    return this.getLabelForGivenBand(RadioBand.BAND_5GHZ);
  }

  getLabel6Ghz(): string | undefined {
    return this.getLabelForGivenBand(RadioBand.BAND_6GHZ);
  }

  appliesTo2Ghz(): boolean {
    return this.getStep2Ghz() >= 0;
  }

  appliesTo5Ghz(): boolean {
    return this.getStep5Ghz() >= 0;
  }

  appliesTo6Ghz(): boolean {
    return this.getStep6Ghz() >= 0;
  }
}
