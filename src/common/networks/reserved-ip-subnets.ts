import { modelsOf } from '@common/vocabulary/list-reply';
import { Netmask } from '@common/vocabulary/netmask';
import { DhcpScope } from './dhcp-scope';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { IpV4Subnet, type IpV4SubnetData } from '@common/vocabulary/ip-v4-subnet';

export interface ReservedIpSubnetsData {
  managementIpSubnets?: IpV4SubnetData[];
  defaultLocalDhcpSubnets?: IpV4SubnetData[];
  configuredLocalDhcpSubnets?: IpV4SubnetData[];
}

/** The subnets that the site already uses. A new subnet must not overlap with them. */
export class ReservedIpSubnets {
  readonly managementIpSubnets: IpV4Subnet[];
  /** The subnets that the devices use for local DHCP by default. */
  readonly defaultLocalDhcpSubnets: IpV4Subnet[];
  readonly configuredLocalDhcpSubnets: IpV4Subnet[];
  private subnetToIgnore?: IpV4Subnet;

  constructor(data?: ReservedIpSubnetsData) {
    this.managementIpSubnets = toSubnets(data?.managementIpSubnets);
    this.defaultLocalDhcpSubnets = toSubnets(data?.defaultLocalDhcpSubnets);
    this.configuredLocalDhcpSubnets = toSubnets(data?.configuredLocalDhcpSubnets);
  }

  /** While the user edits a network, its own subnet doesn't count as used. */
  ignore(subnet: IpV4Subnet | null | undefined): void {
    this.subnetToIgnore = subnet?.clone();
  }

  /** A copy in which another subnet doesn't count as used. */
  copySelf(subnetToIgnore: IpV4Subnet | null | undefined): ReservedIpSubnets {
    const copy = Object.assign(new ReservedIpSubnets(), this);
    copy.ignore(subnetToIgnore);
    return copy;
  }

  isOverlapManagementIpSubnets(subnet: IpV4Subnet): boolean {
    return this.isOverlapOneOf(this.managementIpSubnets, subnet);
  }

  isOverlapDefaultLocalDhcpSubnets(subnet: IpV4Subnet): boolean {
    return this.isOverlapOneOf(this.defaultLocalDhcpSubnets, subnet);
  }

  isOverlapConfiguredLocalDhcpSubnets(subnet: IpV4Subnet): boolean {
    return this.isOverlapOneOf(this.configuredLocalDhcpSubnets, subnet);
  }

  isOverlap(subnet: IpV4Subnet): boolean {
    return (
      this.isOverlapManagementIpSubnets(subnet) ||
      this.isOverlapDefaultLocalDhcpSubnets(subnet) ||
      this.isOverlapConfiguredLocalDhcpSubnets(subnet)
    );
  }

  isKnownManagementIpAddress(address: IpV4Address): boolean {
    return this.managementIpSubnets.some((subnet) => subnet.network?.toLong() === address.toLong());
  }

  /** The first unused range for a wireless network, from 172.16.0.0 on. */
  generateAvailableDhcpScope(): DhcpScope {
    return this.findFreeScope(16, (n) => `172.${n}.0.0`);
  }

  /** The first unused range for a wired network, from 172.30.1.0 on. */
  generateAvailableWiredDhcpScope(): DhcpScope {
    return this.findFreeScope(1, (n) => `172.30.${n}.0`);
  }

  /** For developers: writes the used subnets to the console. */
  traceDebug(): void {
    const { managementIpSubnets, defaultLocalDhcpSubnets, configuredLocalDhcpSubnets, subnetToIgnore } = this;
    const lists = Object.entries({ managementIpSubnets, defaultLocalDhcpSubnets, configuredLocalDhcpSubnets });
    const toLine = (subnet: IpV4Subnet) => `        ${JSON.stringify(subnet.prepareData())}`;
    console.debug(
      [
        'reservedIpSubnets:',
        ...lists.flatMap(([name, subnets]) => [`${name} [`, ...subnets.map(toLine), ']']),
        ...(subnetToIgnore ? ['    --- subnetToIgnore: ', toLine(subnetToIgnore)] : []),
      ].join('\n'),
    );
  }

  /** If all ranges are used, returns the last one, and the form tells what it overlaps with. */
  private findFreeScope(first: number, toAddress: (n: number) => string): DhcpScope {
    for (let n = first; ; n++) {
      const scope = DhcpScope.fromValues(new IpV4Address(toAddress(n)), Netmask.LENGTH_24);
      if (n === 254 || !this.isOverlap(scope.ipSubnet)) {
        return scope;
      }
    }
  }

  private isOverlapOneOf(subnets: IpV4Subnet[], subnet: IpV4Subnet): boolean {
    return subnets.some(
      (reserved) => reserved.overlap(subnet) && !(this.subnetToIgnore && reserved.equals(this.subnetToIgnore)),
    );
  }
}

const toSubnets = (records: IpV4SubnetData[] | undefined): IpV4Subnet[] =>
  modelsOf(records, (record) => new IpV4Subnet(record)).filter((subnet) => subnet.isValid());
