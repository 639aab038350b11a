/*
 * Turns the list of glyphs into an icon font, an SVG sprite and a style sheet. Each picture is
 * read from the first library that has it, scaled to a common square and, if it has a badge, cut
 * out around that badge. The resulting map from names to path data feeds all three outputs. Its
 * order matters: the font and the style sheet each derive a glyph's code point from its place in
 * the map, so both must use the same order.
 */
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import paper from 'paper';
import svgtofont from 'svgtofont';
import { glyphs } from './glyphs.ts';

const packages = join(import.meta.dirname, '../../node_modules');
/**
 * The order is the precedence: a picture in this folder replaces one of the same name in the
 * packages.
 */
const libraries = [
  import.meta.dirname,
  join(packages, '@material-symbols/svg-400/rounded'),
  join(packages, 'ionicons/dist/svg'),
];

const size = 960;
const firstCodePoint = 0xe900;
/** The position of a badge, and the radius of the gap around it. */
const badgeCentre = { x: 715, y: 715 };
/**
 * A badge's square becomes 0.56 × 960 ≈ 538 wide. Half of that is about the radius of the gap.
 */
const badgeScale = 0.56;
const badgeGap = 268;

export async function buildFont(target: string): Promise<void> {
  // Paper.js needs a project before any path is made, so this must come first.
  paper.setup([size, size]);
  const paths = new Map(glyphs.map(([name, picture, badge]) => [name, glyphPath(picture, badge)]));
  await writeFont(paths, target);
  writeFileSync(join(target, 'symbol-defs.svg'), sprite(paths));
  writeFileSync(join(target, 'tessary.css'), styleSheet([...paths.keys()]));
}

function drawing(name: string): paper.PathItem {
  const folder = libraries.find((library) => existsSync(join(library, `${name}.svg`)));
  if (!folder) {
    throw new Error(`There is no picture "${name}".`);
  }
  const svg = readFileSync(join(folder, `${name}.svg`), 'utf8');
  // The height isn't read, so pictures are expected to be square. A viewBox of "0 0 512 512" gives
  // a scale of 960 / 512 = 1.875.
  const [x, y, width] = /viewBox="([^"]*)"/.exec(svg)![1].split(' ').map(Number);
  // Only path elements are read, not circles, lines or strokes. The space before the "d" keeps
  // `id="…"` from matching.
  const shapes = [...svg.matchAll(/ d="([^"]*)"/g)].flatMap((path) => new paper.CompoundPath(path[1]).children);
  const item = new paper.CompoundPath({ children: shapes });
  // The corner must move to the origin first, because the scaling below is around the origin.
  item.translate([-x, -y]);
  item.scale(size / width, [0, 0]);
  return item;
}

function glyphPath(picture: string, badge?: string): string {
  if (!badge) {
    return pathData(drawing(picture));
  }
  const mark = drawing(badge);
  // Scaling around the middle leaves the badge's centre at 480, so moving it by 715 − 480 = 235
  // puts it in place.
  mark.scale(badgeScale, [size / 2, size / 2]);
  mark.translate([badgeCentre.x - size / 2, badgeCentre.y - size / 2]);
  return pathData(drawing(picture).subtract(new paper.Path.Circle(badgeCentre, badgeGap))) + pathData(mark);
}

// The type definitions lack the two arguments: a matrix and the number of decimals.
const pathData = (item: paper.PathItem) =>
  (item as unknown as { getPathData(matrix: null, decimals: number): string }).getPathData(null, 1);

async function writeFont(paths: Map<string, string>, target: string): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'icons-'));
  for (const [name, path] of paths) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}"><path d="${path}"/></svg>`;
    writeFileSync(join(folder, `${name}.svg`), svg);
  }
  const names = [...paths.keys()];
  await svgtofont({
    src: folder,
    dist: target,
    fontName: 'Tessary',
    log: false,
    css: false,
    excludeFormat: ['woff2', 'symbol.svg'],
    // Looking up the name makes the code point independent of the order in which the files are
    // read: the first glyph gets e900, the second e901, as in `styleSheet`.
    getIconUnicode: (name) => [String.fromCodePoint(firstCodePoint + names.indexOf(name)), 0],
    svgicons2svgfont: { fontHeight: size, descent: size / 8, round: 10 },
  });
  rmSync(folder, { recursive: true });
}

function sprite(paths: Map<string, string>): string {
  const symbols = [...paths].map(
    ([name, path]) => `<symbol id="kob-${name}" viewBox="0 0 ${size} ${size}"><path d="${path}"/></symbol>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg">${symbols.join('\n')}</svg>\n`;
}

const styleSheet = (names: string[]) => `@font-face {
  font-family: Tessary;
  src: url('./Tessary.eot?v=1#iefix') format('embedded-opentype'),
    url('./Tessary.woff?v=1') format('woff'),
    url('./Tessary.ttf?v=1') format('truetype'),
    url('./Tessary.svg?v=1#Tessary') format('svg');
  font-weight: 400;
  font-style: normal;
  font-display: block;
}
[class^='kob-'],
[class*=' kob-'] {
  font-family: Tessary !important;
  font-style: normal;
  font-weight: 400;
  font-feature-settings: normal;
  font-variant: normal;
  text-transform: none;
  line-height: 1;
  speak: never;
  -webkit-font-smoothing: antialiased;
  -moz-osx-font-smoothing: grayscale;
}
${names.map((name, i) => `.kob-${name}::before { content: '\\${(firstCodePoint + i).toString(16)}'; }`).join('\n')}
`;
