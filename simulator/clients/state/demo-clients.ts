/*
 * Start data for the clients of a site, written as short tuples instead of full client objects.
 * Some lists are flat, while wired equipment is grouped into plugs under the name of a device, and
 * each plug ties ports and networks to the clients behind them. A tuple names a kind and overrides
 * just the properties in which the client differs from it. The staff names feed the telephone
 * plugs, so the order of that list decides who sits on which port.
 */
import { type ClientKind, type ClientKindName, secretInterests } from './client-kinds.ts';

/** A client of the start data: its kind, its name if it has one, and special properties. */
export type DemoClient = [kind: ClientKindName, name: string | null, special?: Partial<ClientKind>];

/**
 * The first 16 names also get a telephone and a computer on the "First floor" device, through the
 * slice in officePlugs. Inserting or moving a name among them shifts the ports of everyone after
 * it.
 */
export const staff = [
  'Ana',
  'Bilal',
  'Carla',
  'Dmitri',
  'Elif',
  'Femi',
  'Greta',
  'Hugo',
  'Ines',
  'Jonas',
  'Keiko',
  'Liam',
  'Maya',
  'Noor',
  'Oscar',
  'Priya',
  'Quentin',
  'Rosa',
  'Samir',
  'Tilda',
  'Umar',
  'Vera',
  'Wendell',
  'Yara',
  'Zoé',
];

/**
 * A null leaves the client without a name, and the usage ranking then shows the MAC address
 * instead.
 */
export const strangers: DemoClient[] = [
  ['iphone', 'iPhone'],
  ['iphone', 'iPhone 15'],
  ['iphone', null],
  ['android', 'Galaxy S23'],
  ['android', 'Pixel 8'],
  ['android', 'Redmi Note 12'],
  ['android', null, { interests: secretInterests }],
  ['tablet', 'iPad'],
  ['macbook', 'MacBook Air'],
  ['laptop', 'LAPTOP-7F3K2'],
  ['console', 'Xbox Series S'],
];

/** Guests that are always online. */
export const fixtures: DemoClient[] = [
  ['tablet', 'Info kiosk', { detectedOs: 'Win CE', standard: '802.11a' }],
  ['tablet', 'Book reader', { detectedOs: 'Kindle', isWithoutAddress: true }],
  ['tablet', 'Photo frame', { detectedOs: 'webOS', isUnmeasured: true }],
];

/**
 * The standards given here limit the bands: linkRates has 802.11g and 802.11b on 2.4 GHz alone, so
 * commonStandard finds nothing for them on 5 GHz. The scales also need a network with the legacy
 * 802.11b rates enabled.
 */
export const things: DemoClient[] = [
  ['speaker', 'Lobby speaker'],
  ['sensor', 'Stock scanner', { detectedOs: 'Windows Mobile', standard: '802.11g' }],
  ['sensor', 'Stock scales', { standard: '802.11b' }],
  ['assistant', 'Reception assistant'],
  ['wirelessScreen', 'Meeting room 1 screen'],
  ['wirelessScreen', 'Meeting room 2 screen'],
  ['sensor', 'Cold room sensor'],
  ['sensor', 'Heating control'],
  ['sensor', 'Front door lock'],
  ['sensor', 'Air quality sensor'],
  ['sensor', 'Visitor counter'],
  ['assistant', 'Canteen assistant'],
];

/**
 * What is plugged into a device of the start data: the ports, their networks (all but the first are tagged), and the
 * clients.
 */
export type Plug = [ports: number | number[], networks: string | string[], ...clients: DemoClient[]];

/**
 * Gives each name a port of its own, counting up from the first, with a telephone and a computer
 * sharing it. For example, 5 with Ada and Boris puts "Ada's telephone" and "ADA-PC" on port 5, and
 * Boris's pair on port 6. Nothing checks for overlaps, so the caller must keep the following ports
 * free.
 */
const telephones = (first: number, names: string[]) =>
  names.map((name, index): Plug => [
    first + index,
    'staff',
    ['telephone', `${name}'s telephone`],
    ['desktop', `${name.toUpperCase()}-PC`],
  ]);

