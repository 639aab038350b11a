/**
 * Checks that all texts that the code uses exist in English, that no key is defined twice, and that each language has
 * all texts with the same placeholders. `--unused` lists the texts that the code doesn't use.
 *
 * A key that is made at run time must be written as one template: `help.${topic}.title`. If the code contains no part
 * of the key, a comment beside it names the texts: "Texts: help.title, help.topics.*".
 */
import { existsSync, globSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { joinTexts, languages, type Texts, textsFolder } from './join-texts.ts';

const source = join(import.meta.dirname, '../src');
const problems: string[] = [];

/** The text of each key, or its texts if it is a list. Groups in a list are numbered. */
function flatten(group: Texts | Texts[], path = ''): Map<string, string[]> {
  return new Map(
    Object.entries(group).flatMap(([key, value]: [string, Texts[string]]) => {
      const texts = [value].flat();
      return texts.every((text) => typeof text === 'string')
        ? [[path + key, texts]]
        : [...flatten(value as Texts | Texts[], `${path}${key}.`)];
    }),
  );
}

/** `JSON.parse` silently keeps the last of several equal keys. */
function findRepeatedKeys(): void {
  for (const file of globSync('*/*.json', { cwd: textsFolder })) {
    const groups: Set<string>[] = [];
    const json = readFileSync(join(textsFolder, file), 'utf8');
    for (const [token, key, colon] of json.matchAll(/[{}]|("(?:[^"\\]|\\.)*")(\s*:)?/g)) {
      if (token === '{') {
        groups.push(new Set());
      } else if (token === '}') {
        groups.pop();
      } else if (colon) {
        if (groups.at(-1)?.has(key)) {
          problems.push(`src/texts/${file}: ${key} stands twice in one group`);
        }
        groups.at(-1)?.add(key);
      }
    }
  }
}

/** The keys in a source file. "*" stands for the parts that are known only at run time. */
function findKeys(code: string): string[] {
  // A bound attribute holds code (`[title]="device.name"`), a plain one a key (`title="alerts-list.title"`).
  const whole = [...code.matchAll(/(?<![\])]=)(["'`])([a-z][\w-]*(\.[\w-]+)+)\1/g)].map(([, , key]) => key);
  const templates = [...code.matchAll(/`([a-z][\w-]*\.([\w.-]|\$\{[^{}`]*\})*)`/g)].map(([, template]) =>
    template.replace(/\$\{.*?\}/g, '*'),
  );
  const declared = [...code.matchAll(/\bTexts: ([\w*-]+(\.[\w*-]+)*(,\s[\w*-]+(\.[\w*-]+)*)*)/g)];
  return [...whole, ...templates, ...declared.flatMap(([, keys]) => keys.split(/,\s/))].filter(
    (key) => !/^(com|dblclick)\.|\.(html|jpg|json|png|svg|ts|txt|zip)$/.test(key),
  );
}

/** Also matches all texts of a group, such as the plural forms, since code can use a group by its name. */
const toPattern = (key: string) => new RegExp(`^${key.replaceAll('.', '\\.').replaceAll('*', '.*')}(\\.|$)`);

function checkCode(english: string[]): void {
  const keys = new Set<string>();
  for (const file of globSync('{common,mobile}/**/*.{ts,html}', { cwd: source, exclude: ['**/*.test.ts'] })) {
    for (const key of findKeys(readFileSync(join(source, file), 'utf8'))) {
      keys.add(key);
      const pattern = toPattern(key);
      if (!english.some((text) => pattern.test(text))) {
        problems.push(`src/${file}: there is no text "${key}"`);
      }
    }
  }
  if (process.argv.includes('--unused')) {
    const patterns = [...keys].map(toPattern);
    console.log(english.filter((text) => !patterns.some((pattern) => pattern.test(text))).join('\n'));
  }
}

const placeholders = (texts: string[]) => [...new Set(texts.join().match(/{{.*?}}/g))].sort().join(' ');

/** Each English file must exist in the other languages, with the same keys. */
function checkTranslation(language: string): void {
  for (const file of readdirSync(join(textsFolder, 'en'))) {
    const name = `src/texts/${language}/${file}`;
    if (!existsSync(join(textsFolder, language, file))) {
      problems.push(`${name} is missing`);
      continue;
    }
    const [english, translated] = ['en', language].map((folder) =>
      flatten(JSON.parse(readFileSync(join(textsFolder, folder, file), 'utf8')) as Texts),
    );
    for (const [key, texts] of english) {
      const translation = translated.get(key);
      if (!translation) {
        problems.push(`${name}: "${key}" is missing`);
      } else if (placeholders(translation) !== placeholders(texts)) {
        problems.push(`${name}: "${key}" needs the placeholders ${placeholders(texts) || '(none)'}`);
      }
    }
    const left = [...translated.keys()].filter((key) => !english.has(key));
    problems.push(...left.map((key) => `${name}: "${key}" is not an English text of this file`));
  }
}

findRepeatedKeys();
checkCode([...flatten(joinTexts('en')).keys()]);
languages.filter((language) => language !== 'en').forEach(checkTranslation);

if (problems.length) {
  console.error(problems.join('\n'));
  process.exitCode = 1;
}
