/*
 * Builds two lists of demo devices as plain data, one of unusual states and one of great size.
 * Cables name the device at the other end, so renaming a device means changing the cables that
 * mention it. In the large list, the core switch feeds four house switches with twelve devices
 * each: 2 + 4 * 13 = 54 devices.
 */
import { type DemoDevice, nameless } from './demo-devices.ts';

/**
 * Shared by both switches of the assembly stack, so that they keep the same model.
 */
const stackable = 'DORNAK_24G_POE_2XGT_2SFP_370W';
/**
 * Without `as const`, the state would widen to a plain string when it is spread into an entry.
 */
const down = { operationalState: 'down' } as const;

/** Rare cases. The router is broken, so all devices are connected to the router of the landlord. */
export const workshopDevices: DemoDevice[] = [
  { name: 'Burnt-out router', model: 'HAVRETTE', deviceRole: 'gateway', ...down },
  {
    name: 'Workbench',
    model: 'DORNAK_8G_4SR_POE_2XGT_2SFP_480W',
    cables: [[14]],
    ports: {
      1: { poePriority: 'critical' },
      2: { poePriority: 'high', poePowerManagementMode: 'class-based' },
    },
  },
  {
    name: 'Assembly left',
    model: stackable,
    stack: nameless,
    stackRole: 'conductor',
    cables: [[25, 'Workbench', 13]],
    trunks: { 1: { members: [5, 6], name: 'Drawings', trunkType: 'lacp' } },
    ports: { 5: { unknownAddresses: ['0A:4C:19:7E:30:53'] } },
  },
  { name: 'Assembly right', model: stackable, stack: nameless, stackRole: 'backup' },
  { name: 'Flooded switch', model: 'CALVEX_24G_POE_4SFP_370W', cables: [[24, 'Workbench', 10]], ...down },
  { name: 'Newest model', model: 'ulvex', cables: [[0, 'Workbench', 9]] },
  { name: 'Fallen from the ceiling', model: 'HALWICK', cables: [[0, 'Workbench', 8]], ...down },
  {
    name: 'Patch cabinet',
    model: 'DORNAK_48G_POE_2XGT_2SFP_600W',
    cables: [[48, 'Workbench', 7]],
    trunks: Object.fromEntries(
      Array.from({ length: 16 }, (_, index) => [index + 1, { members: [2 * index + 1, 2 * index + 2] }]),
    ),
  },
];

/** One device less than a site can have. */
export const campusDevices: DemoDevice[] = [
  { name: 'Internet gateway', model: 'JOLVANE', deviceRole: 'gateway' },
  { name: 'Core', model: 'DORNAK_48G_POE_2XGT_2SFP_600W', cables: [[48, 'Internet gateway', 1]] },
  ...['North', 'East', 'South', 'West'].flatMap((house, index): DemoDevice[] => [
    { name: `${house} house`, model: 'CALVEX_24G_POE_4SFP_370W', cables: [[24, 'Core', index + 1]] },
    ...Array.from({ length: 12 }, (_, room): DemoDevice => {
      // Room 0 of North becomes "North 1" at port 1 of "North house". Ports 1 to 12 are used,
      // clear of port 24 that leads to the core.
      return { name: `${house} ${room + 1}`, model: 'KESTRAV', cables: [[0, `${house} house`, room + 1]] };
    }),
  ]),
];
