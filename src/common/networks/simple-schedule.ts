import { type ApiWeekday } from '@common/vocabulary/api-enums';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { ScheduleState } from './schedule-state';
import { type Moment } from '@common/vocabulary/time';
import { Weekday } from '@common/vocabulary/weekday';
import { TimeRange } from './time-range';

/** Whether a schedule is on now, and when that changes. */
export interface ScheduleStateData {
  active: boolean;
  nextStateChangeDay?: ApiWeekday;
  nextStateChangeTime?: string;
}

export interface SimpleScheduleData {
  enabled: boolean;
  activeDays?: ApiWeekday[];
  /** If `enabled` is false, the schedule is on all day. */
  activeTimeRange?: { enabled: boolean; startTime?: string; endTime?: string };
  state?: ScheduleStateData;
}

/** A schedule with the same hours on all chosen days of the week. */
export class SimpleSchedule {
  scheduleEnabled: boolean;
  /** The days that the user has chosen. */
  scheduledDays: Weekday[];
  /** The days in the cloud's record. */
  readonly activeDays: Weekday[];
  activeTimeRange: TimeRange;
  readonly scheduleState: ScheduleState;
  readonly nextStateChangeDay?: Weekday;
  readonly nextStateChangeTime?: Moment;

  constructor(data?: SimpleScheduleData) {
    this.scheduleEnabled = data?.enabled === true;
    this.activeDays = (data?.activeDays ?? []).flatMap((day) => Weekday.fromApiId(day) ?? []);
    this.scheduledDays = this.activeDays.length > 0 ? [...this.activeDays] : this.getWeekDays();
    const range = data?.activeTimeRange;
    this.activeTimeRange = new TimeRange(range && { ...range, activeAllDay: !range.enabled });
    const state = this.scheduleEnabled && data?.state?.nextStateChangeDay ? data.state : undefined;
    this.scheduleState = state?.active ? ScheduleState.ACTIVE : ScheduleState.INACTIVE;
    this.nextStateChangeDay = state && Weekday.fromApiId(state.nextStateChangeDay);
    this.nextStateChangeTime = DateTimeStringHelper.parseDateTimeString(state?.nextStateChangeTime);
  }

  static getDefaultAllWeek24HoursSchedule(): SimpleSchedule {
    const schedule = new SimpleSchedule();
    schedule.scheduleEnabled = true;
    schedule.scheduledDays = [...Weekday.members];
    return schedule;
  }

  getWeekDays(): Weekday[] {
    return Weekday.members.slice(0, 5);
  }

  getWeekendDays(): Weekday[] {
    return Weekday.members.slice(5);
  }

  isEnabledAllWeekDaysOnly(): boolean {
    return this.isScheduledOnlyOn(this.getWeekDays());
  }

  isEnabledAllWeekendDaysOnly(): boolean {
    return this.isScheduledOnlyOn(this.getWeekendDays());
  }

  isEnabledAllWeek24Hours(): boolean {
    return this.activeTimeRange.activeAllDay && this.isScheduledOnlyOn(Weekday.members);
  }

  /** False for a schedule that is always on. */
  isScheduleEffective(): boolean {
    return this.scheduleEnabled && !this.isEnabledAllWeek24Hours();
  }

  prepareData(): SimpleScheduleData {
    const { activeAllDay, startTime, endTime } = this.activeTimeRange.prepareData();
    return {
      enabled: this.scheduleEnabled,
      // In the order of the week, not in the order in which the user has chosen them.
      activeDays: Weekday.members.flatMap((day) => (this.scheduledDays.includes(day) && day.getApiId()) || []),
      activeTimeRange: activeAllDay ? { enabled: false } : { enabled: true, startTime, endTime },
    };
  }

  private isScheduledOnlyOn(days: Weekday[]): boolean {
    return this.scheduledDays.length === days.length && days.every((day) => this.scheduledDays.includes(day));
  }
}
