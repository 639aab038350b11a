/*
 * Drives the display modes of the ports panel as the panel would: open it, tap ports, read the
 * device again. The outputs of the selection write to one shared list, `told`, so the tests can
 * check both which ports are selected and what is reported in which order. Timers are fake because
 * the status modes report from a `setTimeout`; the helpers run them before they return.
 */
import { Device, type DeviceData } from '@common/devices/device';
import { WiredNetwork } from '@common/networks/wired-network';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { type EthernetPortData } from '../ethernet-port';
import { PoeSchedulePortMapping } from '../poe-schedule';
import { WiredNetworkPortMapping } from '../wired-network-port-mapping';
import { EthernetPortVisual } from './ethernet-port-visual';
import { type PortsSelection } from './ports-selection';
import { PortsVisualDefFactory } from './ports-visual-def-factory';

/**
 * Reports in the order in which they were made, as text such as `port 5`. It's emptied before each
 * test.
 */
let told: unknown[];
beforeEach(() => {
  translateForTests();
  vi.useFakeTimers();
  told = [];
});

/**
 * With `never` as its parameter, `describe` can be a function of any argument type; the cast in
 * `emit` makes up for that. An array becomes text joined by commas, such as `form 1,2,3`, and an
 * empty one leaves just the name and a blank.
 */
const tell = (name: string, describe: (value: never) => unknown = (value) => value) => ({
  emit: (value: unknown) => told.push(`${name} ${describe(value as never)}`),
});

/** A switch with eight copper ports and two fibre slots. */
function createDevice(ports: Record<number, Partial<EthernetPortData>> = {}, data: Partial<DeviceData> = {}): Device {
  // Port numbers are the index plus 1, so ports 1 to 8 get `mbps1000` and ports 9 and 10 get
  // `gbps10`. `ports` is keyed by port number, and `data` comes last, so it can replace whole
  // fields such as `ethernetPorts`.
  return new Device({
    id: 'switch',
    serialNumber: 'CN1',
    model: 'CALVEX_8G_2SFP',
    capabilities: { switching: true, portMirroring: true },
    trunkPorts: [{ trunkNumber: 1 }, { trunkNumber: 2 }],
    ethernetPorts: Array.from({ length: 10 }, (_, index) => ({
      portNumber: index + 1,
      maxSpeed: index < 8 ? 'mbps1000' : 'gbps10',
      ...ports[index + 1],
    })),
    ...data,
  });
}

/** A ports panel in one display mode after its first selection. `tap` taps ports by their numbers. */
function open(portVisual: EthernetPortVisual, given: Partial<PortsSelection> = {}) {
  const selection: PortsSelection = {
    device: createDevice(),
    showSelectedMemberList: true,
    linkAgg: {},
    network: {},
    networkAssignment: { portMappingsChange: tell('mappings') },
    portMirroring: { mirroredPortNumbersChange: tell('mirrored') },
    powerSchedule: { poeSchedulePortMappingsChange: tell('schedule') },
    selectedPortChange: tell('port', (port?: { portNumber: number }) => port?.portNumber),
    selectedTrunkChange: tell('trunk', (trunk?: { trunkNumber: number }) => trunk?.trunkNumber),
    ...given,
  };
  // The order matters: the first call fills the map of selected ports, and the sync publishes it.
  // There is no previous selection yet, so this first sync counts as a change.
  const visualDef = PortsVisualDefFactory.getVisualDef(portVisual, selection);
  visualDef.initPortsSelection();
  visualDef.syncPortsSelection();
  vi.runAllTimers();
  const tap = (...portNumbers: number[]) => {
    for (const portNumber of portNumbers) {
      // `reportSelectedPort` looks up this number, not the tapped port, when its timer runs. The
      // timers run once after all taps, so they would all see the last number.
      selection.userSelectedPortNumber = portNumber;
      visualDef.onPortClick(selection.device!.findEthernetPort(portNumber)!);
    }
    vi.runAllTimers();
    return visualDef.selectedPortNumbers;
  };
  // Reads the device again, by default as one whose ports belong to no link aggregation. It calls
  // `updatePortsSelection` and not `initPortsSelection`, since the selection has to stay.
  const poll = (device = createDevice()) => {
    selection.device = device;
    visualDef.updatePortsSelection();
    visualDef.syncPortsSelection();
    vi.runAllTimers();
    return visualDef.selectedPortNumbers;
  };
  return { selection, visualDef, tap, poll };
}

