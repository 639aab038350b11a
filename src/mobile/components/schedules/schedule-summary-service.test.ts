/*
 * Checks the summaries of fixed, variable and absent schedules, and then the hours of single days
 * within a variable one. The translation stub returns part of the key instead of a text, so the
 * expected values show which key was chosen. Spaces count too, as the summaries are compared
 * character by character.
 */
import { TestBed } from '@angular/core/testing';
import { NetworkSchedule } from '@common/networks/network-schedule';
import { WeekSchedule } from '@common/networks/week-schedule';
import { type ApiWeekday } from '@common/vocabulary/api-enums';
import { Weekday } from '@common/vocabulary/weekday';
import { TranslateService } from '@ngx-translate/core';
import { beforeEach, describe, expect, it } from 'vitest';
import { ScheduleSummaryService } from './schedule-summary-service';

const weekdays: ApiWeekday[] = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'];
const weekend: ApiWeekday[] = ['saturday', 'sunday'];

describe('ScheduleSummaryService', () => {
  let service: ScheduleSummaryService;

  beforeEach(() => {
    // Keeps what follows the last dot: 'schedule-summary-component.text-weekdays' becomes
    // 'text-weekdays'.
    const instant = (key: string) => key.split('.').at(-1);
    TestBed.configureTestingModule({ providers: [{ provide: TranslateService, useValue: { instant } }] });
    service = TestBed.inject(ScheduleSummaryService);
  });

  // The first summary ends in a space because its time text is empty and the two texts are joined
  // by a space. In the last case the days go in with Sunday first and come out in week order, each
  // followed by a dot and two spaces.
  it.each<[ApiWeekday[], [string, string] | undefined, string]>([
    [[...weekdays, ...weekend], undefined, 'text-always-available '],
    [[...weekend, ...weekdays], ['08:00', '18:00'], 'text-everyday 8:00\u00a0AM - 6:00\u00a0PM'],
    [weekdays, undefined, 'text-weekdays - text-all-day'],
    [weekend, ['22:00', '06:00'], 'text-weekends 10:00\u00a0PM - 6:00\u00a0AM text-next-day'],
    [['wednesday'], ['08:00', '18:00'], 'Wednesday 8:00\u00a0AM - 6:00\u00a0PM'],
    [['sunday', 'monday'], undefined, 'Mo.  Su.   - text-all-day'],
  ])('says a fixed schedule on %s from %s', (activeDays, times, summary) => {
    // Without times the range is disabled, and the cases then expect the whole day.
    const activeTimeRange = { enabled: !!times, startTime: times?.[0], endTime: times?.[1] };
    service.initSchedule(
      // The fixed schedule takes precedence over the variable one.
      new NetworkSchedule({
        schedule: { enabled: true, activeDays, activeTimeRange },
        weekSchedule: { enabled: true },
      }),
    );
    expect(service.getScheduleSummaryScheduleStr()).toBe(summary);
  });

  it('tells a variable schedule from none', () => {
    service.initSchedule(new NetworkSchedule({ weekSchedule: { enabled: true } }));
    expect(service.getDaysText()).toBe('text-variable-schedule');
    // The second schedule replaces the first in the same service, so no text of the variable
    // schedule may remain.
    service.initSchedule(new NetworkSchedule({}));
    expect(service.getDaysText()).toBe('text-always-available');
  });

  it('joins the hours that run past midnight with those of the next day', () => {
    const range = (startTime: string, endTime: string) => ({ enabled: true, activeAllDay: false, startTime, endTime });
    // Tuesday is left out on purpose: its hours can come only from Monday's range, which runs
    // until 02:00.
    const { schedulePerWeekdayMap } = new WeekSchedule({
      enabled: true,
      schedulePerWeekdayMap: {
        monday: range('20:00', '02:00'),
        wednesday: range('20:00', '02:00'),
        thursday: range('01:00', '05:00'),
        friday: range('23:00', '06:00'),
        saturday: range('08:00', '17:00'),
        sunday: { ...range('01:00', '05:00'), activeAllDay: true },
      },
    });
    const texts = [...schedulePerWeekdayMap.values()].map((day) => service.getFormattedVariableTimeRange(day));
    // Thursday's own 01:00 to 05:00 overlaps the 02:00 carried from Wednesday, so both become one
    // range. Saturday starts at 08:00, after the 06:00 carried from Friday, so it shows two.
    expect(texts).toEqual([
      '8:00\u00a0PM - 11:59\u00a0PM',
      '12:00\u00a0AM - 2:00\u00a0AM',
      '8:00\u00a0PM - 11:59\u00a0PM',
      '12:00\u00a0AM - 5:00\u00a0AM',
      '11:00\u00a0PM - 11:59\u00a0PM',
      '12:00\u00a0AM - 6:00\u00a0AM, 8:00\u00a0AM - 5:00\u00a0PM',
      'text-all-day',
    ]);
    // Here the carried hours outlast the day's own: Thursday ends at 05:00 but the carried end is
    // 06:00, so the later end must win.
    const early = schedulePerWeekdayMap.get(Weekday.THURSDAY)!;
    early.carryEndTime = schedulePerWeekdayMap.get(Weekday.FRIDAY)!.endTime;
    expect(service.getFormattedVariableTimeRange(early)).toBe('12:00\u00a0AM - 6:00\u00a0AM');
  });
});
