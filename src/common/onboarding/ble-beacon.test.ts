/*
 * Checks names of both lengths, with and without a prefix, and names that must be rejected.
 */
import { expect, it } from 'vitest';
import { deviceInfoFromName } from './ble-beacon';

/**
 * 258 is 0x0102, so reading the bytes in the wrong order would give 513 and fail.
 */
const device = { bleMacAddress: '02:11:22:33:44:55', major: 258, minor: 0x8003, uptime: 3600 };

it.each([
  ['0s#Yn098aYA`t=*4gdfE00000', device],
  ['0s#YnRYWr)5dr`Z4gdfE', device],
  ['TVNL0s#Yn098aYA`t=*4gdfE00000', device],
  ['0RRC&0A@rpA`t=*4gdfE00000', { ...device, bleMacAddress: '02:11:22:33:44:66', major: 1, minor: 0x4001 }],
  ['0s#Yn098aYA`t=*4gdfE0000', undefined],
  ['~~~~~098aYA`t=*4gdfE00000', undefined],
  ['Küchenlautsprecher 1', undefined],
  ['', undefined],
])('reads the Bluetooth name "%s"', (name, beacon) => {
  expect(deviceInfoFromName(name)).toEqual(beacon);
});
