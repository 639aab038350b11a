/*
 * Builds the description as separate pieces, which the caller translates and joins with spaces.
 * The part for the days comes first, and the hours follow if the schedule is enabled and limited
 * to a time range.
 */
import { type NetworkSchedule } from '@common/networks/network-schedule';
import { type SimpleSchedule } from '@common/networks/simple-schedule';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { Weekday } from '@common/vocabulary/weekday';

/** A short description of the days and hours. Some of the texts are translation keys. */
export function describeSchedule({ simpleSchedule, weekSchedule }: NetworkSchedule): string[] {
  const days = weekSchedule.enabled
    ? ['schedule-summary-component.text-variable-schedule']
    : describeDays(simpleSchedule);
  const { activeAllDay, startTime, endTime, scheduleEndsNextDay } = simpleSchedule.activeTimeRange;
  if (!simpleSchedule.scheduleEnabled || activeAllDay) {
    return days;
  }
  const [start, end] = [startTime, endTime].map((time) => DateTimeStringHelper.getFormattedTimeFromString(time));
  // A range such as 22:00 to 06:00 ends on the following day, which the times alone don't tell.
  const nextDay = scheduleEndsNextDay ? ['schedule-summary-component.text-next-day'] : [];
  return [...days, start, '-', end, ...nextDay];
}

function describeDays(schedule: SimpleSchedule): string[] {
  // Filtering `members` puts the days in week order: Friday, Monday, Wednesday becomes Monday,
  // Wednesday, Friday.
  const days = Weekday.members.filter((day) => schedule.scheduledDays.includes(day));
  if (!schedule.isScheduleEffective()) {
    return ['schedule-summary-component.text-always-available'];
  }
  if (schedule.isEnabledAllWeekDaysOnly()) {
    return ['schedule-summary-component.text-weekdays'];
  }
  if (schedule.isEnabledAllWeekendDaysOnly()) {
    return ['schedule-summary-component.text-weekends'];
  }
  if (days.length === Weekday.members.length) {
    return ['schedule-summary-component.text-everyday'];
  }
  // Two days keep their full names. Three are shortened, with dots closing the list: 'Mo.', 'We.',
  // 'Fr...'.
  return days.length < 3
    ? days.map((day) => day.getStr())
    : days.map((day) => day.getAbbreviation() + (day === days.at(-1) ? '...' : '.'));
}
