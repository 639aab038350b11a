import { type ApiRadioBand, type ApiRadioTxPowerLevel } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { type RadioBand } from './radio-band';

interface RadioTxPowerLevelItem extends MemberItem<ApiRadioTxPowerLevel> {
  /** The lowest power of the level, in dBm. */
  readonly from?: Record<ApiRadioBand, number>;
}

/** Coarse level of a radio's transmit power. */
export class RadioTxPowerLevel extends BaseEnum<RadioTxPowerLevelItem> {
  static readonly members: RadioTxPowerLevel[] = [];
  static readonly LOW = this.addMember({ apiId: 'low', str: 'radio-tx-power-level.LOW.str' });
  static readonly MEDIUM = this.addMember({
    apiId: 'medium',
    str: 'radio-tx-power-level.MEDIUM.str',
    from: { '2.4ghz': 15, '5ghz': 21, '6ghz': 24 },
  });
  static readonly HIGH = this.addMember({
    apiId: 'high',
    str: 'radio-tx-power-level.HIGH.str',
    from: { '2.4ghz': 21, '5ghz': 24, '6ghz': 27 },
  });
  static readonly VERY_HIGH = this.addMember({
    apiId: 'very-high',
    str: 'radio-tx-power-level.VERY_HIGH.str',
    from: { '2.4ghz': 30, '5ghz': 30, '6ghz': 33 },
  });
  static readonly MAXIMUM = this.addMember({ id: 'maximum', str: 'radio-tx-power-level.MAXIMUM.str' });

  /**
   * The level for a radio that transmits with `txPower`. `regulatoryMax` is the highest power that the country allows.
   * Both are in dBm.
   */
  static getRadioTxPowerInstance(
    band: RadioBand | undefined,
    txPower: number | undefined,
    regulatoryMax: number | undefined,
  ): RadioTxPowerLevel {
    if (txPower === regulatoryMax) {
      return this.MAXIMUM;
    }
    const wireBand = band?.getApiId();
    if (txPower === undefined || !wireBand) {
      return this.LOW;
    }
    return this.members.findLast(({ memberItem }) => txPower >= (memberItem.from?.[wireBand] ?? Infinity)) ?? this.LOW;
  }
}
