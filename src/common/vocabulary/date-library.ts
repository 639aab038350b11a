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
 * The date library, set up for the app: dates show in the app's language and in the time zone of the open site. Only
 * `time` imports this file.
 */
export { moment };

/** `locale` is an app locale such as "fr-ca". */
export function setDisplayLanguage(locale: string): void {
  moment.locale(locale);
}

/** In these languages the library says "last" or "next" also for the weekdays of this week. */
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

/**
 * Japanese weeks begin with Sunday for some and with Monday for others, so "next Sunday" is three days away or ten. The
 * day alone is clear: the library uses these phrases only within a week.
 */
moment.updateLocale('ja', { calendar: { lastWeek: 'dddd LT', nextWeek: 'dddd LT' } });

moment.relativeTimeThreshold('ss', 29);

/** For the hours after midnight the library says "all'" and "a" in Italian, as one does before "una" and "mezzanotte". */
moment.updateLocale('it', {
  calendar: {
    lastWeek: function (this: moment.Moment) {
      return `[${this.day() ? 'lo scorso' : 'la scorsa'}] dddd [alle] LT`;
    },
    lastDay: '[ieri alle] LT',
    sameDay: '[oggi alle] LT',
    nextDay: '[domani alle] LT',
    nextWeek: 'dddd [alle] LT',
  },
});

/** The library writes the weekdays of Portuguese in capitals, which is out of date. */
moment.updateLocale('pt', { weekdays: moment.localeData('pt-br').weekdays() });

/** The app uses ordinals only for occurrences ("for the 12th time"), and that word is feminine in these languages. */
for (const locale of ['es', 'es-mx', 'es-us', 'it', 'it-ch', 'pt', 'pt-br']) {
  moment.updateLocale(locale, { ordinal: (count: number) => `${count}ª` });
}
for (const locale of ['fr', 'fr-ca', 'fr-ch']) {
  moment.updateLocale(locale, { ordinal: (count: number) => `${count}${count === 1 ? 're' : 'e'}` });
}

/** No line ends between a number and its unit: "3:00 AM", "5 days". */
for (const locale of moment.locales()) {
  moment.updateLocale(locale, { postformat: (text: string) => text.replace(/(?<=\d) (?=\p{L})/gu, '\u00a0') });
}

setDisplayLanguage(LocaleHelper.getLocaleName());

/** Used while no site is open, and for a zone that the library doesn't know. */
const deviceZone = LocaleHelper.getIanaTimezone();
displayZone.subscribe((name) => moment.tz.setDefault(moment.tz.zone(name) ? name : deviceZone));
