import {
  ApiLedMode,
  ApiPortMirroringDirection,
  ApiPortMirroringSource,
} from '../../src/common/vocabulary/api-enums.ts';
import { flag, ipAddress, listOf, number, oneOf, optional, read, record, text } from '../body.ts';
import { addressIn } from '../networks/subnet.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../site/site.ts';
import type { Device } from './devices.ts';
import { capabilitiesOf, factsOf } from './models.ts';
import { portRecord, trunkRecord } from './port-records.ts';
import { changePorts, changeTrunks, portSettings, resetTrunk, trunkSettings } from './ports.ts';
import { changeRadios, radioMembers } from './radio-records.ts';
import { bandMapping, radiosSettings } from './radios.ts';
import { isBridge } from './spanning-tree.ts';
import { Wiring } from './wiring.ts';

const earlierVersion = '4.2.0';

function addressMembers({ networks, devices }: Site, device: Device) {
  const { hostNumber, staticAddress } = device;
  const subnet = networks.subnetOf(networks.management);
  if (device.deviceRole === 'gateway') {
    return {
      ipAddress: `203.0.113.${hostNumber}`,
      ipAssignmentScheme: 'dhcp',
      gatewayLocalNetworkIpV4Address: addressIn(subnet, 1),
      gatewayLocalNetworkIpV4SubnetMask: subnet.netmask,
    };
  }
  return {
    ipAddress: staticAddress?.staticIpAddress ?? networks.addressOf(device, networks.management),
    ipAssignmentScheme: staticAddress ? 'static' : 'dhcp',
    canReserveIpAddress: !staticAddress && networks.management.useDhcpScope === true && devices.gateway !== undefined,
    managementIpAddress: {
      ipAssignmentScheme: staticAddress ? 'static' : 'dhcp',
      isStaticIpAddress: staticAddress !== undefined,
      ...staticAddress,
    },
  };
}

function uplinkMembers(site: Site, wiring: Wiring, device: Device) {
  const { mesh } = device;
  const upper = wiring.upperOf(device);
  return {
    uplinkDeviceDeviceId: upper?.id,
    uplinkDeviceName: upper?.name,
    uplinkDeviceMacAddress: upper?.macAddress,
    uplinkDeviceIpAddress: upper && addressMembers(site, upper).ipAddress,
    parentId: mesh?.parentId,
    parentName: mesh && site.devices.find(mesh.parentId)?.name,
    parentSnrInDb: mesh?.snrInDb,
  };
}

function powerMembers(wiring: Wiring, device: Device) {
  const { poeBudgetInWatts } = factsOf(device.model);
  const consumed = device.ports.reduce((sum, port) => sum + wiring.powerProvidedAt(device, port), 0);
  return {
    inputPowerSource: wiring.isPoweredByPort(device) ? 'poe' : 'ac-dc',
    isUnderpowered: device.isUnderpowered === true,
    ...(poeBudgetInWatts && {
      poePseNominalPowerInWatts: poeBudgetInWatts,
      poePseConsumedPowerInMilliWatts: consumed,
    }),
  };
}

export function statusMembers(site: Site, device: Device) {
  const isDown = device.operationalState === 'down';
  const seconds = site.now - device.startedAt;
  return {
    status: isDown ? 'down' : 'up',
    operationalState: device.operationalState,
    ...(isDown ? { numberOfSecondsSinceLastCommunication: seconds } : { uptimeInSeconds: seconds }),
  };
}

export function deviceRecord(site: Site, wiring: Wiring, device: Device) {
  const { alerts, devices, maintenance, now } = site;
  const { id, model, locatorLedUntil } = device;
  const bridgeMembers = isBridge(device) && {
    stpBridgePriority: device.stpBridgePriority,
    isStpRootBridge: devices.spanningTree.root === device,
    isJumboFrameEnabled: device.isJumboFrameEnabled,
    portMirroringConfig: device.portMirroring,
  };
  return {
    id,
    name: device.name,
    macAddress: device.macAddress,
    bleMacAddress: device.bleMacAddress,
    serialNumber: device.serialNumber,
    sku: model.replaceAll('_', '-'),
    model,
    deviceType: factsOf(model).deviceType,
    deviceRole: device.deviceRole,
    ...statusMembers(site, device),
    currentFirmwareVersion: device.isUpToDate ? maintenance.currentVersion : earlierVersion,
    isUpToDate: device.isUpToDate,
    capabilities: capabilitiesOf(model),
    activeAlerts: alerts.activeAbout(id),
    hasExpectedLoop: false,
    ...addressMembers(site, device),
    routerDeviceId: devices.routerId,
    ...uplinkMembers(site, wiring, device),
    deviceStackId: device.stackId,
    deviceStackRole: device.stackRole,
    ...bridgeMembers,
    groupedWiredClientsCount: site.clients.online.filter(
      ({ clientType, deviceId }) => clientType === 'wired' && deviceId === id,
    ).length,
    ...powerMembers(wiring, device),
    ledMode: device.ledMode,
    isLocatorLedActive: locatorLedUntil !== undefined && locatorLedUntil > now,
    location: device.location,
    ethernetPorts: device.ports.map((port) => portRecord(site, wiring, device, port)),
    trunkPorts: devices.trunksOf(device).map((trunk) => trunkRecord(wiring, devices.withStack(device), trunk)),
    ...radioMembers(site, device),
  };
}

