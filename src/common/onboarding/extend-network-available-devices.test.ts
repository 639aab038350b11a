/*
 * Checks which devices are offered as a replacement, in which order, and how the reasons against
 * them are read. It also checks when a search for new devices is to be started.
 */
import { expect, it } from 'vitest';
import { Device } from '@common/devices/device';
import { type AvailableDeviceData, ExtendNetworkAvailableDevices } from './extend-network-available-devices';

/**
 * A compatible device without a site. The fields of more come last and replace the defaults, so
 * each case states only what differs.
 */
const candidate = (serialNumber: string, more: Partial<AvailableDeviceData> = {}): AvailableDeviceData => ({
  device: { serialNumber, model: 'TRESSIK', deviceType: 'accessPoint' },
  isOnboarded: false,
  deviceCompatibilitySeverity: 'Compatible',
  deviceCompatibilities: [],
  ...more,
});

it("lists compatible devices, and the reasons why others aren't", () => {
  const candidates = new ExtendNetworkAvailableDevices({
    availableDevices: [
      candidate('b2', {
        deviceCompatibilitySeverity: 'Incompatible',
        deviceCompatibilities: [
          { deviceCompatibilityType: 'NoStackingSupport', deviceCompatibilitySeverity: 'Incompatible' },
          { deviceCompatibilityType: 'LessWiredPorts', deviceCompatibilitySeverity: 'PartiallyCompatible' },
          { deviceCompatibilityType: 'PoeNotSupported', deviceCompatibilitySeverity: 'PartiallyCompatible' },
        ],
      }),
      candidate('A1', { isOnboarded: true }),
      candidate('a3', { deviceCompatibilitySeverity: 'PartiallyCompatible' }),
    ],
  });
  const serialNumbers = (devices: typeof candidates.availableDevices) =>
    devices.map(({ device }) => device.serialNumber);
  expect(serialNumbers(candidates.availableDevices)).toEqual(['A1', 'a3', 'b2']);
  // A1 is left out because it is onboarded, b2 because it is incompatible. Being partially
  // compatible is enough for a3.
  expect(serialNumbers(candidates.getCompatibleAvailableDevices())).toEqual(['a3']);
  expect(serialNumbers(candidates.getCompatibleAvailableDevices(true))).toEqual(['A1', 'a3']);
  // Index 2 is b2, which was given first but sorted last. Its reasons keep their order:
  // NoStackingSupport is read as UnknownIncompatibility, the partial LessWiredPorts as Compatible,
  // and PoeNotSupported keeps its id.
  expect(candidates.availableDevices[2].deviceCompatibilities.map(({ id }) => id)).toEqual([
    'UnknownIncompatibility',
    'Compatible',
    'PoeNotSupported',
  ]);
});

it('starts a search only to replace an access point, and only if none is running', () => {
  const accessPoint = new Device({ id: 'ap', capabilities: { wireless: true } });
  const networkSwitch = new Device({ id: 'switch', capabilities: { switching: true } });
  const closed = new ExtendNetworkAvailableDevices({});
  // No value for extendNetworkEnabled counts as no search, so the access point may start one and
  // the switch may not.
  expect(closed.shouldEnableExtendNetwork(accessPoint)).toBe(true);
  expect(closed.shouldEnableExtendNetwork(networkSwitch)).toBe(false);
  const open = new ExtendNetworkAvailableDevices({ extendNetworkEnabled: true });
  expect(open.shouldEnableExtendNetwork(accessPoint)).toBe(false);
});
