/** The language of the app, and what follows from it. */
export abstract class LocaleHelper {
  static readonly supportedLocales = ['de', 'en', 'es', 'fr', 'it', 'ja', 'ko', 'pt', 'zh'];

  /** The app locale, such as "de", "en-us" or "zh-tw"; set by `getLocaleName`. */
  static locale?: string;

  /** The app locale. The first call takes it from the device; a call with a language tag (in lower case) changes it. */
  static getLocaleName(languageTag?: string): string {
    if (!languageTag && this.locale) {
      return this.locale;
    }
    let locale = languageTag || navigator.language.toLowerCase();
    // The whole subtag: "kok" is not Korean.
    if (!this.supportedLocales.includes(locale.split('-')[0])) {
      locale = 'en-us';
    }
    const parts = locale.split('-');
    if (parts[0] === 'zh') {
      const region = parts[parts.length - 1];
      locale = ['tw', 'hk', 'mo'].includes(region) ? `zh-${region}` : 'zh-cn';
    }
    this.locale = locale;
    return locale;
  }

  /** The country code in lower case, or the language code if the locale has no country. */
  static getCountryCode(languageTag?: string): string {
    const locale = this.getLocaleName(languageTag);
    return locale.split('-')[1] ?? locale;
  }

  /** The name of the file with the texts: "zh" is simplified Chinese, "zt" traditional. */
  static getShortLocaleName(languageTag?: string): string {
    const [language, region] = this.getLocaleName(languageTag).split('-');
    return language === 'zh' && region !== 'cn' ? 'zt' : language;
  }

  static getIanaTimezone(): string {
    return Intl.DateTimeFormat().resolvedOptions().timeZone;
  }
}
