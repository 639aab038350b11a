import { BaseEnum, type MemberItem } from './base-enum';

interface NetmaskItem extends MemberItem {
  /** Length of the prefix. */
  readonly value: number;
  /** The mask as an unsigned number of 32 bits. */
  readonly hexMask: number;
  readonly strManagement: string;
  /** Whether a device with a static address may use it. */
  readonly isValidDeviceStaticIpScope: boolean;
  /** Whether it may be the netmask of the addresses that a wireless network gives to its clients. */
  readonly isValidDhcpScope: boolean;
  /** Whether it may be the netmask of a wired network. */
  readonly isValidManagementScope: boolean;
}

/** The netmasks of IPv4. The `id` is the dotted form ("255.255.255.0"). */
export class Netmask extends BaseEnum<NetmaskItem> {
  /** In the order of the prefix length, from 0 to 32. */
  static readonly members: Netmask[] = [];
  static readonly LENGTH_0 = this.addMember(ofLength(0));
  static readonly LENGTH_1 = this.addMember(ofLength(1));
  static readonly LENGTH_2 = this.addMember(ofLength(2));
  static readonly LENGTH_3 = this.addMember(ofLength(3));
  static readonly LENGTH_4 = this.addMember(ofLength(4));
  static readonly LENGTH_5 = this.addMember(ofLength(5));
  static readonly LENGTH_6 = this.addMember(ofLength(6));
  static readonly LENGTH_7 = this.addMember(ofLength(7));
  static readonly LENGTH_8 = this.addMember(ofLength(8));
  static readonly LENGTH_9 = this.addMember(ofLength(9));
  static readonly LENGTH_10 = this.addMember(ofLength(10));
  static readonly LENGTH_11 = this.addMember(ofLength(11));
  static readonly LENGTH_12 = this.addMember(ofLength(12));
  static readonly LENGTH_13 = this.addMember(ofLength(13));
  static readonly LENGTH_14 = this.addMember(ofLength(14));
  static readonly LENGTH_15 = this.addMember(ofLength(15));
  static readonly LENGTH_16 = this.addMember(ofLength(16));
  static readonly LENGTH_17 = this.addMember(ofLength(17));
  static readonly LENGTH_18 = this.addMember(ofLength(18));
  static readonly LENGTH_19 = this.addMember(ofLength(19));
  static readonly LENGTH_20 = this.addMember(ofLength(20));
  static readonly LENGTH_21 = this.addMember(ofLength(21));
  static readonly LENGTH_22 = this.addMember(ofLength(22));
  static readonly LENGTH_23 = this.addMember(ofLength(23));
  static readonly LENGTH_24 = this.addMember(ofLength(24));
  static readonly LENGTH_25 = this.addMember(ofLength(25));
  static readonly LENGTH_26 = this.addMember(ofLength(26));
  static readonly LENGTH_27 = this.addMember(ofLength(27));
  static readonly LENGTH_28 = this.addMember(ofLength(28));
  static readonly LENGTH_29 = this.addMember(ofLength(29));
  static readonly LENGTH_30 = this.addMember(ofLength(30));
  static readonly LENGTH_31 = this.addMember(ofLength(31));
  static readonly LENGTH_32 = this.addMember(ofLength(32));

  static getDeviceStaticIpScopeList(): Netmask[] {
    return this.members.filter(({ memberItem }) => memberItem.isValidDeviceStaticIpScope);
  }

  static getDhcpScopeList(): Netmask[] {
    return this.members.filter(({ memberItem }) => memberItem.isValidDhcpScope);
  }

  /** The smallest network comes first. */
  static getManagementScopeList(): Netmask[] {
    return this.members.filter(({ memberItem }) => memberItem.isValidManagementScope).reverse();
  }

  getManagementStr(): string {
    return this.memberItem.strManagement;
  }
}

function ofLength(prefix: number): NetmaskItem {
  // JavaScript takes a shift by 32 as a shift by 0.
  const hexMask = prefix === 0 ? 0 : (0xffffffff << (32 - prefix)) >>> 0;
  return {
    id: [24, 16, 8, 0].map((shift) => (hexMask >>> shift) & 0xff).join('.'),
    value: prefix,
    hexMask,
    str: `netmask-enum.LENGTH_${prefix}.str`,
    strManagement: `netmask-enum.LENGTH_${prefix}.strManagement`,
    isValidDeviceStaticIpScope: prefix >= 1 && prefix <= 31,
    isValidDhcpScope: prefix >= 21 && prefix <= 25,
    isValidManagementScope: prefix >= 21 && prefix <= 24,
  };
}
