/*
 * Supplies the start data of five sites as plain lists of devices, together with the shape in
 * which such lists are written. Entries refer to each other by name, not by id, so a name in
 * `cables` or `mesh` has to match an entry of the same list exactly. Each connection is written
 * down at just one of its ends. The office is spelled out by hand, whereas the crowded site is
 * generated from lists of names whose order decides the port numbers.
 */
import type { Port, Transceiver, Trunk } from '../../ports/state/ports.ts';
import type { Device } from './device.ts';

/** A device of the start data. */
export interface DemoDevice extends Partial<Omit<Device, 'ports' | 'trunks' | 'mesh'>> {
  /**
   * Has to be unique within a list, because the cables and mesh links of other entries point to
   * it. Renaming a device means changing these references too.
   */
  name: string;
  /**
   * Decides which port numbers exist, so after a change of model the numbers in `cables`, `ports`,
   * `trunks` and `pulledPorts` have to be checked, as well as those in the cables of other entries
   * that lead here.
   */
  model: Device['model'];
  /** The cables: own port, name of the other device, port there. A cable without the last two leads out of the site. */
  cables?: [own: number, to?: string, port?: number][];
  /** The name of its stack. */
  stack?: string;
  /** Ports from which the cable to the next switch of the stack has been pulled out. */
  pulledPorts?: number[];
  /**
   * Holds a name where `Device` has a `parentId`, which is why the field is left out of the
   * inherited ones. The parent may have a mesh link itself: the bicycle shed depends on the car
   * park, which depends on the terrace, and only the terrace has a cable.
   */
  mesh?: [parent: string, snrInDb: number];
  /** The wireless networks that the device doesn't provide. */
  silentNetworks?: string[];
  /** Special properties of ports. */
  ports?: Record<number, Partial<Port>>;
  /** Link aggregations by their numbers. */
  trunks?: Record<number, Partial<Trunk> & { members: number[] }>;
}

/** The name in the start data for a stack without a name. */
export const nameless = 'nameless';

/**
 * Shared by both ends of the cable between port 49 of the first floor and port 25 of the ground
 * floor. The serial number is missing because it differs per transceiver; each port spreads this
 * object and adds its own.
 */
const fibre: Transceiver = {
  sfpSupportLevel: 'supported',
  sfpVendor: 'Tovanel',
  sfpType: '10GBASE-SR',
  sfpSku: 'TV-SFP-SR',
  sfpSkuDescription: '10G SFP+ LC SR 300 m multi-mode',
};

/**
 * Also used for the workshop switches, which are in no stack: the model only makes stacking
 * possible, while `stack` and `stackRole` put a switch into one.
 */
const stackable = 'DORNAK_24G_POE_2XGT_2SFP_370W';

