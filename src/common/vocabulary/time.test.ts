import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { DateTimeStringHelper } from './date-time-string-helper';
import { DateTimeType } from './date-time-type';
import { DurationType } from './duration-type';
import { moment, setDisplayLanguage, setDisplayZone } from './time';
import { Weekday } from './weekday';

/** A Thursday, 14:00 in Paris. */
const now = Date.parse('2025-09-04T12:00:00Z');
const seconds = (isoTime: string) => Date.parse(isoTime) / 1000;

describe('time', () => {
  beforeEach(() => {
    vi.useFakeTimers({ now });
    setDisplayZone('Europe/Paris');
  });

  afterEach(async () => {
    vi.useRealTimers();
    await setDisplayLanguage('en-us');
  });

  it.each([
    ['Europe/Paris', '2025-09-04T13:04:00Z', 'Today at 3:04 PM (CEST)'],
    ['Europe/Paris', '2025-09-03T13:04:00Z', 'Yesterday at 3:04 PM (CEST)'],
    ['Europe/Paris', '2025-08-25T13:04:00Z', 'Aug 25, 2025'],
    ['Asia/Tokyo', '2025-09-04T15:30:00Z', 'Tomorrow at 12:30 AM (JST)'],
    ['Asia/Kolkata', '2025-09-04T03:00:00Z', 'Today at 8:30 AM (IST)'],
    ['Asia/Dubai', '2025-09-01T08:00:00Z', 'Last Monday at 12:00 PM (GMT+04:00)'],
  ])('in %s, %s reads "%s"', (zone, time, text) => {
    setDisplayZone(zone);
    expect(new DateTimeType(seconds(time)).getFormattedStrEx()).toBe(text);
  });

  it("speaks the app's language in the site's zone", async () => {
    setDisplayZone('Asia/Tokyo');
    await setDisplayLanguage('de-de');
    expect(new DateTimeType(seconds('2025-09-04T06:00:00Z')).getFormattedStrEx()).toBe('heute um 15:00 Uhr (JST)');
    expect(new DurationType(3 * 86400).getFormattedStrEx()).toBe('vor 3 Tagen');
    Weekday.updateMemberValues();
    expect([Weekday.SUNDAY.getStr(), Weekday.SUNDAY.getAbbreviation()]).toEqual(['Sonntag', 'So']);
  });

  it.each([
    [20, false, 'a few seconds ago'],
    [29, false, 'a few seconds ago'],
    [35, false, '35 seconds ago'],
    [3600, true, 'an hour'],
    [-300, false, 'in 5 minutes'],
  ])('a duration of %i s (without suffix: %s) reads "%s"', async (duration, withoutSuffix, text) => {
    await setDisplayLanguage('en-us');
    expect(new DurationType(duration).getFormattedStrEx(withoutSuffix)).toBe(text);
  });

  it.each([-5, undefined, null, NaN])('a time of %s is the beginning of 1970', (time) =>
    expect(new DateTimeType(time).getEpochTime()).toBe(0),
  );

  it('keeps a time of day through a change of the zone', () => {
    const time = DateTimeStringHelper.parseDateTimeString('03:00');
    setDisplayZone('Australia/Adelaide');
    expect(DateTimeStringHelper.getTimeDateIn24HourFormat(time)).toBe('03:00');
    expect(DateTimeStringHelper.getFormattedTimeFromString(time)).toBe('3:00 AM');
    expect(DateTimeStringHelper.parseDateTimeString('')).toBeUndefined();
    expect(DateTimeStringHelper.parseDateTimeString('soon')).toBeUndefined();
  });

  it("falls back to the device's zone for one that it does not know", () => {
    setDisplayZone('Mars/Olympus');
    expect(moment().format('Z')).toBe(moment.tz(Intl.DateTimeFormat().resolvedOptions().timeZone).format('Z'));
  });
});
