/*
 * Combines the drawings from parts.ts into whole pictures, each an SVG fragment stored under a
 * path-like key. Everything is put together once, while the module loads, and that includes
 * reading the logos from the ionicons package, so an import fails if that package is not
 * installed. Small helpers choose the frame: measured from the content, the fixed plan of a site,
 * a centred slide, or a background tile. SVG paints in document order, so cables and cords come
 * before the devices that hide their ends. No files are written here.
 */
import { partnerIcon, productIcon, wordmark } from './brand.ts';
import {
  accent,
  accessPoint,
  at,
  barcodeLabel,
  cable,
  deskAccessPoint,
  gateway,
  internet,
  marked,
  modem,
  networkSwitch,
  outdoorAccessPoint,
  powerAdapter,
  powerCord,
  qrLabel,
  squareAccessPoint,
  stack,
  standByLight,
  unknownDevice,
  waves,
} from './parts.ts';
import { brandMark } from './signs.ts';

/**
 * A picture with a size is laid out from 0 0 at its top left corner, as in `site`, `slide` and
 * `tile`. One without a size may reach into negative coordinates, because the parts are drawn
 * around their centres, so its bounds have to be measured before it can be framed.
 */
export interface Picture {
  /** Width and height. Without it, the picture is as large as its content. */
  size?: [width: number, height: number];
  /**
   * Markup for the inside of an svg element, without that element itself. Devices with a casing
   * are filled from `url(#casing)`, so `fills` from parts.ts has to be in the same document. Tiles
   * bring their own gradient, always with the id `tile`, so each needs a separate document to keep
   * its colours.
   */
  drawing: string;
}

/**
 * Joins the parts as they are, the later ones on top. The origin is arbitrary, since only the
 * extent of the content counts: a lone access point reaches from -36 to 36, plus half of its
 * outline.
 */
const cropped = (...parts: string[]): Picture => ({ drawing: parts.join('') });

/** The positions of a site's devices: the one at the modem, and two others. */
const first = [160, 136] as const;
/**
 * Level with the Internet symbol at y 40. There is little room on the right: a network switch here
 * is 132 wide and reaches from x 218 to 350, in a picture 352 wide. `as const` keeps the pair a
 * tuple, which spreading it into `at` requires.
 */
const above = [284, 40] as const;
/**
 * Shares its y with `first` and the modem, so a cable between them is one straight line, and its x
 * with `above`. The frame of a marked access point is 86 high and reaches from y 93 to 179, just
 * inside the height of 180.
 */
const beside = [284, 136] as const;

/** A site and its connection to the Internet. */
const site = (...parts: string[]): Picture => ({
  size: [352, 180],
  drawing: `${cable([36, 40], [36, 136])}${cable([36, 136], first)}${parts.join('')}${at(36, 40, internet)}${at(36, 136, modem)}`,
});

/**
 * The two other access points get no cable, only waves. Angles run clockwise from the right, so
 * -56 to 18 degrees takes in both `beside` at 0 and `above` at about -38. The radii start outside
 * the marked frame and end at 75, before the casing of `beside`, which begins 88 from the centre.
 * Two entries share this object, so a change shows in both.
 */
const throughFirstAccessPoint = site(
  at(...first, marked(accessPoint())),
  at(...first, waves([55, 65, 75], -56, 18)),
  at(...above, accessPoint()),
  at(...beside, accessPoint()),
);

/** A picture in the middle of a slide. */
const slide = (height: number, ...parts: string[]): Picture => ({
  size: [340, height],
  drawing: at(170, height / 2, parts.join('')),
});

/** A background for text, which can be stretched. */
const tile = (width: number, height: number, from: string, to: string, rings = '#fff', opacity = 0.07): Picture => ({
  size: [width, height],
  drawing: `<linearGradient id="tile" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <path d="M0 0h${width}v${height}H0Z" fill="url(#tile)"/>
    <g fill="none" stroke="${rings}" stroke-opacity="${opacity}" stroke-width="15">${[33, 67, 100]
      .map((radius) => `<circle cx="${width}" cy="0" r="${radius}"/>`)
      .join('')}</g>`,
});

