import { BaseEnum } from '@common/vocabulary/base-enum';

/** Whether a schedule has switched the network on or off at the moment. */
export class ScheduleState extends BaseEnum {
  static readonly members: ScheduleState[] = [];
  static readonly ACTIVE = this.addMember({
    id: 'active',
    str: 'schedule-state-enum.ACTIVE.str',
    icon: 'kob-schedule-play',
  });
  static readonly INACTIVE = this.addMember({
    id: 'inactive',
    str: 'schedule-state-enum.INACTIVE.str',
    icon: 'kob-schedule-pause',
  });
}
