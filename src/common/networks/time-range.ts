import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { type Moment } from '@common/vocabulary/time';

export interface TimeRangeData {
  enabled: boolean;
  activeAllDay: boolean;
  startTime?: string;
  endTime?: string;
}

/** The hours of a day in which something is on. They may run past midnight. */
export class TimeRange {
  enabled: boolean;
  activeAllDay: boolean;
  startTime: Moment;
  endTime: Moment;
  /** Until when the range of the day before runs into this day. */
  carryEndTime?: Moment;

  constructor(data?: TimeRangeData) {
    this.enabled = data?.enabled ?? false;
    this.activeAllDay = data?.activeAllDay ?? true;
    this.startTime = DateTimeStringHelper.parseDateTimeString(data?.startTime) ?? TimeRange.START_TIME;
    this.endTime = DateTimeStringHelper.parseDateTimeString(data?.endTime) ?? TimeRange.END_TIME;
  }

  static get START_TIME(): Moment {
    return timeOfDay('09:00');
  }

  static get END_TIME(): Moment {
    return timeOfDay('17:00');
  }

  static get DAY_START_TIME(): Moment {
    return timeOfDay('00:00');
  }

  static get DAY_END_TIME(): Moment {
    return timeOfDay('23:59');
  }

  get scheduleEndsNextDay(): boolean {
    const { startTime, endTime } = this.prepareData();
    return endTime <= startTime;
  }

  canCarryOver(): boolean {
    return this.scheduleEndsNextDay && this.enabled && !this.activeAllDay;
  }

  prepareData(): Required<TimeRangeData> {
    return {
      enabled: this.enabled,
      activeAllDay: this.activeAllDay,
      startTime: DateTimeStringHelper.getTimeDateIn24HourFormat(this.startTime),
      endTime: DateTimeStringHelper.getTimeDateIn24HourFormat(this.endTime),
    };
  }
}

const timeOfDay = (text: string): Moment => DateTimeStringHelper.parseDateTimeString(text) as Moment;
