/*
 * Checks how typed text becomes a device and how the minor value of a beacon is read. Text is
 * taken as a MAC address or a serial number, else there is no device.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { BleTroubleshootingState } from './ble-troubleshooting-state';
import { DiscoveredDevice } from './discovered-device';

describe('DiscoveredDevice', () => {
  afterEach(() => vi.restoreAllMocks());

  // Twelve hex digits without separators get colons, while typed dashes are kept. A serial number
  // may have 17 characters, but not 18.
  it.each([
    ['02AABBCCDD10', { macAddress: '02:aa:bb:cc:dd:10', bleMacAddress: '02:aa:bb:cc:dd:10' }],
    ['02-aa-bb-cc-dd-10', { macAddress: '02-aa-bb-cc-dd-10', bleMacAddress: '02-aa-bb-cc-dd-10' }],
    ['TVAP1001XY', { serialNumber: 'tvap1001xy' }],
    ['a'.repeat(17), { serialNumber: 'a'.repeat(17) }],
    ['a'.repeat(18), undefined],
    [' TVAP 1001-XY ', { serialNumber: 'tvap1001xy' }],
    ['02 AA BB CC DD 10', { macAddress: '02:aa:bb:cc:dd:10', bleMacAddress: '02:aa:bb:cc:dd:10' }],
    ['https://x.test/a', undefined],
    ['', undefined],
  ])('is made from what was typed: "%s"', (text, expected) => {
    // What the text doesn't give is sent as an empty string or 0. For rejected text both sides are
    // undefined.
    const empty = { bleMacAddress: '', bleRssi: 0, macAddress: '', serialNumber: '' };
    expect(DiscoveredDevice.fromIdentifier(text)?.prepareData()).toEqual(expected && { ...empty, ...expected });
  });

  it('is found by its serial number whatever the language of the phone', () => {
    const inTurkish = Intl.Collator('tr', { sensitivity: 'accent' }).compare;
    // Lower-cases as a Turkish phone does: TVIP1 gets a dotless ı, which the pattern for serial
    // numbers would reject.
    vi.spyOn(String.prototype, 'toLocaleLowerCase').mockImplementation(function (this: string) {
      return this.replaceAll('I', 'ı').toLowerCase();
    });
    vi.spyOn(String.prototype, 'localeCompare').mockImplementation(function (this: string, other, locale, options) {
      return locale ? Intl.Collator(locale, options).compare(this, other) : inTurkish(this, other);
    });
    expect(DiscoveredDevice.fromIdentifier('TVIP1')?.serialNumber).toBe('tvip1');
    expect(new DiscoveredDevice({ serialNumber: 'TVIP1' }).isIdentifierEqualTo('tvip1')).toBe(true);
  });

  // With 0x8000 added, 0x4005 becomes 0xc005 and reads as connected and onboarded. The value
  // 0x0007 reads as connected but isn't onboarded, and null is stored as 0.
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
