/*
 * Checks how a record of the cloud becomes sorted lists, and which part of it is sent back.
 */
import { expect, it } from 'vitest';
import { ExtendNetwork, type ExtendNetworkData } from './extend-network';

const record: ExtendNetworkData = {
  extendNetworkEnabled: true,
  isExtendNetworkOutdoorMesh: true,
  availableDevices: [
    { serialNumber: 'TVAP1011', model: 'PYRRANE', linkType: 'wireless', snrDB: 24 },
    { serialNumber: 'TVAP1012', model: 'PYRRANE', linkType: 'wired', snrDB: 31 },
    { serialNumber: 'TVSW2001', model: 'BRANTEL_8G_POE_65W', linkType: 'wired' },
    { serialNumber: 'TVAP1001', model: 'TRESSIK', linkType: 'wired', snrDB: 0 },
  ],
  availableDeviceStacks: [
    { availableDeviceStackId: 'without-roles', devices: [{ serialNumber: 'C' }, { serialNumber: 'A' }] },
    {
      availableDeviceStackId: 'with-roles',
      devices: [
        { serialNumber: 'D', deviceStackRole: 'backup' },
        { serialNumber: 'B', deviceStackRole: 'conductor' },
      ],
    },
  ],
  ignoredDevices: [
    { availableDevice: { serialNumber: 'TVAP1006' }, ignoredReason: 'deviceDoesNotSupportSiteRegulatoryDomain' },
    { availableDevice: { serialNumber: 'TVAP1010' }, ignoredReason: 'deviceMustBeGateway' },
    { ignoredReason: 'deviceAlreadyInASite' },
  ],
};

it('lists what the devices of a site have found, the best connected first', () => {
  const extendNetwork = new ExtendNetwork(record);
  const serialNumbers = (devices: { serialNumber: string }[]) => devices.map(({ serialNumber }) => serialNumber);
  // A signal of 0 or none doesn't mean a bad connection: TVAP1001 and TVSW2001 come before the
  // devices with 31 and 24.
  const all = ['TVAP1001', 'TVSW2001', 'TVAP1012', 'TVAP1011'];
  expect(serialNumbers(extendNetwork.getSortedNetworkDeviceList())).toEqual(all);
  // Only TVAP1011 is dropped. TVAP1012 is the same model but has a cable.
  expect(serialNumbers(extendNetwork.getSortedNetworkDeviceList(false))).toEqual(all.slice(0, 3));
  // The first stack is sorted by its conductor B, not by D, which is listed first. The stack
  // without roles comes second although it contains A.
  expect(extendNetwork.getSortedNetworkDeviceStackList().map(({ id }) => id)).toEqual(['with-roles', 'without-roles']);
  // The second entry has a reason without a member in DeviceIgnoredReason, and the third has no
  // device.
  expect(serialNumbers(extendNetwork.ignoredDevices)).toEqual(['TVAP1006']);
  expect(extendNetwork.prepareData()).toEqual({
    kind: 'extendNetwork',
    extendNetworkEnabled: true,
    isExtendNetworkOutdoorMesh: true,
  });
});
