/** What the pictures are made of. Every part is drawn around its own centre and placed by `at`. */

const body = '#fbfcfd';
const edge = '#9aa7b4';
const shade = '#dfe5eb';
const socket = '#55626f';
const cable = '#2e7cbe';
export const accent = '#ff8300';
export const good = '#46bd5b';
export const amber = '#ffb027';

export const at = (x: number, y: number, drawing: string, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

const box = (width: number, height: number, radius: number, fill = body) =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" stroke="${edge}" stroke-width="3"/>`;

const repeat = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

/** An RJ45 socket, 14 wide. */
const jack = (x: number, y: number, fill = socket) =>
  `<path d="M${x} ${y + 13}V${y + 4}h3V${y}h8v4h3v9Z" fill="${fill}"/>`;

const light = (x: number, y: number, colour = good, radius = 4) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`;

/** A light that changes between two colours, with its glow. */
export const standByLight = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="26" fill="${amber}" opacity=".25"/>
  <path d="M${x} ${y - 13}a13 13 0 0 0 0 26Z" fill="${good}"/><path d="M${x} ${y - 13}a13 13 0 0 1 0 26Z" fill="${amber}"/>`;

export const accessPoint = (state = light(0, 30)) =>
  `${box(120, 120, 38)}<circle r="44" fill="none" stroke="${shade}" stroke-width="4"/>${state}`;

export const squareAccessPoint = `${box(124, 124, 20)}<path d="M-62 22H62" stroke="${shade}" stroke-width="4"/>${light(0, 40)}`;

export const outdoorAccessPoint = `<path d="M62-74V86" stroke="${edge}" stroke-width="12" stroke-linecap="round"/>
  <path d="M40-20h26M40 30h26" stroke="${socket}" stroke-width="9"/>
  ${box(92, 150, 26)}<path d="M-46 40H46" stroke="${shade}" stroke-width="4"/>${light(0, 56)}
  <path d="M-18 75v14M0 75v14M18 75v14" stroke="${socket}" stroke-width="8" stroke-linecap="round"/>`;

/** An access point for the desk, with sockets of its own. */
export const deskAccessPoint = (state = light(0, -20)) =>
  `${box(150, 116, 26)}<path d="M-75 14H75" stroke="${shade}" stroke-width="4"/>${state}
  ${repeat(4, (i) => jack(-52 + i * 30, 28, i ? socket : cable))}`;

export const gateway = (ports: number) =>
  `${box(200, 70, 14)}${light(-80, -16)}${light(-66, -16)}
  ${repeat(ports, (i) => jack(-60 + i * 26 + (i ? 14 : 0), 6, i ? socket : cable))}`;

export const networkSwitch = (state = light(-92, -14)) =>
  `${box(220, 62, 8)}${state}${light(-92, 4)}
  ${repeat(16, (i) => jack(-72 + (i % 8) * 17 + (i % 8 > 3 ? 6 : 0), i < 8 ? -18 : 4))}
  <rect x="80" y="-18" width="18" height="12" rx="2" fill="${socket}"/><rect x="80" y="4" width="18" height="12" rx="2" fill="${socket}"/>`;

export const stack = repeat(3, (i) => at(0, (i - 1) * 66, networkSwitch()));

export const unknownDevice = `<rect x="-70" y="-70" width="140" height="140" rx="24" fill="none" stroke="${edge}" stroke-width="5" stroke-dasharray="14 11"/>
  <path d="M-20-18c0-28 42-28 42-1 0 19-22 18-22 39" fill="none" stroke="${edge}" stroke-width="10" stroke-linecap="round"/><circle cy="42" r="7" fill="${edge}"/>`;

export const internet = `<path d="M-46 32a30 30 0 0 1-4-60 42 42 0 0 1 80-10 36 36 0 0 1 14 70Z" fill="#d8e8f6" stroke="${cable}" stroke-width="4" stroke-linejoin="round"/>
  <g fill="none" stroke="${cable}" stroke-width="3"><circle cy="-4" r="21"/><ellipse cy="-4" rx="9" ry="21"/><path d="M-21-4h42"/></g>`;

export const modem = `${box(84, 56, 10, '#eef1f4')}${light(-26, 0, cable)}${light(-12, 0, cable)}${light(2, 0, cable)}`;

/** The arcs of a wireless link, opening to the right. */
export const waves = `<g fill="none" stroke="${accent}" stroke-width="6" stroke-linecap="round">
  <path d="M-14-14a20 20 0 0 1 0 28M2-26a38 38 0 0 1 0 52M18-38a56 56 0 0 1 0 76"/></g>`;

export const wire = (path: string) =>
  `<path d="${path}" fill="none" stroke="${cable}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A power adapter with its plug to the left and the cord leaving to the right. */
export const powerAdapter = `<path d="M-44-10h16M-44 10h16" stroke="${socket}" stroke-width="6" stroke-linecap="round"/>
  ${box(56, 48, 10, '#48545f')}<path d="m5-15-14 18h9l-4 13 14-18h-9Z" fill="${amber}"/>`;

export const cord = (path: string) =>
  `<path d="${path}" fill="none" stroke="#48545f" stroke-width="5" stroke-linecap="round"/>`;

/** Marks the device that a picture is about. */
export const halo = (width: number, height: number) =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="30" fill="${accent}" opacity=".16"/>`;

/** The label on the back of a device, with a code on it and the frame of a camera that reads it. */
const label = (code: string, frame: string) =>
  `${box(300, 180, 14)}<path d="M-126-62h110M-126-44h70" stroke="${shade}" stroke-width="8" stroke-linecap="round"/>
  ${code}<path d="${frame}" fill="none" stroke="${accent}" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>`;

export const barcodeLabel = label(
  `<path d="M0 22H220" transform="translate(-110 0)" stroke="${socket}" stroke-width="70"
    stroke-dasharray="6 4 2 5 3 3 8 4 2 3 5 6 2 2 9 3 4 5"/>`,
  'M-134-8v-20h20M134-8v-20h-20M-134 50v20h20M134 50v20h-20',
);

const finder = (x: number, y: number) => `M${x} ${y}h35v35h-35Zm5 5v25h25v-25Zm7 7h11v11h-11Z`;

/** The fields of a code between the corner marks, dark in no order. */
const fields = repeat(21 * 21, (i) => {
  const [x, y] = [i % 21, Math.floor(i / 21)];
  const isCorner = (x < 8 && y < 8) || (x > 12 && y < 8) || (x < 8 && y > 12);
  return isCorner || (x * y + x * 7 + y * 3 + ((x * x) % 5)) % 2 ? '' : `M${x * 5} ${y * 5}h5v5h-5Z`;
});

export const qrLabel = label(
  `<path transform="translate(20 -52)" d="${fields}${finder(0, 0)}${finder(70, 0)}${finder(0, 70)}" fill="${socket}"
    fill-rule="evenodd"/>`,
  'M6-46v-20h20M139-46v-20h-20M6 47v20h20M139 47v20h-20',
);
