/*
 * Runs the setup service with the real `TextLoader` and a mocked `fetch` that answers from the
 * file name. Each mocked text carries the language of its file, so `state` shows which file
 * supplied the texts, the units and the names of places. Tests call `speak` to load everything for
 * a locale, and put file names into `missing` to make them fail.
 */
import { TestBed } from '@angular/core/testing';
import { DataSize } from './data-size';
import { provideTranslateLoader, provideTranslateService, TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CountryNameTable } from './country-name-table';
import { TextLoader } from './language-files';
import { LocaleSetupService } from './locale-setup-service';
import { TimezoneTable } from './timezone-table';

const textsOf = (language: string) => ({
  language,
  'data-bytes-type': { units: [`B-${language}`] },
  'troughput-type': { units: [`bps-${language}`] },
});
const placesOf = (language: string) => ({
  regulatoryDomainList: { FR: `France-${language}` },
  timezones: { 'Europe/Paris': { label: `Paris-${language}`, offset: 60 } },
});

describe('LocaleSetupService', () => {
  let setup: LocaleSetupService;
  // Paths below `i18n`, without extension, that get status 404, such as "ko" or
  // "countries-timezones/it".
  const missing = new Set<string>();

  beforeEach(() => {
    vi.spyOn(console, 'info').mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    missing.clear();
    vi.spyOn(window, 'fetch').mockImplementation(async (url) => {
      // Splits "i18n/countries-timezones/it.json" into the folder "countries-timezones/" and "it";
      // for "i18n/it.json" the folder is empty, which marks a file of texts.
      const [, folder = '', language] = /i18n\/(.*\/)?(.*)\.json/.exec(String(url))!;
      return missing.has(folder + language)
        ? new Response(null, { status: 404 })
        : Response.json(folder ? placesOf(language) : textsOf(language));
    });
    TestBed.configureTestingModule({
      providers: [provideTranslateService({ loader: provideTranslateLoader(TextLoader) })],
    });
    setup = TestBed.inject(LocaleSetupService);
  });
  afterEach(() => vi.restoreAllMocks());

  // The order matters: `loadPlaces` uses the locale that `setTranslation` has stored.
  const speak = async (locale: string) => {
    await setup.setTranslation(locale);
    await setup.loadPlaces();
  };
  const state = () => [
    TestBed.inject(TranslateService).instant('language'),
    DataSize.units[0],
    CountryNameTable.getCountryName('FR'),
    TimezoneTable.getTimezones()['Europe/Paris'].label,
  ];

  // Chinese texts are chosen by script but places by region, hence "zt" beside "zh-tw". An empty
  // tag counts as none, so the last row gets the "en-us" that the row before it left in
  // `LocaleHelper`.
  it.each([
    ['de-ch', 'de', 'de'],
    ['zh-tw', 'zt', 'zh-tw'],
    ['zh-cn', 'zh', 'zh-cn'],
    ['xx-yy', 'en', 'en'],
    ['', 'en', 'en'],
  ])('%s reads the texts "%s" and the places "%s"', async (locale, texts, places) => {
    await speak(locale);
    expect(state()).toEqual([texts, `B-${texts}`, `France-${places}`, `Paris-${places}`]);
  });

  it('falls back to English, each file by itself', async () => {
    missing.add('ko').add('countries-timezones/it');
    await speak('ko');
    expect(state()).toEqual(['en', 'B-en', 'France-ko', 'Paris-ko']);
    await speak('it');
    expect(state()).toEqual(['it', 'B-it', 'France-en', 'Paris-en']);
  });

  it('fails without any texts', async () => {
    missing.add('ja').add('en');
    await expect(speak('ja')).rejects.toBeTruthy();
  });

  it('goes on without the names of places, and reads them when they are asked for again', async () => {
    missing.add('countries-timezones/ja').add('countries-timezones/en');
    await speak('ja');
    // The tables of places are static and may still hold names from an earlier test, so just the
    // text is checked here.
    expect(state()[0]).toBe('ja');
    missing.clear();
    await setup.loadPlaces();
    expect(CountryNameTable.getCountryName('FR')).toBe('France-ja');
  });
});
