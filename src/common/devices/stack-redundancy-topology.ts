import { type ApiStackRedundancyTopology } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How the members of a stack are cabled. */
export class StackRedundancyTopology extends BaseEnum<MemberItem<ApiStackRedundancyTopology>> {
  static readonly members: StackRedundancyTopology[] = [];
  static readonly CHAIN = this.addMember({ apiId: 'chain' });
  static readonly RING = this.addMember({ apiId: 'ring' });
}
