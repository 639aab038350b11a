/*
 * Draws a single port in several display modes and compares its look as one short string. The
 * helper `draw` builds a device with one port, numbered 0, and two trunks, of which trunk 2 is
 * switched off, and hands them to createPortTile. The tables hold only what differs from a healthy
 * port with a link, so a row shows which data changes the look.
 */
import { Device, type DeviceData } from '@common/devices/device';
import { WiredNetwork } from '@common/networks/wired-network';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeAll, expect, it } from 'vitest';
import { type EthernetPortData } from '../ethernet-port';
import { PoeSchedulePortMapping, type PoeSchedulePortMappingData } from '../poe-schedule';
import { WiredNetworkPortMapping, type WiredNetworkPortMappingData } from '../wired-network-port-mapping';
import { EthernetPortVisual } from './ethernet-port-visual';
import { createPortTile, type PortTileOptions } from './port-tile';

const { LINK_AGG, LINK_AGG_EDIT, NETWORK, NETWORK_ASSIGNMENT, POWER_SCHEDULE_PORT_ASSIGNMENT, STATUS } =
  EthernetPortVisual;

beforeAll(() => translateForTests());

/** Returns the tile's look as "status class, icon or text". */
function draw(
  portVisual: EthernetPortVisual,
  portData: Partial<EthernetPortData>,
  deviceData: Partial<DeviceData> = {},
  options: Partial<PortTileOptions> = {},
): string {
  // The row's data comes last and replaces the defaults, as `isLinkUp: false` does for the port
  // with nothing plugged in.
  const ethernetPorts = [{ portNumber: 0, isLinkUp: true, health: 'good' as const, ...portData }];
  const trunkPorts = [{ trunkNumber: 1 }, { trunkNumber: 2, userDeactivated: true }];
  const device = new Device({ id: 'd', serialNumber: 'CN1', trunkPorts, ethernetPorts, ...deviceData });
  // The id matches the tagged network in `guests`, and the voice flag is needed for the phone icon
  // on a forbidden port with a voice client.
  const wiredNetwork = new WiredNetwork({ id: 'guests', isEnabled: true, isVoiceNetwork: true } as never);
  // The tile gets the device's own port object, because PortStatus compares it by identity with
  // the first port to find out whether it powers the device.
  const [port] = device.ethernetPorts;
  const tile = createPortTile({ portVisual, device, port, wiredNetwork, ...options });
  // Emptiness hides any content in this string, and an icon comes before a letter or number.
  const content = tile.isPortEmpty ? 'empty' : (tile.portIconClass ?? tile.portIconContent ?? '');
  // Cuts out the first 'ethernet-port-' and trims, so a tile without a status class, as in
  // LINK_AGG_EDIT, reads just '3'.
  return `${tile.portContentClass ?? ''} ${content}`.replace('ethernet-port-', '').trim();
}

/**
 * Port 0 is the only port, hence also the first one, through which such a device gets its power.
 */
const poweredByPoe: Partial<DeviceData> = { inputPowerSource: 'poe' };
/**
 * The stack id equals the `directlyConnectedStackId` in the row 'own stack'. The stacking icon
 * depends on this match.
 */
const inStack: Partial<DeviceData> = { capabilities: { switching: true }, deviceStackId: 'here' };
const accessPoint: Partial<EthernetPortData> = { directlyConnectedDeviceModel: 'TRESSIK' };
const guests: Partial<EthernetPortData> = { customMappingTaggedWiredNetworkIds: ['guests'] };