describe('the choice on a ports panel', () => {
  it('is one port, at first the one with the lowest number; it stays when the device is read again', () => {
    const device = createDevice({ 5: { trunkNumber: 2 } });
    const { poll, tap } = open(EthernetPortVisual.STATUS, { device });
    expect(tap(5)).toEqual([5]);
    expect(poll()).toEqual([5]);
    // The second reading adds no report: port 5 is still the selected one, even though it no
    // longer has a trunk.
    expect(told).toEqual(['port 1', 'trunk undefined', 'port 5', 'trunk 2']);
  });

  it('can be port 0', () => {
    // Port 0 comes second in the record, so taking the first entry would fail. A test for
    // truthiness instead of `undefined` would lose it.
    const device = createDevice({}, { ethernetPorts: [{ portNumber: 1 }, { portNumber: 0 }] });
    const { poll, visualDef } = open(EthernetPortVisual.NETWORK, { device });
    expect(visualDef.selectedPortNumbers).toEqual([0]);
    expect(poll(device)).toEqual([0]);
  });

  it('is a whole link aggregation, or a port that belongs to none', () => {
    // Ports 3 and 6 share trunk 2, and port 7 is alone in trunk 1. The first selection is expected
    // to be 3 and 6, although trunk 1 has the lower number.
    const device = createDevice({ 3: { trunkNumber: 2 }, 6: { trunkNumber: 2 }, 7: { trunkNumber: 1 } });
    const { poll, tap, visualDef } = open(EthernetPortVisual.LINK_AGG, { device });
    expect(visualDef.selectedPortNumbers).toEqual([3, 6]);
    expect(tap(7)).toEqual([7]);
    expect(tap(6)).toEqual([3, 6]);
    expect(poll(device)).toEqual([3, 6]);
    expect(tap(1)).toEqual([1]);
    expect(told.slice(-2)).toEqual(['port 1', 'trunk undefined']);
  });
});

describe('the members of a link aggregation', () => {
  const openEditor = (device = createDevice({ 5: { trunkNumber: 1 } })) => {
    const editor = open(EthernetPortVisual.LINK_AGG_EDIT, { device, linkAgg: { trunkNumber: 2 } });
    // Set after `open`, so the report of the first sync isn't in `told`.
    editor.selection.onChangeCb = tell('form').emit;
    return editor;
  };

  it('are reported to the form, and stay when the device is read again', () => {
    const { poll, tap, visualDef } = openEditor();
    visualDef.writePortSelection([1, 2]);
    // A value that comes from the form must not be sent back to it.
    expect(told).toEqual([]);
    expect(tap(3)).toEqual([1, 2, 3]);
    expect(poll()).toEqual([1, 2, 3]);
    expect(told).toEqual(['form 1,2,3']);

    visualDef.writePortSelection(null);
    expect(told.slice(1)).toEqual(['form ']);
  });

  it('are limited by the model; the next tap removes the message about that', () => {
    const { tap, visualDef } = openEditor();
    // Port 5 is left out because it belongs to trunk 1. Four ports fit, so the tap on port 6 is
    // refused. The next tap, on port 4, takes that port out again.
    expect(tap(1, 2, 3, 4, 6)).toEqual([1, 2, 3, 4]);
    expect(visualDef.errorMessageKey).toContain('max-port-per-trunk-reached');
    expect(tap(4)).toEqual([1, 2, 3]);
    expect(visualDef.errorMessageKey).toBeUndefined();
  });

  it('must be unused, have the same speed, and not be the destination of port mirroring', () => {
    const portMirroringConfig = { isEnabled: true, destinationPortNumber: 8 };
    const { tap, visualDef } = openEditor(createDevice({ 5: { trunkNumber: 1 } }, { portMirroringConfig }));
    // Ports 5 and 8 are refused while nothing is selected. Port 1 then sets the speed, which port
    // 9 doesn't have and port 2 does. Only the last part of each message key is compared.
    const reasons = [5, 8, 1, 9, 2].map((portNumber) => {
      tap(portNumber);
      return visualDef.errorMessageKey?.split('.').at(-1);
    });
    expect(reasons).toEqual([
      'member-of-other-aggregation',
      'is-mirroring-destination',
      undefined,
      'other-speed',
      undefined,
    ]);
    expect(visualDef.selectedPortNumbers).toEqual([1, 2]);
  });
});

