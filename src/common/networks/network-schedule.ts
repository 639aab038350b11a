import { type ApiScheduleKind } from '@common/vocabulary/api-enums';
import { ScheduleKind } from './schedule-kind';
import { SimpleSchedule, type SimpleScheduleData } from './simple-schedule';
import { WeekSchedule, type WeekScheduleData } from './week-schedule';

export interface NetworkScheduleData {
  schedule?: SimpleScheduleData;
  weekSchedule?: WeekScheduleData;
  activeSchedule?: ApiScheduleKind;
}

/** The two schedules of a wireless network or of the PoE ports, and which of them is in force. */
export class NetworkSchedule {
  simpleSchedule: SimpleSchedule;
  weekSchedule: WeekSchedule;
  activeSchedule: ScheduleKind;

  constructor(data: NetworkScheduleData) {
    this.simpleSchedule = new SimpleSchedule(data.schedule);
    this.weekSchedule = new WeekSchedule(data.weekSchedule);
    this.activeSchedule = ScheduleKind.fromApiId(data.activeSchedule);
  }

  prepareData(): NetworkScheduleData {
    return {
      schedule: this.simpleSchedule.prepareData(),
      weekSchedule: this.weekSchedule.prepareData(),
      activeSchedule: this.activeSchedule.getApiId(),
    };
  }
}
