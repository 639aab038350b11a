/*
 * Enumerates the types of network; only MAIN and GUEST carry an API identifier, while the others
 * have just a local id.
 */
import { type ApiNetworkType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface NetworkTypeItem extends MemberItem<ApiNetworkType> {
  readonly longName: string;
}

export class NetworkType extends BaseEnum<NetworkTypeItem> {
  static readonly members: NetworkType[] = [];
  static readonly DEFAULT = this.addMember({
    id: 'default',
    str: 'network-type-enum.DEFAULT.str',
    longName: 'network-type-enum.DEFAULT.longName',
  });
  /**
   * An alias and not a further member: both names hold the same object, so DEFAULT has to be
   * created first.
   */
  static readonly ofAbsent = this.DEFAULT;
  static readonly WIRED = this.addMember({
    id: 'wired',
    str: 'network-type-enum.WIRED.str',
    longName: 'network-type-enum.WIRED.longName',
  });
  /**
   * The API calls this one "employee", so don't expect the member's name in its data.
   */
  static readonly MAIN = this.addMember({
    apiId: 'employee',
    str: 'network-type-enum.MAIN.str',
    longName: 'network-type-enum.MAIN.longName',
  });
  static readonly GUEST = this.addMember({
    apiId: 'guest',
    str: 'network-type-enum.GUEST.str',
    longName: 'network-type-enum.GUEST.longName',
  });
  static readonly OTHER = this.addMember({
    id: 'other',
    str: 'network-type-enum.OTHER.str',
    longName: 'network-type-enum.OTHER.longName',
  });

  getLongName(): string {
    return this.memberItem.longName;
  }
}