/**
 * An array of ports is one plug with several cables, not several plugs: the backup storage is a
 * single client on ports 41 and 42. The 16 telephones from port 7 take ports 7 to 22, which is why
 * the first floor printer comes at 23.
 */
export const officePlugs: Record<string, Plug[]> = {
  'Server room top': [
    [1, 'management', ['server', 'Door controller']],
    [2, 'staff', ['server', 'File server']],
    [3, ['voice', 'staff'], ['server', 'Telephone exchange', { usesTaggedNetworks: true }]],
  ],
  'Server room middle': [[1, 'cameras', ['server', 'Camera recorder']]],
  'Ground floor': [
    [7, 'staff', ['telephone', 'Reception telephone'], ['desktop', 'RECEPTION-PC']],
    [8, 'payments', ['till', 'Reception till']],
    [9, 'payments', ['till', 'Canteen till']],
    [10, 'media', ['screen', 'Lobby screen']],
    [11, 'media', ['printer', 'Reception printer']],
    [12, 'cameras', ['camera', 'Entrance camera']],
    [13, 'cameras', ['camera', 'Car park camera']],
    [14, 'management', ['controller', 'Goods lift']],
    [15, 'media', ['lights', 'Shop window lights']],
    [16, 'cameras', ['camera', 'Gate camera']],
    [17, 'staff', ['oldDevice', 'Old fax']],
    [
      21,
      'staff',
      ['plainSwitch', 'Switch behind the counter'],
      ['desktop', 'COUNTER-PC'],
      ['printer', 'Label printer'],
    ],
  ],
  'First floor': [
    ...telephones(7, staff.slice(0, 16)),
    [23, 'media', ['printer', 'First floor printer']],
    [24, 'media', ['printer', 'Plotter']],
    [[41, 42], 'staff', ['storage', 'Backup storage']],
  ],
  'Meeting rooms': [
    [2, 'staff', ['telephone', 'Boardroom telephone']],
    [3, 'media', ['screen', 'Boardroom screen']],
    [4, 'media', ['camera', 'Projector']],
  ],
  Archive: [
    [1, 'staff', ['desktop', 'ARCHIVE-PC']],
    [2, 'management', ['oldDevice', 'Humidity logger', { isUnmeasured: true }]],
  ],
  'Workshop left': [[1, 'staff', ['desktop', 'WORKSHOP-PC']]],
  'Workshop right': [[1, 'media', ['oldDevice', 'Laser cutter', { isWithoutAddress: true }]]],
  "Director's office": [
    [1, 'staff', ['telephone', "Director's telephone"]],
    // Only the second port provides power.
    [[2, 3], 'staff', ['camera', 'Video conference']],
  ],
};

/**
 * Used by two devices below. The spread copies the list but not the plugs in it, so changing one
 * of them in place would change both devices.
 */
const fewPlugs: Plug[] = [
  [2, 'management', ['till', 'Till']],
  [3, 'management', ['printer', 'Office printer']],
  [4, 'management', ['telephone', 'Telephone']],
];

/**
 * In the reading room, the shared plugs take ports 2 to 4, so the telephones start at 5. In
 * "Assembly left", three clients share one plug with two ports.
 */
export const otherPlugs: Record<string, Plug[]> = {
  'Back office switch': fewPlugs,
  'Reading room': [...fewPlugs, ...telephones(5, ['Ada', 'Boris'])],
  Workbench: [
    [1, 'management', ['doorSensor', 'Gate contact']],
    [2, 'management', ['intercom', 'Old intercom']],
    [3, 'management', ['heatedCamera', 'Yard camera']],
    [4, 'management', ['videoBar', 'Meeting corner']],
    [5, 'management', ['lightPanel', 'Bench lights']],
    [6, 'management', ['wallDisplay', 'Wall display']],
    [7, 'management', ['controller', 'Lathe']],
  ],
  'Assembly left': [
    [[5, 6], 'management', ['storage', 'Drawings'], ['desktop', 'ASSEMBLY-PC'], ['laptop', 'SERVICE-LAPTOP']],
  ],
  'Control room': [
    [17, 'management', ['server', 'Ticket server']],
    [18, 'management', ['screen', 'Foyer screen']],
    [19, 'management', ['camera', 'Stage camera']],
  ],
};
