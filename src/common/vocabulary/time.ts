import moment from 'moment-timezone/builds/moment-timezone-with-data-10-year-range';

/**
 * The one way into the date library. Its language is the app's and its default zone the open site's, so whatever is
 * made with it reads as the site's clock shows it. Moments are changed by their own methods: `clone()` first.
 */
export { moment };
export type Moment = moment.Moment;

const deviceZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
setDisplayZone(deviceZone);

/** A zone that the library does not know leaves the device's own. */
export function setDisplayZone(name: string): void {
  moment.tz.setDefault(moment.tz.zone(name) ? name : deviceZone);
}

/** English of the United States is part of the library. */
const languageData: Record<string, () => Promise<unknown>> = {
  de: () => import('moment/locale/de'),
  'de-at': () => import('moment/locale/de-at'),
  'de-ch': () => import('moment/locale/de-ch'),
  'en-au': () => import('moment/locale/en-au'),
  'en-ca': () => import('moment/locale/en-ca'),
  'en-gb': () => import('moment/locale/en-gb'),
  'en-ie': () => import('moment/locale/en-ie'),
  'en-in': () => import('moment/locale/en-in'),
  'en-nz': () => import('moment/locale/en-nz'),
  'en-sg': () => import('moment/locale/en-sg'),
  es: () => import('moment/locale/es'),
  'es-mx': () => import('moment/locale/es-mx'),
  'es-us': () => import('moment/locale/es-us'),
  fr: () => import('moment/locale/fr'),
  'fr-ca': () => import('moment/locale/fr-ca'),
  'fr-ch': () => import('moment/locale/fr-ch'),
  it: () => import('moment/locale/it'),
  'it-ch': () => import('moment/locale/it-ch'),
  ja: () => import('moment/locale/ja'),
  ko: () => import('moment/locale/ko'),
  pt: () => import('moment/locale/pt'),
  'pt-br': () => import('moment/locale/pt-br'),
  'zh-cn': () => import('moment/locale/zh-cn'),
  'zh-hk': () => import('moment/locale/zh-hk'),
  'zh-mo': () => import('moment/locale/zh-mo'),
  'zh-tw': () => import('moment/locale/zh-tw'),
};

/** Dates read in the language of an app locale ("fr-ca"), which is fetched first. */
export async function setDisplayLanguage(locale: string): Promise<void> {
  const name = locale in languageData ? locale : locale.split('-')[0];
  await languageData[name]?.();
  moment.locale(name);
  moment.relativeTimeThreshold('ss', 29);
}