/** An office on three floors. The switches in the server room form a stack. */
export const officeDevices: DemoDevice[] = [
  { name: 'Internet gateway', model: 'HAVRETTE', deviceRole: 'gateway' },
  {
    name: 'Server room top',
    model: stackable,
    stack: 'Server room',
    stackRole: 'conductor',
    location: 'Server room, rack 1',
    cables: [[24, 'Internet gateway', 1]],
    ports: { 24: { name: 'To the Internet' } },
    trunks: { 1: { members: [23] } },
  },
  {
    name: 'Server room middle',
    model: stackable,
    stack: 'Server room',
    stackRole: 'backup',
    location: 'Server room, rack 1',
    trunks: { 1: { members: [23] } },
  },
  {
    name: 'Server room bottom',
    model: 'DORNAK_48G_2XGT_2SFP',
    stack: 'Server room',
    stackRole: 'member1',
    location: 'Server room, rack 1',
    operationalState: 'down',
  },
  {
    name: 'Ground floor',
    model: 'CALVEX_24G_POE_4SFP_370W',
    location: 'Cupboard behind reception',
    cables: [
      [23, 'Server room top', 23],
      [24, 'Server room middle', 23],
      // Both ends are plugged into the same switch, which makes a loop.
      [19, 'Ground floor', 20],
    ],
    portMirroring: {
      isEnabled: true,
      destinationPortNumber: 18,
      sourceType: 'ports',
      sourcePortNumbers: [7, 8],
      directionType: 'both',
    },
    trunks: { 1: { members: [23, 24] } },
    ports: {
      1: { poePriority: 'critical', poePowerManagementMode: 'class-based' },
      2: { poePriority: 'critical' },
      7: { poePriority: 'high' },
      14: { name: 'Goods lift', isLinkFlapping: true },
      15: { name: 'Shop window lights', usePoeSchedule: true },
      16: { name: 'Gate camera', poeTrouble: 'fault' },
      17: { name: 'Old fax', userDeactivated: true },
      18: { name: 'Network analyser' },
      21: { unknownAddresses: ['0A:4C:19:7E:30:52'] },
      25: { transceiver: { ...fibre, sfpSerialNumber: 'TVSR0007731' } },
      26: {
        transceiver: { sfpSupportLevel: 'supportedButUnrecognized', sfpVendor: 'Opticore', sfpType: '1000BASE-SX' },
      },
      28: { transceiver: { sfpSupportLevel: 'notSupported', sfpVendor: 'Noname' } },
    },
  },
  {
    name: 'First floor',
    model: 'CALVEX_48G_POE_4SFP_370W',
    location: 'Copy room',
    cables: [[49, 'Ground floor', 25]],
    ports: {
      7: { accessControlEnabled: true },
      8: { accessControlEnabled: true, portControlType: 'clientBased' },
      9: { accessControlEnabled: true, portControlType: 'clientBased', macAuthenticationEnabled: true },
      49: { transceiver: { ...fibre, sfpSerialNumber: 'TVSR0007732' } },
    },
    trunks: { 2: { members: [41, 42], name: 'Backup storage', trunkType: 'lacp' } },
  },
  {
    name: 'Meeting rooms',
    model: 'BRANTEL_8G_POE_65W',
    cables: [[8, 'First floor', 48]],
    trunks: { 1: { members: [5, 6], name: 'Old video wall', userDeactivated: true } },
    ports: { 4: { name: 'Projector', poeTrouble: 'denied' } },
  },
  {
    name: 'Archive',
    model: 'BRANTEL_24G_2SFP',
    cables: [[25, 'Ground floor', 26]],
    ports: {
      25: {
        transceiver: { sfpSupportLevel: 'supportedButUnrecognized', sfpVendor: 'Opticore', sfpType: '1000BASE-SX' },
      },
    },
  },
  { name: 'Workshop left', model: stackable, location: 'Workshop', cables: [[24, 'Server room top', 22]] },
  { name: 'Workshop right', model: stackable, location: 'Workshop', cables: [[24, 'Server room middle', 22]] },
  { name: 'Reception', model: 'TRESSIK', cables: [[0, 'Ground floor', 1]] },
  { name: 'Lobby', model: 'OMBREL', cables: [[0, 'Ground floor', 2]] },
  { name: 'Canteen', model: 'FENWOLD', cables: [[0, 'Ground floor', 3]] },
  { name: 'Print room', model: 'CORVANE', cables: [[0, 'Ground floor', 4]], isUnderpowered: true },
  {
    name: 'Open-plan east',
    model: 'KESTRAV',
    cables: [[0, 'First floor', 1]],
    radioChannels: {
      '5ghz': { channelWidth: '40mhz', channels: [36, 44], minTxPower: '15dbm', maxTxPower: '18dbm' },
    },
  },
  { name: 'Open-plan west', model: 'HALWICK', cables: [[0, 'First floor', 2]], isUpToDate: false },
  {
    name: 'Design studio',
    model: 'ZORWIK',
    cables: [[0, 'First floor', 3]],
    useDeviceRadioBandMapping: true,
    radioBandMapping: '5ghz_and_6ghz',
  },
  { name: 'Library', model: 'MORVASH', cables: [[0, 'First floor', 4]], ledMode: 'led_quiet' },
  { name: 'Quiet room', model: 'LUNZET', cables: [[0, 'First floor', 5]], operationalState: 'down' },
  { name: 'Boardroom', model: 'RAVLINT', cables: [[0, 'Meeting rooms', 1]], ledMode: 'led_off' },
  { name: "Director's office", model: 'ELVARO', cables: [[0, 'First floor', 6]] },
  { name: "Caretaker's flat", model: 'OSSALIN', cables: [[0, 'Ground floor', 5]] },
  { name: 'Terrace', model: 'PYRRANE', cables: [[0, 'Ground floor', 6]] },
  { name: 'Car park', model: 'DRUVELL', mesh: ['Terrace', 21] },
  { name: 'Bicycle shed', model: 'TAMSOCK', mesh: ['Car park', 13] },
  {
    name: 'Workshop store',
    model: stackable,
    location: 'Workshop',
    cables: [[24, 'Server room top', 21]],
    ports: { 3: { name: 'Door bell', poeTrouble: 'fault' } },
  },
];

