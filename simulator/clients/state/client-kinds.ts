/*
 * Describes the kinds of client that a site can have: their traits and their habits in traffic. A
 * new client takes its traits from here, while the rates and interests go to its traffic. The
 * traits then steer other rules, such as which networks a client uses, whether it needs power from
 * its port and how its health is reported. Interests are shares by category that add up to 1 in
 * each table. Some kinds refer to the same interests object, so it shouldn't be changed in place.
 */
import type {
  ApiEthernetSpeed,
  ApiOperatingSystem,
  ApiPoeClass,
  ApiSharedServiceType,
  ApiWirelessProtocol,
} from '../../../src/common/vocabulary/api-enums.ts';
import type { Habits } from './traffic.ts';

/** The properties of a kind of client, such as "telephone". */
export interface ClientKind extends Habits {
  /**
   * Missing for kinds such as sensors, printers and telephones, so records have to allow for
   * undefined.
   */
  detectedOs?: ApiOperatingSystem;
  /**
   * Prefers the tagged voice networks of its port to the untagged network.
   */
  isVoiceDevice?: boolean;
  /**
   * Makes the client use the tagged networks of its port along with the untagged one, and be
   * reported as infrastructure instead of edge.
   */
  isInfrastructure?: boolean;
  /**
   * Has the same effect on the networks as `isInfrastructure`, but leaves the reported type as
   * edge.
   */
  usesTaggedNetworks?: boolean;
  /**
   * Such a client is in a network but shows no IP address.
   */
  isWithoutAddress?: boolean;
  /**
   * Leaves the health undefined while the client is online. Offline is still reported.
   */
  isUnmeasured?: boolean;
  /** The newest wireless standard that the client supports. The default is 802.11ax. */
  standard?: ApiWirelessProtocol;
  /**
   * What the client draws from its port, in milliwatts. With a figure here, trouble with the power
   * supply of a port costs the client its link there. Without one, the client counts as having its
   * own supply.
   */
  powerInMilliwatts?: number;
  poeClass?: ApiPoeClass;
  maxSpeed?: ApiEthernetSpeed;
  /**
   * If missing, a new client gets an empty list.
   */
  services?: ApiSharedServiceType[];
}

/**
 * Decimal, not 1024: 90 * kilobit is 90,000 bits.
 */
const kilobit = 1000;
/**
 * The shares add up to 1, so raising one means lowering another. The same holds for the tables
 * below.
 */
const phoneInterests: Habits['interests'] = {
  'social-network': 0.34,
  streaming: 0.28,
  'instant-messaging-and-email': 0.14,
  web: 0.12,
  'news-and-media': 0.06,
  unknown: 0.06,
};
/** The habits of a guest who looks at content that many sites block. */
export const secretInterests: Habits['interests'] = {
  streaming: 0.4,
  web: 0.2,
  'adult-content': 0.2,
  'explicit-content': 0.1,
  'malicious-and-risk': 0.1,
};
const workInterests: Habits['interests'] = {
  productivity: 0.4,
  'business-and-economy': 0.2,
  'instant-messaging-and-email': 0.14,
  web: 0.12,
  utilities: 0.1,
  'government-and-politics': 0.04,
};
const leisureInterests: Habits['interests'] = {
  streaming: 0.44,
  'kids-and-family': 0.06,
  web: 0.16,
  gaming: 0.12,
  shopping: 0.08,
  'sports-and-recreation': 0.06,
  education: 0.04,
  lifestyle: 0.04,
};
/**
 * A single category with the full share, for the kinds that are plugged in.
 */
const wired = { wired: 1 };

/**
 * `satisfies` checks every entry against `ClientKind` but keeps the literal keys, from which the
 * type of the names is derived. A plain type annotation would widen them to string. Downstream is
 * towards the client, so a camera, which mostly sends, has 4 kilobits down and 1800 up.
 */
