/*
 * Defines the full and half duplex modes of a link as enum members that pair an API id with a
 * translation key.
 */
import { type ApiEthernetDuplex } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

export class EthernetDuplex extends BaseEnum<MemberItem<ApiEthernetDuplex>> {
  static readonly members: EthernetDuplex[] = [];
  static readonly FULL = this.addMember({ apiId: 'full', str: 'ethernet-duplex-enum.FULL.str' });
  static readonly HALF = this.addMember({ apiId: 'half', str: 'ethernet-duplex-enum.HALF.str' });
}
