import { type ApiNetworkTopology } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The kinds of network that a site manages. */
export class NetworkTopology extends BaseEnum<MemberItem<ApiNetworkTopology>> {
  static readonly members: NetworkTopology[] = [];
  static readonly WIRELESS = this.addMember({ apiId: 'wirelessOnly', str: 'network-topology-enum.WIRELESS.str' });
  static readonly WIRED = this.addMember({ apiId: 'wiredOnly', str: 'network-topology-enum.WIRED.str' });
  static readonly WIRELESS_AND_WIRED = this.addMember({
    apiId: 'wiredAndWireless',
    str: 'network-topology-enum.WIRELESS_AND_WIRED.str',
  });

  /**
   * The topology of a site that shows wired networks, wireless networks, or both. If it shows neither, it counts as
   * having both.
   */
  static fromVisibility(showsWired: boolean, showsWireless: boolean): NetworkTopology {
    if (showsWired === showsWireless) {
      return this.WIRELESS_AND_WIRED;
    }
    return showsWired ? this.WIRED : this.WIRELESS;
  }
}
