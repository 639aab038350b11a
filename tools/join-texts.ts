/**
 * Joins the texts of each language, which are in one file per area, into the file that the app loads. Also marks the
 * places where long words can break.
 */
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

/** The folder for names that are the same in all languages. */
const sharedFolder = 'all';
export const languages = readdirSync(textsFolder).filter((folder) => folder !== sharedFolder);

/**
 * Compounds that don't fit on a narrow phone in large text, with the places where they can break. Not all phones know
 * these places.
 */
const germanCompounds = `
  Authentifizierungs|server Administra|toren Anführungs|zeichen ange|schlossen Anmelde|versuch Authenti|fizierung
  Automa|tisch Begrüßungs|seite Benach|richtigungen Benutzer|anmeldung Benutzer|definiert Beobachtungs|liste
  Bestätigungs|code Büro|anwendungen Daten|schutz|erklärung Durchschnitt|liche Einge|schränkt einge|schränkt
  Einmal|passwort Energie|verwaltung Fern|verwaltung fertig|zustellen Funk|einstellungen Funk|frequenzen
  Funk|verwaltung Gäste|netzwerk Handlungs|bedarf herunter|geladen Hintergrund|farbe Internet|anbieter
  Internet|verbindung Internet|zugriff kabel|gebunden Klein|buchstaben Klein|schreibung Konto|verwaltung
  Leistungs|klasse Lizenz|vertrag Medien|streaming Mitarbeiter|netz Nachschlage|werke Netzwerk|details
  Netzwerk|dienste Netzwerk|passwort Netzwerk|segment Netzwerk|sicherheit Netzwerk|zeitplan Netzwerk|zugriff
  Netzwerk|zuordnung personen|bezogen Port|geschwindigkeit Schleifen|schutz Schutz|funktionen sicherheits|halber
  Sicht|verbindung Software|update Software|version Sprach|netzwerk Standard|gateway Standard|netzwerk
  Standort|verwaltung Standort|zustand Stellen|angebot Strom|einstellungen Strom|versorgung synchroni|sieren
  Tages|statistik Technologie|partner Uneinge|schränkt unter|schiedlich Veranstal|tungen Verbindungs|pfad
  Verbindungs|qualität Verbindungs|test verschie|denen Verwaltungs|anfrage Video|konferenzen Video|streaming
  Wahrschein|liche Werks|einstellungen Zugangs|beschränkungen Zugangs|kontrolle Zuverlässig|keit`
  .trim()
  .split(/\s+/)
  .map((seamed): [string, string] => [seamed.replaceAll('|', ''), seamed.replaceAll('|', '\u00ad')]);

/**
 * Places between the parts of long foreign words in Japanese. Browsers that keep phrases on one line don't know them.
 */
const japaneseSeams = [
  /(?<=[ァ-ヴー]{3})(?=アグリゲーション|ゲートウェイ|サーバー|スケジュール|ネットワーク|パスワード|ポート|ミラーリング)/g,
  /(?<=[A-Za-z])(?=[ァ-ヴー]{6})/g,
];

/**
 * Keeps "Wi-Fi 6", "E-Mail", "by default" and Chinese texts of one word in one piece, and French and Portuguese pronouns,
 * Korean endings and Chinese counters on one line with what they belong to. Lets long German and Japanese words break
 * between their parts.
 */
function prepareForLines(text: string, language: string): string {
  if (/^https?:/.test(text)) {
    return text;
  }
  const whole = text.replace(/\b(Wi|E|e)-(?=Fi\b|[Mm]ail)/g, '$1\u2011').replace(/(?<=Fi) (?=6\b)/g, '\u00a0');
  switch (language) {
    case 'de':
      return germanCompounds.reduce((all, [compound, seamed]) => all.replaceAll(compound, seamed), whole);
    case 'es':
      return whole.replaceAll('por defecto', 'por\u00a0defecto');
    case 'fr':
      return whole
        .replaceAll('par défaut', 'par\u00a0défaut')
        .replace(/(?<=\p{L})-(?=t-|(c[ei]|en|ils?|je|elles?|l[ae]s?|là|nous|vous)(?!\p{L}))/gu, '\u2011');
    case 'pt':
      return whole.replace(/(?<=\p{L})-(?=l?[ao]s?(?!\p{L}))/gu, '\u2011');
    case 'ja':
      return japaneseSeams.reduce((all, seam) => all.replace(seam, '\u200b'), whole);
    case 'ko':
      return whole.replace(/([)’}])(?=[가-힣])/g, '$1\u2060');
    case 'zh':
    case 'zt':
      return whole
        .replace(/([\d#}]) (?=[个個台条則天秒年月日]|分[钟鐘]|小[时時])/g, '$1\u00a0')
        .replace(/^(\p{Script=Han})(?=\p{Script=Han}$)/u, '$1\u2060');
    default:
      return whole;
  }
}

export function joinTexts(language: string): Texts {
  const all: Texts = {};
  for (const folder of [sharedFolder, language]) {
    for (const file of readdirSync(join(textsFolder, folder)).sort()) {
      const json = readFileSync(join(textsFolder, folder, file), 'utf8');
      const prepare = (_key: string, value: unknown) =>
        typeof value === 'string' ? prepareForLines(value, language) : value;
      addTo(all, JSON.parse(json, prepare) as Texts, '');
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
