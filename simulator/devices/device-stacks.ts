/*
 * Serves the stacks of switches: listing, forming, changing, extending and dissolving them, and
 * commands to a whole stack. Each route first finds the stack, then changes it, and mostly answers
 * with a record built afterwards from freshly traced cables. A stack itself holds little more than
 * its name, its link aggregations and the desired topology. Its members are the devices that carry
 * its id, so state, roles and the jumbo frame setting are read from and written to those devices.
 */
import {
  type ApiDeviceOperationalState,
  ApiDeviceStackRole,
  ApiStackRedundancyTopology,
} from '../../src/common/vocabulary/api-enums.ts';
import { flag, listOf, macAddress, number, oneOf, optional, read, record, text } from '../body.ts';
import { existing, Refusal } from '../http.ts';
import { activeAlertsAbout, followTroubles } from '../monitoring/rules/alerts.ts';
import { allowedRecord, portPlacesOf } from '../ports/rules/port-allow-lists.ts';
import { trunkRecord } from '../ports/rules/port-records.ts';
import { changeTrunks, resetTrunk, trunkSettings } from '../ports/state/ports.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { releaseDevice } from './rules/coming-and-going.ts';
import { deviceRecord } from './rules/device-records.ts';
import { dissolveStack, type Entry, extendStack, formStack, leaveStack } from './rules/stacks.ts';
import { capabilitiesOf } from './state/models.ts';
import type { Stack } from './state/stack.ts';
import type { Wiring } from './state/wiring.ts';

/** A stack has one of these states as long as one of its switches has it. */
const busy: ApiDeviceOperationalState[] = ['rebooting', 'updating', 'downloading', 'deleting', 'synchronizing'];

/**
 * The capabilities and the jumbo frame setting are those of the conductor, which is the first
 * member that works, or the first of all if none does.
 */
export function stackRecord(site: Site, wiring: Wiring, stack: Stack) {
  const { devices, clients } = site;
  const members = devices.membersOf(stack);
  const conductor = devices.conductorOf(stack);
  const states = members.map(({ operationalState }) => operationalState);
  // The order of the list decides, and busy states come before active: members that are active and
  // updating make an updating stack with a count of 1. One active member is enough to keep a stack
  // with a dead switch up.
  const operationalState = [...busy, 'active' as const].find((state) => states.includes(state)) ?? 'down';
  return {
    id: stack.id,
    name: stack.name,
    activeConductorId: conductor.id,
    deviceStackMembers: members.map((device) => ({
      deviceId: device.id,
      deviceStackRole: device.stackRole,
      device: deviceRecord(site, wiring, device),
    })),
    status: operationalState === 'down' ? 'down' : 'up',
    operationalState,
    operationalStateCount: states.filter((state) => state === operationalState).length,
    capabilities: capabilitiesOf(conductor.model),
    activeAlerts: activeAlertsAbout(site, stack.id),
    trunkPorts: stack.trunks.map((trunk) => trunkRecord(site, wiring, members, trunk)),
    desiredRedundancyTopology: stack.desiredRedundancyTopology,
    isJumboFrameEnabled: conductor.isJumboFrameEnabled,
    routerDeviceId: devices.routerId,
    allowedWiredClientsDevicesByTrunkNumber: Object.assign(
      {},
      ...members.map((device) => allowedRecord(site, portPlacesOf(site, wiring, device).trunks)),
    ),
    wiredClientCount: clients.online.filter(
      ({ clientType, deviceId }) => clientType === 'wired' && members.some(({ id }) => id === deviceId),
    ).length,
  };
}

function answerWith({ site }: SiteCall, stack: Stack) {
  return stackRecord(site, site.traceCables(), stack);
}

function requireStack({ site, params }: SiteCall): Stack {
  return existing(site.devices.findStack(params.id));
}

const stackRole = oneOf(Object.values(ApiDeviceStackRole));
/**
 * The role may be left out here, whereas a change of an existing stack has to give one for each
 * member it names.
 */
const entry = record({ macAddress, deviceStackRole: optional(stackRole) });

function entriesOf(site: Site, sent: ReturnType<typeof entry>[]): Entry[] {
  return sent.map(({ macAddress: address, deviceStackRole }) => {
    // Only devices that already belong to the site are searched, so a free one has to be added
    // first.
    const device = site.devices.all.find((each) => each.macAddress === address);
    if (!device) throw new Refusal(400, { error: `no device ${address}` });
    return { device, role: deviceStackRole };
  });
}

