/*
 * Forms, extends, shrinks and dissolves switch stacks, and tells how a stack is actually wired.
 * New members are first checked as a group, then take over roles, link aggregations and the bridge
 * priority one by one, and finally the whole stack is cabled again. Membership is kept on the
 * devices as stack id and role, while the link aggregations in use belong to the stack. Leaving
 * copies the settings back to the device, so the order of steps matters wherever the member list
 * is read.
 */
import { randomUUID } from 'node:crypto';
import type { ApiDeviceStackRole, ApiStackRedundancyTopology } from '../../../src/common/vocabulary/api-enums.ts';
import { Refusal } from '../../http.ts';
import { newTrunks } from '../../ports/state/ports.ts';
import type { Site } from '../../sites/site.ts';
import type { PortRef } from '../state/cables.ts';
import type { Device } from '../state/device.ts';
import { factsOf } from '../state/models.ts';
import { type Stack, stackRoles } from '../state/stack.ts';

/** A switch to be added to a stack. Without a role, it gets the next free one. */
export interface Entry {
  device: Device;
  role?: ApiDeviceStackRole;
}

const maxTrunksInUse = 16;
const secondsToForm = 12;

const trunkNumbersOf = ({ ports }: Device) => new Set(ports.flatMap(({ trunkNumber }) => trunkNumber ?? []));

/** Creates a stack of single switches. */
export function formStack(site: Site, entries: Entry[], id: string = randomUUID()): Stack {
  const stack: Stack = {
    id,
    name: null,
    desiredRedundancyTopology: 'ring',
    trunks: newTrunks(maxTrunksInUse, site.networks.management.id),
  };
  // Refusals come before the stack is listed, so a refused request leaves the site's stacks as
  // they were.
  if (entries.length < 2) throw new Refusal(400, { error: 'a stack needs two switches' });
  check(entries, []);
  site.devices.stacks.push(stack);
  enter(site, stack, entries);
  return stack;
}

/**
 * Adds switches to an existing stack. The current members take part in the check, so their roles
 * cannot be given twice.
 */
export function extendStack(site: Site, stack: Stack, entries: Entry[]): void {
  check(entries, site.devices.membersOf(stack));
  enter(site, stack, entries);
}

/**
 * Refuses the whole group before anything is changed. Comparing set sizes with list lengths finds
 * duplicates, and entries without a role are left out of the role comparison.
 */
function check(entries: Entry[], members: Device[]): void {
  const devices = [...members, ...entries.map(({ device }) => device)];
  const roles = [...members.map(({ stackRole }) => stackRole), ...entries.flatMap(({ role }) => role ?? [])];
  if (new Set(devices).size < devices.length || new Set(roles).size < roles.length) {
    throw new Refusal(400, { error: 'each switch and each role once' });
  }
  const isFree = entries.every(({ device }) => factsOf(device.model).isStackable && !device.stackId);
  if (!isFree) throw new Refusal(400, { error: 'a switch that does not stack, or is in a stack already' });
  // There are as many places as roles, which lets entries without a role find a free one later.
  if (devices.length > stackRoles.length) throw new Refusal(400, { error: 'too many switches' });
}

function enter(site: Site, stack: Stack, entries: Entry[]): void {
  const { alerts, devices } = site;
  const members = devices.membersOf(stack);
  // Requested roles of later entries count as taken from the start. Otherwise an entry without a
  // role could get one that the next entry asks for.
  const taken = [...members.map(({ stackRole }) => stackRole), ...entries.map(({ role }) => role)];
  for (const { device, role = stackRoles.find((each) => !taken.includes(each)) } of entries) {
    // This must run before the device joins the member list, because the numbers used by its ports
    // would otherwise count as taken.
    takeOverTrunks(stack, device, members);
    // Problems of stack members have other alert types, so the old alerts are removed.
    alerts.forget(device.id);
    device.stackId = stack.id;
    device.stackRole = role;
    // In a new stack the first entry keeps its own priority, and the following ones copy it
    // because the list grows with each round.
    device.stpBridgePriority = members[0]?.stpBridgePriority ?? device.stpBridgePriority;
    devices.pass(device, 'synchronizing', secondsToForm);
    taken.push(role);
    members.push(device);
  }
  connect(site, devices.membersOf(stack));
}

/**
 * Moves the link aggregations of a switch to the stack, with the next free numbers. If there aren't enough numbers, the
 * rest is dropped.
 */
