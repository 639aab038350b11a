/*
 * Checks createPortSummary against one small device whose ports differ on purpose: 5 and 3 belong
 * to a trunk that the user has switched off, and 1 stands alone without a link. A test can pass
 * partial device data, which replaces whole top-level fields, so `capabilities: {}` takes
 * switching away instead of merging with it.
 */
import { Device, type DeviceData } from '@common/devices/device';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeAll, expect, it } from 'vitest';
import { EthernetPortVisual } from './ethernet-port-visual';
import { createPortSummary } from './port-summary';

beforeAll(() =>
  translateForTests({
    'device-details.ethernet-ports.default-name': 'Port {{portNb}}',
    'device-details.ethernet-ports.member-port': '{{role}}, port {{portNb}}',
    'device-details.ethernet-ports.member-trunk': '{{role}}, link aggregation {{portNb}}',
    'device-stack-role-enum.CONDUCTOR.str': 'Conductor',
  }),
);

const { LINK_AGG, NETWORK, STATUS } = EthernetPortVisual;

function summarize(portVisual: EthernetPortVisual, portNumber: number, data: Partial<DeviceData> = {}) {
  const device = new Device({
    id: 'd',
    serialNumber: 'CN1',
    capabilities: { switching: true },
    trunkPorts: [{ trunkNumber: 2, name: 'Storage', userDeactivated: true }],
    ethernetPorts: [
      { portNumber: 5, trunkNumber: 2, isLinkUp: true, downstreamThroughputInBitsPerSecond: 1 },
      { portNumber: 3, trunkNumber: 2 },
      { portNumber: 1, name: 'Till', downstreamThroughputInBitsPerSecond: 1 },
    ],
    ...data,
  });
  return createPortSummary({ portVisual, device, port: device.findEthernetPort(portNumber)! });
}

/**
 * Both fields are needed: without the stack id, the title ignores the role and uses the default
 * name of the port.
 */
const conductor: Partial<DeviceData> = { deviceStackId: 's', deviceStackRole: 'conductor' };

it('names a port by its number, on a stack with the role of its switch, and not where there is no choice', () => {
  expect(summarize(STATUS, 1)).toMatchObject({ portLabel: 'Port 1', name: 'Till' });
  expect(summarize(STATUS, 1, conductor)?.portLabel).toBe('Conductor, port 1');
  expect(summarize(STATUS, 1, { capabilities: {} })?.portLabel).toBe('');
});

// The device lists port 5 before port 3, so '3, 5' also shows that the members are sorted.
it('lists the ports of a link aggregation, and is empty for other ports', () => {
  const summary = summarize(LINK_AGG, 5, conductor);
  expect(summary).toEqual({ portLabel: 'Conductor, link aggregation 2', name: 'Storage', trunkMembers: '3, 5' });
  expect(summarize(LINK_AGG, 1)).toBeUndefined();
});

// Ports 5 and 1 have the same throughput, but only 5 has a link. Port 5 keeps its throughput
// although its aggregation is off, because the summary asks the port itself and not the trunk.
it('shows ports of a disabled link aggregation as inactive, and the throughput only while there is a link', () => {
  const inactive = ['device-details.ethernet-ports.state-labels.inactive'];
  expect(summarize(NETWORK, 3)?.portStatusLabels).toEqual(inactive);
  expect(summarize(STATUS, 5)).toMatchObject({ portStatusLabels: inactive, downstreamThroughput: expect.anything() });
  expect(summarize(STATUS, 1)?.downstreamThroughput).toBeUndefined();
});
