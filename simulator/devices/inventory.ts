/*
 * Answers the calls that list, change, release and command the devices of a site. Calls about one
 * device first look it up by the id in the path, then act on it. A change or command is followed
 * by a record built from the cables as they are traced at that moment, so the answer shows the
 * result. Bodies go through the readers at the top, and a request that doesn't suit the device
 * ends in a Refusal.
 */
import { isDeepStrictEqual } from 'node:util';
import {
  ApiLedMode,
  ApiPortMirroringDirection,
  ApiPortMirroringSource,
} from '../../src/common/vocabulary/api-enums.ts';
import { flag, ipAddress, listOf, number, oneOf, optional, read, record, text } from '../body.ts';
import { existing, Refusal } from '../http.ts';
import { followTroubles } from '../monitoring/rules/alerts.ts';
import { changePorts, changeTrunks, portSettings, resetTrunk, trunkSettings } from '../ports/state/ports.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { releaseDevice } from './rules/coming-and-going.ts';
import { deviceRecord } from './rules/device-records.ts';
import { changeRadios } from './rules/radio-records.ts';
import { type Device, isBridge, type StaticAddress } from './state/device.ts';
import { capabilitiesOf, factsOf } from './state/models.ts';
import { bandMapping, radiosSettings } from './state/radios.ts';

const address = record({
  isStaticIpAddress: flag,
  staticIpAddress: optional(ipAddress),
  staticIpAddressPrefixLength: optional(number),
  gatewayIpAddress: optional(text),
  dnsIpAddress: optional(text),
  secondaryDnsIpAddress: optional(text),
});

/**
 * The change copies these members onto the device under the same names, so a member added here
 * must also be a field of the device.
 */
const settings = record({
  name: optional(text),
  ledMode: optional(oneOf(Object.values(ApiLedMode))),
  location: optional(text),
  isJumboFrameEnabled: optional(flag),
  useDeviceRadioBandMapping: optional(flag),
  radioBandMapping: optional(bandMapping),
});

const portMirroring = record({
  isEnabled: flag,
  destinationPortNumber: optional(number),
  sourceType: oneOf(Object.values(ApiPortMirroringSource)),
  sourceNetworkId: optional(text),
  sourcePortNumbers: listOf(number),
  directionType: oneOf(Object.values(ApiPortMirroringDirection)),
});

/**
 * Turns the written address into the one that the device keeps. Without the static flag the result
 * is undefined, and any address sent along is ignored. With the flag but no address the call is
 * refused. A missing prefix length becomes 24.
 */
function staticAddressIn(sent: ReturnType<typeof address>): StaticAddress | undefined {
  const { isStaticIpAddress, staticIpAddress, staticIpAddressPrefixLength = 24, ...servers } = sent;
  if (!isStaticIpAddress) return undefined;
  if (!staticIpAddress) throw new Refusal(400, { error: 'a static address is missing' });
  return { staticIpAddress, staticIpAddressPrefixLength, ...servers };
}

/**
 * Refuses port settings that would leave a link aggregation unknown or overfull. It looks at the
 * ports as they would be after the change, so it has to run before anything is written.
 */
function checkTrunks(site: Site, device: Device, sent: ReturnType<typeof portSettings>[]): void {
  const numbers = device.ports.flatMap((port) => {
    // Settings sent for a port replace its present ones entirely here. A port sent without a trunk
    // number thus counts as outside any aggregation, even if it is in one now. Ports that aren't
    // sent count with their present number.
    const { trunkNumber } = sent.find(({ portNumber }) => portNumber === port.portNumber) ?? port;
    return trunkNumber ?? [];
  });
  const { portsPerTrunk } = factsOf(device.model);
  const trunks = site.devices.trunksOf(device);
  for (const number of numbers) {
    // With four ports per trunk, a number that occurs five times among the ports is refused.
    const isTooLarge = numbers.filter((each) => each === number).length > portsPerTrunk;
    if (isTooLarge || !trunks.some(({ trunkNumber }) => trunkNumber === number)) {
      throw new Refusal(400, { error: `no link aggregation ${number} for that many ports` });
    }
  }
}

/**
 * Changes a device to the record that the app has written. Checks the whole record first, so that an invalid one
 * changes nothing.
 */
