/*
 * Defines the two-member enumeration that tells wired from wireless, each member with its API
 * identifier and its text keys.
 */
import { type ApiLinkType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface NetworkSetupItem extends MemberItem<ApiLinkType> {
  readonly longName: string;
}

/** Whether a network is wired or wireless. */
export class NetworkSetup extends BaseEnum<NetworkSetupItem> {
  /**
   * Static fields initialize from top to bottom, so this array exists before the addMember calls
   * below run.
   */
  static readonly members: NetworkSetup[] = [];
  static readonly WIRED = this.addMember({
    apiId: 'wired',
    str: 'network-setup-enum.WIRED.str',
    longName: 'network-setup-enum.WIRED.longName',
  });
  static readonly WIRELESS = this.addMember({
    apiId: 'wireless',
    str: 'network-setup-enum.WIRELESS.str',
    longName: 'network-setup-enum.WIRELESS.longName',
  });

  getLongName(): string {
    return this.memberItem.longName;
  }
}
