import { describe, expect, it } from 'vitest';
import { BleTroubleshootingState } from './ble-troubleshooting-state';
import { DiscoveredDevice } from './discovered-device';

describe('DiscoveredDevice', () => {
  it.each([
    ['02AABBCCDD10', { macAddress: '02:aa:bb:cc:dd:10', bleMacAddress: '02:aa:bb:cc:dd:10' }],
    ['02-aa-bb-cc-dd-10', { macAddress: '02-aa-bb-cc-dd-10', bleMacAddress: '02-aa-bb-cc-dd-10' }],
    ['TVAP1001XY', { serialNumber: 'tvap1001xy' }],
    ['a'.repeat(17), { serialNumber: 'a'.repeat(17) }],
    ['a'.repeat(18), undefined],
    ['TVAP 1001', undefined],
    ['TV-AP1001', undefined],
    ['', undefined],
  ])('is made from what was typed: "%s"', (text, expected) => {
    const empty = { bleMacAddress: '', bleRssi: 0, macAddress: '', serialNumber: '' };
    expect(DiscoveredDevice.fromIdentifier(text)?.prepareData()).toEqual(expected && { ...empty, ...expected });
  });

  it.each([
    [0x8000, 'connectedToCloud', true],
    [0x4001, 'booting', false],
    [0x0003, 'noCloudConnectivity', false],
    [0x4005, 'notProperlyConnectedToLocalNetwork', false],
    [0xc005, 'connectedToCloud', true],
    [0x0007, 'connectedToCloud', false],
    [null, 'connectedToCloud', false],
  ])('reads the minor value %s of a beacon as %s', (bleMinor, state, isOnboarded) => {
    const device = new DiscoveredDevice({ bleMinor });
    expect(device.getBleTroubleshootingState()).toBe(BleTroubleshootingState.fromId(state));
    expect(device.isOnboarded()).toBe(isOnboarded);
  });
});
