/** Joins the texts of each language, one file per area, with the names that all share, into the file that the app loads. */
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export interface Texts {
  [key: string]: string | string[] | Texts | Texts[];
}

const root = join(import.meta.dirname, '..');
export const textsFolder = join(root, 'src/texts');
const target = join(root, 'src/assets/i18n');

function addTo(all: Texts, more: Texts, path: string): void {
  for (const [key, value] of Object.entries(more)) {
    const held = all[key];
    if (held === undefined) {
      all[key] = value;
    } else if (isGroup(held) && isGroup(value)) {
      addTo(held, value, `${path}${key}.`);
    } else {
      throw new Error(`The text "${path}${key}" stands in two files.`);
    }
  }
}

const isGroup = (value: Texts[string]): value is Texts => typeof value === 'object' && !Array.isArray(value);

/** Holds the names that read the same in every language. */
const sharedFolder = 'all';
export const languages = readdirSync(textsFolder).filter((folder) => folder !== sharedFolder);

export function joinTexts(language: string): Texts {
  const all: Texts = {};
  for (const folder of [sharedFolder, language]) {
    for (const file of readdirSync(join(textsFolder, folder)).sort()) {
      addTo(all, JSON.parse(readFileSync(join(textsFolder, folder, file), 'utf8')) as Texts, '');
    }
  }
  return all;
}

if (import.meta.main) {
  mkdirSync(target, { recursive: true });
  for (const language of languages) {
    writeFileSync(join(target, `${language}.json`), JSON.stringify(joinTexts(language)));
  }
}