/** Changes a stack to the record that the app has written. */
function change(site: Site, stack: Stack, body: unknown): void {
  const { devices } = site;
  const members = devices.membersOf(stack);
  const sent = read(body, {
    name: optional(text),
    isRouter: optional(flag),
    isJumboFrameEnabled: optional(flag),
    desiredRedundancyTopology: optional(oneOf(Object.values(ApiStackRedundancyTopology))),
    deviceStackMembers: optional(listOf(record({ deviceId: text, deviceStackRole: stackRole }))),
    trunkPorts: optional(listOf(trunkSettings)),
  });
  const { deviceStackMembers = [], isJumboFrameEnabled, isRouter = false } = sent;
  // A member that is not named keeps its role. To swap conductor and backup, both must be sent:
  // naming only the backup as conductor yields two conductors, which is refused below.
  const roles = members.map(
    ({ id, stackRole }) => deviceStackMembers.find(({ deviceId }) => deviceId === id)?.deviceStackRole ?? stackRole,
  );
  // A set drops duplicates, so a smaller size means that a role occurs twice. This runs before the
  // first assignment, so a refused request leaves the stack as it was.
  if (new Set(roles).size < roles.length || !roles.includes('conductor')) {
    throw new Refusal(400, { error: 'each role once, and a conductor' });
  }
  // A missing name clears the old one, and a missing `isRouter` counts as false, while a missing
  // topology or jumbo frame setting keeps what is there.
  stack.name = sent.name ?? null;
  // `members` still has the order of the old roles, and `roles` matches it by index. Asking for
  // the members again in between would give them in a new order.
  for (const [index, device] of members.entries()) device.stackRole = roles[index];
  changeTrunks(stack.trunks, sent.trunkPorts ?? []);
  // Called only on a real change, because it sends the members into synchronizing. The comparison
  // also keeps a stack that is no router from removing another device that is.
  if (isRouter !== (devices.routerId === stack.id)) devices.setRouter(isRouter ? stack.id : undefined);
  // One differing switch is enough to restart all of them, but writing the value they already have
  // restarts none.
  if (isJumboFrameEnabled !== undefined && members.some((each) => each.isJumboFrameEnabled !== isJumboFrameEnabled)) {
    for (const device of members) {
      device.isJumboFrameEnabled = isJumboFrameEnabled;
      devices.restart(device);
    }
  }
  stack.desiredRedundancyTopology = sent.desiredRedundancyTopology ?? stack.desiredRedundancyTopology;
  followTroubles(site);
}

/** The route of a command to one stack. */
function command(action: string, carryOut: (call: SiteCall, stack: Stack) => void): Route<SiteCall> {
  return {
    method: 'POST',
    path: 'deviceStacks/:id',
    action,
    // The record is made after the command, so it shows, for instance, switches that are rebooting
    // already.
    answer: (call) => {
      const stack = requireStack(call);
      carryOut(call, stack);
      return answerWith(call, stack);
    },
  };
}

export const deviceStacks: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'deviceStacks',
    answer: ({ site }) => {
      // One trace of the cables serves all stacks of the list.
      const wiring = site.traceCables();
      return { elements: site.devices.stacks.map((stack) => stackRecord(site, wiring, stack)) };
    },
  },
  {
    method: 'POST',
    path: 'deviceStacks',
    // The body is the bare list of entries, while `addMember` expects it under `members`.
    answer: (call) => answerWith(call, formStack(call.site, entriesOf(call.site, listOf(entry)(call.body)))),
  },
  {
    method: 'PUT',
    path: 'deviceStacks/:id',
    answer: (call) => {
      const stack = requireStack(call);
      change(call.site, stack, call.body);
      return answerWith(call, stack);
    },
  },
  { method: 'DELETE', path: 'deviceStacks/:id', answer: (call) => dissolveStack(call.site, requireStack(call)) },
  {
    method: 'DELETE',
    path: 'deviceStacks/:id',
    action: 'switch-to-locally-managed',
    answer: (call) => {
      const { devices } = call.site;
      // The members are collected before the first one is released, so the loop misses none as the
      // stack shrinks.
      for (const device of devices.membersOf(requireStack(call))) releaseDevice(call.site, device);
    },
  },
  {
    method: 'DELETE',
    path: 'deviceStacks/:id/:deviceId',
    answer: (call) => {
      const { site, params } = call;
      const stack = requireStack(call);
      // Searched among the members of this stack only, so the id of another device of the site
      // does not match.
      leaveStack(site, stack, existing(site.devices.membersOf(stack).find(({ id }) => id === params.deviceId)));
      return answerWith(call, stack);
    },
  },
  command('rebootAll', ({ site }, stack) => {
    // A switch that is down is passed over by `restart` and stays down.
    for (const device of site.devices.membersOf(stack)) site.devices.restart(device);
  }),
  command('addMember', ({ site, body }, stack) => {
    extendStack(site, stack, entriesOf(site, read(body, { members: listOf(entry) }).members));
  }),
  command('resetTrunkPort', ({ site, body }, stack) => {
    // The ports of all members are needed because the aggregations belong to the stack and not to
    // one switch.
    const ports = site.devices.membersOf(stack).flatMap((device) => device.ports);
    resetTrunk(stack.trunks, ports, read(body, { trunkNumber: number }).trunkNumber, site.networks.management.id);
  }),
];
