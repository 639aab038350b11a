import { forgetClients } from '../../clients/rules/presence.ts';
import { connectOverTheAir, plugIn } from '../../onboarding/rules/plug-in.ts';
import { type FreeDevice, placesAt } from '../../onboarding/state/stock.ts';
import type { Site } from '../../sites/site.ts';
import { type Device, newDevice, settingsOf } from '../state/device.ts';
import { assignPriorities } from './bridge-priorities.ts';
import { dissolveStack, formStack, leaveStack } from './stacks.ts';

const secondsToJoin = 20;
const secondsToUpgrade = 45;

/** Adds a device to the site, with an unused address. */
export function addDevice({ devices, networks }: Site, device: Device): void {
  const taken = devices.all.map(({ hostNumber }) => hostNumber);
  device.hostNumber = 2;
  while (taken.includes(device.hostNumber)) device.hostNumber++;
  for (const port of [...device.ports, ...device.trunks]) {
    port.customMappingUntaggedWiredNetworkId = networks.management.id;
  }
  devices.all.push(device);
}

/** Adds new devices to the site. They take over its configuration before they become active. */
export function joinDevices(site: Site, joining: FreeDevice[]): void {
  const { devices, freeDevices, now } = site;
  for (const device of joining) freeDevices.delete(device);
  // Some of the switches may be cabled as a stack already.
  const stacks = Map.groupBy(joining, ({ stackId }) => stackId);
  for (const [stackId, members] of stacks) {
    const entries = members.map((device) => ({ device, role: device.stackRole }));
    for (const device of members) {
      device.stackId = undefined;
      device.startedAt = now;
      addDevice(site, device);
      plugIn(site, device);
      begin(site, device);
    }
    if (stackId) formStack(site, entries, stackId);
  }
  assignPriorities(site, joining);
  devices.spanningTree.noteChange(now);
}

/** Replaces a device by a new one, which gets all settings of the old one. */
export function exchangeDevice(site: Site, old: Device, device: FreeDevice): void {
  const { alerts, clients, devices, freeDevices, networks, now } = site;
  freeDevices.delete(device);
  const { id, serialNumber, ports, trunks } = device;
  const name = old.name === old.serialNumber ? serialNumber : old.name;
  const keptPorts = ports.map((port) => old.ports.find(({ portNumber }) => portNumber === port.portNumber) ?? port);
  const keptTrunks = trunks.map((trunk, index) => old.trunks[index] ?? trunk);
  Object.assign(device, settingsOf(old), { name, ports: keptPorts, trunks: keptTrunks });
  devices.all[devices.all.indexOf(old)] = device;
  devices.cables.move(
    old.id,
    id,
    keptPorts.map(({ portNumber }) => portNumber),
  );
  for (const { mesh } of devices.all) if (mesh?.parentId === old.id) mesh.parentId = id;
  for (const client of clients.all) if (client.deviceId === old.id) client.deviceId = id;
  for (const network of networks.wireless) {
    if (network.silentDeviceIds.has(old.id)) networks.bind(network, id, false);
  }
  if (devices.routerId === old.id) devices.routerId = id;
  alerts.forget(old.id);
  free(site, old);
  begin(site, device);
  devices.spanningTree.noteChange(now);
}

/** Starts a new device, which takes over the configuration of the site. A broken one stays down. */
function begin({ devices, now }: Site, device: FreeDevice): void {
  device.startedAt = now;
  device.operationalState = device.isBroken ? 'down' : 'active';
  if (device.firmwareUpgradeRequired) devices.pass(device, 'updating', secondsToUpgrade);
  else devices.pass(device, 'synchronizing', secondsToJoin);
  device.firmwareUpgradeRequired = undefined;
}

/** Removes a device from the site, together with its cables. It becomes free, so any site can add it again. */
export function releaseDevice(site: Site, device: Device): void {
  const { alerts, clients, devices } = site;
  const stack = devices.findStack(device.stackId);
  if (stack && devices.membersOf(stack).length > 2) leaveStack(site, stack, device);
  else if (stack) dissolveStack(site, stack);
  devices.all = devices.all.filter((each) => each !== device);
  devices.cables.leave(device.id);
  for (const each of devices.all) {
    if (each.mesh?.parentId === device.id) connectOverTheAir(site, each, each.mesh.snrInDb);
  }
  if (devices.routerId === device.id) devices.routerId = undefined;
  forgetClients(
    site,
    clients.all.filter((each) => each.clientType === 'wired' && each.deviceId === device.id),
  );
  alerts.forget(device.id);
  free(site, device);
}

/** Adds the device to the free ones. Uses a copy, so that actions planned for the old device don't affect the free one. */
function free({ freeDevices, now, start }: Site, device: FreeDevice): void {
  const isBehindModem = device.isBehindModem || device.deviceRole === 'gateway';
  const isLost = device.operationalState === 'down' && !device.isOutOfReach;
  freeDevices.add({
    ...device,
    ...newDevice({ ...device, startedAt: now }),
    isBehindModem,
    place: isBehindModem || isLost ? device.place : placesAt(start.isInWorkshop)[0],
    ignoredReason: isLost ? 'deviceCurrentlyUnreachable' : undefined,
  });
}
