/** The product's sign and name, and what phones show of them. */
import { accent, arcs, at } from './parts.ts';
import type { Picture } from './pictures.ts';

/** A site that sends, 137 wide. */
const sign = (colour: string) =>
  `<g stroke="${colour}" stroke-width="13">${arcs([34, 62], 135, 405)}</g><circle r="11" fill="${colour}"/>`;

/** The name beside the sign, both standing on one line. */
export const wordmark = (name: string): Picture => ({
  drawing: `${at(0, 0, sign(accent), 0.28)}<text x="27" y="14" font-size="39" fill="${accent}">${name}</text>`,
});

/** The sign in the middle of a square, of whose width it takes a share. */
const square = (width: number, share: number, colour: string, ground = 'none', radius = 0): Picture => {
  const scale = (width * share) / 137;
  return {
    size: [width, width],
    drawing: `<rect width="${width}" height="${width}" rx="${radius}" fill="${ground}"/>
      ${at(width / 2, width / 2 + 9 * scale, sign(colour), scale)}`,
  };
};

interface Colours {
  sign: string;
  ground: string;
}
const product: Colours = { sign: '#1d1206', ground: accent };
const partner: Colours = { sign: accent, ground: '#fff' };
const darkPage = '#15181c';
const lightPage = '#f3f5f8';

const roundedIcon = (colours: Colours) => square(128, 0.62, colours.sign, colours.ground, 28);
export const productIcon = roundedIcon(product);
export const partnerIcon = roundedIcon(partner);

const phoneIcons = (colours: Colours) => ({
  icon: square(1024, 0.62, colours.sign, colours.ground),
  // Android cuts its own shape out of the inner two thirds and has the ground from elsewhere
  'icon-foreground': square(1024, 0.41, colours.sign),
});

/** For the phone projects: the icons of both editions, and what the two share. Drawn in pixels. */
export const phonePictures: Record<string, Picture> = {
  ...phoneIcons(product),
  ...Object.fromEntries(Object.entries(phoneIcons(partner)).map(([name, icon]) => [`partner/${name}`, icon])),
  'icon-dark': square(1024, 0.62, accent, darkPage),
  launch: square(2732, 0.12, accent, lightPage),
  'launch-dark': square(2732, 0.12, accent, darkPage),
};
