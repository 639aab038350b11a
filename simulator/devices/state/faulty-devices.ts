import type { DemoDevice } from './demo-devices.ts';

const stackable = 'DORNAK_24G_POE_2XGT_2SFP_370W';
const fault = { poeTrouble: 'fault' } as const;
const denied = { poeTrouble: 'denied' } as const;

/** A tram depot. Each stack has another problem, and one cable makes a loop. */
export const faultyDevices: DemoDevice[] = [
  { name: 'Internet gateway', model: 'HAVRETTE', deviceRole: 'gateway' },
  { name: 'Main hall', model: 'CALVEX_24G_POE_4SFP_370W', cables: [[24, 'Internet gateway', 1]] },
  {
    name: 'Platform 1',
    model: 'CALVEX_8G_POE_2SFP_124W',
    cables: [
      [8, 'Main hall', 1],
      // Both switches are connected to the main hall.
      [7, 'Platform 2', 7],
    ],
  },
  { name: 'Platform 2', model: 'CALVEX_8G_POE_2SFP_124W', cables: [[8, 'Main hall', 2]] },
  { name: 'Waiting room', model: 'TRESSIK', cables: [[0, 'Platform 1', 1]] },
  { name: 'Kiosk', model: 'OMBREL', cables: [[0, 'Platform 2', 1]] },

  // Wired as a chain, although it should be a ring.
  {
    name: 'Workshop east',
    model: stackable,
    stack: 'Workshop',
    stackRole: 'conductor',
    cables: [[24, 'Main hall', 3]],
    pulledPorts: [27],
    ports: { 1: fault },
  },
  { name: 'Workshop west', model: stackable, stack: 'Workshop', stackRole: 'backup', ports: { 1: fault } },
  {
    name: 'Inspection pit',
    model: stackable,
    stack: 'Workshop',
    stackRole: 'member1',
    isUpToDate: false,
    ports: { 1: denied },
  },

  // The whole stack is down.
  {
    name: 'Signal box north',
    model: stackable,
    stack: 'Signal box',
    stackRole: 'conductor',
    operationalState: 'down',
    cables: [[24, 'Main hall', 4]],
  },
  {
    name: 'Signal box south',
    model: stackable,
    stack: 'Signal box',
    stackRole: 'backup',
    operationalState: 'down',
  },

  // Several switches have the same problem.
  {
    name: 'Ticket office',
    model: stackable,
    stack: 'Ticket hall',
    stackRole: 'conductor',
    isUpToDate: false,
    cables: [[24, 'Main hall', 5]],
    ports: { 1: denied },
  },
  {
    name: 'Ticket machines',
    model: stackable,
    stack: 'Ticket hall',
    stackRole: 'backup',
    isUpToDate: false,
    ports: { 1: denied },
  },
  { name: 'Lost property', model: stackable, stack: 'Ticket hall', stackRole: 'member1', ports: { 1: fault } },

  // Cables are missing on both sides, so half of the switches can't be reached.
  {
    name: 'Canteen',
    model: stackable,
    stack: 'Canteen wing',
    stackRole: 'conductor',
    cables: [[24, 'Main hall', 6]],
    pulledPorts: [27],
  },
  { name: 'Kitchen', model: stackable, stack: 'Canteen wing', stackRole: 'backup', pulledPorts: [28] },
  {
    name: 'Cold store',
    model: stackable,
    stack: 'Canteen wing',
    stackRole: 'member1',
    operationalState: 'down',
  },
  {
    name: 'Delivery gate',
    model: stackable,
    stack: 'Canteen wing',
    stackRole: 'member2',
    operationalState: 'down',
  },
];
