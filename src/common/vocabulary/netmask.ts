import { BaseEnum, type MemberItem } from './base-enum';

interface NetmaskItem extends MemberItem {
  /** Length of the prefix. */
  readonly value: number;
  readonly strManagement: string;
}

/** The netmasks of IPv4, known by their dotted form ("255.255.255.0"). */
export class Netmask extends BaseEnum<NetmaskItem> {
  /** By length of the prefix, from 0 to 32. */
  static readonly members: Netmask[] = Array.from(
    { length: 33 },
    (_, prefix) =>
      new Netmask({
        id: toDottedMask(prefix),
        value: prefix,
        str: `netmask-enum.LENGTH_${prefix}.str`,
        strManagement: `netmask-enum.LENGTH_${prefix}.strManagement`,
      }),
  );
  static readonly LENGTH_24 = this.members[24];

  /** For the static address of a device. */
  static getDeviceStaticIpScopeList(): Netmask[] {
    return this.members.slice(1, 32);
  }

  /** For the clients of a wireless network. */
  static getDhcpScopeList(): Netmask[] {
    return this.members.slice(21, 26);
  }

  /** For wired networks, the smallest first. */
  static getManagementScopeList(): Netmask[] {
    return this.members.slice(21, 25).reverse();
  }

  getManagementStr(): string {
    return this.memberItem.strManagement;
  }
}

function toDottedMask(prefix: number): string {
  return [0, 8, 16, 24].map((start) => 256 - 2 ** (8 - Math.min(Math.max(prefix - start, 0), 8))).join('.');
}
