/*
 * Lists the kinds of encryption that the app knows; WirelessNetwork looks values up here to notice
 * one that it must preserve instead of replacing it.
 */
import { type ApiWirelessSecurity } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Encryption of a wireless network. */
export class WirelessSecurity extends BaseEnum<MemberItem<ApiWirelessSecurity>> {
  static readonly members: WirelessSecurity[] = [];
  static readonly OPEN = this.addMember({ apiId: 'open' });
  static readonly OWE = this.addMember({ apiId: 'owe' });
  static readonly WPA2 = this.addMember({ apiId: 'wpa2' });
  static readonly WPA3 = this.addMember({ apiId: 'wpa3' });
}