/**
 * The drawing uses coordinates from 0 to 64, counted from the top left corner, unlike the parts,
 * which are centred on 0 0.
 */
const brandTile = (colour: string, drawing: string): Picture => ({
  size: [64, 64],
  drawing: `<rect width="64" height="64" rx="14" fill="${colour}"/>${drawing}`,
});

/**
 * Ionicons are drawn on a grid of 512, so a scale of .078 makes them about 40 wide, and the shift
 * of 12 leaves equal margins in the 64 of the tile. The name must be that of an ionicons file
 * containing a path, or `brandMark` throws. White is set on the group and reaches the shapes that
 * have no fill of their own.
 */
const brand = (name: string, colour: string) =>
  brandTile(colour, `<g fill="#fff" transform="translate(12 12) scale(.078)">${brandMark(name)}</g>`);

/**
 * The circles overlap and take up x 17 to 64; the name starts at 76, which leaves 144 for it. The
 * text is not shrunk to fit, so a longer name needs a smaller font. It goes into the markup
 * unescaped and therefore must not contain `&` or `<`.
 */
const provider = (name: string, colour: string): Picture => ({
  size: [220, 70],
  drawing: `<rect width="220" height="70" rx="12" fill="#fff"/><circle cx="35" cy="35" r="18" fill="${colour}"/><circle cx="46" cy="35" r="18" fill="${colour}" opacity=".45"/>
    <text x="76" y="44" fill="${colour}" font-size="27">${name}</text>`,
});

