import type { ApiAlertType } from '../../../src/common/vocabulary/api-enums.ts';
import { hasFailed } from '../../devices/rules/reach.ts';
import { wiringOf } from '../../devices/rules/stacks.ts';
import type { Device } from '../../devices/state/device.ts';
import type { Stack } from '../../devices/state/stack.ts';
import type { Wiring } from '../../devices/state/wiring.ts';
import type { Port } from '../../ports/state/ports.ts';
import type { Site } from '../../sites/site.ts';
import type { Trouble } from '../state/alerts.ts';

interface DeviceTrouble {
  type: ApiAlertType;
  /** The alert types for a stack, if one, several or all of its switches have the problem. */
  inStack?: [one: ApiAlertType, several: ApiAlertType, all?: ApiAlertType];
  properties?: Trouble['properties'];
  isThere(device: Device, wiring: Wiring): boolean;
  since?(device: Device): number;
}

const hasPort = (trouble: Port['poeTrouble']) => (device: Device) =>
  device.ports.some(({ poeTrouble }) => poeTrouble === trouble);

/** Whether the error of a port has cut the power of all ports. */
const powersNobody = (device: Device, wiring: Wiring) =>
  device.ports.every((port) => wiring.powerProvidedAt(device, port) === 0);

const isDown = ({ operationalState }: Device) => operationalState === 'down';

const deviceTroubles: DeviceTrouble[] = [
  {
    type: 'deviceDown',
    inStack: ['stackMemberDown', 'stackMembersDown', 'stackDown'],
    // Devices that are only out of reach have no alert of their own.
    isThere: hasFailed,
    since: ({ startedAt }) => startedAt,
  },
  {
    type: 'deviceNotUpdated',
    inStack: ['stackMemberNotUpdated', 'stackMembersNotUpdated'],
    isThere: ({ isUpToDate }) => !isUpToDate,
  },
  {
    type: 'deviceUnderpowered',
    properties: { minimumInputPowerInWatts: 25 },
    isThere: ({ isUnderpowered }) => isUnderpowered === true,
  },
  {
    type: 'poePseFault',
    inStack: ['stackMemberPoePseFault', 'stackMembersPoePseFault'],
    isThere: (device, wiring) => hasPort('fault')(device) && powersNobody(device, wiring),
  },
  {
    type: 'poePsePortDenied',
    inStack: ['stackMemberPoePsePortDenied', 'stackMembersPoePsePortDenied'],
    isThere: hasPort('denied'),
  },
];

/** A client has to be offline for this time. So a restart of its device raises no alert. */
const secondsToMissClient = 60;

function troublesOfDevice(device: Device, wiring: Wiring): Trouble[] {
  return deviceTroubles
    .filter(({ isThere }) => isThere(device, wiring))
    .map(({ type, properties, since }) => ({ type, deviceIds: [device.id], properties, since: since?.(device) }));
}

/** Switches of a stack with the same problem share an alert. */
function troublesOfMembers(stack: Stack, members: Device[], wiring: Wiring): Trouble[] {
  return deviceTroubles.flatMap(({ type, inStack = [type, type], properties, isThere, since }) => {
    const affected = members.filter((member) => isThere(member, wiring));
    if (affected.length === 0) return [];
    const [one, several, all = several] = inStack;
    return {
      type: affected.length === members.length ? all : affected.length > 1 ? several : one,
      stackId: stack.id,
      deviceIds: affected.map(({ id }) => id),
      properties,
      since: since && Math.min(...affected.map(since)),
    };
  });
}

/** Problems with the cables between the switches of a stack. If the whole stack is down, its cables are unknown. */
function troublesOfWiring(site: Site, stack: Stack): Trouble[] {
  const wiring = wiringOf(site, stack);
  if (site.devices.membersOf(stack).every(isDown) || wiring === stack.desiredRedundancyTopology) return [];
  if (wiring === 'broken') return [{ type: 'stackMiswired', stackId: stack.id }];
  const properties = { detectedStackRedundancyTopology: wiring };
  return [{ type: 'stackRedundancyTopologyMismatch', stackId: stack.id, properties }];
}

function troublesOfClients({ clients, now }: Site): Trouble[] {
  return clients.all
    .filter(({ isWatchlisted, isOnline, since }) => isWatchlisted && !isOnline && now - since >= secondsToMissClient)
    .map(({ id, since }) => ({ type: 'watchlistEntityDown', clientId: id, since: since + secondsToMissClient }));
}

/** All current problems of a site. */
export function troublesOf(site: Site): Trouble[] {
  const { devices, maintenance } = site;
  const wiring = site.traceCables();
  const troubles: Trouble[] = [
    ...devices.all.filter(({ stackId }) => !stackId).flatMap((device) => troublesOfDevice(device, wiring)),
    ...devices.stacks.flatMap((stack) => troublesOfMembers(stack, devices.membersOf(stack), wiring)),
    ...devices.stacks.flatMap((stack) => troublesOfWiring(site, stack)),
    ...troublesOfClients(site),
  ];
  if (devices.all.length > 0 && devices.all.every(isDown)) {
    troubles.push({ type: 'siteDown', since: Math.max(...devices.all.map(({ startedAt }) => startedAt)) });
  }
  const news = maintenance.newVersion?.version;
  if (news) troubles.push({ type: 'newSoftwareAvailable', properties: { newSoftwareVersion: news } });
  return troubles;
}
