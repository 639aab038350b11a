import { Netmask } from './netmask';
import { Addr } from './addr';
import { cloneOf } from './clone-of';
import { IpV4Address } from './ip-v4-address';

export interface IpV4SubnetData {
  network?: string | null;
  netmask?: string | null;
}

/**
 * An IPv4 address with its netmask. If one of them is missing, every test returns false. If a group of the address is
 * above 255, the tests throw an error: use `fromTyped` for values from the user.
 */
export class IpV4Subnet {
  static readonly PRIVATE_NETWORKS = [
    new IpV4Subnet({ network: '10.0.0.0', netmask: '255.0.0.0' }),
    new IpV4Subnet({ network: '172.16.0.0', netmask: '255.240.0.0' }),
    new IpV4Subnet({ network: '192.168.0.0', netmask: '255.255.0.0' }),
  ];
  static readonly LOOPBACK_NETWORK = new IpV4Subnet({ network: '127.0.0.0', netmask: '255.0.0.0' });

  readonly network?: IpV4Address;
  readonly netmask?: Netmask;

  /** Leaves out an address that isn't four numbers with dots, and a netmask that doesn't exist. */
  constructor(data?: IpV4SubnetData | null) {
    const network = new IpV4Address(data?.network ?? '');
    this.network = network.toLong() === -1 ? undefined : network;
    this.netmask = Netmask.fromId(data?.netmask);
  }

  static fromValues(network: IpV4Address | undefined, netmask: Netmask | undefined): IpV4Subnet {
    return Object.assign(new IpV4Subnet(), { network, netmask });
  }

  /** The subnet of values that the user has typed; undefined if they are incomplete or out of range. */
  static fromTyped(network: string | null | undefined, netmask: string | null | undefined): IpV4Subnet | undefined {
    const subnet = new IpV4Subnet({ network, netmask });
    return subnet.isValid() && subnet.network?.isValid() ? subnet : undefined;
  }

  isValid(): boolean {
    return !!this.network && !!this.netmask;
  }

  isPrivateNetwork(): boolean {
    return IpV4Subnet.PRIVATE_NETWORKS.some((network) => this.overlap(network));
  }

  isLoopbackAddress(): boolean {
    return this.overlap(IpV4Subnet.LOOPBACK_NETWORK);
  }

  isNetworkAddress(): boolean {
    const block = this.getBlock();
    return !!block && block.toInt() === block.network().toInt();
  }

  isFirstAddressInSubnet(): boolean {
    const block = this.getBlock();
    return !!block && block.toInt() === block.network().toInt() + 1;
  }

  isBroadcastAddress(): boolean {
    const block = this.getBlock();
    return !!block && block.toInt() === block.broadcast().toInt();
  }

  /** Two blocks share an address only when one lies in the other. */
  overlap(other: IpV4Subnet): boolean {
    const block = this.getBlock();
    const otherBlock = other.getBlock();
    return !!block && !!otherBlock && !!block.intersect(otherBlock);
  }

  /** The network's own address and its broadcast address count as inside. */
  isIpAddressInSubnet(address: IpV4Address | string | null | undefined): boolean {
    return this.overlap(new IpV4Subnet({ network: address?.toString(), netmask: '255.255.255.255' }));
  }

  getStr(): string {
    return `${this.network}/${this.netmask?.getMemberItem().value}`;
  }

  /** Compares the ranges only: 10.0.0.1 and 10.0.0.2 with the same netmask are equal. */
  equals(other: IpV4Subnet): boolean {
    return this.overlap(other) && this.netmask === other.netmask;
  }

  prepareData(): IpV4SubnetData {
    return this.isValid() ? { network: this.network?.toString(), netmask: this.netmask?.getId() } : {};
  }

  clone(): IpV4Subnet {
    return cloneOf(this);
  }

  private getBlock(): Addr | undefined {
    return this.network && this.netmask && new Addr(this.network.toLong(), this.netmask.getMemberItem().value);
  }
}
