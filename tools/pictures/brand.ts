/** The logo and the name of the product, and the pictures of the phone projects. */
import { accent, arcs, at } from './parts.ts';
import type { Picture } from './pictures.ts';

/** The logo: a dot with waves. 137 wide. */
const sign = (colour: string) =>
  `<g stroke="${colour}" stroke-width="13">${arcs([34, 62], 135, 405)}</g><circle r="11" fill="${colour}"/>`;

/** The logo and the name side by side. */
export const wordmark = (name: string): Picture => ({
  drawing: `${at(0, 0, sign(accent), 0.28)}<text x="27" y="14" font-size="39" fill="${accent}">${name}</text>`,
});

/** The logo in the middle of a square. `share` is its part of the width. */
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

const iosIcon = ({ sign: colour, ground }: Colours) => square(1024, 0.62, colour, ground);
/** Android uses only the inner two thirds, in a shape of its own. The background is defined elsewhere. */
const androidIcon = (colours: Colours) => square(1024, 0.41, colours.sign);

const ios = 'ios/App/App/Assets.xcassets';
const android = (edition: string) => `android/app/src/${edition}/res/drawable-nodpi/ic_launcher_foreground`;

/** The icons and launch screens of the phone projects, as PNG files. */
export const phonePictures: Record<string, Picture> = {
  [`${ios}/AppIcon.appiconset/icon`]: iosIcon(product),
  [`${ios}/AppIcon.appiconset/icon-dark`]: square(1024, 0.62, accent, darkPage),
  [`${ios}/AppIconVantor.appiconset/icon`]: iosIcon(partner),
  [android('main')]: androidIcon(product),
  [android('vantor')]: androidIcon(partner),
  // Android uses only the shape of a notification's icon, not its colours.
  'android/app/src/main/res/drawable-xxxhdpi/notification_sign': square(96, 0.92, '#fff'),
  [`${ios}/Launch.imageset/launch`]: square(2732, 0.12, accent, lightPage),
  [`${ios}/Launch.imageset/launch-dark`]: square(2732, 0.12, accent, darkPage),
};