const address = record({
  isStaticIpAddress: flag,
  staticIpAddress: optional(ipAddress),
  staticIpAddressPrefixLength: optional(number),
  gatewayIpAddress: optional(text),
  dnsIpAddress: optional(text),
  secondaryDnsIpAddress: optional(text),
});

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

function setAddress(device: Device, sent: ReturnType<typeof address>): boolean {
  const before = JSON.stringify(device.staticAddress);
  const { isStaticIpAddress, staticIpAddress, staticIpAddressPrefixLength = 24, ...servers } = sent;
  if (isStaticIpAddress && !staticIpAddress) throw new Refusal(400, { error: 'a static address is missing' });
  device.staticAddress =
    isStaticIpAddress && staticIpAddress ? { staticIpAddress, staticIpAddressPrefixLength, ...servers } : undefined;
  return JSON.stringify(device.staticAddress) !== before;
}

function checkTrunkSizes({ model, ports }: Device, sent: ReturnType<typeof portSettings>[]): void {
  const numbers = ports.flatMap((port) => {
    const { trunkNumber } = sent.find(({ portNumber }) => portNumber === port.portNumber) ?? port;
    return trunkNumber ?? [];
  });
  const { portsPerTrunk } = factsOf(model);
  if (numbers.some((number) => numbers.filter((each) => each === number).length > portsPerTrunk)) {
    throw new Refusal(400, { error: 'too many ports in a link aggregation' });
  }
}

/** Takes over what the app writes back of a whole device. */
function change(site: Site, device: Device, body: unknown): void {
  const sent = read(body, {
    managementIpAddress: optional(address),
    portMirroringConfig: optional(portMirroring),
    radioManagementBands: optional(radiosSettings),
    wirelessNetworks: optional(listOf(record({ networkId: text, isBoundToAP: optional(flag) }))),
    ethernetPorts: optional(listOf(portSettings)),
    trunkPorts: optional(listOf(trunkSettings)),
  });
  checkTrunkSizes(device, sent.ethernetPorts ?? []);
  const hadJumboFrames = device.isJumboFrameEnabled;
  Object.assign(device, settings(body, 'body'));
  if (sent.portMirroringConfig) device.portMirroring = sent.portMirroringConfig;
  if (sent.radioManagementBands) changeRadios(site, device, sent.radioManagementBands);
  for (const { networkId, isBoundToAP = false } of sent.wirelessNetworks ?? []) {
    const network = site.networks.findWireless(networkId);
    if (network) site.networks.bind(network, device.id, isBoundToAP);
  }
  changePorts(device.ports, sent.ethernetPorts ?? []);
  // Those of a stack are written with the stack.
  if (!device.stackId) changeTrunks(device.trunks, sent.trunkPorts ?? []);

  const hasMoved = sent.managementIpAddress !== undefined && setAddress(device, sent.managementIpAddress);
  if (hadJumboFrames !== device.isJumboFrameEnabled || (hasMoved && !isBridge(device))) site.devices.restart(device);
}

/** The device that a call is about. */
export function requireDevice({ site, params }: SiteCall): Device {
  const device = site.devices.find(params.id);
  if (!device) throw new Refusal(404);
  return device;
}

function answerWith(call: SiteCall, device: Device) {
  return deviceRecord(call.site, new Wiring(call.site), device);
}

/** A command to one device. */
function command(action: string, carryOut: (call: SiteCall, device: Device) => void): Route<SiteCall> {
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

const remove = (call: SiteCall) => call.site.devices.release(requireDevice(call));

export const inventory: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'inventory',
    answer: ({ site }) => {
      const wiring = new Wiring(site);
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
  command('setAsRouter', ({ site }, device) => site.devices.setRouter(device.id)),
  command('unsetAsRouter', ({ site }) => site.devices.setRouter()),
  command('activateLocatorLED', ({ site }, device) => site.devices.showWhere(device, true)),
  command('deactivateLocatorLED', ({ site }, device) => site.devices.showWhere(device, false)),
  command('powerCyclePort', ({ site, body }, device) => {
    site.devices.powerCycle(device, read(body, { portNumber: number }).portNumber);
  }),
  command('resetTrunkPort', ({ site, body }, device) => {
    const { trunkNumber } = read(body, { trunkNumber: number });
    resetTrunk(device.trunks, device.ports, trunkNumber, site.networks.management.id);
  }),
];
