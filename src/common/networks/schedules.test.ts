/*
 * Checks how schedules turn API records into hours and days and back into records. The cases start
 * with a single TimeRange and the share of a day it fills, then cover SimpleSchedule,
 * NetworkSchedule and WeekSchedule. Ranges that run past midnight come back in several of them,
 * because their end belongs to the following day. Other cases pin down the defaults that apply
 * when a record leaves something out.
 */
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { ScheduleState } from './schedule-state';
import { Weekday } from '@common/vocabulary/weekday';
import { describe, expect, it } from 'vitest';
import { NetworkSchedule } from './network-schedule';
import { ScheduleKind } from './schedule-kind';
import { SimpleSchedule } from './simple-schedule';
import { TimeRange } from './time-range';
import { WeekSchedule } from './week-schedule';

/**
 * Called without its class as this. The carry-over test below also relies on it giving an empty
 * text for an undefined time.
 */
const time = DateTimeStringHelper.getTimeDateIn24HourFormat;

describe('TimeRange', () => {
  // Equal times count as ending the next day, so 09:00 to 09:00 is a range of 24 hours and not an
  // empty one.
  it.each([
    ['22:00', '06:00', true],
    ['09:00', '09:00', true],
    ['09:00', '17:00', false],
  ])('from %s to %s ends the next day: %s', (startTime, endTime, expected) => {
    expect(new TimeRange({ enabled: true, activeAllDay: false, startTime, endTime }).scheduleEndsNextDay).toBe(
      expected,
    );
  });
});

describe('a day', () => {
  // Shares are percentages of 1440 minutes. 18:00 is minute 1080, so 75, and the day itself is
  // filled up to 100; the rest until 06:00, minute 360, gives the next day 0 to 25. A range that
  // ends on the same day leaves nothing over.
  it.each([
    { startTime: '18:00', endTime: '06:00', own: [75, 100], next: [0, 25] },
    { startTime: '06:00', endTime: '12:00', own: [25, 50], next: [0, 0] },
  ])('has its hours from $startTime to $endTime, and the next one what is left of them', (day) => {
    const { own, next, ...hours } = day;
    const week = new WeekSchedule({
      enabled: true,
      schedulePerWeekdayMap: { sunday: { enabled: true, activeAllDay: false, ...hours } },
    });
    expect(week.getTimeRangeForDay(Weekday.SUNDAY).getShareOfDay()).toEqual({ carried: [0, 0], own });
    // Monday is not in the record, so its own range is disabled and only the hours carried from
    // Sunday can show.
    expect(week.getTimeRangeForDay(Weekday.MONDAY).getShareOfDay()).toEqual({ carried: next, own: [0, 0] });
  });
});

describe('SimpleSchedule', () => {
  // The days are set as Friday, Monday but written as Monday, Friday, because prepareData goes
  // through the week in order.
  it('writes what it read, in whatever order the days were ticked', () => {
    const record = {
      enabled: true,
      activeDays: ['monday' as const, 'friday' as const],
      activeTimeRange: { enabled: true, startTime: '08:30', endTime: '18:00' },
    };
    const schedule = new SimpleSchedule(record);
    schedule.scheduledDays = [Weekday.FRIDAY, Weekday.MONDAY];
    expect(schedule.prepareData()).toEqual(record);
    expect(schedule.isScheduleEffective()).toBe(true);
  });

  // An empty list of days makes scheduledDays fall back to Monday to Friday, while activeDays
  // still shows the record as it came. A missing time range means all day, which is written as
  // enabled: false.
  it('is all day on working days when nothing else is said', () => {
    const schedule = new SimpleSchedule({ enabled: false, activeDays: [] });
    expect(schedule.prepareData()).toEqual({
      enabled: false,
      activeDays: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'],
      activeTimeRange: { enabled: false },
    });
    expect(schedule.activeDays).toEqual([]);
    expect(schedule.isEnabledAllWeekDaysOnly()).toBe(true);
  });

  it('has no effect while it is always on', () => {
    const schedule = SimpleSchedule.getDefaultAllWeek24HoursSchedule();
    expect([schedule.scheduleEnabled, schedule.isScheduleEffective()]).toEqual([true, false]);
    // Without all-day the range falls back to its default hours, 09:00 to 17:00, so the schedule
    // now does switch.
    schedule.activeTimeRange.activeAllDay = false;
    expect(schedule.isScheduleEffective()).toBe(true);
  });

  it('has a state only when it is enabled and will change', () => {
    const state = { active: true, nextStateChangeDay: 'monday' as const, nextStateChangeTime: '17:00' };
    const schedule = new SimpleSchedule({ enabled: true, state });
    expect([schedule.scheduleState, schedule.nextStateChangeDay, time(schedule.nextStateChangeTime)]).toEqual([
      ScheduleState.ACTIVE,
      Weekday.MONDAY,
      '17:00',
    ]);
    // The record says active in both of these cases, yet the state is INACTIVE: first because the
    // schedule is off, then because no day is given for the next change.
    expect(new SimpleSchedule({ enabled: false, state }).scheduleState).toBe(ScheduleState.INACTIVE);
    expect(new SimpleSchedule({ enabled: true, state: { active: true } }).scheduleState).toBe(ScheduleState.INACTIVE);
  });
});

