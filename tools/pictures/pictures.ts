import {
  accent,
  accessPoint,
  at,
  barcodeLabel,
  cord,
  deskAccessPoint,
  gateway,
  halo,
  internet,
  modem,
  networkSwitch,
  outdoorAccessPoint,
  powerAdapter,
  qrLabel,
  squareAccessPoint,
  stack,
  standByLight,
  unknownDevice,
  waves,
  wire,
} from './parts.ts';
import { brandMark } from './signs.ts';

export interface Picture {
  width: number;
  height: number;
  drawing: string;
}

const device = (drawing: string): Picture => ({ width: 260, height: 200, drawing: at(130, 100, drawing) });
const scene = (...parts: string[]): Picture => ({ width: 560, height: 300, drawing: parts.join('') });

/** The way from the internet into a site. */
const uplink = at(70, 70, internet) + wire('M70 106v82') + at(70, 214, modem);

const tile = (width: number, height: number, from: string, to: string): Picture => ({
  width,
  height,
  drawing: `<linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <path d="M0 0h${width}v${height}H0Z" fill="url(#g)"/>
    <g fill="none" stroke="#fff" stroke-opacity=".07" stroke-width="22">${[50, 100, 150]
      .map((radius) => `<circle cx="${width}" cy="0" r="${radius}"/>`)
      .join('')}</g>`,
});

/** The product's mark: a site that sends. */
const mark = `<g fill="none" stroke-linecap="round" stroke-width="13">
  <path d="M-24 22a34 34 0 1 1 48 0M-44 42a62 62 0 1 1 88 0"/></g><circle r="11" stroke="none"/>`;

/** The strokes of each letter, and where the next one begins. */
const letters: Record<string, [strokes: string, width: number]> = {
  T: ['M0 26h36M18 26v42', 44],
  V: ['M0 26l18 42 18-42', 42],
  a: ['M0 54a14 14 0 1 0 28 0a14 14 0 1 0-28 0M28 40v28', 46],
  e: ['M0 54h28a14 14 0 1 0-5 10.7', 46],
  l: ['M0 22v46', 18],
  n: ['M0 40v28M0 54a13 14 0 0 1 26 0v14', 42],
  o: ['M0 54a14 14 0 1 0 28 0a14 14 0 1 0-28 0', 38],
  r: ['M0 40v28M0 54q0-14 15-14', 18],
  t: ['M9 26v34q0 8 9 8M0 40h18', 34],
  v: ['M0 40l13 28 13-28', 36],
};

function logo(name: string): Picture {
  let x = 100;
  const word = [...name].map((letter) => {
    const [strokes, width] = letters[letter];
    x += width;
    return at(x - width, 0, `<path d="${strokes}"/>`);
  });
  return {
    width: x,
    height: 90,
    drawing: `<g fill="${accent}" stroke="${accent}">${at(44, 48, mark, 0.56)}</g>
      <g fill="none" stroke="${accent}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">${word.join('')}</g>`,
  };
}

const brand = (name: string, colour: string): Picture => ({
  width: 64,
  height: 64,
  drawing: `<rect width="64" height="64" rx="14" fill="${colour}"/><g fill="#fff" transform="translate(12 12) scale(.078)">${brandMark(name)}</g>`,
});

const provider = (name: string, colour: string): Picture => ({
  width: 220,
  height: 70,
  drawing: `<circle cx="35" cy="35" r="18" fill="${colour}"/><circle cx="46" cy="35" r="18" fill="${colour}" opacity=".45"/>
    <text x="76" y="44" fill="${colour}" font-family="DejaVu Sans" font-size="25" font-weight="700">${name}</text>`,
});

