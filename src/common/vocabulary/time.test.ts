/*
 * Checks how dates, durations, weekdays and times of day read in many languages and time zones.
 * Two shared settings steer the results, the display zone and the display language. Each test
 * therefore starts at the same frozen moment in Paris, and the language is put back to American
 * English afterwards. A test that needs another zone or language sets it before it asks for a
 * text.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { DateTimeStringHelper } from './date-time-string-helper';
import { DateTimeType } from './date-time-type';
import { DurationType } from './duration-type';
import { displayZone } from './display-zone';
import { setDisplayLanguage } from './date-library';
import { moment } from './time';
import { Weekday } from './weekday';

/** A Thursday, 14:00 in Paris. */
const now = Date.parse('2025-09-04T12:00:00Z');
/**
 * `DateTimeType` takes seconds, while `Date.parse` gives milliseconds.
 */
const seconds = (isoTime: string) => Date.parse(isoTime) / 1000;

describe('time', () => {
  beforeEach(() => {
    // Words such as "Today" depend on the present, so the clock is set to `now`.
    vi.useFakeTimers({ now });
    displayZone.next('Europe/Paris');
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    setDisplayLanguage('en-us');
  });

  // The day is counted in the display zone: 15:30 UTC is already 0:30 on the fifth in Tokyo, hence
  // "Tomorrow". Ten days back is too far for a weekday, and Dubai shows an offset where the other
  // zones show letters.
  it.each([
    ['Europe/Paris', '2025-09-04T13:04:00Z', 'Today at 3:04\u00a0PM (CEST)'],
    ['Europe/Paris', '2025-09-03T13:04:00Z', 'Yesterday at 3:04\u00a0PM (CEST)'],
    ['Europe/Paris', '2025-08-25T13:04:00Z', 'Aug 25, 2025'],
    ['Asia/Tokyo', '2025-09-04T15:30:00Z', 'Tomorrow at 12:30\u00a0AM (JST)'],
    ['Asia/Kolkata', '2025-09-04T03:00:00Z', 'Today at 8:30\u00a0AM (IST)'],
    ['Asia/Dubai', '2025-09-01T08:00:00Z', 'Last Monday at 12:00\u00a0PM (GMT+04:00)'],
  ])('in %s, %s reads "%s"', (zone, time, text) => {
    displayZone.next(zone);
    expect(new DateTimeType(seconds(time)).getFormattedStrEx()).toBe(text);
  });

  it("speaks the app's language in the site's zone", () => {
    displayZone.next('Asia/Tokyo');
    setDisplayLanguage('de-de');
    expect(new DateTimeType(seconds('2025-09-04T06:00:00Z')).getFormattedStrEx()).toBe('heute um 15:00\u00a0Uhr (JST)');
    expect(new DurationType(3 * 86400).getFormattedStrEx()).toBe('vor 3\u00a0Tagen');
    // Names already stored in the members do not follow a change of language by themselves.
    Weekday.updateMemberValues();
    expect([Weekday.SUNDAY.getStr(), Weekday.SUNDAY.getAbbreviation()]).toEqual(['Sonntag', 'So']);
  });

  it.each([
    ['zh-tw', ['上星期六', '本星期一', '本星期日', '下星期二']],
    ['zh-cn', ['上周六', '本周一', '本周日', '下周二']],
    ['ko', ['지난주 토요일', '월요일', '일요일', '다음 주 화요일']],
    ['ja', ['土曜日', '月曜日', '日曜日', '火曜日']],
  ])('%s leaves no doubt about the week of a day', (locale, days) => {
    // Seen from Thursday the fourth, the days below are last Saturday, this Monday, this Sunday
    // and next Tuesday. Only the beginning of each text is compared, so whatever follows the day
    // is left open.
    setDisplayLanguage(locale);
    const texts = ['2025-08-30', '2025-09-01', '2025-09-07', '2025-09-09'].map((day) =>
      new DateTimeType(seconds(`${day}T12:00Z`)).getFormattedStrEx(),
    );
    expect(texts).toEqual(days.map((day) => expect.stringMatching(`^${day}`)));
  });

  it.each([
    ['fr', 'hier à 15:04'],
    ['it', 'ieri alle 15:04'],
    ['pt-br', 'ontem às 15:04'],
    ['de', 'gestern um 15:04\u00a0Uhr'],
    ['zh-cn', '昨天 15:04'],
  ])('%s has no capital within a sentence', (locale, text) => {
    setDisplayLanguage(locale);
    expect(new DateTimeType(seconds('2025-09-03T13:04:00Z')).getFormattedStrEx()).toBe(`${text} (CEST)`);
  });

  // Paris is two hours ahead of UTC, so the first time falls on Sunday 31 August and the second
  // just after midnight of the present day.
  it.each([
    ['2025-08-30T23:26Z', 'la scorsa domenica alle 01:26'],
    ['2025-09-03T22:53Z', 'oggi alle 00:53'],
  ])('reads %s in Italian as "%s"', (time, text) => {
    setDisplayLanguage('it-it');
    expect(new DateTimeType(seconds(time)).getFormattedStrEx()).toBe(`${text} (CEST)`);
  });

  it('speaks the language that the app has when the first date is needed', async () => {
    // Forgets the loaded modules, so that the imports below run anew and meet the mocked browser
    // language. `time` must have loaded its dates before a weekday is asked for its name.
    vi.resetModules();
    vi.spyOn(navigator, 'language', 'get').mockReturnValue('fr-CA');
    await (await import('./time')).loadDates();
    const fresh = await import('./weekday');
    expect([fresh.Weekday.MONDAY.getStr(), fresh.Weekday.MONDAY.getStrInSentence()]).toEqual(['Lundi', 'lundi']);
  });

  it.each([
    ['fr', 1, '1re'],
    ['it', 12, '12ª'],
    ['de', 12, '12.'],
  ])('%s: something happens for the %ith time', (locale, count, text) => {
    setDisplayLanguage(locale);
    expect(moment.localeData().ordinal(count)).toBe(text);
  });

  // A positive duration lies in the past, a negative one in the future. 29 seconds are still "a
  // few", while 35 are written as a number.
  it.each([
    [20, false, 'a few seconds ago'],
    [29, false, 'a few seconds ago'],
    [35, false, '35\u00a0seconds ago'],
    [3600, true, 'an hour'],
    [-300, false, 'in 5\u00a0minutes'],
  ])('a duration of %i s (without suffix: %s) reads "%s"', (duration, withoutSuffix, text) => {
    setDisplayLanguage('en-us');
    expect(new DurationType(duration).getFormattedStrEx(withoutSuffix)).toBe(text);
  });

  it.each([-5, undefined, null, NaN])('a time of %s is the beginning of 1970', (time) =>
    expect(new DateTimeType(time).getEpochTime()).toBe(0),
  );

  it('keeps a time of day through a change of the zone', () => {
    // Read while Paris is the zone and shown while Adelaide is: a time of day must not shift with
    // the offset.
    const time = DateTimeStringHelper.parseDateTimeString('03:00');
    displayZone.next('Australia/Adelaide');
    expect(DateTimeStringHelper.getTimeDateIn24HourFormat(time)).toBe('03:00');
    expect(DateTimeStringHelper.getFormattedTimeFromString(time)).toBe('3:00\u00a0AM');
    expect(DateTimeStringHelper.parseDateTimeString('')).toBeUndefined();
    expect(DateTimeStringHelper.parseDateTimeString('soon')).toBeUndefined();
  });

  it("falls back to the device's zone for one that it does not know", () => {
    displayZone.next('Mars/Olympus');
    expect(moment().format('Z')).toBe(moment.tz(Intl.DateTimeFormat().resolvedOptions().timeZone).format('Z'));
  });

  const languages = [
    'en-us',
    'en-gb',
    'de',
    'es',
    'es-us',
    'fr',
    'fr-ca',
    'it',
    'ja',
    'ko',
    'pt',
    'pt-br',
    'zh-cn',
    'zh-tw',
  ];
  it.each(languages)('the long date of %s has a weekday and a year but no time', (locale) => {
    setDisplayLanguage(locale);
    // The 57 minutes are a marker: if they turn up in the text, a time was left in. The pattern
    // below also catches the Portuguese "às" before a time, and a comma or space left at the end.
    const time = moment('2025-09-07T03:57');
    const text = time.format(DateTimeStringHelper.getLocaleLongDateNoTimeFormat());
    expect(text).toMatch(/2025/);
    expect(text).toContain(time.format('dddd'));
    expect(text).not.toMatch(/57|às|[\s,]$/);
  });

  it('knows the clocks with 12 hours', () => {
    expect(DateTimeStringHelper.isLocale12HourFormat()).toBe(true);
    setDisplayLanguage('de');
    expect(DateTimeStringHelper.isLocale12HourFormat()).toBe(false);
  });
});