it('mirrors up to eight ports, but not their destination; the list of the page changes', () => {
  const mirroredPortNumbers = [2];
  const { tap } = open(EthernetPortVisual.PORT_MIRRORING_EDIT, {
    portMirroring: {
      mirrorDestinationPortNumber: 1,
      mirroredPortNumbers,
      mirroredPortNumbersChange: tell('mirrored'),
    },
  });
  // Port 1 is the destination and is refused. Ports 10 down to 4 join port 2, which makes eight,
  // so port 3 no longer fits.
  tap(1, 10, 9, 8, 7, 6, 5, 4, 3);
  // This is the array that was passed in: it has to be changed in place and kept in ascending
  // order.
  expect(mirroredPortNumbers).toEqual([2, 4, 5, 6, 7, 8, 9, 10]);
  tap(2);
  expect(told.at(-1)).toBe('mirrored 4,5,6,7,8,9,10');
});

// Both rows start from `absent`. An ordinary network goes through three states, but the management
// network on the gateway skips `tagged`, so its third tap is back at `untagged`.
it.each([
  ['a network', {}, ['untagged', 'tagged', 'absent']],
  ['the management network on the gateway', { isManagement: true }, ['untagged', 'absent', 'untagged']],
])('steps through the ways in which a port can carry %s', (_, network, steps) => {
  const mapping = { isUplink: false, isVoiceClientConnected: false };
  const portMappings = [
    new WiredNetworkPortMapping({ ...mapping, portNumber: 1, mapping: 'absent' }),
    new WiredNetworkPortMapping({ ...mapping, portNumber: 2, mapping: 'forbidden' }),
  ];
  const { tap } = open(EthernetPortVisual.NETWORK_ASSIGNMENT, {
    device: createDevice({}, { deviceRole: 'gateway' }),
    network: { wiredNetwork: new WiredNetwork(network as never) },
    networkAssignment: { portMappings, portMappingsChange: tell('mappings') },
  });
  // Port 2 is forbidden and port 3 has no mapping, so only port 1 changes in each round. `tap`
  // returns an array, which is truthy even when empty, so the mappings are what gets collected.
  const seen = steps.map(() => tap(1, 2, 3) && portMappings.map((each) => each.mapping?.getApiId()));
  expect(seen).toEqual(steps.map((step) => [step, 'forbidden']));
  expect(told).toHaveLength(steps.length);
});

it('lets ports follow the power schedule if they support it', () => {
  const mapping = { usePoeSchedule: false, isUplink: false, isDestinationMirroringPort: false };
  const poeSchedulePortMappings = [
    new PoeSchedulePortMapping({ ...mapping, portNumber: 1, isPoeScheduleAllowed: true }),
    new PoeSchedulePortMapping({ ...mapping, portNumber: 2, isPoeScheduleAllowed: false }),
  ];
  const { tap } = open(EthernetPortVisual.POWER_SCHEDULE_PORT_ASSIGNMENT, {
    powerSchedule: { poeSchedulePortMappings, poeSchedulePortMappingsChange: tell('schedule') },
  });
  tap(1, 2, 3);
  expect(poeSchedulePortMappings.map((each) => each.usePoeSchedule)).toEqual([true, false]);
  // Only the tap on port 1 is reported: port 2 doesn't allow the schedule, and port 3 has no
  // mapping.
  expect(told).toHaveLength(1);
});
