/**
 * The parts of the pictures, in the size in which phones show them. Each part is drawn around its own centre and placed
 * with `at`. The pictures must be visible on light and dark pages, so their colours are neither very light nor very
 * dark.
 */

export const accent = '#ff8300';
export const good = '#46bd5b';
export const amber = '#ffb027';
const outline = '#9aa7b4';
const shade = '#d9e0e7';
const socket = '#55626f';
const metal = '#7f8c98';
const blue = '#2e7cbe';

/** The gradients that `fill` refers to. The casing of a device is lit from above. */
export const fills = `<linearGradient id="casing" x2="0" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#e8edf2"/></linearGradient>`;

export const at = (x: number, y: number, drawing: string, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

const repeat = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

const rectangle = (width: number, height: number, radius: number, look: string) =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="${radius}" ${look}/>`;

/** The casing of a device. Its outline has the same width at any size. */
const casing = (width: number, height: number, radius: number) =>
  rectangle(
    width,
    height,
    radius,
    `fill="url(#casing)" stroke="${outline}" stroke-width="1.5" vector-effect="non-scaling-stroke"`,
  );

/** An RJ45 socket, 9 wide and 8 high. */
const jack = (x: number, y: number, colour = socket) =>
  `<path d="M${x} ${y + 8}V${y + 2.5}h2V${y}h5v2.5h2V${y + 8}Z" fill="${colour}"/>`;

const light = (x: number, y: number, colour = good) => `<circle cx="${x}" cy="${y}" r="2.5" fill="${colour}"/>`;

/** A light that changes between green and amber. */
export const standByLight = (x: number, y: number) =>
  at(
    x,
    y,
    `<circle r="7.5" fill="${amber}" opacity=".3"/><path d="M0-4.5a4.5 4.5 0 0 0 0 9Z" fill="${good}"/><path d="M0-4.5a4.5 4.5 0 0 1 0 9Z" fill="${amber}"/>`,
  );

export const accessPoint = (state = light(0, 17)) =>
  `${casing(72, 72, 22)}<circle r="26" fill="none" stroke="${shade}" stroke-width="2"/>${state}`;

export const squareAccessPoint = `${casing(72, 72, 11)}<path d="M-35 15H35" stroke="${shade}" stroke-width="2"/>${light(0, 25)}`;

/** An outdoor access point, with its cables at the bottom. */
export const outdoorAccessPoint = `<path d="M-15 38v5M0 38v5M15 38v5" stroke="${metal}" stroke-width="7" stroke-linecap="round"/>
  ${casing(58, 78, 15)}<path d="M-28 18H28" stroke="${shade}" stroke-width="2"/>${light(0, 28)}`;

/** A desktop access point with ports. The first one is for the Internet. */
export const deskAccessPoint = (state = light(0, -14)) =>
  `${casing(92, 72, 16)}<path d="M-45 7H45" stroke="${shade}" stroke-width="2"/>${state}
  ${repeat(4, (i) => jack(-32.5 + i * 18.7, 17, i ? socket : blue))}`;

export const gateway = (ports: number) =>
  `${casing(124, 40, 9)}${light(-50, 0)}${light(-41, 0)}
  ${repeat(ports, (i) => jack(46 - (ports - 1 - i) * 14 - (i ? 0 : 8), -4, i ? socket : blue))}`;

export const networkSwitch = (state = light(-57, -6) + light(-57, 6)) =>
  `${casing(132, 40, 6)}${state}
  ${repeat(8, (i) => {
    const x = -48 + i * 10.5 + (i > 3 ? 4 : 0);
    return jack(x, -11) + `<g transform="scale(1 -1)">${jack(x, -11)}</g>`;
  })}
  ${repeat(2, (i) => `<rect x="46" y="${i ? 3 : -11}" width="13" height="8" rx="1.5" fill="${socket}"/>`)}`;

export const stack = repeat(3, (i) => at(0, (i - 1) * 42, networkSwitch()));

export const unknownDevice = `${rectangle(72, 72, 15, `fill="none" stroke="${outline}" stroke-width="2.5" stroke-dasharray="8 6"`)}
  <text y="16" text-anchor="middle" font-size="46" fill="${outline}">?</text>`;

const lobes = `<circle cx="-20" cy="7" r="14"/><circle cx="-3" cy="-6" r="19"/><circle cx="19" cy="4" r="17"/><path d="M-20 0H19V21H-20Z"/>`;

export const internet = `<g fill="${blue}" stroke="${blue}" stroke-width="3">${lobes}</g><g fill="#d8e8f6">${lobes}</g>
  <g fill="none" stroke="${blue}" stroke-width="1.5"><circle cy="1" r="11"/><ellipse cy="1" rx="5" ry="11"/><path d="M-11 1H11"/></g>`;

/** The modem of the Internet provider. */
export const modem = `${casing(56, 36, 7)}${repeat(3, (i) => light(-16 + i * 9, 0, blue))}`;

type Point = readonly [x: number, y: number];

const line = (colour: string, points: Point[]) => {
  const corners = points.slice(1, -1).map(([x, y], i) => {
    const end = ([toX, toY]: Point) => `${x + Math.sign(toX - x) * 12} ${y + Math.sign(toY - y) * 12}`;
    return `L${end(points[i])}Q${x} ${y} ${end(points[i + 2])}`;
  });
  return `<path d="M${points[0].join(' ')}${corners.join('')}L${points.at(-1)!.join(' ')}" fill="none" stroke="${colour}" stroke-width="3"/>`;
};

/**
 * A line from the centre of one part to the centre of another, with rounded corners. The parts are drawn on top of its
 * ends.
 */
export const cable = (...points: Point[]) => line(blue, points);
export const powerCord = (...points: Point[]) => line(metal, points);

export const powerAdapter = `<path d="M18-7h12M18 7h12" stroke="${metal}" stroke-width="3.5" stroke-linecap="round"/>
  ${casing(38, 36, 8)}<path d="m3-11-10 13h6l-2 9 10-13h-6Z" fill="${amber}"/>`;

const arc = (radius: number, from: number, to: number) => {
  const point = (angle: number) => {
    const radians = (angle * Math.PI) / 180;
    return `${(radius * Math.cos(radians)).toFixed(2)} ${(radius * Math.sin(radians)).toFixed(2)}`;
  };
  return `M${point(from)}A${radius} ${radius} 0 ${to - from > 180 ? 1 : 0} 1 ${point(to)}`;
};

/** Arcs around a common centre. Angles are in degrees, clockwise from the right. */
export const arcs = (radii: number[], from: number, to: number) =>
  `<path d="${radii.map((radius) => arc(radius, from, to)).join('')}" fill="none" stroke-linecap="round"/>`;

/** Radio waves to the right. */
export const waves = (radii: number[], from = -24, to = 24) =>
  `<g stroke="${accent}" stroke-width="3">${arcs(radii, from, to)}</g>`;

/** Highlights the device that a picture is about. The numbers are its size and the radius of its corners. */
export const marked = (device: string, width = 72, height = 72, radius = 22) =>
  `${rectangle(width + 14, height + 14, radius + 7, `fill="${accent}" opacity=".28"`)}${device}
  ${rectangle(width, height, radius, `fill="none" stroke="${accent}" stroke-width="3"`)}`;

const serialNumber = 'TVAP1001';

/** The serial number as Code 128: the widths of the bars and gaps in turn. */
const barcode = '2112142133113111231113233131211131412213122221224211122331112';

/** The serial number as a QR code: the pixels of each row as bits. */
const qrCode =
  '1fc47f 104641 175c5d 17565d 175f5d 105d41 1fd57f 001300 17c17c 121124 16d299 030833 0eea98 0017ee 1fc962 105be4 175936 175920 1756a8 10442d 1fd2a4';

/** A code inside the frame of the camera. */
const scanned = (width: number, height: number, code: string) => {
  const [right, bottom] = [width / 2 + 9, height / 2 + 9];
  const corners = [-1, 1].flatMap((x) =>
    [-1, 1].map((y) => `M${x * (right - 14)} ${y * bottom}H${x * right}V${y * (bottom - 14)}`),
  );
  return `${code}<path d="${corners.join('')}" fill="none" stroke="${accent}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`;
};

const label = (texts: string) => `${casing(280, 140, 10)}<g fill="${socket}" font-size="13">${texts}</g>`;

export const barcodeLabel = `${label(`<text x="-112" y="-42">S/N ${serialNumber}</text>`)}
  ${at(0, 14, scanned(224, 56, `<path d="M-112 0H112" stroke="${socket}" stroke-width="56" stroke-dasharray="${[...barcode].map((width) => +width * 2).join(' ')}"/>`))}`;

export const qrLabel = `${label(`<text x="-112" y="-4">S/N</text><text x="-112" y="16">${serialNumber}</text>`)}
  ${at(
    66,
    0,
    scanned(
      84,
      84,
      `<path transform="translate(-42 -42) scale(4)" fill="${socket}" d="${qrCode
        .split(' ')
        .flatMap((row, y) => repeat(21, (x) => ((parseInt(row, 16) >> (20 - x)) & 1 ? `M${x} ${y}h1v1h-1Z` : '')))
        .join('')}"/>`,
    ),
  )}`;
