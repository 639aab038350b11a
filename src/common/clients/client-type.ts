/*
 * Defines the two ways a client can be connected, each with its API id, text keys, icons and sort
 * rank. Client falls back to WIRELESS when a record yields no type.
 */
import { type ApiClientType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface ClientTypeItem extends MemberItem<ApiClientType> {
  readonly longName: string;
}

export class ClientType extends BaseEnum<ClientTypeItem> {
  /**
   * Static fields are set from top to bottom, so this list exists before the addMember calls below
   * run.
   */
  static readonly members: ClientType[] = [];
  static readonly WIRELESS = this.addMember({
    apiId: 'wireless',
    str: 'client-type-enum.WIRELESS.str',
    longName: 'client-type-enum.WIRELESS.longName',
    icon: 'kob-wireless',
    svgIcon: 'technology_wifi',
    sortRank: 0,
  });
  static readonly WIRED = this.addMember({
    apiId: 'wired',
    str: 'client-type-enum.WIRED.str',
    longName: 'client-type-enum.WIRED.longName',
    icon: 'kob-wire',
    svgIcon: 'technology_wired',
    sortRank: 1,
  });

  getLongName(): string {
    return this.memberItem.longName;
  }
}
