/*
 * Checks the order and shortening of days, the time range and the next-day hint, and that
 * describing a schedule leaves its data unchanged.
 */
import { type SimpleScheduleData } from '@common/networks/simple-schedule';
import { NetworkSchedule } from '@common/networks/network-schedule';
import { describe, expect, it } from 'vitest';
import { describeSchedule } from './schedule-description';

const hours = (startTime: string, endTime: string) => ({ enabled: true, startTime, endTime });
const allDay = { enabled: false };

describe('the description of a schedule', () => {
  it.each<[SimpleScheduleData['activeDays'], SimpleScheduleData['activeTimeRange'], string]>([
    [['friday', 'monday', 'wednesday'], hours('08:00', '18:00'), 'Mo. We. Fr... 8:00\u00a0AM - 6:00\u00a0PM'],
    [['thursday', 'tuesday'], allDay, 'Tuesday Thursday'],
    [['saturday', 'sunday'], hours('22:00', '06:00'), 'text-weekends 10:00\u00a0PM - 6:00\u00a0AM text-next-day'],
  ])('names the days from Monday on: %s', (activeDays, activeTimeRange, text) => {
    const schedule = new NetworkSchedule({ schedule: { enabled: true, activeDays, activeTimeRange } });
    // Taken before the call, to compare with the data afterwards.
    const before = schedule.prepareData();
    expect(describeSchedule(schedule).join(' ').replaceAll('schedule-summary-component.', '')).toBe(text);
    expect(schedule.prepareData()).toEqual(before);
  });
});
