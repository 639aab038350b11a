import moment from 'moment-timezone/builds/moment-timezone-with-data-10-year-range';
import 'moment/locale/de';
import 'moment/locale/de-at';
import 'moment/locale/de-ch';
import 'moment/locale/en-au';
import 'moment/locale/en-ca';
import 'moment/locale/en-gb';
import 'moment/locale/en-ie';
import 'moment/locale/en-in';
import 'moment/locale/en-nz';
import 'moment/locale/en-sg';
import 'moment/locale/es';
import 'moment/locale/es-mx';
import 'moment/locale/es-us';
import 'moment/locale/fr';
import 'moment/locale/fr-ca';
import 'moment/locale/fr-ch';
import 'moment/locale/it';
import 'moment/locale/it-ch';
import 'moment/locale/ja';
import 'moment/locale/ko';
import 'moment/locale/pt';
import 'moment/locale/pt-br';
import 'moment/locale/zh-cn';
import 'moment/locale/zh-hk';
import 'moment/locale/zh-mo';
import 'moment/locale/zh-tw';
import { displayZone } from './display-zone';
import { LocaleHelper } from './locale-helper';

/**
 * The date library, set up for the app: its language is the app's and its default zone the open site's, so whatever is
 * made with it reads as the site's clock shows it. Only `time` imports this.
 */
export { moment };

/** Dates read in the language of an app locale ("fr-ca"). */
export function setDisplayLanguage(locale: string): void {
  moment.locale(locale);
}

/** These languages would name every day around today as one of last or next week, also those of this week. */
const weekdayPhrases: Record<string, { lastWeek: string; thisWeek: string; nextWeek: string }> = {
  ko: { lastWeek: '[지난주] dddd LT', thisWeek: 'dddd LT', nextWeek: '[다음 주] dddd LT' },
  'zh-hk': { lastWeek: '[上]ddddLT', thisWeek: '[本]ddddLT', nextWeek: '[下]ddddLT' },
  'zh-mo': { lastWeek: '[上]dddd LT', thisWeek: '[本]dddd LT', nextWeek: '[下]dddd LT' },
  'zh-tw': { lastWeek: '[上]dddd LT', thisWeek: '[本]dddd LT', nextWeek: '[下]dddd LT' },
};
for (const [locale, { lastWeek, thisWeek, nextWeek }] of Object.entries(weekdayPhrases)) {
  const unlessThisWeek = (phrase: string) =>
    function (this: moment.Moment, now?: moment.MomentInput) {
      return this.isSame(now, 'isoWeek') ? thisWeek : phrase;
    };
  moment.updateLocale(locale, {
    calendar: { lastWeek: unlessThisWeek(lastWeek), nextWeek: unlessThisWeek(nextWeek) },
  });
}

moment.relativeTimeThreshold('ss', 29);

/** The library still writes the weekdays of Portugal in capitals. */
moment.updateLocale('pt', { weekdays: moment.localeData('pt-br').weekdays() });

/** The app counts only times ("for the 12th time"), a feminine word in these languages. */
for (const locale of ['es', 'es-mx', 'es-us', 'it', 'it-ch', 'pt', 'pt-br']) {
  moment.updateLocale(locale, { ordinal: (count: number) => `${count}ª` });
}
for (const locale of ['fr', 'fr-ca', 'fr-ch']) {
  moment.updateLocale(locale, { ordinal: (count: number) => `${count}${count === 1 ? 're' : 'e'}` });
}

setDisplayLanguage(LocaleHelper.getLocaleName());

/** A zone that the library does not know leaves the device's own. */
const deviceZone = LocaleHelper.getIanaTimezone();
displayZone.subscribe((name) => moment.tz.setDefault(moment.tz.zone(name) ? name : deviceZone));