function change(site: Site, device: Device, body: unknown): void {
  // The body is read twice. These members can be assigned as they are, while those of the second
  // reading each need their own handling.
  const own = settings(body);
  const sent = read(body, {
    managementIpAddress: optional(address),
    portMirroringConfig: optional(portMirroring),
    radioManagementBands: optional(radiosSettings),
    wirelessNetworks: optional(listOf(record({ networkId: text, isBoundToAP: optional(flag) }))),
    ethernetPorts: optional(listOf(portSettings)),
    trunkPorts: optional(listOf(trunkSettings)),
  });
  checkTrunks(site, device, sent.ethernetPorts ?? []);
  // Leaving out the address keeps the present one, while sending it without the static flag
  // removes it. This can still refuse the call, so it precedes the first assignment.
  const staticAddress = sent.managementIpAddress ? staticAddressIn(sent.managementIpAddress) : device.staticAddress;
  // The address read from the body is a new object, so only a comparison by content shows whether
  // it differs. Writing the same address again causes no restart.
  const hasMoved = !isDeepStrictEqual(staticAddress, device.staticAddress);
  // Kept because the assignment below may overwrite it, and the decision about the restart needs
  // the old value.
  const hadJumboFrames = device.isJumboFrameEnabled;
  Object.assign(device, own, { staticAddress });
  if (sent.portMirroringConfig) device.portMirroring = sent.portMirroringConfig;
  if (sent.radioManagementBands) changeRadios(site, device, sent.radioManagementBands);
  for (const { networkId, isBoundToAP = false } of sent.wirelessNetworks ?? []) {
    // Networks that the site doesn't know are skipped without a refusal. A known one without
    // isBoundToAP is treated as not bound.
    const network = site.networks.findWireless(networkId);
    if (network) site.networks.bind(network, device.id, isBoundToAP);
  }
  changePorts(device.ports, sent.ethernetPorts ?? []);
  // The link aggregations of a stack are written with the stack.
  if (!device.stackId) changeTrunks(device.trunks, sent.trunkPorts ?? []);

  // Comes last, so that the device restarts with all settings in place, and only once if both
  // reasons apply. A new address alone doesn't restart a bridge.
  if (hadJumboFrames !== device.isJumboFrameEnabled || (hasMoved && !isBridge(device))) site.devices.restart(device);
}

/** Cuts the power of a port for a moment. The device at the port restarts, and errors of the port are cleared. */
function powerCycle(site: Site, device: Device, portNumber: number): void {
  const index = device.ports.findIndex((each) => each.portNumber === portNumber);
  // An unknown port number gives the index -1, which has no facts, so it is refused here as well.
  // The port below is therefore known to exist.
  if (!factsOf(device.model).ports[index]?.isPoe) throw new Refusal(400, { error: 'a port without power' });
  const port = device.ports[index];
  port.powerCycledAt = site.now;
  if (port.poeTrouble === 'fault') port.poeTrouble = undefined;
  // Follows the clearing of the fault, so that the alerts are brought in line with the new state
  // of the port.
  followTroubles(site);
  const wiring = site.traceCables();
  const neighbour = wiring.neighbourAt(device, portNumber);
  // A neighbour that requests no power at this port keeps running, as the cut doesn't affect it.
  if (neighbour && wiring.powerRequestedAt(device, portNumber) > 0) site.devices.restart(neighbour);
}

/** Finds the device of a call. */
export function requireDevice({ site, params }: SiteCall): Device {
  return existing(site.devices.find(params.id));
}

function answerWith(call: SiteCall, device: Device) {
  return deviceRecord(call.site, call.site.traceCables(), device);
}

/** The route of a command to one device. */
function command(action: string, carryOut: (call: SiteCall, device: Device) => void): Route<SiteCall> {
  // The device is looked up before the command runs, so an unknown id never reaches it. The record
  // is built afterwards and reflects what the command did.
  return {
    method: 'POST',
    path: 'inventory/:id',
    action,
    answer: (call) => {
      const device = requireDevice(call);
      carryOut(call, device);
      return answerWith(call, device);
    },
  };
}

/**
 * Serves both ways of removing a device. It answers without a record, since the device no longer
 * belongs to the site.
 */
const remove = (call: SiteCall) => releaseDevice(call.site, requireDevice(call));

export const inventory: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'inventory',
    answer: ({ site }) => {
      // Traced once and shared by all records of the list, as nothing changes between them.
      const wiring = site.traceCables();
      return { elements: site.devices.all.map((device) => deviceRecord(site, wiring, device)) };
    },
  },
  {
    method: 'PUT',
    path: 'inventory/:id',
    answer: (call) => {
      const device = requireDevice(call);
      change(call.site, device, call.body);
      return answerWith(call, device);
    },
  },
  { method: 'DELETE', path: 'inventory/:id', answer: remove },
  { method: 'DELETE', path: 'inventory/:id', action: 'switch-to-locally-managed', answer: remove },
  command('reboot', ({ site }, device) => site.devices.restart(device)),
  command('setAsRouter', ({ site }, device) => {
    if (!capabilitiesOf(device.model).staticRouting) throw new Refusal(400, { error: 'a device that does not route' });
    site.devices.setRouter(device.id);
  }),
  command('unsetAsRouter', ({ site }) => site.devices.setRouter()),
  command('activateLocatorLED', ({ site }, device) => site.devices.showWhere(device, true)),
  command('deactivateLocatorLED', ({ site }, device) => site.devices.showWhere(device, false)),
  command('powerCyclePort', ({ site, body }, device) => {
    powerCycle(site, device, read(body, { portNumber: number }).portNumber);
  }),
  command('resetTrunkPort', ({ site, body }, device) => {
    const { trunkNumber } = read(body, { trunkNumber: number });
    resetTrunk(device.trunks, device.ports, trunkNumber, site.networks.management.id);
  }),
];
