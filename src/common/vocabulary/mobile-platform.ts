/*
 * Ties the mobile platforms Android and iOS to their values in the API.
 */
import { ApiMobilePlatform } from './api-enums';
import { BaseEnum, type MemberItem } from './base-enum';

export class MobilePlatform extends BaseEnum<MemberItem<ApiMobilePlatform>> {
  /**
   * Static fields are set from top to bottom, so this list exists before the members are added.
   */
  static readonly members: MobilePlatform[] = [];

  static readonly ANDROID = this.addMember({ apiId: ApiMobilePlatform.Android });
  static readonly IOS = this.addMember({ apiId: ApiMobilePlatform.Ios });
}