/** The pictures in src/assets/img. */
export const pictures: Record<string, Picture> = {
  'ap-bg': cropped(accessPoint()),
  'ravlint-bg': cropped(squareAccessPoint),
  'druvell-bg': cropped(outdoorAccessPoint),
  'corvane-bg': cropped(deskAccessPoint()),
  'gateway-4p': cropped(gateway(4)),
  'gateway-5p': cropped(gateway(5)),
  switch: cropped(networkSwitch()),
  'switch-stacking': cropped(stack),
  unknown: cropped(unknownDevice),

  icon: productIcon,
  logo: wordmark('Tovanel'),
  'hamburger-banner': tile(216, 94, '#2b3037', '#15181c', accent, 0.2),
  'home-page/system-health-good': tile(240, 80, '#2f8f46', '#1d6b39'),
  'home-page/system-health-warning': tile(240, 80, '#a86a06', '#7d4a05'),
  'home-page/system-health-problem': tile(240, 80, '#c32336', '#8d1626'),
  'home-page/system_health_update': tile(240, 80, '#5f6b78', '#3f4954'),
  'home-page/networks': tile(120, 106, '#3b6fa5', '#27507d'),
  'home-page/clients': tile(120, 106, '#57498f', '#3d3369'),
  'home-page/applications': tile(120, 106, '#0f8285', '#0a5c66'),
  'home-page/inventory': tile(120, 106, '#a4560b', '#7a3d0a'),

  'initial-setup/ap-private-network': site(
    cable(first, beside),
    cable([36, 136], [160, 136], [160, 40], above),
    at(...above, accessPoint()),
    at(...beside, accessPoint()),
  ),
  'initial-setup/ap-switch-private-network': site(
    cable(first, beside),
    cable(first, [160, 40], above),
    at(...first, networkSwitch()),
    at(...above, accessPoint()),
    at(...beside, accessPoint()),
  ),
  'initial-setup/switch-private-network': cropped(
    cable([-135, 0], [104, 0]),
    at(-136, 0, internet),
    at(-32, 0, modem),
    at(102, 0, networkSwitch()),
  ),
  'initial-setup/ap-with-internal-ap-router': throughFirstAccessPoint,
  'initial-setup/ap-switch-with-internal-ap-router': site(
    cable(first, [160, 40], above),
    cable(above, beside),
    at(...first, marked(deskAccessPoint(), 92, 72, 16)),
    at(...above, networkSwitch()),
    at(...beside, accessPoint()),
  ),
  'initial-setup/plug-in': cropped(
    cable([-140, 0], [0, 0]),
    powerCord([0, 0], [140, 0]),
    at(-142, 0, modem),
    at(0, 0, accessPoint(), 1.25),
    at(140, 0, powerAdapter),
  ),
  'initial-setup/plug-in-switch': cropped(
    cable([-140, 0], [0, 0]),
    powerCord([0, 0], [140, 0]),
    at(-142, 0, modem),
    at(0, 0, networkSwitch()),
    at(140, 0, powerAdapter),
  ),
  'initial-setup/stand-by-ap': cropped(at(0, 0, accessPoint(standByLight(0, 14)), 2)),
  'initial-setup/stand-by-switch': cropped(at(0, 0, networkSwitch(standByLight(-57, 0)), 2)),
  'initial-setup/stand-by-elvaro': cropped(at(0, 0, deskAccessPoint(standByLight(0, -14)), 2)),

  'initial-setup-help/qr-code-scan': cropped(qrLabel),
  'initial-setup-help/barcode-scan': cropped(barcodeLabel),
  'initial-setup-help/adding-multiple-ap-mobile': throughFirstAccessPoint,

  'quick-card/getting-started-private-network': site(
    cable(first, beside),
    cable(first, [160, 40], above),
    at(...first, networkSwitch()),
    at(...above, accessPoint()),
    at(...beside, marked(accessPoint())),
  ),
  'quick-card/quickCard-extendCable-elvaro': site(
    cable(first, beside),
    cable(first, [160, 40], above),
    at(...first, deskAccessPoint()),
    at(...above, accessPoint()),
    at(...beside, marked(accessPoint())),
  ),
  'quick-card/quickCard-extendOverTheAir': cropped(
    powerCord([0, 0], [110, 0]),
    accessPoint(),
    at(110, 0, powerAdapter),
  ),
  'quick-card/extend-switch': cropped(powerCord([0, 0], [150, 0]), networkSwitch(), at(150, 0, powerAdapter)),
  'quick-card/extend-stack': slide(
    164,
    cable([0, -60], [0, 60]),
    cable([0, -60], [94, -60], [94, 60], [0, 60]),
    ...[-60, 0, 60].map((y) => at(0, y, networkSwitch())),
  ),
  'quick-card/extend-over-the-air-mesh': slide(
    90,
    at(-90, 0, accessPoint()),
    at(-90, 0, waves([70, 85, 100])),
    at(90, 0, marked(accessPoint())),
  ),
  'quick-card/extend-over-the-air-ap': slide(
    90,
    powerCord([-30, 0], [94, 0]),
    at(-30, 0, waves([54, 69, 84], 156, 204)),
    at(-30, 0, accessPoint()),
    at(94, 0, powerAdapter),
  ),

  'guest-portal-provider/aislelabs/aislelabs-logo': provider('Aislelabs', '#1c75bc'),
  'guest-portal-provider/purple/purple_wifi-logo': provider('Purple', '#6f2c91'),
  'guest-portal-provider/skyfii/skyfii_io-logo': provider('Skyfii', '#0a8fb5'),
  'guest-portal-provider/wavespot/wavespot': provider('Wavespot', '#d9551e'),
  'guest-portal-provider/zoox/zoox': provider('Zoox', '#2d8a4e'),
  'social-login/facebook/f_logo_RGB-Blue_58': brand('logo-facebook', '#1877f2'),
  'social-login/twitter/Twitter_Social_Icon_Rounded_Square_Color': brand('logo-twitter', '#1d9bf0'),
  'social-login/linkedin/LI-In-Bug': brand('logo-linkedin', '#0a66c2'),
  'social-login/instagram/instagram-color': brand('logo-instagram', '#c13584'),
  'social-login/wechat/wechat-xs': brand('logo-wechat', '#07a94f'),
  'social-login/weibo/Sina_Weibo.svg': brandTile(
    '#e6162d',
    `<ellipse cx="28" cy="39" rx="18" ry="13" fill="#fff"/><circle cx="27" cy="40" r="8" fill="#e6162d"/><circle cx="25" cy="42" r="3" fill="#fff"/>
    <path d="M38 12a16 16 0 0 1 14 19M38 20a8 8 0 0 1 6 10" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round"/>`,
  ),
};

/** The pictures that are different in the partner's edition. */
export const partnerPictures: Record<string, Picture> = { icon: partnerIcon, logo: wordmark('Vantor') };
