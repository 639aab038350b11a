/*
 * Builds the record of a device as the app receives it, from the state of the device, the facts of
 * its model and the site around it. Groups of members come from helpers and are spread into one
 * object, so members that don't apply to a device can be absent altogether. The caller traces the
 * cables and passes the wiring in, which lets a list of devices share one tracing.
 */
import { activeAlertsAbout } from '../../monitoring/rules/alerts.ts';
import { addressIn } from '../../networks/state/subnet.ts';
import { portRecord, trunkRecord } from '../../ports/rules/port-records.ts';
import type { Site } from '../../sites/site.ts';
import { type Device, isBridge } from '../state/device.ts';
import { capabilitiesOf, factsOf } from '../state/models.ts';
import type { Wiring } from '../state/wiring.ts';
import { radioMembers } from './radio-records.ts';

const earlierVersion = '4.2.0';

/** The address of a device in the management network. */
export function addressOf({ devices, networks }: Site, device: Device): string {
  // The gateway has the first host address of the management network, whatever its host number or
  // static address. For other devices a static address comes before the one derived by the
  // networks.
  if (device === devices.gateway) return addressIn(networks.subnetOf(networks.management), 1);
  return device.staticAddress?.staticIpAddress ?? networks.addressOf(device, networks.management);
}

function addressMembers(site: Site, device: Device) {
  const { networks, devices, start } = site;
  const { hostNumber, staticAddress } = device;
  const address = addressOf(site, device);
  // A gateway has two addresses. The main one faces the Internet and ends in its host number,
  // while the one in the management network appears under separate members.
  if (device === devices.gateway) {
    return {
      ipAddress: `203.0.113.${hostNumber}`,
      ipAssignmentScheme: start.internetAccess ?? 'dhcp',
      gatewayLocalNetworkIpV4Address: address,
      gatewayLocalNetworkIpV4SubnetMask: networks.subnetOf(networks.management).netmask,
    };
  }
  // An address can be reserved only if a gateway of the site is present, the management network
  // uses its DHCP scope and the device has no static address.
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

/**
 * The members about a router that doesn't belong to the site, if the site has none of its own. A switch knows only its
 * MAC address.
 */
function strangerMembers({ devices, networks }: Site, wiring: Wiring, device: Device) {
  // The gateway gets no such members, and neither does a device without an uplink port, such as
  // one that has no cable leading up.
  if (device === devices.gateway || wiring.uplinkOf(device).portNumbers.length === 0) return {};
  return {
    uplinkDeviceMacAddress: '0A:4C:19:00:00:01',
    uplinkDeviceIpAddress: isBridge(device) ? undefined : addressIn(networks.subnetOf(networks.management), 1),
  };
}

function uplinkMembers(site: Site, wiring: Wiring, device: Device) {
  const { mesh } = device;
  const upper = wiring.upperOf(device);
  // For a device below the gateway, this address is the one that the gateway has towards the
  // Internet, not its management address.
  const upperMembers = upper && {
    uplinkDeviceDeviceId: upper.id,
    uplinkDeviceName: upper.name,
    uplinkDeviceMacAddress: upper.macAddress,
    uplinkDeviceIpAddress: addressMembers(site, upper).ipAddress,
  };
  // The members about a stranger are used only if no device of the site is above this one. Those
  // about the parent stay undefined without a mesh link.
  return {
    ...(upperMembers ?? strangerMembers(site, wiring, device)),
    parentId: mesh?.parentId,
    parentName: mesh && site.devices.find(mesh.parentId)?.name,
    parentSnrInDb: mesh?.snrInDb,
  };
}

function powerMembers(wiring: Wiring, device: Device) {
  const { poeBudgetInWatts } = factsOf(device.model);
  // Sums up what the ports provide, in milliwatts, while the budget is in watts. Models without a
  // budget get neither member, as spreading undefined adds nothing.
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
  // The start time also marks when a device went down, so one difference serves both cases. With a
  // start at 100 and the time at 160, the record shows 60 seconds of uptime or of silence.
  const seconds = site.now - device.startedAt;
  return {
    status: isDown ? 'down' : 'up',
    operationalState: device.operationalState,
    ...(isDown ? { numberOfSecondsSinceLastCommunication: seconds } : { uptimeInSeconds: seconds }),
  };
}

export function deviceRecord(site: Site, wiring: Wiring, device: Device) {
  const { devices, maintenance, now } = site;
  const { id, model, locatorLedUntil } = device;
  // For a device that isn't a bridge this is false, and spreading false adds no members.
  const bridgeMembers = isBridge(device) && {
    stpBridgePriority: device.stpBridgePriority,
    isStpRootBridge: devices.rootBridge === device,
    isJumboFrameEnabled: device.isJumboFrameEnabled,
    portMirroringConfig: device.portMirroring,
  };
  // The locator light counts as active only while its end lies in the future, so it is off at the
  // very second it ends. Ethernet ports are those of the device itself, whereas the trunks are
  // recorded with the devices of its stack.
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
    activeAlerts: activeAlertsAbout(site, id),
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
