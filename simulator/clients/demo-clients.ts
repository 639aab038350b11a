/*
 * Holds the start data for the clients of a simulated site as plain tables. The name lists pair a
 * kind of client with the name that it reports, while the plug tables are keyed by device name and
 * say which port carries which network and which clients. One helper turns a list of people into
 * plugs on consecutive ports. The tables are built once, when the module loads, so the list of
 * people and the helper have to be declared above the tables that use them.
 */
import type { ClientKindName } from './client-kinds.ts';

/** A client of a site's start data: what it is and what it calls itself. Some give no name. */
export type DemoClient = [kind: ClientKindName, name: string | null];

/**
 * The order matters, because users take people by position. The first sixteen, Ana to Priya, have
 * a desk on the first floor, so inserting a name near the top moves others to different ports.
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
 * Code that shows these names has to cope with null, which occurs once for the iPhones and once
 * for the Android phones.
 */
export const strangers: DemoClient[] = [
  ['iphone', 'iPhone'],
  ['iphone', 'iPhone 15'],
  ['iphone', null],
  ['android', 'Galaxy S23'],
  ['android', 'Pixel 8'],
  ['android', 'Redmi Note 12'],
  ['android', null],
  ['tablet', 'iPad'],
  ['macbook', 'MacBook Air'],
  ['laptop', 'LAPTOP-7F3K2'],
  ['console', 'Xbox Series S'],
];

export const things: DemoClient[] = [
  ['speaker', 'Lobby speaker'],
  ['speaker', 'Canteen speaker'],
  ['speaker', 'Terrace speaker'],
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

/** What is plugged in where: the ports of a device, by its name, and the network that they are on. */
export type Plug = [ports: number | number[], network: string, ...clients: DemoClient[]];

/**
 * Puts two clients on one port per person, a telephone and a desktop. With 7 as the first port,
 * Ana gets port 7 with "Ana's telephone" and "ANA-PC", and Bilal gets port 8.
 */
const telephones = (first: number, names: string[]) =>
  names.map((name, index): Plug => [
    first + index,
    'staff',
    ['telephone', `${name}'s telephone`],
    ['desktop', `${name.toUpperCase()}-PC`],
  ]);

/**
 * The sixteen people on the first floor take up ports 7 to 22, which is why the printer there
 * begins at 23. Adding a person would collide with it. A list such as [41, 42] is one client on
 * two ports, whereas port 21 of the ground floor has three clients behind one port.
 */
export const officePlugs: Record<string, Plug[]> = {
  'Server room top': [
    [1, 'management', ['server', 'Door controller']],
    [2, 'staff', ['server', 'File server']],
    [3, 'voice', ['server', 'Telephone exchange']],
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
    [2, 'management', ['oldDevice', 'Humidity logger']],
  ],
  'Workshop left': [[1, 'staff', ['desktop', 'WORKSHOP-PC']]],
  'Workshop right': [[1, 'media', ['oldDevice', 'Laser cutter']]],
  "Director's office": [[1, 'staff', ['telephone', "Director's telephone"]]],
};

/**
 * Uses ports 2 to 4, so whatever is added to the same device has to begin at 5.
 */
const fewPlugs: Plug[] = [
  [2, 'management', ['till', 'Till']],
  [3, 'management', ['printer', 'Office printer']],
  [4, 'management', ['telephone', 'Telephone']],
];

/**
 * The reading room adds Ada on port 5 and Boris on port 6 to the common plugs. It copies the
 * common list, but the back office switch refers to that very array, so changing it in place would
 * affect both.
 */
export const otherPlugs: Record<string, Plug[]> = {
  'Back office switch': fewPlugs,
  'Reading room': [...fewPlugs, ...telephones(5, ['Ada', 'Boris'])],
  'Control room': [
    [17, 'management', ['server', 'Ticket server']],
    [18, 'management', ['screen', 'Foyer screen']],
    [19, 'management', ['camera', 'Stage camera']],
  ],
};
