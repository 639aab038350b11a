/*
 * Defines the answers to whether a client can be put on an allow list: one that permits it, two
 * for limits that are reached and one for a refusal. `AllowList` reads its state through this
 * enum.
 */
import { type ApiAllowListStatus } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Whether a client can be put on an allow list. */
export class AllowListStatus extends BaseEnum<MemberItem<ApiAllowListStatus>> {
  static readonly members: AllowListStatus[] = [];
  static readonly ALLOWED = this.addMember({ apiId: 'allowed' });
  static readonly MAX_ENTITY_ALLOWED_ALLOW_LIST_REACHED = this.addMember({ apiId: 'maxEntityAllowedAllowListReached' });
  static readonly MAX_ALLOWED_CLIENTS_REACHED = this.addMember({ apiId: 'maxAllowedClientsReached' });
  static readonly FORBIDDEN = this.addMember({ apiId: 'forbidden' });
  /**
   * A list without a state gets this one, so a missing answer counts as a refusal. It must stay
   * below `FORBIDDEN`, which it reads.
   */
  static readonly fallback = this.FORBIDDEN;
}
