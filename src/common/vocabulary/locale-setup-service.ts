/*
 * Loads what depends on the language, in two stages. `setTranslation` settles the locale, loads
 * Angular's formats and the app's texts side by side, and then copies the translated units into
 * `DataSize` and `Throughput`. `loadPlaces` comes later and fills the static tables of countries
 * and time zones for the locale that `LocaleHelper` keeps. Texts and places each fall back to
 * English; without texts the setup fails, without places it goes on.
 */
import { DOCUMENT, registerLocaleData } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { DataSize } from './data-size';
import { Throughput } from './throughput';
import { logText } from './log-text';
import { LoggerService } from './logger-service';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { CountryNameTable } from './country-name-table';
import { readLanguageFile } from './language-files';
import { LocaleHelper } from './locale-helper';
import { type TimezoneEntry, TimezoneTable } from './timezone-table';

/**
 * Content of one file in "countries-timezones": country names by country code, and time zones by
 * names such as "Europe/Paris".
 */
interface Places {
  readonly regulatoryDomainList: Record<string, string>;
  readonly timezones: Record<string, TimezoneEntry>;
}

const DEFAULT_LANGUAGE = 'en';

/** How Angular writes numbers and plurals. English is built in. */
const formats: Partial<Record<string, () => Promise<{ default: unknown }>>> = {
  de: () => import('@angular/common/locales/de'),
  es: () => import('@angular/common/locales/es'),
  fr: () => import('@angular/common/locales/fr'),
  it: () => import('@angular/common/locales/it'),
  ja: () => import('@angular/common/locales/ja'),
  ko: () => import('@angular/common/locales/ko'),
  pt: () => import('@angular/common/locales/pt'),
  zh: () => import('@angular/common/locales/zh'),
};

/** Gives the app its language before the first page shows. */
@Injectable({ providedIn: 'root' })
export class LocaleSetupService {
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(LoggerService);
  private readonly document = inject(DOCUMENT);
  /**
   * The load that is running or done, shared by all callers of `loadPlaces`. Undefined means that
   * the next call has to read the file.
   */
  private places?: Promise<void>;

  /** Without a language tag, the app uses the language of the device. */
  async setTranslation(languageTag?: string): Promise<void> {
    // Also stores the locale, which `loadPlaces` reads later.
    const locale = LocaleHelper.getLocaleName(languageTag);
    this.logger.info(`Loading locale (${locale}) settings...`);
    const language = LocaleHelper.getShortLocaleName(locale);
    // Names loaded for the previous language no longer count, so the next `loadPlaces` reads them
    // again.
    this.places = undefined;
    await Promise.all([this.loadFormats(locale), this.loadTexts(language)]);
    // `instant` looks up texts that are already loaded, so the units can't be read before the step
    // above has finished.
    DataSize.units = this.translateService.instant('data-bytes-type.units');
    Throughput.units = this.translateService.instant('troughput-type.units');
    this.document.documentElement.lang = locale;
  }

  /**
   * Loads the names of countries and time zones, which the first pages don't need. If that fails, pages show the codes,
   * and the next page tries again.
   */
  loadPlaces(): Promise<void> {
    // The error is caught here, so the returned promise doesn't reject and callers needn't handle
    // a failure.
    this.places ??= this.readPlaces(LocaleHelper.getLocaleName()).catch((error) => {
      this.places = undefined;
      this.logger.error(
        `Could not load countries and timezones local data for : ${DEFAULT_LANGUAGE}, Error: ${logText(error)}`,
      );
    });
    return this.places;
  }

  private async loadFormats(locale: string): Promise<void> {
    // "zh-tw" gives "zh", the key in `formats`; the short name "zt" would find nothing there.
    const language = locale.slice(0, 2);
    this.logger.info(`Registering locale data for: ${language}`);
    // English has no entry, so nothing is loaded or registered for it.
    const data = await formats[language]?.();
    if (data) {
      // Registered under the bare language: Angular falls back from "de-ch" to "de" when it looks
      // up a locale.
      registerLocaleData(data.default, language);
    }
  }

  private async loadTexts(language: string): Promise<void> {
    this.logger.info(`Using translation file: ${language}.json`);
    try {
      await firstValueFrom(this.translateService.use(language));
    } catch {
      this.logger.info(
        `There is no language file for [${language}] - Default language [${DEFAULT_LANGUAGE}] will be used`,
      );
      try {
        await firstValueFrom(this.translateService.use(DEFAULT_LANGUAGE));
      } catch (error) {
        this.logger.error(`Language file is missing or corrupted. Error: ${logText(error)}`);
        // Without any texts there is nothing to show, so `setTranslation` rejects, too.
        throw error;
      }
    }
    // Used for a text that is missing in the app's language.
    this.translateService.setFallbackLang(DEFAULT_LANGUAGE);
  }

  private async readPlaces(locale: string): Promise<void> {
    // Chinese has a file for each region, so "zh-tw" stays whole; "fr-ca" becomes "fr".
    const file = locale.startsWith('zh') ? locale : locale.slice(0, 2);
    // A reply with an error status makes `readLanguageFile` throw, which leads here. If English
    // fails as well, the error goes on to `loadPlaces`.
    const places = await this.fetchPlaces(file).catch(() => {
      this.logger.error(
        `Could not load countries and timezones local data for [${file}] - retry with default english data.`,
      );
      return this.fetchPlaces(DEFAULT_LANGUAGE);
    });
    // Both tables are set after the file has arrived, so a failed load leaves the names that were
    // there.
    CountryNameTable.countries = places.regulatoryDomainList;
    TimezoneTable.timezones = places.timezones;
  }

  private fetchPlaces(file: string): Promise<Places> {
    return readLanguageFile(`countries-timezones/${file}`);
  }
}