function takeOverTrunks(stack: Stack, device: Device, members: Device[]): void {
  const taken = new Set(members.flatMap((each) => [...trunkNumbersOf(each)]));
  const free = stack.trunks.filter(({ trunkNumber }) => !taken.has(trunkNumber));
  // Maps old numbers to new ones. If the members use 1 and the device uses 1 and 4, then 1 becomes
  // 2 and 4 becomes 3. The slice prevents reading past the free numbers.
  const numbers = new Map(
    [...trunkNumbersOf(device)].slice(0, free.length).map((number, index) => {
      const { trunkNumber } = free[index];
      // The device's settings overwrite those of the stack's free entry, and the last source
      // restores the stack's own number.
      Object.assign(
        free[index],
        device.trunks.find((trunk) => trunk.trunkNumber === number),
        { trunkNumber },
      );
      return [number, trunkNumber];
    }),
  );
  // Each port is translated once from the finished map, so 1 to 2 and 2 to 3 cannot chain. Ports
  // of dropped aggregations end up without a number.
  for (const port of device.ports) port.trunkNumber = port.trunkNumber && numbers.get(port.trunkNumber);
}

/**
 * Connects the switches as a ring through their last free ports. Only one connection from the stack to the Internet
 * stays.
 */
function connect(site: Site, members: Device[]): void {
  const { cables } = site.devices;
  const memberAt = (port?: PortRef) => members.find(({ id }) => id === port?.deviceId);
  cables.all = cables.all.filter(({ near, far }) => !memberAt(near) || !memberAt(far));

  // Traced after the inner cables are gone, so that uplinks lead out of the stack.
  const wiring = site.traceCables();
  const isBelowMember = (device: Device): boolean => {
    const { upper } = wiring.uplinkOf(device);
    return upper !== undefined && (members.includes(upper) || isBelowMember(upper));
  };
  // The entrance is the first member with an uplink that does not itself run through another
  // member. The other members lose their uplink cables.
  const [entrance] = members.filter(
    (device) => wiring.uplinkOf(device).portNumbers.length > 0 && !isBelowMember(device),
  );
  for (const device of members) {
    for (const portNumber of device === entrance ? [] : wiring.uplinkOf(device).portNumbers) {
      cables.pull({ deviceId: device.id, portNumber });
    }
  }
  // Free ports are collected after the pulling, so ports that just lost an uplink count too. Each
  // member needs two of them.
  const ends = members.map(({ id, ports }) =>
    ports.map(({ portNumber }) => ({ deviceId: id, portNumber })).filter((port) => !cables.at(port)),
  );
  const ring = ends.map((free) => free.slice(-2));
  // The last port of a switch goes to the second last free port of the next one. With three
  // switches whose last free ports are 47 and 48, the cables run 48 to 47 from first to second,
  // second to third and third to first.
  for (const [index, [, out]] of ring.entries()) cables.plug(out, ring[(index + 1) % ring.length][0]);
}

/** The actual wiring of a stack. "broken" if not all of its switches are connected. */
export function wiringOf({ devices }: Site, stack: Stack): ApiStackRedundancyTopology | 'broken' {
  const members = devices.membersOf(stack).map(({ id }) => id);
  const inside = devices.cables.all.flatMap(({ near, far }) =>
    far && members.includes(near.deviceId) && members.includes(far.deviceId) ? [[near.deviceId, far.deviceId]] : [],
  );
  const reached = new Set(members.slice(0, 1));
  // A set also visits entries added during the loop, so this walks on until no further member is
  // found.
  for (const id of reached) {
    for (const ends of inside) if (ends.includes(id)) ends.forEach((end) => reached.add(end));
  }
  if (reached.size < members.length) return 'broken';
  // Three connected switches with two inner cables are a chain, and with three cables a ring.
  return inside.length < members.length ? 'chain' : 'ring';
}

/** Removes a switch from its stack. Its cables stay. If it was the conductor, the next switch takes over. */
export function leaveStack(site: Site, stack: Stack, device: Device): void {
  const { alerts, devices } = site;
  if (devices.membersOf(stack).length <= 2) throw new Refusal(400, { error: 'two switches must stay' });
  makeSingle(stack, device);
  alerts.forget(device.id);
  // Read again after the device has left, so the first entry is a remaining switch. The others
  // keep their roles.
  const members = devices.membersOf(stack);
  members[0].stackRole = 'conductor';
  connect(site, members);
}

/**
 * The members are read before they lose their stack id. The cables stay as they are.
 */
export function dissolveStack(site: Site, stack: Stack): void {
  const { devices, alerts } = site;
  const members = devices.membersOf(stack);
  for (const device of members) makeSingle(stack, device);
  devices.stacks = devices.stacks.filter((each) => each !== stack);
  if (devices.routerId === stack.id) devices.setRouter();
  alerts.forget(stack.id);
}

/**
 * Only aggregations that the device's ports use are copied back. They keep the stack's numbers, so
 * the ports need no translation.
 */
function makeSingle(stack: Stack, device: Device): void {
  const used = trunkNumbersOf(device);
  for (const trunk of device.trunks) {
    const settings = stack.trunks.find(({ trunkNumber }) => trunkNumber === trunk.trunkNumber);
    if (used.has(trunk.trunkNumber)) Object.assign(trunk, settings);
  }
  device.stackId = undefined;
  device.stackRole = undefined;
}
