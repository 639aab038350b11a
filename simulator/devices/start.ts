/*
 * Sets up the devices a site begins with, from a demo list that fits the site's kind and network
 * types. Devices are added first, then stacked, put in their states, cabled and linked by mesh,
 * since these steps find devices by name. Office settings, the spanning tree and trouble follow
 * once the devices are in place. The names are resolved through positions, so the demo list and
 * the site's devices must run in parallel.
 */
import { localTime, weekdayOf } from '../sites/local-time.ts';
import { noSchedule, weekdays } from '../sites/schedules.ts';
import type { Site } from '../sites/site.ts';
import {
  crowdedDevices,
  type DemoDevice,
  officeDevices,
  smallDevices,
  wiredDevices,
  wirelessDevices,
} from './demo-devices.ts';
import { type Device, newDevice } from './device.ts';
import { faultyDevices } from './faulty-devices.ts';
import { formStack } from './stacks.ts';

function devicesOf({ kind, networkTypes }: Site['start']): DemoDevice[] {
  if (kind === 'new') return [];
  if (kind === 'office') return officeDevices;
  if (kind === 'crowded') return crowdedDevices;
  if (kind === 'faulty') return faultyDevices;
  // Kinds not named above are told apart by their network types, and mixed networks get the small
  // set.
  if (networkTypes === 'wiredOnly') return wiredDevices;
  return networkTypes === 'wirelessOnly' ? wirelessDevices : smallDevices;
}

/** The devices that a site begins with. */
export function startDevices(site: Site): void {
  const { devices } = site;
  const demo = devicesOf(site.start);
  for (const [index, each] of demo.entries()) devices.add(makeDevice(site, each, index));
  // Takes the position in the demo list as the position among the site's devices, which holds as
  // long as the site had none before.
  const named = (name: string) => devices.all[demo.findIndex((each) => each.name === name)];
  const idOf = (name: string) => named(name).id;

  for (const [stack, members] of Map.groupBy(demo, (each) => each.stack)) {
    const entries = members.map(({ name, stackRole }) => ({ device: named(name), role: stackRole }));
    // Devices without a stack form a group with no name, which is skipped. For the others the id
    // comes from the name, so "Server room" gives "server-room".
    if (stack) formStack(site, entries, stack.toLowerCase().replaceAll(' ', '-')).name = stack;
  }
  // Follows the forming of stacks, so the demo's state is the one that is set last. Without a
  // state of its own, a device is active.
  for (const { name, operationalState = 'active' } of demo) named(name).operationalState = operationalState;
  for (const { name, cables = [], pulledPorts = [], silentNetworks = [], mesh } of demo) {
    const device = named(name);
    for (const network of site.networks.wireless) {
      if (silentNetworks.includes(network.id)) site.networks.bind(network, device.id, false);
    }
    // Pulled before the demo's cables are plugged, so a port in both lists ends up with a cable.
    for (const portNumber of pulledPorts) devices.cables.pull({ deviceId: device.id, portNumber });
    for (const [portNumber, to, port] of cables) {
      devices.cables.plug({ deviceId: device.id, portNumber }, { deviceId: idOf(to), portNumber: port });
    }
    if (mesh) device.mesh = { parentId: idOf(mesh[0]), snrInDb: mesh[1] };
  }
  // The first port of the first device gets a cable without a far end. An empty site has no such
  // port, hence the condition.
  if (demo.length > 0)
    devices.cables.plug({ deviceId: devices.all[0].id, portNumber: devices.all[0].ports[0].portNumber });
  if (site.start.kind === 'office') addOfficeSettings(site, named);
  devices.spanningTree.assign();
  addTrouble(site);
}

/**
 * Minor and major trouble concern the last device, and an unreachable site has all its devices
 * down. On a site without devices the loops do nothing.
 */
function addTrouble({ devices, now, start: { trouble } }: Site): void {
  const last = devices.all.slice(-1);
  const isDown = { operationalState: 'down', startedAt: now - 3600 } as const;
  if (trouble === 'minor') for (const device of last) device.isUpToDate = false;
  if (trouble === 'major') for (const device of last) Object.assign(device, isDown);
  if (trouble === 'unreachable') for (const device of devices.all) Object.assign(device, isDown);
}

function makeDevice(site: Site, demo: DemoDevice, index: number): Device {
  // The members named here describe relations or ports and are taken out, so that the rest can be
  // assigned to the device as it is.
  const { cables, mesh, ports = {}, pulledPorts, silentNetworks, stack, stackRole, ...settings } = demo;
  // Counts from one in hexadecimal, so the devices at index 9 and 15 get 0A and 10.
  const number = (index + 1).toString(16).toUpperCase().padStart(2, '0');
  // Start times differ by 347 seconds per device. The one at index 2 has been running for 12 days
  // and 694 seconds, while a device that is down changed five hours ago.
  const device = newDevice({
    id: `${site.id}-device-${index + 1}`,
    serialNumber: `TV${site.id.slice(0, 4).toUpperCase()}00${number}`,
    macAddress: `02:7F:5B:00:00:${number}`,
    bleMacAddress: `02:7F:5B:FF:00:${number}`,
    model: demo.model,
    startedAt: site.now - (demo.operationalState === 'down' ? 5 * 3600 : 12 * 86_400 + index * 347),
  });
  // Ports that the demo does not mention stay as they were created.
  for (const port of device.ports) Object.assign(port, ports[port.portNumber]);
  return Object.assign(device, settings);
}

/** Two link aggregations, a router and hours for power in which the site is not. */
function addOfficeSettings({ devices, now, timezoneIana }: Site, named: (name: string) => Device): void {
  // Puts a port into a link aggregation, and does nothing if the device has no port with that
  // number.
  const join = (name: string, portNumber: number, trunkNumber: number) => {
    const port = named(name).ports.find((each) => each.portNumber === portNumber);
    if (port) port.trunkNumber = trunkNumber;
  };
  // The first aggregation is spread over two switches of the server room, with one port on each.
  join('Server room top', 23, 1);
  join('Server room middle', 23, 1);
  join('Ground floor', 23, 1);
  join('Ground floor', 24, 1);
  join('First floor', 41, 2);
  join('First floor', 42, 2);
  // Has to match the id made from the stack's name, or the router would point to no stack.
  devices.routerId = 'server-room';

  const isWeekend = ['saturday', 'sunday'].includes(weekdayOf(localTime(now, timezoneIana)));
  // Chooses days that exclude today. On a Saturday these are the first five, which needs a week
  // that starts on Monday.
  const activeDays = isWeekend ? weekdays.slice(0, 5) : weekdays.slice(5);
  devices.poeSchedule.hours = {
    ...noSchedule(),
    schedule: { enabled: true, activeDays, activeTimeRange: { enabled: false } },
    activeSchedule: 'simple',
  };
}
