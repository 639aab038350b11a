/*
 * Turns a schedule into a days text and a time text. Setting a schedule computes and stores both,
 * and the getters only return what is stored, so callers set first and read straight after. A
 * later schedule replaces the texts of the earlier one for all users of the instance. The hours of
 * a single day in a variable schedule are formatted from the range passed in and leave the stored
 * state alone.
 */
import { inject, Injectable } from '@angular/core';
import { type NetworkSchedule } from '@common/networks/network-schedule';
import { ScheduleState } from '@common/networks/schedule-state';
import { type SimpleSchedule } from '@common/networks/simple-schedule';
import { TimeRange } from '@common/networks/time-range';
import { type WeekSchedule } from '@common/networks/week-schedule';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { type Moment } from '@common/vocabulary/time';
import { Weekday } from '@common/vocabulary/weekday';
import { TranslateService } from '@ngx-translate/core';

const rangeOf = (start: Moment, end: Moment): string =>
  [start, end].map((time) => DateTimeStringHelper.getFormattedTimeFromString(time)).join(' - ');

/** Describes a schedule in a few words. Holds one schedule at a time. */
@Injectable({ providedIn: 'root' })
export class ScheduleSummaryService {
  private readonly translateService = inject(TranslateService);

  private simpleSchedule?: SimpleSchedule;
  private weekSchedule?: WeekSchedule;
  private daysText = '';
  private timeText = '';

  initSchedule({ simpleSchedule, weekSchedule }: NetworkSchedule): void {
    this.simpleSchedule = simpleSchedule;
    this.weekSchedule = weekSchedule;
    [this.daysText, this.timeText] = this.summarize();
  }

  getDaysText(): string {
    return this.daysText;
  }

  getTimeText(): string {
    return this.timeText;
  }

  getScheduleSummaryScheduleStr(): string {
    return `${this.daysText} ${this.timeText}`;
  }

  /**
   * Also replaces the stored schedule, so the getters then give the texts of this one. Without a
   * schedule the result is empty and the stored texts stay as they were.
   */
  getSummaryOf(schedule: NetworkSchedule | undefined): string {
    if (!schedule) {
      return '';
    }
    this.initSchedule(schedule);
    return this.getScheduleSummaryScheduleStr();
  }

  /** The hours of one day of a variable schedule, including those that continue from the day before. */
  getFormattedVariableTimeRange(range: TimeRange): string {
    const { activeAllDay, carryEndTime, enabled, endTime, scheduleEndsNextDay, startTime } = range;
    const carried = this.getFormattedCarryTimeRange(range);
    // A day that is off can still have active hours left from the night before; only without them
    // is it shown as inactive.
    if (!enabled) {
      return carried ?? this.translate(ScheduleState.INACTIVE.getStr());
    }
    if (activeAllDay) {
      return this.translate('network-overview.schedule.text-all-day');
    }
    // Hours that run past midnight are cut at the end of the day, as the rest belongs to the next
    // day's carried hours: 20:00 to 02:00 shows as 8:00 PM - 11:59 PM.
    const end = scheduleEndsNextDay ? TimeRange.DAY_END_TIME : endTime;
    if (!carryEndTime) {
      return rangeOf(startTime, end);
    }
    // Two ranges are shown only if there is a gap between them: carried until 06:00 and starting
    // at 08:00. Otherwise, also when start and carried end are equal, they merge into one from
    // midnight to the later end: carried until 02:00 with 01:00 to 05:00 gives 12:00 AM - 5:00 AM.
    return startTime.isAfter(carryEndTime)
      ? `${carried}, ${rangeOf(startTime, end)}`
      : rangeOf(TimeRange.DAY_START_TIME, end.isAfter(carryEndTime) ? end : carryEndTime);
  }

  getFormattedCarryTimeRange({ carryEndTime }: TimeRange): string | undefined {
    return carryEndTime && rangeOf(TimeRange.DAY_START_TIME, carryEndTime);
  }

  /** The days and hours of the schedule as texts. */
  private summarize(): [days: string, time: string] {
    const schedule = this.simpleSchedule;
    // An enabled fixed schedule wins over a variable one, which counts only when the fixed one is
    // missing or off. With neither, the network is always available.
    if (!schedule?.scheduleEnabled) {
      const isVariable = this.weekSchedule?.enabled;
      return [this.translateSummary(isVariable ? 'text-variable-schedule' : 'text-always-available'), ''];
    }
    // Has to come before the days and hours are described, or a full week would read as every day,
    // all day.
    if (schedule.isEnabledAllWeek24Hours()) {
      return [this.translateSummary('text-always-available'), ''];
    }
    return [this.getDays(schedule), this.getFormattedTimeRange(schedule.activeTimeRange)];
  }

  private getDays(schedule: SimpleSchedule): string {
    if (schedule.scheduledDays.length === Weekday.members.length) {
      return this.translateSummary('text-everyday');
    }
    if (schedule.isEnabledAllWeekDaysOnly()) {
      return this.translateSummary('text-weekdays');
    }
    if (schedule.isEnabledAllWeekendDaysOnly()) {
      return this.translateSummary('text-weekends');
    }
    // Several days are filtered from the week's members, not from the schedule's own list, so they
    // appear in week order whatever order they were stored in.
    return schedule.scheduledDays.length === 1
      ? schedule.scheduledDays[0].getStr()
      : Weekday.members
          .filter((day) => schedule.scheduledDays.includes(day))
          .map((day) => `${day.getAbbreviation()}.  `)
          .join('');
  }

  private getFormattedTimeRange(range: TimeRange): string {
    if (range.activeAllDay) {
      // The dash links this text to the days before it, as in 'text-weekdays - text-all-day'.
      return `- ${this.translateSummary('text-all-day')}`;
    }
    // The end is not cut at midnight here, unlike in the hours of a single day: 22:00 to 06:00
    // keeps its 6:00 AM and gets the next-day text after it.
    const nextDay = range.scheduleEndsNextDay ? ` ${this.translateSummary('text-next-day')}` : '';
    return rangeOf(range.startTime, range.endTime) + nextDay;
  }

  private translateSummary(name: string): string {
    return this.translate(`schedule-summary-component.${name}`);
  }

  private translate(key: string): string {
    return this.translateService.instant(key) as string;
  }
}
