import { afterEach, describe, expect, it, vi } from 'vitest';
import { LocaleHelper } from './locale-helper';
import { moment, setDisplayLanguage } from './time';

describe('LocaleHelper', () => {
  afterEach(() => {
    LocaleHelper.locale = undefined;
    vi.restoreAllMocks();
  });

  it.each([
    ['de-DE', 'de-de', 'de', 'de'],
    ['de', 'de', 'de', 'de'],
    ['fr-CA', 'fr-ca', 'fr', 'ca'],
    ['sv-SE', 'en-us', 'en', 'us'],
    ['zh', 'zh-cn', 'zh', 'cn'],
    ['zh-Hant', 'zh-cn', 'zh', 'cn'],
    ['zh-Hant-TW', 'zh-tw', 'zt', 'tw'],
    ['zh-HK', 'zh-hk', 'zt', 'hk'],
    ['zh-MO', 'zh-mo', 'zt', 'mo'],
  ])('a device in %s makes the app %s', (language, locale, shortName, country) => {
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(language);
    expect(LocaleHelper.getLocaleName()).toBe(locale);
    expect(LocaleHelper.getShortLocaleName()).toBe(shortName);
    expect(LocaleHelper.getCountryCode()).toBe(country);
  });

  it('keeps the locale that was asked for last', () => {
    LocaleHelper.getLocaleName('it');
    expect(LocaleHelper.getLocaleName()).toBe('it');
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
  it.each(languages)('the long date of %s has a weekday and a year but no time', async (locale) => {
    await setDisplayLanguage(locale);
    const time = moment('2025-09-07T03:57');
    const text = time.format(LocaleHelper.getLocaleLongDateNoTimeFormat());
    expect(text).toMatch(/2025/);
    expect(text).toContain(time.format('dddd'));
    expect(text).not.toMatch(/57|às|[\s,]$/);
    await setDisplayLanguage('en-us');
  });

  it('knows the clocks with 12 hours', async () => {
    expect(LocaleHelper.isLocale12HourFormat()).toBe(true);
    await setDisplayLanguage('de');
    expect(LocaleHelper.isLocale12HourFormat()).toBe(false);
    await setDisplayLanguage('en-us');
  });
});
