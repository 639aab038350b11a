import { type ApiScheduleKind } from '@common/vocabulary/api-enums';
import { type Moment } from '@common/vocabulary/time';
import { type Weekday } from '@common/vocabulary/weekday';
import { ScheduleKind } from './schedule-kind';
import { type ScheduleState } from './schedule-state';
import { SimpleSchedule, type SimpleScheduleData } from './simple-schedule';
import { WeekSchedule, type WeekScheduleData } from './week-schedule';

export interface NetworkScheduleData {
  schedule?: SimpleScheduleData;
  weekSchedule?: WeekScheduleData;
  activeSchedule?: ApiScheduleKind;
}

/** The two kinds of schedule that a wireless network or the PoE ports can have. At most one of them is active. */
export class NetworkSchedule {
  simpleSchedule: SimpleSchedule;
  weekSchedule: WeekSchedule;

  /** In the cloud's record, a schedule that isn't the active one can be enabled, too. It counts as disabled. */
  constructor(data: NetworkScheduleData) {
    this.simpleSchedule = new SimpleSchedule(data.schedule);
    this.weekSchedule = new WeekSchedule(data.weekSchedule);
    if (data.activeSchedule) {
      this.simpleSchedule.scheduleEnabled &&= data.activeSchedule === ScheduleKind.SIMPLE.getApiId();
      this.weekSchedule.enabled &&= data.activeSchedule === ScheduleKind.WEEK.getApiId();
    }
  }

  get activeSchedule(): ScheduleKind {
    if (this.simpleSchedule.scheduleEnabled) {
      return ScheduleKind.SIMPLE;
    }
    return this.weekSchedule.enabled ? ScheduleKind.WEEK : ScheduleKind.NONE;
  }

  /** Disables the other schedule, but keeps its days and hours. */
  set activeSchedule(kind: ScheduleKind) {
    this.simpleSchedule.scheduleEnabled = kind === ScheduleKind.SIMPLE;
    this.weekSchedule.enabled = kind === ScheduleKind.WEEK;
  }

  /** Whether the network is on now, and when that changes. Undefined if it doesn't change. */
  getNextChange(): { state: ScheduleState; day?: Weekday; time?: Moment } | undefined {
    const { simpleSchedule, weekSchedule } = this;
    if (simpleSchedule.scheduleEnabled) {
      const { activeTimeRange, nextStateChangeDay, nextStateChangeTime, scheduleState } = simpleSchedule;
      const time = activeTimeRange.activeAllDay ? undefined : nextStateChangeTime;
      return simpleSchedule.isScheduleEffective() ? { state: scheduleState, day: nextStateChangeDay, time } : undefined;
    }
    const { nextStateChangeDay, nextStateChangeTime, scheduleState } = weekSchedule;
    if (!weekSchedule.enabled || !scheduleState || !nextStateChangeDay) {
      return undefined;
    }
    const { activeAllDay, carryEndTime, enabled } = weekSchedule.getTimeRangeForDay(nextStateChangeDay);
    const time = enabled && !activeAllDay ? nextStateChangeTime : carryEndTime;
    return { state: scheduleState, day: nextStateChangeDay, time };
  }

  prepareData(): NetworkScheduleData {
    return {
      schedule: this.simpleSchedule.prepareData(),
      weekSchedule: this.weekSchedule.prepareData(),
      activeSchedule: this.activeSchedule.getApiId(),
    };
  }
}
