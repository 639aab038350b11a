/*
 * Checks, stores and evaluates the two kinds of schedules: a simple one with the same hours on
 * chosen days, and one with separate hours for each weekday. Both are turned into spans of minutes
 * within a week, so the same calculation answers whether a schedule is on and when that changes
 * next. Times are local to the site.
 */
import { ApiScheduleKind } from '../../../src/common/vocabulary/api-enums.ts';
import { type Check, flag, listOf, oneOf, optional, type Read, record, text } from '../../body.ts';
import { Refusal } from '../../http.ts';
import { weekdayOf } from './local-time.ts';

/**
 * The order matters: the index of a day is its distance from Monday in the spans below.
 */
export const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;

export const timeOfDay: Check<string> = (value, name) => {
  const time = text(value, name);
  // Accepts 00:00 to 23:59 with two digits each, so "9:00" and "24:00" are refused.
  if (!/^([01]\d|2[0-3]):[0-5]\d$/.test(time)) throw new Refusal(400, { error: `${name} must be like 03:00` });
  return time;
};

const hours = record({ enabled: flag, activeAllDay: flag, startTime: timeOfDay, endTime: timeOfDay });

/** The members for schedules in the records of networks and of the PoE schedule. */
export const scheduleMembers = {
  schedule: record({
    enabled: flag,
    activeDays: listOf(oneOf(weekdays)),
    activeTimeRange: record({ enabled: flag, startTime: optional(timeOfDay), endTime: optional(timeOfDay) }),
  }),
  weekSchedule: record({
    enabled: flag,
    schedulePerWeekdayMap: record({
      monday: hours,
      tuesday: hours,
      wednesday: hours,
      thursday: hours,
      friday: hours,
      saturday: hours,
      sunday: hours,
    }),
  }),
  activeSchedule: oneOf(Object.values(ApiScheduleKind)),
};

export type Schedules = Read<typeof scheduleMembers>;

/** The default schedule, which is off. */
export function noSchedule(): Schedules {
  // A function, so that each day gets its own object and changing one doesn't change the others.
  const allDay = () => ({ enabled: false, activeAllDay: true, startTime: '09:00', endTime: '17:00' });
  return {
    schedule: { enabled: false, activeDays: weekdays.slice(0, 5), activeTimeRange: { enabled: false } },
    weekSchedule: {
      enabled: false,
      schedulePerWeekdayMap: {
        monday: allDay(),
        tuesday: allDay(),
        wednesday: allDay(),
        thursday: allDay(),
        friday: allDay(),
        saturday: allDay(),
        sunday: allDay(),
      },
    },
    activeSchedule: 'none',
  };
}

const minutesPerDay = 1440;
const minutesPerWeek = 7 * minutesPerDay;

/** In minutes since Monday 00:00. If it ends after Sunday, it continues in the next week. */
interface Span {
  start: number;
  end: number;
}

function spanOn(day: number, startTime: string, endTime: string): Span {
  const start = minuteOf(startTime);
  const end = minuteOf(endTime);
  const midnight = day * minutesPerDay;
  // An end that isn't after the start belongs to the next day. Sunday 22:00 to 06:00 becomes 9960
  // to 10440, beyond the 10080 minutes of a week. Equal times make a span of 24 hours, which is
  // how whole days are expressed.
  return { start: midnight + start, end: midnight + end + (end <= start ? minutesPerDay : 0) };
}

function minuteOf(time: string): number {
  const [hour, minute] = time.split(':').map(Number);
  return hour * 60 + minute;
}

function simpleSpans({ activeDays, activeTimeRange }: Schedules['schedule']): Span[] {
  // The times are optional in the simple schedule, so a range that is on without them needs these
  // defaults.
  const { enabled, startTime = '09:00', endTime = '17:00' } = activeTimeRange;
  return activeDays.map((day) =>
    enabled ? spanOn(weekdays.indexOf(day), startTime, endTime) : spanOn(weekdays.indexOf(day), '00:00', '00:00'),
  );
}

function weekSpans({ schedulePerWeekdayMap }: Schedules['weekSchedule']): Span[] {
  return weekdays.flatMap((day, index) => {
    const { enabled, activeAllDay, startTime, endTime } = schedulePerWeekdayMap[day];
    if (!enabled) return [];
    return [activeAllDay ? spanOn(index, '00:00', '00:00') : spanOn(index, startTime, endTime)];
  });
}

function isInside(spans: Span[], minute: number): boolean {
  // Measures how long ago the span started, wrapping around the week. For the span 9960 to 10440,
  // Monday 01:00 is minute 60, which gives 180, less than the length of 480, so it is inside. The
  // end itself is outside.
  return spans.some(({ start, end }) => (minute - start + minutesPerWeek) % minutesPerWeek < end - start);
}

function minuteOfWeek(localTime: string): number {
  // Cuts "14:05" out of "2026-03-29T14:05:00". Seconds are ignored.
  return weekdays.indexOf(weekdayOf(localTime)) * minutesPerDay + minuteOf(localTime.slice(11, 16));
}

/** Whether the active schedule is on at this local time. */
export function isWithinHours({ schedule, weekSchedule, activeSchedule }: Schedules, localTime: string): boolean {
  const minute = minuteOfWeek(localTime);
  if (activeSchedule === 'simple' && schedule.enabled) return isInside(simpleSpans(schedule), minute);
  if (activeSchedule === 'week' && weekSchedule.enabled) return isInside(weekSpans(weekSchedule), minute);
  // Without an active schedule, or if the active one is disabled, there is no restriction.
  return true;
}

function stateRecord(spans: Span[], minute: number) {
  const active = isInside(spans, minute);
  // Starts and ends count only if the state there differs from the current one. If Monday and
  // Tuesday are on all day, then on Monday at noon the midnight between them is dropped, and the
  // next change is Wednesday 00:00.
  const changes = spans
    .flatMap(({ start, end }) => [start % minutesPerWeek, end % minutesPerWeek])
    .filter((change) => isInside(spans, change) !== active)
    .map((change) => (change - minute + minutesPerWeek) % minutesPerWeek);
  // A schedule that covers the whole week, or none of it, never changes.
  if (changes.length === 0) return { active };
  const next = (minute + Math.min(...changes)) % minutesPerWeek;
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return {
    active,
    nextStateChangeDay: weekdays[Math.floor(next / minutesPerDay)],
    nextStateChangeTime: `${twoDigits(Math.floor((next % minutesPerDay) / 60))}:${twoDigits(next % 60)}`,
  };
}

/** The members for schedules in a record, with the current state and the next change. */
export function schedulesRecord({ schedule, weekSchedule, activeSchedule }: Schedules, localTime: string) {
  // Each enabled schedule gets its state, even if it isn't the active one.
  const minute = minuteOfWeek(localTime);
  return {
    schedule: { ...schedule, state: schedule.enabled ? stateRecord(simpleSpans(schedule), minute) : undefined },
    weekSchedule: {
      ...weekSchedule,
      state: weekSchedule.enabled ? stateRecord(weekSpans(weekSchedule), minute) : undefined,
    },
    activeSchedule,
  };
}
