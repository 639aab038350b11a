/*
 * Tests how `DeviceDetails` combines forwarding tables with the lists of allowed clients, and what
 * it writes back. The first and last tests share one `details` object, and the last one changes
 * its allow lists. The middle test uses only the static methods, with tables of its own.
 */
import { describe, expect, it } from 'vitest';
import { DeviceModel } from './device-model';
import { AllowList } from '@common/networks/allow-list';
import { DeviceDetails } from './device-details';
import { EthernetPort } from '@common/ports/ethernet-port';
import { TrunkPort } from '@common/ports/trunk-port';

const port = (portNumber: number) =>
  new EthernetPort({ portNumber }, { deviceModel: DeviceModel.UNKNOWN, portLabel: '', defaultName: '' });
const trunk = new TrunkPort({ trunkNumber: 1 }, '');

describe('DeviceDetails', () => {
  const entry = { vlanId: 1, networkName: 'Office' };
  // Port 1 has a list of allowed clients, but port 2 and the link aggregation have none. The same
  // client "BB" is at ports 1 and 2, to show that blocking is decided for each port.
  const details = new DeviceDetails({
    id: 'd',
    portForwardingTableEntries: [
      { ...entry, portNumber: 1, macAddress: 'AA', name: 'Till', clientId: 'c' },
      { ...entry, portNumber: 1, macAddress: 'BB', name: 'Stranger' },
      { ...entry, portNumber: 2, macAddress: 'BB', name: 'Stranger' },
    ],
    trunkForwardingTableEntries: [{ ...entry, portNumber: 1, macAddress: 'CC', name: 'Attic', deviceId: 'e' }],
    allowedWiredClientsDevicesByPortNumber: { 1: [{ macAddress: 'AA', name: 'Till' }] },
    allowListByPortNumber: { 1: { id: 'x', isAllowListEnabled: true, allowListState: 'allowed' } },
    allowListByTrunkNumber: { 1: { id: 'y' } },
  });

  it('lists the clients at a port, and which of them are blocked', () => {
    const seenAt = (at: EthernetPort | TrunkPort) =>
      details.getPortToForwardingTableMap(at).map(({ name, isBlocked, isKnown }) => [name, isBlocked, isKnown]);
    // "Till" is on the list of port 1 and "Stranger" isn't, so only the latter is blocked.
    expect(seenAt(port(1))).toEqual([
      ['Till', false, true],
      ['Stranger', true, false],
    ]);
    // Without a list for port 2, nobody is blocked there.
    expect(seenAt(port(2))).toEqual([['Stranger', false, false]]);
    // Link aggregation 1 has the same number as port 1, but gets its own entry, not those of the
    // port.
    expect(seenAt(trunk)).toEqual([['Attic', false, true]]);
  });

  it('adds offline allowed devices to the tables', () => {
    const tables = DeviceDetails.getForwardingTableMap([{ portNumber: 1, macAddress: 'CC', name: 'Attic' }], {});
    const allowed = {
      1: [
        { macAddress: 'cc', name: 'Attic' },
        { macAddress: 'DD', name: 'Cellar' },
      ],
      2: [{ macAddress: 'EE', name: 'Garage' }],
    };
    const byNumber = DeviceDetails.getAllowedWiredClientsDevicesMap(allowed, tables);
    const entries = [...tables.values()].flat();
    // "cc" matches the "CC" that was seen, so "Attic" stays a single online entry. Port 2 had no
    // table before and gets one for "Garage".
    expect(entries.map(({ portNumber, name, isOnline }) => [portNumber, name, isOnline])).toEqual([
      [1, 'Attic', true],
      [1, 'Cellar', false],
      [2, 'Garage', false],
    ]);
    expect(byNumber.get(1)?.map(({ name }) => name)).toEqual(['Attic', 'Cellar']);
  });

  it('writes the allow lists of all ports', () => {
    expect(details.getAllowList(port(2))).toBeUndefined();
    details.setAllowList(port(2), new AllowList({ id: 'z', isAllowListEnabled: true }));
    // The input leaves these flags out, and `prepareData` is expected to write them as false.
    const off = { isExtendAllowListEnabled: false, isAllowListEnabled: false };
    expect(details.prepareData()).toEqual({
      id: 'd',
      allowListByPortNumber: {
        1: { ...off, id: 'x', isAllowListEnabled: true },
        2: { ...off, id: 'z', isAllowListEnabled: true },
      },
      allowListByTrunkNumber: { 1: { ...off, id: 'y' } },
    });
  });
});
