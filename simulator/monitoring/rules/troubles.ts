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
  /** What it is called when one, several or all switches of a stack have it. */
  inStack?: [one: ApiAlertType, several: ApiAlertType, all?: ApiAlertType];
  properties?: Trouble['properties'];
  isThere(device: Device, wiring: Wiring): boolean;
  since?(device: Device): number;
}

const hasPort = (trouble: Port['poeTrouble']) => (device: Device) =>
  device.ports.some(({ poeTrouble }) => poeTrouble === trouble);

/** Then the fault of one port has taken the power from all. */
const powersNobody = (device: Device, wiring: Wiring) =>
  device.ports.every((port) => wiring.powerProvidedAt(device, port) === 0);

const isDown = ({ operationalState }: Device) => operationalState === 'down';

const deviceTroubles: DeviceTrouble[] = [
  {
    type: 'deviceDown',
    inStack: ['stackMemberDown', 'stackMembersDown', 'stackDown'],
    // What is only out of reach has no alert of its own.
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

/** Short absences, such as the restart of a device, are no reason for an alert. */
const secondsToMissClient = 60;

function troublesOfDevice(device: Device, wiring: Wiring): Trouble[] {
  return deviceTroubles
    .filter(({ isThere }) => isThere(device, wiring))
    .map(({ type, properties, since }) => ({ type, deviceIds: [device.id], properties, since: since?.(device) }));
}

/** The switches of a stack that have the same trouble share an alert. */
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

/** What is wrong with the cables between the switches of a stack. Of one that is down nobody can tell. */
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

/** All that there is to tell of a site at the moment. */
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