/** Pictures below src/assets/img, drawn at twice their size. */
export const pictures: Record<string, Picture> = {
  'ap-bg': device(accessPoint()),
  'ravlint-bg': device(squareAccessPoint),
  'druvell-bg': device(outdoorAccessPoint),
  'corvane-bg': device(deskAccessPoint()),
  'gateway-4p': device(gateway(4)),
  'gateway-5p': device(gateway(5)),
  switch: device(networkSwitch()),
  'switch-stacking': device(stack),
  unknown: device(unknownDevice),

  icon: {
    width: 256,
    height: 256,
    drawing: `<rect width="256" height="256" rx="56" fill="${accent}"/><g fill="#1d1206" stroke="#1d1206">${at(128, 134, mark, 1.35)}</g>`,
  },
  logo: logo('Tovanel'),
  'hamburger-banner': tile(320, 140, '#2b3037', '#15181c'),
  'home-page/system-health-good': tile(360, 120, '#2f8f46', '#1d6b39'),
  'home-page/system-health-warning': tile(360, 120, '#a86a06', '#7d4a05'),
  'home-page/system-health-problem': tile(360, 120, '#c32336', '#8d1626'),
  'home-page/system_health_update': tile(360, 120, '#5f6b78', '#3f4954'),
  'home-page/networks': tile(180, 160, '#3b6fa5', '#27507d'),
  'home-page/clients': tile(180, 160, '#57498f', '#3d3369'),
  'home-page/applications': tile(180, 160, '#0f8285', '#0a5c66'),
  'home-page/inventory': tile(180, 160, '#a4560b', '#7a3d0a'),

  'initial-setup/ap-private-network': scene(
    uplink,
    wire('M112 214H210V90H280M210 214H280'),
    at(340, 82, accessPoint(), 0.9),
    at(340, 214, accessPoint(), 0.9),
    at(440, 82, waves),
    at(440, 214, waves),
  ),
  'initial-setup/ap-switch-private-network': scene(
    uplink,
    wire('M112 214H230M290 190V90H370M330 214H390'),
    at(270, 214, networkSwitch(), 0.9),
    at(430, 82, accessPoint(), 0.8),
    at(450, 214, accessPoint(), 0.8),
  ),
  'initial-setup/switch-private-network': scene(uplink, wire('M112 214H260'), at(370, 214, networkSwitch(), 1.2)),
  'initial-setup/ap-with-internal-ap-router': scene(
    uplink,
    wire('M112 214H230'),
    at(270, 204, halo(160, 160)),
    at(270, 204, accessPoint()),
    at(372, 204, waves),
    at(480, 204, accessPoint(), 0.8),
  ),
  'initial-setup/ap-switch-with-internal-ap-router': scene(
    uplink,
    wire('M112 214H200M270 130V80H330M430 110V170'),
    at(260, 204, halo(190, 160)),
    at(260, 204, deskAccessPoint()),
    at(430, 80, networkSwitch(), 0.9),
    at(430, 220, accessPoint(), 0.8),
  ),
  'initial-setup/plug-in': scene(
    at(90, 90, modem, 1.3),
    wire('M145 90H200Q230 90 230 130V190H300'),
    at(90, 220, powerAdapter, 1.2),
    cord('M124 220H300'),
    at(380, 180, accessPoint(), 1.4),
  ),
  'initial-setup/plug-in-switch': scene(
    at(90, 90, modem, 1.3),
    wire('M145 90H200Q230 90 230 120V160H260'),
    at(90, 220, powerAdapter, 1.2),
    cord('M124 220H230V190H260'),
    at(400, 170, networkSwitch(), 1.3),
  ),
  'initial-setup/stand-by-ap': scene(at(280, 150, accessPoint(standByLight(0, 26)), 1.9)),
  'initial-setup/stand-by-switch': scene(at(280, 150, networkSwitch(standByLight(-92, -4)), 2)),
  'initial-setup/stand-by-elvaro': scene(at(280, 150, deskAccessPoint(standByLight(0, -20)), 1.9)),

  'initial-setup-help/qr-code-scan': { width: 320, height: 200, drawing: at(160, 100, qrLabel) },
  'initial-setup-help/barcode-scan': { width: 320, height: 200, drawing: at(160, 100, barcodeLabel) },
  'initial-setup-help/adding-multiple-ap-mobile': scene(
    uplink,
    wire('M112 214H200'),
    at(260, 204, halo(160, 160)),
    at(260, 204, accessPoint()),
    wire('M320 204H400'),
    at(460, 204, accessPoint()),
  ),

  'quick-card/getting-started-private-network': scene(
    uplink,
    wire('M112 214H200M270 190V100M350 190V160Q350 140 380 140H430V110'),
    at(290, 214, networkSwitch(), 0.9),
    at(270, 74, accessPoint(), 0.8),
    at(430, 74, halo(130, 130)),
    at(430, 74, accessPoint(), 0.8),
  ),
  'quick-card/quickCard-extendCable-elvaro': scene(
    uplink,
    wire('M112 214H200M330 214H400'),
    at(270, 204, deskAccessPoint()),
    at(460, 204, halo(150, 150)),
    at(460, 204, accessPoint()),
  ),
  'quick-card/quickCard-extendOverTheAir': scene(
    at(120, 150, powerAdapter, 1.4),
    cord('M160 150H300'),
    at(370, 150, accessPoint(), 1.6),
  ),
  'quick-card/extend-switch': scene(
    at(100, 150, powerAdapter, 1.4),
    cord('M140 150H240'),
    at(380, 150, networkSwitch(), 1.4),
  ),
  'quick-card/extend-stack': scene(at(280, 150, stack, 1.2), wire('M412 70H450V230H412M412 142H432V158H412')),
  'quick-card/extend-over-the-air-mesh': scene(
    at(130, 170, accessPoint(), 1.2),
    at(260, 170, waves, 1.3),
    at(430, 170, halo(170, 170)),
    at(430, 170, accessPoint(), 1.2),
  ),
  'quick-card/extend-over-the-air-ap': scene(
    at(120, 150, powerAdapter, 1.4),
    cord('M160 150H260'),
    at(320, 150, accessPoint(), 1.5),
    at(450, 150, waves, 1.4),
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
  'social-login/weibo/Sina_Weibo.svg': {
    width: 64,
    height: 64,
    drawing: `<ellipse cx="28" cy="40" rx="21" ry="15" fill="#e6162d"/><ellipse cx="27" cy="41" rx="14" ry="10" fill="#fff"/>
      <circle cx="26" cy="42" r="6" fill="#222"/><g fill="none" stroke="#f5a623" stroke-width="5" stroke-linecap="round">
      <path d="M39 10a19 19 0 0 1 17 23M40 20a10 10 0 0 1 8 11"/></g>`,
  },
};

/** Those that the partner's edition has instead. */
export const partnerPictures = { logo: logo('Vantor') };
