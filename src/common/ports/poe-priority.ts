import { type ApiPoePriority } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Which ports keep their power if the switch doesn't have enough for all. */
export class PoePriority extends BaseEnum<MemberItem<ApiPoePriority>> {
  static readonly members: PoePriority[] = [];
  static readonly LOW = this.addMember({ apiId: 'low', str: 'poe-priority-enum.LOW.str' });
  static readonly HIGH = this.addMember({ apiId: 'high', str: 'poe-priority-enum.HIGH.str' });
  static readonly CRITICAL = this.addMember({ apiId: 'critical', str: 'poe-priority-enum.CRITICAL.str' });
}
