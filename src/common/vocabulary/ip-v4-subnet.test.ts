/*
 * Exercises `IpV4Subnet` and the number conversion of `IpV4Address` on which its range tests rest.
 * Most cases write a subnet as "address/length" and build it with the `subnet` helper. The
 * constructor is called directly where unusable texts must be dropped.
 */
import { Netmask } from './netmask';
import { describe, expect, it } from 'vitest';
import { IpV4Address } from './ip-v4-address';
import { IpV4Subnet } from './ip-v4-subnet';

const subnet = (text: string): IpV4Subnet => {
  const [network, length] = text.split('/');
  // The length serves as an index, so `Netmask.members` must run from /0 upwards without gaps.
  return IpV4Subnet.fromValues(new IpV4Address(network), Netmask.members[Number(length)]);
};

describe('IpV4Subnet', () => {
  it.each([
    ['192.168.1.1', 3232235777],
    ['300.1.1.1', 5033230593],
    ['192.168.1', -1],
    ['1.2.3.4 ', -1],
    ['', -1],
  ])('reads "%s" as %d', (text, number) => {
    expect(new IpV4Address(text).toLong()).toBe(number);
  });

  it.each([
    ['10.1.0.0/16', '10.0.0.0/8', true],
    ['10.0.0.0/8', '10.1.0.0/16', true],
    ['10.0.0.0/8', '11.0.0.0/8', false],
    ['200.1.2.3/32', '200.1.2.3/32', true],
    ['0.0.0.0/0', '255.255.255.255/32', true],
    ['192.168.1.0/25', '192.168.1.128/25', false],
  ])('%s and %s overlap: %s', (one, other, expected) => {
    // Asked both ways, because the larger block may be on either side.
    expect(subnet(one).overlap(subnet(other))).toBe(expected);
    expect(subnet(other).overlap(subnet(one))).toBe(expected);
  });

  it('tells the special addresses of a subnet apart', () => {
    const kinds = ['200.0.0.128/25', '200.0.0.129/25', '200.0.0.130/25', '200.0.0.255/25'].map((text) => {
      const { network, netmask } = subnet(text);
      const tested = IpV4Subnet.fromValues(network, netmask);
      return [tested.isNetworkAddress(), tested.isFirstAddressInSubnet(), tested.isBroadcastAddress()];
    });
    expect(kinds).toEqual([
      [true, false, false],
      [false, true, false],
      [false, false, false],
      [false, false, true],
    ]);
    expect(subnet('200.0.0.128/25').isIpAddressInSubnet('200.0.0.255')).toBe(true);
    expect(subnet('200.0.0.128/25').isIpAddressInSubnet('200.0.0.127')).toBe(false);
    expect(subnet('200.0.0.128/25').isIpAddressInSubnet(undefined)).toBe(false);
  });

  it('knows private and loopback networks', () => {
    expect(['10.9.9.9/24', '172.31.0.0/24', '192.168.3.0/24'].every((text) => subnet(text).isPrivateNetwork())).toBe(
      true,
    );
    expect(['172.32.0.0/24', '11.0.0.0/24', '192.169.0.0/24'].some((text) => subnet(text).isPrivateNetwork())).toBe(
      false,
    );
    expect(subnet('127.3.0.0/24').isLoopbackAddress()).toBe(true);
  });

  it('equals the same range with other host bits only', () => {
    expect(subnet('192.168.1.5/24').equals(subnet('192.168.1.0/24'))).toBe(true);
    // These two overlap, so only the comparison of netmasks tells them apart.
    expect(subnet('192.168.1.0/25').equals(subnet('192.168.1.0/24'))).toBe(false);
  });

  it('writes nothing while it is incomplete', () => {
    expect(new IpV4Subnet({ network: '10.0.0.0', netmask: '255.0.255.0' }).prepareData()).toEqual({});
    expect(new IpV4Subnet({ network: 'ten', netmask: '255.0.0.0' }).isPrivateNetwork()).toBe(false);
    const data = { network: '10.0.0.0', netmask: '255.255.255.0' };
    expect(new IpV4Subnet(data).clone().prepareData()).toEqual(data);
  });

  it('refuses an address beyond 32 bits', () => {
    // The constructor accepts 300 because it checks only for one to three digits. The error comes
    // when a test builds the block: 300 × 256³ + 65536 + 256 + 1 = 5033230593.
    expect(() => subnet('300.1.1.1/24').isNetworkAddress()).toThrow('Invalid Addr: 5033230593');
  });
});
