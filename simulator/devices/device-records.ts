/*
 * Turns a device into the record that the app reads, mostly by deriving values from the site, the
 * clock and the traced cables rather than from stored fields. The record is put together from
 * groups of members: status, address, uplink, switch settings, power and radios. The caller passes
 * in the wiring, so a list of many devices can share one trace of the cables. Nothing here changes
 * the site.
 */
import { addressIn } from '../networks/subnet.ts';
import type { Site } from '../sites/site.ts';
import type { Device } from './device.ts';
import { capabilitiesOf, factsOf } from './models.ts';
import { portRecord, trunkRecord } from '../ports/port-records.ts';
import { radioMembers } from './radio-records.ts';
import { isBridge } from './spanning-tree.ts';
import type { Wiring } from './wiring.ts';

/**
 * Reported for each device that is not up to date.
 */
const earlierVersion = '4.2.0';

function addressMembers({ networks, devices, start }: Site, device: Device) {
  const { hostNumber, staticAddress } = device;
  const address = devices.addressOf(device);
  // The gateway has two addresses: `ipAddress` is the one towards the Internet, and its address in
  // the management network moves to the members for the local network.
  if (device === devices.gateway) {
    return {
      ipAddress: `203.0.113.${hostNumber}`,
      ipAssignmentScheme: start.internetAccess ?? 'dhcp',
      gatewayLocalNetworkIpV4Address: address,
      gatewayLocalNetworkIpV4SubnetMask: networks.subnetOf(networks.management).netmask,
    };
  }
  // An address can be reserved only if the device has no static one, the management network uses
  // its DHCP scope and the site has a gateway.
  return {
    ipAddress: address,
    ipAssignmentScheme: staticAddress ? 'static' : 'dhcp',
    canReserveIpAddress: !staticAddress && networks.management.useDhcpScope === true && devices.gateway !== undefined,
    managementIpAddress: {
      ipAssignmentScheme: staticAddress ? 'static' : 'dhcp',
      isStaticIpAddress: staticAddress !== undefined,
      ...staticAddress,
    },
  };
}

/** The router of somebody else through which a site without one of its own gets out. A switch only sees who it is. */
function strangerMembers({ devices, networks }: Site, wiring: Wiring, device: Device) {
  // The gateway has no such router above it, and a device without an uplink port reaches none by
  // cable.
  if (device === devices.gateway || wiring.uplinkOf(device).portNumbers.length === 0) return {};
  return {
    uplinkDeviceMacAddress: '0A:4C:19:00:00:01',
    uplinkDeviceIpAddress: isBridge(device) ? undefined : addressIn(networks.subnetOf(networks.management), 1),
  };
}

function uplinkMembers(site: Site, wiring: Wiring, device: Device) {
  const { mesh } = device;
  const upper = wiring.upperOf(device);
  // Stays undefined without an upper device, which is what lets the stranger's members take its
  // place below.
  const upperMembers = upper && {
    uplinkDeviceDeviceId: upper.id,
    uplinkDeviceName: upper.name,
    uplinkDeviceMacAddress: upper.macAddress,
    uplinkDeviceIpAddress: addressMembers(site, upper).ipAddress,
  };
  return {
    ...(upperMembers ?? strangerMembers(site, wiring, device)),
    parentId: mesh?.parentId,
    parentName: mesh && site.devices.find(mesh.parentId)?.name,
    parentSnrInDb: mesh?.snrInDb,
  };
}

function powerMembers(wiring: Wiring, device: Device) {
  const { poeBudgetInWatts } = factsOf(device.model);
  // The sum over all ports goes out in milliwatts, the budget in watts. A device without a budget
  // gets neither member.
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

function statusMembers(site: Site, device: Device) {
  const isDown = device.operationalState === 'down';
  // `startedAt` serves two purposes: with a start at 1000 and a clock at 1060, a working device
  // has been up for 60 seconds, and one that is down has been silent for 60.
  const seconds = site.now - device.startedAt;
  return {
    status: isDown ? 'down' : 'up',
    operationalState: device.operationalState,
    ...(isDown ? { numberOfSecondsSinceLastCommunication: seconds } : { uptimeInSeconds: seconds }),
  };
}

/**
 * The locator light needs no timer: it counts as on while its end lies in the future. Link
 * aggregations are recorded with all switches of the stack, since they belong to the stack as a
 * whole.
 */
export function deviceRecord(site: Site, wiring: Wiring, device: Device) {
  const { alerts, devices, maintenance, now } = site;
  const { id, model, locatorLedUntil } = device;
  // For a device that is no switch this is false, and spreading false adds no members.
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
    trunkPorts: devices.trunksOf(device).map((trunk) => trunkRecord(site, wiring, devices.withStack(device), trunk)),
    ...radioMembers(site, device),
  };
}
