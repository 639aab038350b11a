/*
 * Checks how stacks and device lists are built from API data, including incomplete and faulty
 * records. Small builders supply a valid default, and each test overrides just the members it is
 * about. The stack tests cover the choice of the conductor, sorting, writing back and the
 * spreading of alerts. The container tests cover order, grouping and tolerance of faulty entries.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { DeviceOperationalState } from './device-operational-state';
import { withOddEntries } from '@common/vocabulary/odd-entries-for-tests';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { type AlertData } from '@common/monitoring/alert';
import { type DeviceData } from './device';
import { DeviceContainer } from './device-container';
import { DeviceStack, type DeviceStackData, type DeviceStackMemberData } from './device-stack';
import { DeviceStackContainer } from './device-stack-container';

// The default name of a stack comes from a translation, so its template has to be there before the
// first test runs.
beforeAll(() => translateForTests({ 'device-stack.name': 'Stack ({{deviceSerialNumber}})' }));

/**
 * Uses the role as device id, record id and name, so the expected values can be read as roles.
 * Extra data comes last and can replace the status.
 */
const member = (role: DeviceStackMemberData['deviceStackRole'], data: DeviceData = {}): DeviceStackMemberData => ({
  deviceId: role!,
  deviceStackRole: role,
  device: { id: role, serialNumber: `CN-${role}`, name: role, status: 'up', ...data },
});

/**
 * The default members are out of order on purpose, with member2 first and down; the tests for
 * sorting and counting rely on this.
 */
const stackOf = (data: Partial<DeviceStackData>) =>
  new DeviceStack({
    id: 's',
    name: null,
    deviceStackMembers: [member('member2', { status: 'down' }), member('conductor'), member('backup')],
    ...data,
  });

describe('DeviceStack', () => {
  it('takes missing members from its conductor', () => {
    // The active conductor's id takes precedence over the role: the member with the role backup
    // supplies the serial number here.
    const stack = stackOf({ activeConductorId: 'backup' });
    expect([stack.id, stack.serialNumber, stack.name]).toEqual(['s', 'CN-backup', 'Stack (CN-backup)']);
    // Without an active conductor's id the member with the role conductor is taken.
    expect(stackOf({}).activeConductor.id).toBe('conductor');
    expect(stackOf({}).isStack()).toBe(true);
  });

  it('lists its members by role and writes the whole stack', () => {
    const stack = stackOf(
      withOddEntries({
        desiredRedundancyTopology: 'ring',
        trunkPorts: [{ trunkNumber: 1 }],
        deviceStackMembers: [member('member2', { status: 'down' }), member('conductor'), member('backup')],
      }),
    );
    // Two of the three members are up, as member2 is down.
    expect(stack.getMembersCountText()).toBe('(2/3)');
    // The name stays null although the stack displays a generated one, and the members come out
    // sorted by role instead of in the order given.
    expect(stack.prepareData()).toEqual({
      name: null,
      isRouter: false,
      isJumboFrameEnabled: false,
      desiredRedundancyTopology: 'ring',
      deviceStackMembers: ['conductor', 'backup', 'member2'].map((role) => ({ deviceId: role, deviceStackRole: role })),
      trunkPorts: [expect.objectContaining({ trunkNumber: 1, trunkType: 'static' })],
    });
  });

  it('keeps unknown members and roles', () => {
    // This member has no device record and a role that the app doesn't know. It must be written
    // back unchanged, or saving a stack would remove it.
    const others = [{ deviceId: 'new', deviceStackRole: 'witness' as never }];
    const deviceStackMembers = [member('conductor'), ...others];
    expect(stackOf({ deviceStackMembers }).clone().prepareData().deviceStackMembers).toEqual([
      { deviceId: 'conductor', deviceStackRole: 'conductor' },
      ...others,
    ]);
  });

  it('restarts as one device or as several', () => {
    // The count says how many members share the stack's state; it is the only thing that differs
    // between the two cases.
    const stateOf = (operationalStateCount: number) =>
      stackOf({ operationalState: 'rebooting', operationalStateCount }).operationalState;
    expect([stateOf(1), stateOf(2)]).toEqual([
      DeviceOperationalState.REBOOTING,
      DeviceOperationalState.REBOOTING_DEVICES,
    ]);
  });

  it('adds an alert once to the members that it is about', () => {
    // The alert names backup and member2, but not the conductor.
    const alert: AlertData = {
      id: 'a',
      type: 'stackMemberDown',
      severity: 'major',
      alertTypeProperties: { devices: ['backup', 'member2'].map((role) => ({ deviceId: role, deviceName: role })) },
    };
    // The record of member2 already has the alert, whereas backup gets it only from the stack.
    const stack = stackOf({
      activeAlerts: [alert],
      deviceStackMembers: [member('conductor'), member('backup'), member('member2', { activeAlerts: [alert] })],
    });
    // The 1 for member2 shows that the alert isn't added a second time; the conductor isn't named
    // in it and stays at 0.
    expect(stack.memberList.map(({ device }) => device.getProblems().length)).toEqual([0, 1, 1]);
  });

  it('is left out of the list if its conductor is unknown', () => {
    // The first stack has a member with the role conductor but without a device record, which
    // makes the constructor of DeviceStack throw.
    const elements = [
      { id: 'odd', deviceStackMembers: [{ ...member('conductor'), device: undefined }] },
      { id: 'good', deviceStackMembers: [member('conductor')] },
    ];
    // One stack that can't be built must not cost the others.
    expect(new DeviceStackContainer({ elements }).deviceStackList.map(({ id }) => id)).toEqual(['good']);
  });
});

