/*
 * Holds one TimeRange per weekday and keeps track of nights that run into the next day. The
 * constructor fills the map in week order, reads the state and then works out the carried hours.
 * Those are stored in the ranges, so whoever edits a day has to call updateCarryingHours before
 * reading shares of a day.
 */
import { type ApiWeekday } from '@common/vocabulary/api-enums';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { ScheduleState } from './schedule-state';
import { type Moment } from '@common/vocabulary/time';
import { Weekday } from '@common/vocabulary/weekday';
import { type ScheduleStateData } from './simple-schedule';
import { TimeRange, type TimeRangeData } from './time-range';

export interface WeekScheduleData {
  enabled: boolean;
  /**
   * Days may be left out; they become disabled ranges with the default hours.
   */
  schedulePerWeekdayMap?: Partial<Record<ApiWeekday, TimeRangeData>>;
  state?: ScheduleStateData;
}

/** A time range for each day of the week. */
export class WeekSchedule {
  enabled: boolean;
  /** From Monday to Sunday. */
  readonly schedulePerWeekdayMap: ReadonlyMap<Weekday, TimeRange>;
  /**
   * Stays undefined when the record has no state, unlike in SimpleSchedule, which then says
   * INACTIVE.
   */
  readonly scheduleState?: ScheduleState;
  readonly nextStateChangeDay?: Weekday;
  readonly nextStateChangeTime?: Moment;

  constructor(data?: WeekScheduleData) {
    this.enabled = data?.enabled ?? false;
    // A Map keeps the order of insertion, and updateCarryingHours depends on it being the order of
    // the week.
    this.schedulePerWeekdayMap = new Map(
      Weekday.members.map((day) => [day, new TimeRange(data?.schedulePerWeekdayMap?.[apiIdOf(day)])]),
    );
    if (data?.state) {
      this.scheduleState = data.state.active ? ScheduleState.ACTIVE : ScheduleState.INACTIVE;
      this.nextStateChangeDay = Weekday.fromApiId(data.state.nextStateChangeDay);
      this.nextStateChangeTime = DateTimeStringHelper.parseDateTimeString(data.state.nextStateChangeTime);
    }
    this.updateCarryingHours();
  }

  getTimeRangeForDay(weekday: Weekday): TimeRange {
    // The cast holds because the constructor makes an entry for each member of Weekday.
    return this.schedulePerWeekdayMap.get(weekday) as TimeRange;
  }

  isAnyDayActive(): boolean {
    return [...this.schedulePerWeekdayMap.values()].some((range) => range.enabled);
  }

  /** Call this after each change of a day. */
  updateCarryingHours(): void {
    // Sunday comes before Monday, so the week closes into a ring. If Sunday runs from 22:00 to
    // 02:00, Monday gets 02:00 as its carried end.
    let previous = this.getTimeRangeForDay(Weekday.SUNDAY);
    for (const range of this.schedulePerWeekdayMap.values()) {
      // Also clears an old value when the day before no longer passes midnight, is disabled or
      // lasts all day.
      range.carryEndTime = previous.canCarryOver() ? previous.endTime : undefined;
      previous = range;
    }
  }

  /**
   * The state is left out, as it is only read.
   */
  prepareData(): WeekScheduleData {
    return {
      enabled: this.enabled,
      schedulePerWeekdayMap: Object.fromEntries(
        [...this.schedulePerWeekdayMap].map(([day, range]) => [apiIdOf(day), range.prepareData()]),
      ),
    };
  }
}

const apiIdOf = (day: Weekday): ApiWeekday => day.getApiId() as ApiWeekday;
