import { type ApiNetworkMapping } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How networks are mapped onto a port: the app maps each by itself. */
export class NetworkMappingKind extends BaseEnum<MemberItem<ApiNetworkMapping>> {
  static readonly members: NetworkMappingKind[] = [];
  static readonly CUSTOM = this.addMember({ apiId: 'custom' });
}
