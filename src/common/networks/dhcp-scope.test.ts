/*
 * Checks which reservations a scope writes, what a clone shares with its original, and how a
 * reservation finds its owner, id and name. One record feeds both suites: its three reservations
 * stand for a client, a device and a bare MAC address that has no IP address.
 */
import { Netmask } from '@common/vocabulary/netmask';
import { describe, expect, it } from 'vitest';
import { DhcpScope, type DhcpScopeData } from './dhcp-scope';
import { IpReservation } from './ip-reservation';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';

const record: DhcpScopeData = {
  network: '192.168.10.0',
  netmask: '255.255.0.0',
  ipReservations: [
    { macAddress: 'aa:bb:cc:00:00:01', ipAddress: '192.168.10.20', clientType: 'wireless', clientId: 'c1' },
    {
      macAddress: 'AA:BB:CC:00:00:02',
      ipAddress: '192.168.11.5',
      deviceModel: 'ELVARO',
      deviceId: 'd1',
      deviceName: 'Lobby',
    },
    { macAddress: 'AA:BB:CC:00:00:03' },
  ],
};

describe('DhcpScope', () => {
  it('writes the reservations inside its subnet', () => {
    const scope = new DhcpScope(record);
    // Client and device fields are not written. The third reservation has no IP address, so the
    // subnet filter drops it.
    const first = { macAddress: 'aa:bb:cc:00:00:01', ipAddress: '192.168.10.20' };
    const second = { macAddress: 'AA:BB:CC:00:00:02', ipAddress: '192.168.11.5' };
    expect(scope.prepareData()).toEqual({
      network: '192.168.10.0',
      netmask: '255.255.0.0',
      ipReservations: [first, second],
    });

    const narrowed = DhcpScope.fromValues(scope.network, Netmask.LENGTH_24, scope.ipReservations);
    expect(narrowed.prepareData().ipReservations).toEqual([first]);
    expect(narrowed.ipReservations).toHaveLength(3);
  });

  it('writes nothing without a proper subnet', () => {
    // The ones in this mask are not contiguous, so the subnet is invalid and even the network is
    // left out.
    expect(new DhcpScope({ ...record, netmask: '255.0.255.0' }).prepareData()).toEqual({});
    expect(new DhcpScope({ network: '10.0.0.0', netmask: '255.255.255.0' }).prepareData()).toEqual({
      network: '10.0.0.0',
      netmask: '255.255.255.0',
      ipReservations: [],
    });
  });

  it('clones with the current addresses and shares nothing', () => {
    const scope = new DhcpScope(record);
    // The clone must carry this later address, not the one from the record.
    scope.ipReservations[0].ipAddress = new IpV4Address('192.168.10.99');
    const clone = scope.clone();
    expect(clone.prepareData()).toEqual(scope.prepareData());
    expect(clone.ipReservations[1].name).toBe('Lobby');
    // If the two scopes shared the reservation, this would change the original too.
    clone.ipReservations[0].ipAddress = new IpV4Address('192.168.10.1');
    expect(scope.ipReservations[0].ipAddress.toString()).toBe('192.168.10.99');
  });
});

describe('IpReservation', () => {
  it('knows whose address it is', () => {
    // The last entry has a client type and a device model. The client type is checked first, so it
    // counts as a client.
    const known = [
      ...(record.ipReservations ?? []),
      { macAddress: 'aa', clientType: 'wired' as const, clientName: 'Till', deviceModel: 'ELVARO' as const },
    ].map((data) => new IpReservation(data));
    expect(known.map(({ isClient, isDevice, id, name }) => ({ isClient, isDevice, id, name }))).toEqual([
      { isClient: true, isDevice: false, id: 'c1', name: 'AA:BB:CC:00:00:01' },
      { isClient: false, isDevice: true, id: 'd1', name: 'Lobby' },
      { isClient: false, isDevice: false, id: undefined, name: 'AA:BB:CC:00:00:03' },
      { isClient: true, isDevice: false, id: undefined, name: 'Till' },
    ]);
    expect(known[0].icon).toBe('kob-client');
  });
});
