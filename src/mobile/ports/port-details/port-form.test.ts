/*
 * Checks that the choice made in the port form ends up in the port's data according to what the
 * device supports. Each case goes through the same steps as the page: fill the form, change it,
 * write it back to the port.
 */
import { Device, type DeviceData } from '@common/devices/device';
import { PortAccessControlSettings } from '@common/ports/port-access-control-settings';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeAll, describe, expect, it } from 'vitest';
import { changePort, createPortForm, showPort } from './port-form';

beforeAll(() => translateForTests());

describe('how clients sign in at a port', () => {
  const wiredPortBasedAuthentication = true;
  const wiredClientBasedAuthentication = true;
  // Starts from a client-based port, so that a switch to port-based, a removal and an untouched
  // value give three different results.
  const stored = {
    accessControlEnabled: true,
    portControlType: 'clientBased',
    macAuthenticationEnabled: true,
  } as const;

  // Each row gives a description, the device's capabilities, the user's choice and the expected
  // portControlType. In the last row access control is switched off, yet "clientBased" must
  // remain.
  it.each([
    ['is on or off on a simple switch', { wiredPortBasedAuthentication }, { accessControl: true }, 'portBased'],
    [
      'is chosen on others',
      { wiredPortBasedAuthentication, wiredClientBasedAuthentication },
      { accessControl: true, portAuthenticationType: 'noAuthentication' },
      undefined,
    ],
    ['stays where there is no choice', {}, { accessControl: false }, 'clientBased'],
  ])('%s', (_, capabilities, choice, written) => {
    const ethernetPorts = [{ portNumber: 1, ...stored }];
    // The cast allows a device with just the fields that matter here.
    const device = new Device({ id: 'd', capabilities, ethernetPorts } as unknown as DeviceData);
    const port = device.ethernetPorts[0].clone();
    const settings = new PortAccessControlSettings();
    const form = createPortForm({
      getNetworks: () => [],
      getSettings: () => settings,
      isServerByHostnameSupported: false,
    });
    showPort(form, port, settings, []);
    form.patchValue(choice);
    changePort(port, form, device);
    expect(port.prepareData().portControlType).toBe(written);
  });
});
