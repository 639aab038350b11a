/*
 * Ties the API's names for sign-in methods to members that code can compare with; unlike the
 * signal grades, these members are given no text or icon.
 */
import { type ApiStationAuthType } from './api-enums';
import { BaseEnum, type MemberItem } from './base-enum';

/** How a wireless client has proved who it is. */
export class StationAuthentication extends BaseEnum<MemberItem<ApiStationAuthType>> {
  static readonly members: StationAuthentication[] = [];
  static readonly STA_AUTH_NONE = this.addMember({ apiId: 'none' });
  static readonly STA_AUTH_CAPTIVE_PORTAL = this.addMember({ apiId: 'captive-portal' });
  static readonly STA_AUTH_PSK = this.addMember({ apiId: 'psk' });
  static readonly STA_AUTH_802_1X = this.addMember({ apiId: '802.1x' });
}
