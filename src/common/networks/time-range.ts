import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { type Moment } from '@common/vocabulary/time';

export interface TimeRangeData {
  enabled: boolean;
  activeAllDay: boolean;
  startTime?: string;
  endTime?: string;
}

/** For the data sources: a change of one member writes them all. */
export const TIME_RANGE_TOGETHER = ['enabled', 'activeAllDay', 'startTime', 'endTime'];

/** The part of a day that a schedule fills, in percent of the day. */
export interface ShareOfDay {
  /** The part that began on the day before. */
  carried: [from: number, to: number];
  own: [from: number, to: number];
}

/** The hours of a day in which something is on. They can go on past midnight. */
export class TimeRange {
  enabled: boolean;
  activeAllDay: boolean;
  startTime: Moment;
  endTime: Moment;
  /** If the range of the day before goes on past midnight: its end. */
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

  getShareOfDay(): ShareOfDay {
    const { activeAllDay, carryEndTime, enabled, endTime, scheduleEndsNextDay, startTime } = this;
    const ownHours: [number, number] = [shareOf(startTime), scheduleEndsNextDay ? 100 : shareOf(endTime)];
    return {
      carried: [0, carryEndTime ? shareOf(carryEndTime) : 0],
      own: enabled ? (activeAllDay ? [0, 100] : ownHours) : [0, 0],
    };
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

const shareOf = (time: Moment): number => ((time.hours() * 60 + time.minutes()) / (24 * 60)) * 100;
