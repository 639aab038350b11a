/*
 * Keeps the router's address and mask together as one subnet object and splits them into two flat
 * fields for the record.
 */
import { type Netmask } from '@common/vocabulary/netmask';
import { type IpV4Address } from '@common/vocabulary/ip-v4-address';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';

export interface IpRoutingConfigData {
  isStatic?: boolean;
  staticIpAddress?: string;
  staticSubnetMask?: string;
}

/** The address of the site's router in a wired network. */
export class IpRoutingConfig {
  isStatic: boolean;
  staticSubnet?: IpV4Subnet;

  constructor(data?: IpRoutingConfigData | null) {
    this.isStatic = !!data?.isStatic;
    // The router's own address takes the place of the network. A record without an address still
    // gets a subnet object; only a missing record leaves it undefined.
    this.staticSubnet = data
      ? new IpV4Subnet({ network: data.staticIpAddress, netmask: data.staticSubnetMask })
      : undefined;
  }

  get staticIpAddress(): IpV4Address | undefined {
    return this.staticSubnet?.network;
  }

  get staticSubnetMask(): Netmask | undefined {
    return this.staticSubnet?.netmask;
  }

  /**
   * The address is written even if `isStatic` is false.
   */
  prepareData(): IpRoutingConfigData {
    return {
      isStatic: this.isStatic,
      staticIpAddress: this.staticIpAddress?.toString(),
      staticSubnetMask: this.staticSubnetMask?.getId(),
    };
  }
}
