/*
 * Maps the four ways to sign in to the ids of the API. The members have no texts of their own
 * here.
 */
import { type ApiStationAuthType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How a client signs in to a network. */
export class NetworkAuthenticationType extends BaseEnum<MemberItem<ApiStationAuthType>> {
  /**
   * Must precede the members, whose `addMember` calls run in the order written.
   */
  static readonly members: NetworkAuthenticationType[] = [];
  static readonly AUTH_NONE = this.addMember({ apiId: 'none' });
  static readonly AUTH_CAPTIVE_PORTAL = this.addMember({ apiId: 'captive-portal' });
  static readonly AUTH_PSK = this.addMember({ apiId: 'psk' });
  static readonly AUTH_802_1X = this.addMember({ apiId: '802.1x' });
}