// Several rows meet more than one condition, to pin down which wins: the port with the fault is an
// uplink too, yet shows the fault. The last two rows use the same port data, and only `parentId`
// turns the T into an empty port.
it.each<[string, EthernetPortVisual, Partial<EthernetPortData>, Partial<DeviceData>, string]>([
  ['trouble comes first', STATUS, { isUplink: true, poePseStatus: 'fault' }, {}, 'suspended kob-poe-fault'],
  ['uplink that powers the device', STATUS, { isUplink: true }, poweredByPoe, 'speed-optimal kob-uplink-poe'],
  ['powered neighbour', STATUS, { ...accessPoint, isProvidingPower: true }, {}, 'speed-optimal kob-device-poe'],
  ['neighbour', STATUS, accessPoint, {}, 'speed-optimal kob-device-ap'],
  ['own stack', STATUS, { directlyConnectedStackId: 'here' }, inStack, 'speed-optimal kob-switch-stacking'],
  ['nothing plugged in', STATUS, { isLinkUp: false }, {}, 'disconnected'],
  ['aggregation that is off', STATUS, { trunkNumber: 2 }, {}, 'inactive'],
  ['number of the aggregation', LINK_AGG, { trunkNumber: 2 }, {}, 'inactive 2'],
  ['outside of all aggregations', LINK_AGG, {}, {}, 'speed-optimal empty'],
  ['tagged network', NETWORK, guests, {}, 'speed-optimal T'],
  ['useless port of a mesh device', NETWORK, guests, { parentId: 'other' }, 'disconnected empty'],
])('shows on a port: %s', (_, portVisual, port, device, look) => {
  expect(draw(portVisual, port, device)).toBe(look);
});

it('shows the number of the edited aggregation on its members, and that of others on theirs', () => {
  const drawMember = (port: Partial<EthernetPortData>, options: Partial<PortTileOptions>) =>
    draw(LINK_AGG_EDIT, port, {}, { selectedTrunkNumber: 3, ...options });
  // The port has no trunk number of its own yet, so the 3 can only come from
  // `selectedTrunkNumber`.
  expect(drawMember({}, { selected: true })).toBe('3');
  expect(drawMember({ trunkNumber: 1 }, { disabled: true })).toBe('1');
  expect(drawMember({}, { disabled: true })).toBe('empty');
});

// In the first two rows the port is in trunk 3, but the letter of an untagged network hides the
// number, which shows when the network is absent. In the last row the port is an uplink as well,
// and the connected device wins over the cloud.
it.each<[Partial<WiredNetworkPortMappingData>, string]>([
  [{ mapping: 'untagged', memberOfTrunkNumber: 3 }, 'vlan-port-assignment U'],
  [{ mapping: 'absent', memberOfTrunkNumber: 3 }, 'vlan-port-assignment 3'],
  [{ mapping: 'forbidden', isUplink: true }, 'port-configuration-forbidden kob-cloud'],
  [{ mapping: 'forbidden', isVoiceClientConnected: true }, 'port-configuration-forbidden kob-phone'],
  [
    { mapping: 'forbidden', isUplink: true, directlyConnectedDeviceId: 'x', directlyConnectedDeviceModel: 'TRESSIK' },
    'port-configuration-forbidden kob-device-ap',
  ],
])('shows how a port carries a network: %o', (data, look) => {
  const record = { portNumber: 0, isUplink: false, isVoiceClientConnected: false, ...data };
  const networkAssignmentPortMapping = new WiredNetworkPortMapping(record);
  expect(draw(NETWORK_ASSIGNMENT, {}, {}, { networkAssignmentPortMapping })).toBe(look);
});

// The third row has both an uplink and a connected device. Here the uplink wins, the reverse of
// the order for network assignment.
it.each<[Partial<PoeSchedulePortMappingData>, string]>([
  [{ isPoeScheduleAllowed: true, usePoeSchedule: true }, 'power-schedule-assignment kob-poe-schedule'],
  [{ isPoeScheduleAllowed: true }, 'power-schedule-assignment'],
  [{ isUplink: true, directlyConnectedDeviceId: 'x' }, 'power-schedule-not-allowed kob-cloud'],
  [{ isDestinationMirroringPort: true }, 'power-schedule-not-allowed kob-mirroring'],
  [{ memberOfTrunkNumber: 2 }, 'power-schedule-not-allowed 2'],
])('shows whether a port follows the power schedule: %o', (data, look) => {
  const flags = { isPoeScheduleAllowed: false, usePoeSchedule: false, isUplink: false };
  const record = { portNumber: 0, isDestinationMirroringPort: false, ...flags, ...data };
  const poeSchedulePortMapping = new PoeSchedulePortMapping(record);
  expect(draw(POWER_SCHEDULE_PORT_ASSIGNMENT, {}, {}, { poeSchedulePortMapping })).toBe(look);
});
