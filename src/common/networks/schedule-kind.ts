import { type ApiScheduleKind } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The kind of the active schedule: none, the same hours on some days, or different hours on each day. */
export class ScheduleKind extends BaseEnum<MemberItem<ApiScheduleKind>> {
  static readonly members: ScheduleKind[] = [];
  static readonly NONE = this.addMember({ apiId: 'none' });
  static readonly SIMPLE = this.addMember({ apiId: 'simple', label: 'schedule-selector-component.label-fixed' });
  static readonly WEEK = this.addMember({ apiId: 'week', label: 'schedule-selector-component.label-variable' });
  static readonly fallback = this.NONE;
}
