import { ipAddress, record } from '../../body.ts';

export const subnet = record({ network: ipAddress, netmask: ipAddress });
export type Subnet = ReturnType<typeof subnet>;

function toNumber(address: string): number {
  return address.split('.').reduce((sum, part) => sum * 256 + Number(part), 0);
}

function toText(address: number): string {
  return [24, 16, 8, 0].map((shift) => (address >>> shift) & 255).join('.');
}

function sizeOf({ netmask }: Subnet): number {
  return 2 ** 32 - toNumber(netmask);
}

/** The address with this number in the subnet, beginning with 1. After the last address, it starts again. */
export function addressIn(subnet: Subnet, hostNumber: number): string {
  const size = sizeOf(subnet);
  const start = Math.floor(toNumber(subnet.network) / size) * size;
  return toText(start + 1 + ((hostNumber - 1) % Math.max(1, size - 2)));
}

/** The subnet of a VLAN for which a router outside the site assigns addresses. */
export function outsideSubnet(vlanId: number): Subnet {
  return { network: toText(toNumber('10.0.0.0') + vlanId * 4096), netmask: '255.255.240.0' };
}