describe('DeviceContainer', () => {
  const idsOf = (devices: { id: string }[]) => devices.map(({ id }) => id);

  it('lists devices that are down first, then those whose state changed last', () => {
    const devices = new DeviceContainer({
      elements: [
        { id: 'long up', status: 'up', uptimeInSeconds: 86_400 },
        { id: 'AP 10', status: 'up', uptimeInSeconds: 60 },
        { id: 'AP 2', status: 'up', uptimeInSeconds: 60 },
        { id: 'down', status: 'down', numberOfSecondsSinceLastCommunication: 1_000_000 },
      ],
    });
    // The device that is down leads although its last contact is the longest ago. Of those that
    // are up, 60 seconds come before 86,400, and at equal times "AP 2" precedes "AP 10", so
    // numbers in names are compared as numbers.
    expect(idsOf(devices.getSortedDeviceList())).toEqual(['down', 'AP 2', 'AP 10', 'long up']);
  });

  it('groups devices by their spanning-tree priority, members of a stack by role', () => {
    // Both members have the same priority, so only their roles can decide the order within the
    // group.
    const inStack = { deviceStackId: 's', capabilities: { switching: true }, stpBridgePriority: 4096 };
    const groups = new DeviceContainer({
      elements: [
        { id: 'last', stpBridgePriority: 32_768 },
        { id: 'none' },
        { id: 'a backup', ...inStack, deviceStackRole: 'backup' },
        { id: 'the conductor', ...inStack, deviceStackRole: 'conductor' },
      ],
    }).getDevicesByBridgePriorityMap();
    // The groups are ordered by number, 4096 before 32,768, although the input starts with the
    // higher one. The device without a priority is in no group.
    expect([...groups].map(([priority, devices]) => [priority, idsOf(devices)])).toEqual([
      [4096, ['the conductor', 'a backup']],
      [32_768, ['last']],
    ]);
  });

  it('keeps all records that can be read if one is faulty', () => {
    const device: DeviceData = {
      id: 'd',
      activeAlerts: [{ id: 'a', type: 'poePseFault', severity: 'major' }],
      ethernetPorts: [{ portNumber: 1 }],
      radios: [{ id: 'r', band: '5ghz' }],
      radioManagementBands: { '2.4ghz': null as never, '5ghz': {} },
      trunkPorts: [{ trunkNumber: 1 }],
      wirelessNetworks: [{ networkId: 'n', networkName: 'Office' }],
    };
    // A number stands where a list of ports belongs, so this record can't be read as a device.
    const odd = {
      id: 'odd',
      capabilities: { portMirroring: true },
      portMirroringConfig: { sourcePortNumbers: 5 as never },
    };
    const devices = new DeviceContainer({ elements: withOddEntries([odd, device]) }).getDeviceList();
    // Only the good device is left.
    expect(devices).toHaveLength(1);
    const { alerts, ethernetPorts, radiosData, trunkPorts, wirelessNetworks } = devices[0];
    const lists = [alerts, ethernetPorts, radiosData, trunkPorts, wirelessNetworks];
    // Each nested list keeps its one good entry, so a faulty entry costs neither its neighbours
    // nor the device.
    expect(lists.map(({ length }) => length)).toEqual([1, 1, 1, 1, 1]);
  });

  it('accepts a single device instead of a list', () => {
    // An object with an id counts as one device, and an empty object as none.
    expect(new DeviceContainer({ id: 'd' }).deviceCount).toBe(1);
    expect(new DeviceContainer({}).deviceCount).toBe(0);
  });
});
