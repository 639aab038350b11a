/*
 * Checks the texts that `MaintenanceInfo` derives from a record of the cloud, and the body that it
 * writes back. The clock and the time zone are pinned before each case, because the texts depend
 * on the distance from now and on the zone's abbreviation. The constructor formats the dates once,
 * so each case sets the display language first and builds the object afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { displayZone } from '@common/vocabulary/display-zone';
import { setDisplayLanguage } from '@common/vocabulary/date-library';
import { type MaintenanceData, MaintenanceInfo } from './maintenance-info';

describe('MaintenanceInfo', () => {
  beforeEach(() => {
    // A Thursday, 14:00 in Paris.
    vi.useFakeTimers({ now: Date.parse('2025-09-04T12:00:00Z') });
    displayZone.next('Europe/Paris');
  });

  // The language is shared by the whole test file, so without this reset the last row of the table
  // would leave French to the later cases, which expect English.
  afterEach(() => {
    vi.useRealTimers();
    setDisplayLanguage('en-us');
  });

  // Days are counted from midnight to midnight: September 6 at 1:00 is 35 hours after the pinned
  // time, yet it reads "in 2 days". From September 21 on, more than a week ahead, the calendar
  // text is a date without a time. The German row keeps its capital letter.
  it.each([
    ['en-us', '2025-09-04T22:00:00+02:00', 'today at 10:00\u00a0PM (CEST)', 'today at 10:00\u00a0PM (CEST)'],
    ['en-us', '2025-09-05T03:00:00+02:00', 'tomorrow at 3:00\u00a0AM (CEST)', 'tomorrow at 3:00\u00a0AM (CEST)'],
    [
      'en-us',
      '2025-09-06T01:00:00+02:00',
      'in 2\u00a0days {{at}} 1:00\u00a0AM (CEST)',
      'on Saturday at 1:00\u00a0AM (CEST)',
    ],
    [
      'en-us',
      '2025-09-08T14:00:00+02:00',
      'in 4\u00a0days {{at}} 2:00\u00a0PM (CEST)',
      'on Monday at 2:00\u00a0PM (CEST)',
    ],
    ['en-gb', '2025-09-08T14:00:00+02:00', 'in 4\u00a0days {{at}} 14:00 (CEST)', 'on Monday at 14:00 (CEST)'],
    [
      'en-us',
      '2025-09-21T14:00:00+02:00',
      'in 17\u00a0days {{at}} 2:00\u00a0PM (CEST)',
      'on Sunday, September 21, 2025',
    ],
    [
      'en-us',
      Date.parse('2025-09-03T12:00:00Z'),
      'a day ago {{at}} 2:00\u00a0PM (CEST)',
      'yesterday at 2:00\u00a0PM (CEST)',
    ],
    ['de', '2025-09-08T14:00:00+02:00', 'in 4\u00a0Tagen {{at}} 14:00 (CEST)', 'Montag um 14:00\u00a0Uhr (CEST)'],
    ['fr', '2025-09-05T03:00:00+02:00', 'demain à 03:00 (CEST)', 'demain à 03:00 (CEST)'],
  ])('in %s, %s is planned for "%s" or "%s"', (locale, updateExpectedDateTime, phrase, calendar) => {
    setDisplayLanguage(locale);
    const maintenance = new MaintenanceInfo({ updateExpectedDateTime });
    expect(maintenance.plannedInstallationDateFormatted).toBe(phrase);
    expect(maintenance.plannedInstallationDateCalendarFormatted).toBe(calendar);
  });

  // Without a day and a start time, the window is Sunday at 03:00.
  it.each<[MaintenanceData, object]>([
    [{}, { kind: 'maintenance', day: 'sunday', startTime: '03:00' }],
    [
      { day: 'friday', startTime: '22:30' },
      { kind: 'maintenance', day: 'friday', startTime: '22:30' },
    ],
  ])('writes the window of %o', (data, body) => expect(new MaintenanceInfo(data).prepareData()).toEqual(body));

  it('reads the change log in English where the language has none', () => {
    const maintenance = new MaintenanceInfo({ changeLogByLocale: { en: ['Faster'], de: ['Schneller'] } });
    expect(maintenance.getChangeLog('de')).toEqual(['Schneller']);
    expect(maintenance.getChangeLog('zt')).toEqual(['Faster']);
    expect(new MaintenanceInfo({}).getChangeLog('en')).toBeUndefined();
  });

  // 9999 seconds ahead would read "in 3 hours". The constructor takes the earlier of that time and
  // now.
  it('never dates the last update in the future', () =>
    expect(new MaintenanceInfo({ lastUpdateTime: Date.now() / 1000 + 9999 }).lastUpdateTimeFormatted).toBe(
      'a few seconds ago',
    ));
});
