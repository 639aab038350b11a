/*
 * Checks that flat service records are gathered by client, share one sharing state and can be
 * written back, and that a clone is independent of its source.
 */
import { SharedServiceType } from './shared-service-type';
import { describe, expect, it } from 'vitest';
import { type SharedServiceData } from './shared-service';
import { SharedServiceGroup } from './shared-service-group';

const printing: SharedServiceData = {
  serviceType: 'airprint',
  macAddress: 'aa:bb:cc:00:00:01',
  ipAddress: '10.0.0.5',
  vlanId: 20,
  name: 'Printer',
  networkId: 'n1',
  networkName: 'Office',
  isShared: false,
  serviceTags: [{ tag: '_ipp._tcp', port: 631 }],
};
/**
 * The same MAC address as printing in upper case, so both must land in one group.
 */
const streaming: SharedServiceData = {
  serviceType: 'airplay',
  macAddress: 'AA:BB:CC:00:00:01',
  ipAddress: null,
  isShared: true,
};
const other: SharedServiceData = { ...printing, macAddress: 'AA:BB:CC:00:00:02', name: ' ' };

describe('SharedServiceGroup', () => {
  // One shared service is enough to make the group shared, so printing is written back with
  // isShared true although it was read as false.
  it('gathers the services of a client, all shared or none', () => {
    const groups = SharedServiceGroup.getGroupedSharedServiceList([printing, other, streaming]);
    expect(groups.map((group) => [group.id, group.isShared, group.serviceType])).toEqual([
      ['AA:BB:CC:00:00:01', true, SharedServiceType.MULTIPLE_SERVICES],
      ['AA:BB:CC:00:00:02', false, SharedServiceType.AIRPRINT],
    ]);
    expect(JSON.parse(JSON.stringify(groups[0].prepareData()))).toEqual([
      { ...printing, macAddress: 'AA:BB:CC:00:00:01', isShared: true },
      { ...streaming, serviceTags: [] },
    ]);
    // The blank name of this client counts as empty and therefore sorts before 'Printer'.
    expect(groups.sort((one, another) => one.compareByName(another))[0].id).toBe('AA:BB:CC:00:00:02');
  });

  // The flag is changed after construction, so a clone made from the first record would fail here.
  it('clones with its current state', () => {
    const [group] = SharedServiceGroup.getGroupedSharedServiceList([printing]);
    group.isShared = true;
    const clone = group.clone();
    expect(clone.isEqual(group)).toBe(true);
    clone.isShared = false;
    expect(group.isShared).toBe(true);
  });
});
