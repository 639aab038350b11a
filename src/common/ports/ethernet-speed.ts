/*
 * Defines the link speeds that the API can report, each with separate translation keys for its
 * number and its unit and, where it is known, a value for calculations. The split lets a view show
 * number and unit as separate pieces, as the status labels of `EthernetPort` do. Those labels also
 * use `UNKNOWN` if a port has no speed.
 */
import { type ApiEthernetSpeed } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface EthernetSpeedItem extends MemberItem<ApiEthernetSpeed> {
  /** Translation key. */
  readonly unit: string;
  /** In Mbps. */
  readonly value?: number;
}

/** Speed of a port or connection. `getStr` returns the number, `getUnit` the unit. */
export class EthernetSpeed extends BaseEnum<EthernetSpeedItem> {
  /**
   * Static fields are set from top to bottom, so the list exists before the first `addMember`
   * call.
   */
  static readonly members: EthernetSpeed[] = [];
  /**
   * Negotiated speed, so there is no fixed number to give as a value.
   */
  static readonly AUTO = this.addMember({ apiId: 'auto', str: 'ethernet-speed-enum.auto.str', unit: '' });
  static readonly MBPS10 = this.addMember({
    apiId: 'mbps10',
    str: 'ethernet-speed-enum.MBPS10.str',
    unit: 'ethernet-speed-enum.MBPS10.unit',
    value: 10,
  });
  static readonly MBPS100 = this.addMember({
    apiId: 'mbps100',
    str: 'ethernet-speed-enum.MBPS100.str',
    unit: 'ethernet-speed-enum.MBPS100.unit',
    value: 100,
  });
  static readonly MBPS1000 = this.addMember({
    apiId: 'mbps1000',
    str: 'ethernet-speed-enum.MBPS1000.str',
    unit: 'ethernet-speed-enum.MBPS1000.unit',
    value: 1000,
  });
  static readonly MBPS2500 = this.addMember({
    apiId: 'mbps2500',
    str: 'ethernet-speed-enum.MBPS2500.str',
    unit: 'ethernet-speed-enum.MBPS2500.unit',
    value: 2500,
  });
  static readonly MBPS5000 = this.addMember({
    apiId: 'mbps5000',
    str: 'ethernet-speed-enum.MBPS5000.str',
    unit: 'ethernet-speed-enum.MBPS5000.unit',
    value: 5000,
  });
  /**
   * From here on the names count in Gbps while `value` stays in Mbps: 10 Gbps is 10000.
   */
  static readonly GBPS10 = this.addMember({
    apiId: 'gbps10',
    str: 'ethernet-speed-enum.GBPS10.str',
    unit: 'ethernet-speed-enum.GBPS10.unit',
    value: 10000,
  });
  static readonly GBPS20 = this.addMember({
    apiId: 'gbps20',
    str: 'ethernet-speed-enum.GBPS20.str',
    unit: 'ethernet-speed-enum.GBPS20.unit',
    value: 20000,
  });
  static readonly GBPS25 = this.addMember({
    apiId: 'gbps25',
    str: 'ethernet-speed-enum.GBPS25.str',
    unit: 'ethernet-speed-enum.GBPS25.unit',
    value: 25000,
  });
  static readonly GBPS40 = this.addMember({
    apiId: 'gbps40',
    str: 'ethernet-speed-enum.GBPS40.str',
    unit: 'ethernet-speed-enum.GBPS40.unit',
    value: 40000,
  });
  static readonly GBPS50 = this.addMember({
    apiId: 'gbps50',
    str: 'ethernet-speed-enum.GBPS50.str',
    unit: 'ethernet-speed-enum.GBPS50.unit',
    value: 50000,
  });
  static readonly GBPS100 = this.addMember({
    apiId: 'gbps100',
    str: 'ethernet-speed-enum.GBPS100.str',
    unit: 'ethernet-speed-enum.GBPS100.unit',
    value: 100000,
  });
  /**
   * Has texts to show but no value.
   */
  static readonly UNKNOWN = this.addMember({
    apiId: 'unknown',
    str: 'ethernet-speed-enum.UNKNOWN.str',
    unit: 'ethernet-speed-enum.UNKNOWN.unit',
  });

  getUnit(): string {
    return this.memberItem.unit;
  }

  /**
   * Undefined for `AUTO` and `UNKNOWN`, so callers must handle that before they compare or add
   * speeds.
   */
  getValueMbps(): number | undefined {
    return this.memberItem.value;
  }
}
