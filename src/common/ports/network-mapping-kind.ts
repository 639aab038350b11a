import { type ApiNetworkMapping } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How networks are assigned to a port. The app always assigns each one by itself (`CUSTOM`). */
export class NetworkMappingKind extends BaseEnum<MemberItem<ApiNetworkMapping>> {
  static readonly members: NetworkMappingKind[] = [];
  static readonly CUSTOM = this.addMember({ apiId: 'custom' });
}
