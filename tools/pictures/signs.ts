/** SVG pictures: the rings of the welcome page, the lights of devices and the badges of the app stores. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { accent, amber, good } from './parts.ts';

const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawing}</svg>\n`;

export const brandMark = (name: string) =>
  /<path.*(?=<\/svg>)/s.exec(
    readFileSync(join(import.meta.dirname, '../../node_modules/ionicons/dist/svg', `${name}.svg`), 'utf8'),
  )![0];

const off = '#8b959f';

/** A light that shows each colour for the same time. Repeated colours last longer. */
function deviceLight(colours: string[], seconds = 0): string {
  const change = seconds
    ? `<animate attributeName="fill" values="${colours.join(';')}" dur="${seconds}s" calcMode="discrete" repeatCount="indefinite"/>`
    : '';
  return svg(
    24,
    24,
    `<circle cx="12" cy="12" r="8" fill="${colours[0]}" stroke="${off}" stroke-width="1.5">${change}</circle>`,
  );
}

/**
 * The badge of an app store: its name, with the action above or below. The fixed text length makes it fit in any font.
 */
function badge(picture: string, store: string, action: string, storeFirst: boolean): string {
  const [storeLine, actionLine] = storeFirst ? [22, 35] : [33, 15];
  return svg(
    160,
    44,
    `<rect x=".5" y=".5" width="159" height="43" rx="8" stroke="#a6a6a6"/>
    <g fill="#fff" font-family="system-ui,sans-serif">
    <g transform="translate(9 8) scale(.054)">${brandMark(picture)}</g>
    <text x="46" y="${storeLine}" font-size="19" font-weight="600" textLength="102" lengthAdjust="spacingAndGlyphs">${store}</text>
    <text x="46" y="${actionLine}" font-size="10">${action}</text></g>`,
  );
}

const badgeTexts: Record<string, [appStore: string, playStore: string]> = {
  de: ['Laden im', 'Jetzt bei'],
  en: ['Download on the', 'Get it on'],
  es: ['Consíguelo en el', 'Disponible en'],
  fr: ['Télécharger dans l’', 'Disponible sur'],
  it: ['Scarica su', 'Disponibile su'],
  ja: ['からダウンロード', 'で手に入れよう'],
  ko: ['에서 다운로드하기', '에서 다운로드하기'],
  pt: ['Baixar na', 'Disponível no'],
  'zh-cn': ['下载', '下载'],
  'zh-hk': ['下載', '下載'],
  'zh-mo': ['下載', '下載'],
  'zh-tw': ['下載', '下載'],
};

/** A large part of the logo, cut off at the corner. */
const rings = svg(
  390,
  340,
  `<g fill="none" stroke="${accent}" stroke-width="42">${[0.26, 0.17, 0.1]
    .map((opacity, i) => `<circle cx="348" cy="-8" r="${80 + i * 100}" opacity="${opacity}"/>`)
    .join('')}</g>`,
);

export const signs: Record<string, string> = {
  rings,
  'troubleshooter-lights/off-solid': deviceLight(['none']),
  'troubleshooter-lights/green-solid': deviceLight([good]),
  'troubleshooter-lights/green-blinking-slow': deviceLight([good, 'transparent'], 2),
  'troubleshooter-lights/green-blinking-fast': deviceLight([good, 'transparent'], 0.5),
  'troubleshooter-lights/green-amber-alternate': deviceLight([good, amber], 1),
  'troubleshooter-lights/amber-solid': deviceLight([amber]),
  'troubleshooter-lights/amber-blinking-slow': deviceLight([amber, 'transparent'], 2),
  'troubleshooter-lights/amber-blinking-fast': deviceLight([amber, 'transparent'], 0.5),
  'troubleshooter-lights/red-solid': deviceLight(['#e0283c']),
  ...Object.fromEntries(
    Object.entries(badgeTexts).flatMap(([language, [appStore, playStore]]) => {
      const isAsian = /ja|ko|zh/.test(language);
      return [
        [`app-store-badges/${language}`, badge('logo-apple', 'App Store', appStore, isAsian)],
        [`play-store-badges/${language}`, badge('logo-google-playstore', 'Google Play', playStore, isAsian)],
      ];
    }),
  ),
};
