/**
 * Writes the names of countries and time zones that the app loads in each language. Country names come from the
 * locale data of Node.js; the cities that time zones are named after stand in time-zone-cities.tsv (from the Unicode
 * locale data), where zones of one country and continent that have kept the same time since 2012 share a row, unless a
 * large city is missed then.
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

/** Minutes east of UTC without daylight saving time, whatever the day of the build. */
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
