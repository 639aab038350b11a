/**
 * Writes the names of countries and time zones in each language, which the app loads. Country names come from the
 * locale data of Node.js. The cities of the time zones come from time-zone-cities.tsv, which was made from the Unicode
 * locale data. In that file, zones of the same country and continent with the same time since 2012 share a row, unless
 * a large city would be missing then.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import moment from 'moment-timezone';
import { ApiCountryCode } from '../src/common/vocabulary/api-enums.ts';

const target = join(import.meta.dirname, '../src/assets/i18n/countries-timezones');

const [[, ...languages], ...zones] = readFileSync(join(import.meta.dirname, 'time-zone-cities.tsv'), 'utf8')
  .trimEnd()
  .split('\n')
  .map((row) => row.split('\t'));

/** The minutes east of UTC without daylight saving time, on whatever day the build runs. */
function standardOffset(zone: string): number {
  const year = moment.tz.dataVersion.slice(0, 4);
  return Math.min(...['01-01', '07-01'].map((day) => moment.tz(`${year}-${day}`, zone).utcOffset()));
}

function countriesAndTimeZones(language: string): object {
  const countryNames = new Intl.DisplayNames(language, { type: 'region' });
  return {
    regulatoryDomainList: Object.fromEntries(
      Object.values(ApiCountryCode).map((code) => [code, countryNames.of(code)]),
    ),
    timezones: Object.fromEntries(
      zones.map(([zone, ...cities]) => {
        const offset = standardOffset(zone);
        const city = cities[languages.indexOf(language)];
        return [zone, { label: `${moment().utcOffset(offset).format('(Z)')} ${city}`, offset }];
      }),
    ),
  };
}

mkdirSync(target, { recursive: true });
for (const language of languages) {
  const content = JSON.stringify(countriesAndTimeZones(language));
  const names = language === 'zh-hk' ? ['zh-hk', 'zh-mo', 'zh-tw'] : [language];
  names.forEach((name) => writeFileSync(join(target, `${name}.json`), content));
}
