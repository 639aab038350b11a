/** The product's sign and name, and what a phone shows of them before the app runs. */
import { accent, arcs, at } from './parts.ts';
import type { Picture } from './pictures.ts';

/** A site that sends. */
const sign = (colour: string, scale: number) =>
  `<g transform="scale(${scale})"><g stroke="${colour}" stroke-width="13">${arcs([34, 62], 135, 405)}</g><circle r="11" fill="${colour}"/></g>`;

/** The name beside the sign, both standing on one line. */
export const wordmark = (name: string): Picture => ({
  drawing: `${sign(accent, 0.28)}<text x="27" y="14" font-size="39" fill="${accent}">${name}</text>`,
});

export const appIcon = (ground: string, colour: string): Picture => ({
  size: [170, 170],
  drawing: `<rect width="170" height="170" rx="38" fill="${ground}"/>${at(85, 91, sign(colour, 0.9))}`,
});
