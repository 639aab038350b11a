/*
 * Checks how a device language becomes the app locale, and which file name and country code follow
 * from it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { LocaleHelper } from './locale-helper';

describe('LocaleHelper', () => {
  beforeEach(() => {
    // The locale is static and outlives a test; left set, it would be returned instead of the
    // mocked device language.
    LocaleHelper.locale = undefined;
  });

  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['de-DE', 'de-de', 'de', 'de'],
    ['de', 'de', 'de', 'de'],
    ['fr-CA', 'fr-ca', 'fr', 'ca'],
    ['sv-SE', 'en-us', 'en', 'us'],
    ['kok-IN', 'en-us', 'en', 'us'],
    ['zh', 'zh-cn', 'zh', 'cn'],
    ['zh-Hant', 'zh-cn', 'zh', 'cn'],
    ['zh-Hant-TW', 'zh-tw', 'zt', 'tw'],
    ['zh-HK', 'zh-hk', 'zt', 'hk'],
    ['zh-MO', 'zh-mo', 'zt', 'mo'],
  ])('a device in %s makes the app %s', (language, locale, shortName, country) => {
    // `navigator.language` has just a getter, so the getter is mocked.
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(language);
    expect(LocaleHelper.getLocaleName()).toBe(locale);
    // The call above stored the locale, so this one and the next derive from the stored value.
    expect(LocaleHelper.getShortLocaleName()).toBe(shortName);
    expect(LocaleHelper.getCountryCode()).toBe(country);
  });

  it('keeps the locale that was asked for last', () => {
    LocaleHelper.getLocaleName('it');
    expect(LocaleHelper.getLocaleName()).toBe('it');
  });
});
