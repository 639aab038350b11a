/*
 * Checks which menu actions a switch offers in different states, once for administrators and once
 * for operators. Each case changes a few fields of a switch that supports everything, and the
 * offered actions are compared as a line of names.
 */
import { Device, type DeviceData } from '@common/devices/device';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeEach, describe, expect, it } from 'vitest';
import { DeviceAction, getDeviceActions } from './device-actions';

const everything = {
  isJumboFrameSupported: true,
  isLocatorLedSupported: true,
  isNetworkDiagnosticsSupported: true,
  isPortMirroringSupported: true,
  isStaticRoutingSupported: true,
};
const switchData: DeviceData = {
  id: 'a',
  model: 'CALVEX_24G_POE_4SFP_195W',
  deviceType: 'switch',
  status: 'up',
  operationalState: 'active',
  capabilities: {
    jumboFrame: true,
    localManagement: true,
    networkDiagnostics: true,
    portMirroring: true,
    staticRouting: true,
    switching: true,
    switchStacking: true,
  },
};

describe('the menu of a device', () => {
  beforeEach(() => translateForTests());

  // The order counts, since whole strings are compared. It follows the list that
  // `getDeviceActions` builds, not the numbers of the enum.
  const all =
    'LOCATE CONNECTIVITY_TEST RESTART CREATE_STACK CONFIGURE_SWITCH_ROUTING CONFIGURE_PORT_MIRRORING JUMBO_FRAME ' +
    'SWITCH_TO_LOCAL_MANAGEMENT REMOVE';

  it.each<[string, DeviceData, string, string]>([
    ['up', {}, all, 'LOCATE CONNECTIVITY_TEST RESTART'],
    [
      'a member of a stack',
      { deviceStackId: 's' },
      'LOCATE RESTART CONFIGURE_SWITCH_ROUTING CONFIGURE_PORT_MIRRORING JUMBO_FRAME',
      'LOCATE RESTART',
    ],
    [
      'not the router',
      { routerDeviceId: 'b' },
      all.replace('CONFIGURE_SWITCH_ROUTING ', ''),
      'LOCATE CONNECTIVITY_TEST RESTART',
    ],
    ['down', { status: 'down', operationalState: 'down' }, 'REPLACE_DEVICE REMOVE', ''],
    [
      'the gateway, and down',
      { status: 'down', operationalState: 'down', deviceRole: 'gateway' },
      'REPLACE_DEVICE',
      '',
    ],
    ['restarting', { operationalState: 'rebooting' }, '', ''],
  ])('offers what can be done while it is %s', (_case, data, forAdministrators, forOperators) => {
    const device = new Device({ ...switchData, ...data });
    const others = ['b', 'c'].map((id) => new Device({ ...switchData, id }));
    // A device outside a stack is one of three candidates here, which is enough for CREATE_STACK.
    // A member is left out of the list, as in its case above, and so isn't offered it.
    const stackableDevices = device.deviceStackId ? others : [device, ...others];
    // The administrator's result comes first, matching the order of the expected columns. An empty
    // list of actions becomes an empty string.
    const offered = [true, false].map((isAdministrator) =>
      getDeviceActions(device, { isAdministrator, site: everything, stackableDevices })
        .map((action) => DeviceAction[action])
        .join(' '),
    );
    expect(offered).toEqual([forAdministrators, forOperators]);
  });
});