describe('NetworkSchedule', () => {
  // Tuesday from 22:00 to 02:00 ends on Wednesday, and both kinds of schedule must report the same
  // change.
  it('tells until when a network is there, also when it runs past midnight', () => {
    const state = { active: true, nextStateChangeDay: 'wednesday' as const, nextStateChangeTime: '02:00' };
    const activeTimeRange = { enabled: true, startTime: '22:00', endTime: '02:00' };
    const tuesday = { enabled: true, activeAllDay: false, startTime: '22:00', endTime: '02:00' };
    for (const schedule of [
      new NetworkSchedule({ schedule: { enabled: true, activeDays: ['tuesday'], activeTimeRange, state } }),
      new NetworkSchedule({ weekSchedule: { enabled: true, schedulePerWeekdayMap: { tuesday }, state } }),
    ]) {
      const change = schedule.getNextChange();
      expect([change?.state, change?.day, time(change?.time)]).toEqual([
        ScheduleState.ACTIVE,
        Weekday.WEDNESDAY,
        '02:00',
      ]);
    }
    // A schedule that is on for all hours of the week is enabled but has no change to report.
    const always = new NetworkSchedule({});
    always.simpleSchedule = SimpleSchedule.getDefaultAllWeek24HoursSchedule();
    expect(always.getNextChange()).toBeUndefined();
  });

  // Both schedules claim to be enabled, so activeSchedule decides; without it the simple one wins.
  // Choosing SIMPLE later must also write the week schedule as disabled.
  it.each([
    ['week', ScheduleKind.WEEK],
    ['none', ScheduleKind.NONE],
    [undefined, ScheduleKind.SIMPLE],
  ] as const)('has one schedule in force at most: %s', (activeSchedule, inForce) => {
    const schedule = new NetworkSchedule({
      schedule: { enabled: true },
      weekSchedule: { enabled: true },
      activeSchedule,
    });
    expect(schedule.activeSchedule).toBe(inForce);
    schedule.activeSchedule = ScheduleKind.SIMPLE;
    expect(schedule.prepareData()).toMatchObject({
      schedule: { enabled: true },
      weekSchedule: { enabled: false },
      activeSchedule: 'simple',
    });
  });
});

describe('WeekSchedule', () => {
  // Equals what a TimeRange writes when it gets no data, so the first test below can expect it for
  // each day.
  const day = { enabled: false, activeAllDay: true, startTime: '09:00', endTime: '17:00' };
  const night = { enabled: true, activeAllDay: false, startTime: '22:00', endTime: '02:00' };

  it('writes all seven days from Monday on, whatever it read', () => {
    const days = (schedule: WeekSchedule) => schedule.prepareData().schedulePerWeekdayMap ?? {};
    expect(Object.values(days(new WeekSchedule()))).toEqual(Array(7).fill(day));
    // Sunday comes before Monday in this record on purpose, to show that the order of the input
    // does not matter.
    const some = days(new WeekSchedule({ enabled: true, schedulePerWeekdayMap: { sunday: night, monday: day } }));
    expect(Object.keys(some)).toEqual(Weekday.members.map((weekday) => weekday.getId()));
    expect(some.sunday).toEqual(night);
  });

  it('carries a night over into the next day', () => {
    const schedule = new WeekSchedule({ enabled: true, schedulePerWeekdayMap: { sunday: night } });
    const carried = () => [...schedule.schedulePerWeekdayMap.values()].map((range) => time(range.carryEndTime));
    // The first entry is Monday: the week wraps around, so Sunday night ends there.
    expect(carried()).toEqual(['02:00', '', '', '', '', '', '']);
    schedule.getTimeRangeForDay(Weekday.SUNDAY).activeAllDay = true;
    // The carried end is stored in the next day's range, so it stays at 02:00 until this call
    // works it out again.
    schedule.updateCarryingHours();
    expect(carried().join('')).toBe('');
  });
});
