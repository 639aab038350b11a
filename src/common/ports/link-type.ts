import { type ApiLinkType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How a device is connected to the network: by cable or by radio. */
export class LinkType extends BaseEnum<MemberItem<ApiLinkType>> {
  static readonly members: LinkType[] = [];
  static readonly WIRED = this.addMember({ apiId: 'wired', icon: 'kob-wire', svgIcon: 'technology_wired' });
  static readonly WIRELESS = this.addMember({ apiId: 'wireless', icon: 'kob-wireless', svgIcon: 'technology_wifi' });
  static readonly fallback = this.WIRED;
}
