/*
 * Checks which ranges ReservedIpSubnets proposes as free, how it leaves out the subnet under edit,
 * and which addresses it knows.
 */
import { describe, expect, it } from 'vitest';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';
import { ReservedIpSubnets } from './reserved-ip-subnets';

const of24 = (network: string) => ({ network, netmask: '255.255.255.0' });

describe('ReservedIpSubnets', () => {
  it.each([
    ['nothing', [], '172.16.0.0', '172.30.1.0'],
    [
      'a network with an unknown netmask',
      [{ network: '172.16.0.0', netmask: '255.0.255.0' }],
      '172.16.0.0',
      '172.30.1.0',
    ],
    ['the first two', [of24('172.16.0.0'), of24('172.17.0.0'), of24('172.30.1.0')], '172.18.0.0', '172.30.2.0'],
    ['all that is private', [{ network: '172.16.0.0', netmask: '255.240.0.0' }], '172.32.0.0', '172.30.254.0'],
  ])('proposes free scopes with %s taken', (_, configuredLocalDhcpSubnets, wireless, wired) => {
    const reserved = new ReservedIpSubnets({ configuredLocalDhcpSubnets });
    expect(reserved.generateAvailableDhcpScope().prepareData()).toEqual({ ...of24(wireless), ipReservations: [] });
    expect(reserved.generateAvailableWiredDhcpScope().network?.toString()).toBe(wired);
  });

  it('passes over the subnet under edit, but not over a wider one that holds it', () => {
    const subnet = new IpV4Subnet(of24('10.0.0.0'));
    const reserved = new ReservedIpSubnets({ managementIpSubnets: [of24('10.0.0.0')] });
    // The copy ignores the subnet, and the original must still count it.
    expect([reserved.copySelf(subnet).isOverlap(subnet), reserved.isOverlap(subnet)]).toEqual([false, true]);
    reserved.ignore(subnet);
    expect(reserved.isOverlap(subnet)).toBe(false);

    const wider = new ReservedIpSubnets({ managementIpSubnets: [{ network: '10.0.0.0', netmask: '255.255.0.0' }] });
    // Only an equal subnet is ignored, and a /16 doesn't equal the /24 inside it.
    wider.ignore(subnet);
    expect(wider.isOverlapManagementIpSubnets(subnet)).toBe(true);
  });

  it('knows the addresses in use by the site', () => {
    const reserved = new ReservedIpSubnets({ managementIpSubnets: [of24('192.168.1.0')] });
    const isKnown = (address: string) => reserved.isKnownManagementIpAddress(new IpV4Address(address));
    // Just the network address itself matches, not the other addresses in the subnet.
    expect(['192.168.1.0', '192.168.1.5'].map(isKnown)).toEqual([true, false]);
  });
});