export const clientKinds = {
  iphone: { detectedOs: 'iPhone', downstream: 90 * kilobit, upstream: 14 * kilobit, interests: phoneInterests },
  android: { detectedOs: 'Android', downstream: 80 * kilobit, upstream: 12 * kilobit, interests: phoneInterests },
  tablet: {
    detectedOs: 'iPad',
    standard: '802.11ac',
    downstream: 160 * kilobit,
    upstream: 12 * kilobit,
    interests: leisureInterests,
  },
  macbook: { detectedOs: 'OS X', downstream: 220 * kilobit, upstream: 60 * kilobit, interests: workInterests },
  laptop: { detectedOs: 'Windows', downstream: 200 * kilobit, upstream: 50 * kilobit, interests: workInterests },
  console: {
    detectedOs: 'Xbox',
    standard: '802.11ac',
    downstream: 600 * kilobit,
    upstream: 30 * kilobit,
    interests: { gaming: 1 },
  },
  speaker: {
    detectedOs: 'Linux',
    standard: '802.11n',
    downstream: 120 * kilobit,
    upstream: 2 * kilobit,
    interests: { streaming: 1 },
    services: ['sonos', 'spotify'],
  },
  assistant: {
    detectedOs: 'Linux',
    standard: '802.11ac',
    downstream: 8 * kilobit,
    upstream: 2 * kilobit,
    interests: { utilities: 1 },
    services: ['smart-speaker', 'googlecast'],
  },
  sensor: { standard: '802.11n', downstream: 1 * kilobit, upstream: 3 * kilobit, interests: { utilities: 1 } },
  wirelessScreen: {
    detectedOs: 'AppleTV',
    standard: '802.11ac',
    downstream: 900 * kilobit,
    upstream: 10 * kilobit,
    interests: { streaming: 1 },
    services: ['airplay'],
  },
  telephone: {
    isVoiceDevice: true,
    powerInMilliwatts: 4200,
    downstream: 20 * kilobit,
    upstream: 20 * kilobit,
    interests: wired,
  },
  printer: { downstream: 3 * kilobit, upstream: 1 * kilobit, interests: wired, services: ['airprint', 'DLNA Print'] },
  screen: {
    detectedOs: 'Android',
    downstream: 1500 * kilobit,
    upstream: 10 * kilobit,
    interests: wired,
    services: ['googlecast', 'DIAL', 'DLNA Media'],
  },
  storage: {
    detectedOs: 'Linux',
    downstream: 900 * kilobit,
    upstream: 1400 * kilobit,
    interests: wired,
    services: ['sharing', 'itunes', 'remote-management'],
  },
  desktop: { detectedOs: 'Win 10', downstream: 180 * kilobit, upstream: 40 * kilobit, interests: wired },
  till: { detectedOs: 'Linux', downstream: 6 * kilobit, upstream: 5 * kilobit, interests: wired },
  server: { detectedOs: 'Win Server', downstream: 300 * kilobit, upstream: 700 * kilobit, interests: wired },
  camera: {
    detectedOs: 'Linux',
    powerInMilliwatts: 6800,
    downstream: 4 * kilobit,
    upstream: 1800 * kilobit,
    interests: wired,
  },
  lights: { powerInMilliwatts: 9000, downstream: 1 * kilobit, upstream: 1 * kilobit, interests: wired },
  doorSensor: { powerInMilliwatts: 2500, downstream: 1 * kilobit, upstream: 1 * kilobit, interests: wired },
  intercom: {
    powerInMilliwatts: 5000,
    poeClass: '802.3af Class 0',
    downstream: 2 * kilobit,
    upstream: 2 * kilobit,
    interests: wired,
  },
  heatedCamera: { powerInMilliwatts: 36_000, downstream: 4 * kilobit, upstream: 2500 * kilobit, interests: wired },
  videoBar: { powerInMilliwatts: 46_000, downstream: 900 * kilobit, upstream: 900 * kilobit, interests: wired },
  lightPanel: { powerInMilliwatts: 58_000, downstream: 1 * kilobit, upstream: 1 * kilobit, interests: wired },
  wallDisplay: { powerInMilliwatts: 68_000, downstream: 1500 * kilobit, upstream: 10 * kilobit, interests: wired },
  plainSwitch: { isInfrastructure: true, downstream: 2 * kilobit, upstream: 2 * kilobit, interests: wired },
  oldDevice: { maxSpeed: 'mbps100', downstream: 1 * kilobit, upstream: 1 * kilobit, interests: wired },
  controller: { maxSpeed: 'mbps10', downstream: 1 * kilobit, upstream: 1 * kilobit, interests: wired },
} satisfies Record<string, ClientKind>;

/**
 * Follows the keys above, so a new kind can be used in the start data as soon as it has an entry.
 */
export type ClientKindName = keyof typeof clientKinds;
