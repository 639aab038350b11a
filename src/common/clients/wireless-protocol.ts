/*
 * Maps the wireless standards that the API reports to their text keys, and tells which of them
 * also go by a generation number.
 */
import { type ApiWirelessProtocol } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The standard that a wireless client speaks. */
export class WirelessProtocol extends BaseEnum<MemberItem<ApiWirelessProtocol>> {
  /**
   * Set before the members below, which are added in order from the oldest letter to `ax`.
   */
  static readonly members: WirelessProtocol[] = [];
  static readonly IEEE_802_11_A = this.addMember({
    apiId: '802.11a',
    str: 'wireless-protocol-enum.IEEE_802_11_A.str',
  });
  static readonly IEEE_802_11_B = this.addMember({
    apiId: '802.11b',
    str: 'wireless-protocol-enum.IEEE_802_11_B.str',
  });
  static readonly IEEE_802_11_G = this.addMember({
    apiId: '802.11g',
    str: 'wireless-protocol-enum.IEEE_802_11_G.str',
  });
  static readonly IEEE_802_11_N = this.addMember({
    apiId: '802.11n',
    str: 'wireless-protocol-enum.IEEE_802_11_N.str',
  });
  static readonly IEEE_802_11_AC = this.addMember({
    apiId: '802.11ac',
    str: 'wireless-protocol-enum.IEEE_802_11_AC.str',
  });
  static readonly IEEE_802_11_AX = this.addMember({
    apiId: '802.11ax',
    str: 'wireless-protocol-enum.IEEE_802_11_AX.str',
  });

  /** Has a name such as "Wi-Fi 6". */
  hasStandardizedGenerationalNumbering(): boolean {
    const { IEEE_802_11_N, IEEE_802_11_AC, IEEE_802_11_AX } = WirelessProtocol;
    // True for n, ac and ax, known as Wi-Fi 4, 5 and 6; false for a, b and g. The comparison is by
    // identity, and a newer standard has to be added here as well as above.
    return [IEEE_802_11_N, IEEE_802_11_AC, IEEE_802_11_AX].includes(this);
  }
}
