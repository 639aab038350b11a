import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DataSize } from './data-size';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { provideTranslateHttpLoader } from '@ngx-translate/http-loader';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CountryNameTable } from './country-name-table';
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
  let http: HttpTestingController;

  beforeEach(() => {
    vi.spyOn(console, 'info').mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClientTesting(),
        provideTranslateService({
          loader: provideTranslateHttpLoader({ prefix: './assets/i18n/', useHttpBackend: true, failOnError: true }),
        }),
      ],
    });
    setup = TestBed.inject(LocaleSetupService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.restoreAllMocks());

  /** Answers the requests for files until none comes; `missing` ones are not there. */
  async function serve(done: Promise<void>, ...missing: string[]): Promise<void> {
    let running = true;
    const end = done.finally(() => (running = false));
    end.catch(() => undefined);
    while (running) {
      for (const request of http.match(() => true)) {
        const [, folder, language] = /i18n\/(.*\/)?(.*)\.json/.exec(request.request.url)!;
        if (missing.includes((folder ?? '') + language)) {
          request.flush(null, { status: 404, statusText: 'Not found' });
        } else {
          request.flush(folder ? placesOf(language) : textsOf(language));
        }
      }
      await new Promise((resolve) => setTimeout(resolve));
    }
    return end;
  }

  const state = () => [
    TestBed.inject(TranslateService).instant('language'),
    DataSize.units[0],
    CountryNameTable.getCountryName('FR'),
    TimezoneTable.getTimezones()['Europe/Paris'].label,
  ];

  it.each([
    ['de-ch', 'de', 'de'],
    ['zh-tw', 'zt', 'zh-tw'],
    ['zh-cn', 'zh', 'zh-cn'],
    ['xx-yy', 'en', 'en'],
    ['', 'en', 'en'],
  ])('%s reads the texts "%s" and the places "%s"', async (locale, texts, places) => {
    await serve(setup.setTranslation(locale));
    expect(state()).toEqual([texts, `B-${texts}`, `France-${places}`, `Paris-${places}`]);
  });

  it('falls back to English, each file by itself', async () => {
    await serve(setup.setTranslation('ko'), 'ko');
    expect(state()).toEqual(['en', 'B-en', 'France-ko', 'Paris-ko']);
    await serve(setup.setTranslation('it'), 'countries-timezones/it');
    expect(state()).toEqual(['it', 'B-it', 'France-en', 'Paris-en']);
  });

  it.each(['', 'countries-timezones/'])('fails without the English file "%s"', async (folder) => {
    await expect(serve(setup.setTranslation('ja'), `${folder}ja`, `${folder}en`)).rejects.toBeTruthy();
  });
});
