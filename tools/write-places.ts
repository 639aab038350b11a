/** Writes the names of countries and time zones, one file for each language, from the platform's locale data. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import moment from 'moment-timezone';

interface Place {
  readonly zone: string;
  readonly city: Readonly<Record<string, string>>;
}

const languages = ['de', 'en', 'es', 'fr', 'it', 'ja', 'ko', 'pt', 'zh-cn', 'zh-hk', 'zh-mo', 'zh-tw'];

/** A name stands in the table only where it differs from the English one, and that only where the zone's id lacks it. */
function readPlaces(): Place[] {
  const table = readFileSync(join(import.meta.dirname, 'city-names.tsv'), 'utf8')
    .trimEnd()
    .split('\n');
  const [head, ...rows] = table.map((line) => line.split('\t'));
  return rows.map(([zone, ...names]) => ({
    zone,
    city: Object.fromEntries(head.slice(1).map((language, index) => [language, names[index]])),
  }));
}

function cityName({ zone, city }: Place, language: string): string {
  const column = ['zh-hk', 'zh-mo'].includes(language) ? 'zh-tw' : language;
  return city[column] || city['en'] || zone.split('/').at(-1)!.replaceAll('_', ' ');
}

/** Minutes east of UTC while no summer time is kept. */
function standardOffset(zone: string): number {
  const year = new Date().getFullYear();
  return Math.min(...[1, 7].map((month) => moment.tz({ year, month: month - 1 }, zone).utcOffset()));
}

function countryNames(language: string): Record<string, string> {
  const displayNames = new Intl.DisplayNames(language, { type: 'region', fallback: 'none' });
  const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];
  const names: Record<string, string> = {};
  for (const code of letters.flatMap((first) => letters.map((second) => first + second))) {
    const name = displayNames.of(code);
    const isCurrentCode = new Intl.Locale(`und-${code}`).region === code;
    if (name && isCurrentCode) {
      names[code] = name;
    }
  }
  return names;
}

function zoneLabels(places: Place[], language: string): Record<string, { label: string; offset: number }> {
  const entry = (place: Place) => {
    const offset = standardOffset(place.zone);
    const label = `(${moment().utcOffset(offset).format('Z')}) ${cityName(place, language)}`;
    return [place.zone, { label, offset }];
  };
  return Object.fromEntries(places.map(entry));
}

export function writePlaces(folder: string): void {
  const places = readPlaces();
  mkdirSync(folder, { recursive: true });
  for (const language of languages) {
    const content = { regulatoryDomainList: countryNames(language), timezones: zoneLabels(places, language) };
    writeFileSync(join(folder, `${language}.json`), JSON.stringify(content));
  }
}
