/*
 * Builds the records that describe ports and link aggregations, by merging their stored settings
 * with what the wiring says about link, speed, traffic, neighbours and power. Internal members are
 * taken out of the settings before the merge. Values that need a connection are blanked or zeroed
 * while the link is down, and power members exist only on ports with PoE.
 */
import type { ApiClientHealth, ApiEthernetSpeed, ApiPoeClass } from '../../../src/common/vocabulary/api-enums.ts';
import type { Device } from '../../devices/state/device.ts';
import { factsOf } from '../../devices/state/models.ts';
import { leadsToModem, type Wiring } from '../../devices/state/wiring.ts';
import type { Site } from '../../sites/site.ts';
import type { Port, Trunk } from '../state/ports.ts';
import { mappingOf, networksOn } from './network-mapping.ts';

/** The highest power of each PoE class, in milliwatts. */
const poeClasses: [ApiPoeClass, number][] = [
  ['802.3af Class 1', 3840],
  ['802.3af Class 2', 6490],
  ['802.3af Class 3', 12_950],
  ['802.3at Class 4', 25_500],
  ['802.3bt Class 5', 40_000],
  ['802.3bt Class 6', 51_000],
  ['802.3bt Class 7', 62_000],
  ['802.3bt Class 8', 71_300],
];

/**
 * Takes the first class whose limit is high enough, so the table must stay in ascending order. For
 * example, 7000 is above 3840 and 6490 but within 12,950, which gives class 3. Anything above
 * 71,300 is unknown.
 */
function poeClassOf(milliwatts: number): ApiPoeClass {
  return poeClasses.find(([, most]) => milliwatts <= most)?.[0] ?? 'unknown';
}

/**
 * Without a neighbour, the members are still there, but undefined.
 */
function neighbourMembers(neighbour?: Device) {
  return {
    directlyConnectedDeviceId: neighbour?.id,
    directlyConnectedDeviceName: neighbour?.name,
    directlyConnectedDeviceModel: neighbour?.model,
    directlyConnectedStackId: neighbour?.stackId,
    directlyConnectedStackMemberRole: neighbour?.stackRole,
  };
}

/**
 * The class is reported only while power flows. The wiring's own answer comes first, and the
 * requested power decides only if there is none. A fault outranks delivered power in poePseStatus,
 * while a denial shows only in poePseHardwareStatus.
 */
function powerMembers(wiring: Wiring, device: Device, port: Port) {
  const requested = wiring.powerRequestedAt(device, port.portNumber);
  const provided = wiring.powerProvidedAt(device, port);
  return {
    isProvidingPower: provided > 0,
    isPowerCycling: wiring.isPowerCycling(port),
    powerProvidedInMilliwatts: provided,
    powerRequestedInMilliwatts: requested,
    scheduleDeactivated: wiring.isOutsideHours(device, port),
    negotiatedPoeClass:
      provided > 0 ? (wiring.poeClassAt(device, port.portNumber) ?? poeClassOf(requested)) : undefined,
    poePseStatus: port.poeTrouble === 'fault' ? 'fault' : provided > 0 ? 'deliveringPower' : 'searching',
    poePseHardwareStatus: port.poeTrouble === 'denied' ? 'offDenied' : 'onRegular',
  };
}

/** A slow connection is a sign of a bad cable or an old device. */
function healthOf(speed: ApiEthernetSpeed): ApiClientHealth {
  if (speed === 'mbps10') return 'poor';
  return speed === 'mbps100' ? 'fair' : 'good';
}

export type PortRecord = ReturnType<typeof portRecord>;

/**
 * Later spreads override earlier members of the same name, so the order of the parts matters. For
 * a port without PoE, the last spread gets false, which adds nothing.
 */
export function portRecord(site: Site, wiring: Wiring, device: Device, port: Port) {
  // Names the members that must not reach the record as they are. What remains in settings is
  // copied whole, so a new internal member of Port has to be added here too.
  const { allowList, powerCycledAt, poeTrouble, isLinkFlapping, transceiver, unknownAddresses, ...settings } = port;
  const { portNumber } = port;
  const facts = factsOf(device.model);
  // The port must be the very object in device.ports, because indexOf compares identity. With a
  // copy, the index would be -1 and the destructuring would throw. The model's ports must also be
  // in the same order as the device's.
  const { isPoe, maxSpeed } = facts.ports[device.ports.indexOf(port)];
  const isSwitch = facts.deviceType === 'switch';
  const isLinkUp = wiring.isLinkUp(device, port);
  const speed = wiring.speedAt(device, portNumber);
  const traffic = wiring.trafficAt(device, portNumber);
  return {
    ...settings,
    ...networksOn(site, wiring, device, port),
    ...transceiver,
    ...neighbourMembers(wiring.neighbourAt(device, portNumber)),
    isUplink: wiring.isUplink(device, portNumber),
    isLinkUp,
    speed: isLinkUp ? speed : undefined,
    maxSpeed,
    duplex: speed === 'mbps10' ? 'half' : 'full',
    health: isLinkUp ? healthOf(speed) : 'offline',
    isVoiceClientConnected: wiring.hasVoiceClient(device, portNumber),
    isDestinationMirroringPort: wiring.isMirroringDestination(device, portNumber),
    isLoopDetected: isLinkUp && wiring.isLooped(device, portNumber),
    isLinkFlappingDetected: isLinkFlapping === true,
    downstreamThroughputInBitsPerSecond: isLinkUp ? Math.round(traffic.downstream) : 0,
    upstreamThroughputInBitsPerSecond: isLinkUp ? Math.round(traffic.upstream) : 0,
    capabilities: {
      editableNetworkMapping: facts.isSwitching && !wiring.isAutomatic(device, portNumber),
      editableManagementVlanMapping:
        !facts.isSwitching && wiring.isUplink(device, portNumber) && !leadsToModem(device, portNumber),
      editablePoeSchedule: isPoe && wiring.canFollowSchedule(device, port),
      editablePoePowerManagement: isPoe && isSwitch,
    },
    isPoeSupported: isPoe,
    ...(isPoe && powerMembers(wiring, device, port)),
  };
}

/** A link aggregation, with the devices whose ports can belong to it. */
export function trunkRecord(site: Site, wiring: Wiring, devices: Device[], trunk: Trunk) {
  // Numbers are matched across all the given devices, so the caller must pass only devices that
  // share their link aggregations. Each port number keeps its device, because two devices can both
  // have a port 5.
  const members = devices.flatMap((device) =>
    device.ports
      .filter(({ trunkNumber }) => trunkNumber === trunk.trunkNumber)
      .map(({ portNumber }) => ({ device, portNumber })),
  );
  const { allowList, ...settings } = trunk;
  // The first member with a neighbour decides, in the order of devices and their ports. If no
  // member has one, neighbour is undefined.
  const [neighbour] = members.flatMap(({ device, portNumber }) => wiring.neighbourAt(device, portNumber) ?? []);
  return {
    ...settings,
    ...mappingOf(site, trunk),
    isUplink: members.some(({ device, portNumber }) => wiring.isUplink(device, portNumber)),
    directlyConnectedDeviceId: neighbour?.id,
    directlyConnectedDeviceName: neighbour?.name,
  };
}
