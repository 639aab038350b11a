/*
 * Fills a new site with its demo devices, chosen by the kind of site. Devices are created first,
 * then joined to stacks, given their states and cabled, because each step looks up devices made
 * before. Bridge priorities and trouble come last, when the wiring is complete and reach can be
 * worked out from it. Demo entries refer to each other by name, and their position in the list
 * links them to the created devices.
 */
import { chance } from '../../chance.ts';
import type { Site } from '../../sites/site.ts';
import { localTime, weekdayOf } from '../../sites/state/local-time.ts';
import { noSchedule, weekdays } from '../../sites/state/schedules.ts';
import {
  crowdedDevices,
  type DemoDevice,
  nameless,
  officeDevices,
  smallDevices,
  wiredDevices,
  wirelessDevices,
} from '../state/demo-devices.ts';
import { type Device, newDevice } from '../state/device.ts';
import { faultyDevices } from '../state/faulty-devices.ts';
import { campusDevices, workshopDevices } from '../state/workshop-devices.ts';
import { assignPriorities } from './bridge-priorities.ts';
import { addDevice } from './coming-and-going.ts';
import { updateReach } from './reach.ts';
import { formStack } from './stacks.ts';

/**
 * The network types matter for small sites only. A new site starts without devices.
 */
function devicesOf({ kind, networkTypes }: Site['start']): DemoDevice[] {
  switch (kind) {
    case 'office':
      return officeDevices;
    case 'crowded':
      return crowdedDevices;
    case 'faulty':
      return faultyDevices;
    case 'workshop':
      return workshopDevices;
    case 'campus':
      return campusDevices;
    case 'small':
      if (networkTypes === 'wiredOnly') return wiredDevices;
      return networkTypes === 'wirelessOnly' ? wirelessDevices : smallDevices;
    case 'new':
      return [];
  }
}

/** Creates the devices that a site has at the start. */
export function startDevices(site: Site): void {
  const { devices } = site;
  const demo = devicesOf(site.start);
  for (const [index, each] of demo.entries()) addDevice(site, makeDevice(site, each, index));
  // Relies on the site's device list having the same order as the demo list, so the site must be
  // empty before.
  const named = (name: string) => devices.all[demo.findIndex((each) => each.name === name)];

  for (const [stack, members] of Map.groupBy(demo, (each) => each.stack)) {
    // Devices outside a stack are grouped under a missing name and are skipped.
    if (!stack) continue;
    const entries = members.map(({ name, stackRole }) => ({ device: named(name), role: stackRole }));
    formStack(site, entries, stack.toLowerCase().replaceAll(' ', '-')).name = stack === nameless ? null : stack;
  }
  // Set after the stacks are formed, because joining a stack passes a device to synchronizing.
  for (const { name, operationalState = 'active' } of demo) named(name).operationalState = operationalState;
  for (const { name, cables = [], pulledPorts = [], silentNetworks = [], mesh, trunks = {} } of demo) {
    const device = named(name);
    for (const network of site.networks.wireless) {
      if (silentNetworks.includes(network.id)) site.networks.bind(network, device.id, false);
    }
    // Pulling comes after stacking and before plugging, so it can also remove ring cables, and the
    // demo's own cables are added on top.
    for (const portNumber of pulledPorts) devices.cables.pull({ deviceId: device.id, portNumber });
    // An empty target name means a cable without a far end, which counts as a way out to the
    // Internet.
    for (const [portNumber, to, port = 0] of cables) {
      const far = to ? { deviceId: named(to).id, portNumber: port } : undefined;
      devices.cables.plug({ deviceId: device.id, portNumber }, far);
    }
    if (mesh) device.mesh = { parentId: named(mesh[0]).id, snrInDb: mesh[1] };
    // Object keys are strings, so the number is converted for the comparison and for the ports.
    // The lookup comes after stacking, when the device's stack is known.
    for (const [number, { members, ...settings }] of Object.entries(trunks)) {
      const trunk = devices.trunksOf(device).find(({ trunkNumber }) => trunkNumber === Number(number));
      if (trunk) Object.assign(trunk, settings);
      for (const port of device.ports) if (members.includes(port.portNumber)) port.trunkNumber = Number(number);
    }
  }
  // The first port of the first device leads out to the Internet. Without such a cable on some
  // device, nothing would be in reach.
  if (demo.length > 0)
    devices.cables.plug({ deviceId: devices.all[0].id, portNumber: devices.all[0].ports[0].portNumber });
  if (site.start.kind === 'office') addOfficeSettings(site);
  assignPriorities(site);
  addTrouble(site);
}

function addTrouble(site: Site): void {
  const { devices, now, start } = site;
  const { trouble } = start;
  // A list of at most one device, so a site without devices needs no special case.
  const last = devices.all.slice(-1);
  const isDown = { operationalState: 'down', startedAt: now - 3600 } as const;
  if (trouble === 'minor') for (const device of last) device.isUpToDate = false;
  if (trouble === 'major') for (const device of last) Object.assign(device, isDown);
  if (trouble === 'unreachable' && devices.gateway) Object.assign(devices.gateway, isDown);
  // Runs without trouble too, because demo devices can be down from the start. Devices cut off
  // here get the same last contact, one hour ago.
  updateReach(site, isDown.startedAt);
}

function makeDevice(site: Site, demo: DemoDevice, index: number): Device {
  // The clone keeps later changes to a device out of the shared demo data. The members named here
  // are handled elsewhere and must not end up on the device through the rest.
  const {
    cables,
    mesh,
    ports = {},
    pulledPorts,
    silentNetworks,
    stack,
    stackRole,
    trunks,
    ...settings
  } = structuredClone(demo);
  // Two hexadecimal digits, so the tenth device gets 0A and the seventeenth 11.
  const twoDigits = (value: number) => value.toString(16).toUpperCase().padStart(2, '0');
  const number = twoDigits(index + 1);
  // Derived from the site's id, which makes addresses differ between sites. A chance of 0.5 gives
  // 128, written as 80.
  const place = twoDigits(Math.floor(256 * chance(site.id)));
  const device = newDevice({
    id: `${site.id}-device-${index + 1}`,
    serialNumber: `TV${site.id.slice(0, 4).toUpperCase()}00${number}`,
    macAddress: `02:7F:5B:${place}:00:${number}`,
    bleMacAddress: `02:7F:5B:${place}:FF:${number}`,
    model: demo.model,
    startedAt: site.now - (demo.operationalState === 'down' ? 5 * 3600 : 12 * 86_400 + index * 347),
  });
  // A port without demo settings stays unchanged, since assigning undefined does nothing.
  for (const port of device.ports) Object.assign(port, ports[port.portNumber]);
  return Object.assign(device, settings);
}

/** A router, and a PoE schedule that is off at the moment. */
function addOfficeSettings({ devices, now, timezoneIana }: Site): void {
  // Must equal the id that is derived from the stack's name, as in "Server room" becoming
  // "server-room".
  devices.routerId = 'server-room';

  const isWeekend = ['saturday', 'sunday'].includes(weekdayOf(localTime(now, timezoneIana)));
  // Picks the days that today is not one of. On a Wednesday these are the last two days, which
  // relies on the weekend being at the end of the list.
  const activeDays = isWeekend ? weekdays.slice(0, 5) : weekdays.slice(5);
  devices.poeHours = {
    ...noSchedule(),
    schedule: { enabled: true, activeDays, activeTimeRange: { enabled: false } },
    activeSchedule: 'simple',
  };
}