/**
 * One chain: the front door is on port 1 of the switch, whose port 8 leads to the router. The
 * router has a model that the office uses without a `deviceRole`, so it is this role and not the
 * model that makes it the gateway.
 */
export const smallDevices: DemoDevice[] = [
  { name: 'Router', model: 'ELVARO', deviceRole: 'gateway' },
  { name: 'Back office switch', model: 'BRANTEL_8G_POE_65W', cables: [[8, 'Router', 1]] },
  { name: 'Front door', model: 'TRESSIK', cables: [[0, 'Back office switch', 1]] },
];

/**
 * No entry has the role of gateway, so this covers a site where looking for one finds nothing.
 * `newDevice` gives even switches the role "accessPoint", so the role doesn't tell what kind of
 * device it is.
 */
export const wiredDevices: DemoDevice[] = [
  { name: 'Reading room', model: 'CALVEX_24G_POE_4SFP_195W' },
  { name: 'Stacks', model: 'BRANTEL_24G_2SFP', cables: [[24, 'Reading room', 24]] },
];

/**
 * The only list without any cable. The two devices are linked by mesh alone, and as in the wired
 * site, none is marked as the gateway.
 */
export const wirelessDevices: DemoDevice[] = [
  { name: 'Counter', model: 'OMBREL' },
  { name: 'Garden', model: 'PYRRANE', mesh: ['Counter', 31] },
];

/**
 * The position of a hall is its port on the control room switch: the foyer gets port 1 and the
 * restaurant port 8. Port 9 belongs to the entrance, so a ninth hall would collide with it. The
 * names also serve as prefixes for the access points. Eight halls with seven devices each, plus
 * the four single entries, make the 60 devices.
 */
const halls = ['Foyer', 'Hall A', 'Hall B', 'Hall C', 'Auditorium', 'Gallery', 'Press room', 'Restaurant'];
/**
 * Spread into the access points for staff, the entrance and the car park. Spreading copies only
 * the reference, so these entries share one array, and changing it in place would affect them all.
 */
const forCrew = { silentNetworks: ['visitor-wifi'] };
/**
 * Takes ports 3 to 6 of each hall switch, after the two access points for visitors on 1 and 2.
 * Port 8 leads to the control room, so there is room for a fifth name on port 7, but not for a
 * sixth.
 */
const backstage = ['stage', 'office', 'store', 'kitchen'];

/** 60 devices. Each hall has a switch and six access points: two for visitors and four for staff. */
export const crowdedDevices: DemoDevice[] = [
  { name: 'Internet gateway', model: 'JOLVANE', deviceRole: 'gateway' },
  { name: 'Control room', model: 'DORNAK_48G_POE_2XGT_2SFP_600W', cables: [[48, 'Internet gateway', 1]] },
  ...halls.flatMap((name, index): DemoDevice[] => [
    { name, model: 'CALVEX_8G_POE_2SFP_124W', cables: [[8, 'Control room', index + 1]] },
    { name: `${name} left`, model: 'RAVLINT', cables: [[0, name, 1]] },
    { name: `${name} right`, model: 'ZORWIK', cables: [[0, name, 2]] },
    ...backstage.map((room, place): DemoDevice => {
      // For "store" in "Hall B", `place` is 2, which gives "Hall B store" on port 5 of the switch
      // "Hall B". The declared return type lets the cable be checked as a tuple instead of a plain
      // array.
      return { name: `${name} ${room}`, model: 'FENWOLD', cables: [[0, name, 3 + place]], ...forCrew };
    }),
  ]),
  { name: 'Entrance', model: 'PYRRANE', cables: [[0, 'Control room', 9]], ...forCrew },
  { name: 'Car park', model: 'DRUVELL', mesh: ['Entrance', 24], ...forCrew },
];
