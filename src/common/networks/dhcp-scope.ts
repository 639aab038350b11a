import { modelsOf } from '@common/vocabulary/list-reply';
import { cloneOf } from '@common/vocabulary/clone-of';
import { type Netmask } from '@common/vocabulary/netmask';
import { IpReservation, type IpReservationData } from './ip-reservation';
import { type IpV4Address } from '@common/vocabulary/ip-v4-address';
import { IpV4Subnet, type IpV4SubnetData } from '@common/vocabulary/ip-v4-subnet';

export interface DhcpScopeData extends IpV4SubnetData {
  ipReservations?: IpReservationData[] | null;
}

/** The range of addresses for the clients of a network, and the reservations in it. */
export class DhcpScope {
  ipSubnet: IpV4Subnet;
  ipReservations: IpReservation[];

  constructor(data?: DhcpScopeData) {
    this.ipSubnet = new IpV4Subnet(data);
    this.ipReservations = modelsOf(data?.ipReservations, (reservation) => new IpReservation(reservation));
  }

  static fromValues(
    network: IpV4Address | undefined,
    netmask: Netmask | undefined,
    reservations: IpReservation[] = [],
  ): DhcpScope {
    const scope = new DhcpScope();
    scope.ipSubnet = IpV4Subnet.fromValues(network, netmask);
    scope.ipReservations = reservations;
    return scope;
  }

  get network(): IpV4Address | undefined {
    return this.ipSubnet.network;
  }

  get netmask(): Netmask | undefined {
    return this.ipSubnet.netmask;
  }

  isIpAddressInSubnet(address: IpV4Address | string | null | undefined): boolean {
    return this.ipSubnet.isIpAddressInSubnet(address);
  }

  /**
   * Leaves out reservations outside the subnet. The model keeps them, so they are back if the user makes the subnet
   * larger again.
   */
  prepareData(): DhcpScopeData {
    if (!this.ipSubnet.isValid()) {
      return {};
    }
    return {
      ...this.ipSubnet.prepareData(),
      ipReservations: this.ipReservations
        .filter((reservation) => this.isIpAddressInSubnet(reservation.ipAddress))
        .map((reservation) => reservation.prepareData()),
    };
  }

  clone(): DhcpScope {
    return cloneOf(this);
  }
}
