/*
 * Defines the two kinds of link aggregation, static and negotiated with LACP, with their texts.
 * `TrunkPort` uses `STATIC` when its data gives no type.
 */
import { type ApiTrunkType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Kind of a link aggregation. */
export class TrunkType extends BaseEnum<MemberItem<ApiTrunkType>> {
  static readonly members: TrunkType[] = [];
  static readonly STATIC = this.addMember({
    apiId: 'static',
    str: 'trunk-type-enum.STATIC.str',
    description: 'trunk-type-enum.STATIC.description',
  });
  static readonly LACP = this.addMember({
    apiId: 'lacp',
    str: 'trunk-type-enum.LACP.str',
    description: 'trunk-type-enum.LACP.description',
  });
}
