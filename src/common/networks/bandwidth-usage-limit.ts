/*
 * Defines the steps from 1 to 1000 Mbps that a user can choose as a bandwidth limit, and finds,
 * sorts and caps them. `ofMbps` derives the id and the text key of a step from its number, and
 * `goodFor` picks its description. Members are declared from the highest to the lowest, with ranks
 * that rise with the value.
 */
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';

interface BandwidthUsageLimitItem extends RankedItem {
  readonly value: number;
}

/**
 * The translation key of a text that says what a rate is enough for. There are four such texts, each for rates from
 * `tier` Mbps on.
 */
const goodFor = (tier: 1 | 5 | 10 | 25): string => `bandwidth-usage-enum.LIMIT_${tier}_MBPS.title`;

/** The choices for the bandwidth limit of a network or of its clients. `getValue` is in Mbps. */
export class BandwidthUsageLimit extends BaseEnum<BandwidthUsageLimitItem> {
  static readonly members: BandwidthUsageLimit[] = [];
  /**
   * Written out because `ofMbps(1000, ...)` would give the id '1000Mbps' and a text key with 1000
   * in it.
   */
  static readonly LIMIT_1_GBPS = this.addMember({
    id: '1Gb',
    value: 1000,
    sortRank: 11,
    str: 'bandwidth-usage-enum.LIMIT_1_GBPS.str',
    description: goodFor(25),
  });
  /**
   * `ofMbps` can be called here although it stands below the class, because function declarations
   * are hoisted. `goodFor` is a constant and has to stay above.
   */
  static readonly LIMIT_750_MBPS = this.addMember(ofMbps(750, 10, goodFor(25)));
  static readonly LIMIT_500_MBPS = this.addMember(ofMbps(500, 9, goodFor(25)));
  static readonly LIMIT_250_MBPS = this.addMember(ofMbps(250, 8, goodFor(25)));
  static readonly LIMIT_100_MBPS = this.addMember(ofMbps(100, 7, goodFor(25)));
  static readonly LIMIT_50_MBPS = this.addMember(ofMbps(50, 6, goodFor(25)));
  static readonly LIMIT_25_MBPS = this.addMember(ofMbps(25, 5, goodFor(25)));
  static readonly LIMIT_10_MBPS = this.addMember(ofMbps(10, 4, goodFor(10)));
  static readonly LIMIT_5_MBPS = this.addMember(ofMbps(5, 3, goodFor(5)));
  /**
   * 3 is below the tier of 5, so it gets the text of tier 1.
   */
  static readonly LIMIT_3_MBPS = this.addMember(ofMbps(3, 2, goodFor(1)));
  static readonly LIMIT_2_MBPS = this.addMember(ofMbps(2, 1, goodFor(1)));
  static readonly LIMIT_1_MBPS = this.addMember(ofMbps(1, 0, goodFor(1)));

  /**
   * Finds exact matches only: 25 gives `LIMIT_25_MBPS`, while 30, null and undefined give
   * undefined.
   */
  static fromValue(mbps: number | null | undefined): BandwidthUsageLimit | undefined {
    return this.members.find((limit) => limit.getValue() === mbps);
  }

  static getAscendingMembers(): BandwidthUsageLimit[] {
    // `toSorted` sorts a copy, so the shared `members` array keeps its order.
    return this.members.toSorted((one, other) => one.compareTo(other));
  }

  /**
   * The limit itself is included: a `max` of 10 gives 1, 2, 3, 5 and 10. A `max` below 1 gives an
   * empty list.
   */
  static getStepValues(max = Infinity): number[] {
    return this.getAscendingMembers()
      .map((limit) => limit.getValue())
      .filter((value) => value <= max);
  }

  /**
   * Caps a rate at the highest step, so 2500 gives 1000. A lower rate such as 300 is returned as
   * it is and needn't be one of the steps.
   */
  static getMaxConfigurableValue(max: number): number {
    return Math.min(max, this.LIMIT_1_GBPS.getValue());
  }

  getValue(): number {
    return this.memberItem.value;
  }
}

function ofMbps(value: number, sortRank: number, description: string): BandwidthUsageLimitItem {
  return { id: `${value}Mbps`, value, sortRank, str: `bandwidth-usage-enum.LIMIT_${value}_MBPS.str`, description };
}
