import { Netmask } from './netmask';

const MAX_ADDRESS = 0xffffffff;

/** A block of IPv4 addresses: a 32-bit address and a prefix length. */
export class Addr {
  constructor(
    private readonly intval: number,
    readonly prefix: number,
  ) {
    if (!isWholeNumberUpTo(MAX_ADDRESS, intval)) {
      throw new Error(`Invalid Addr: ${intval}`);
    }
    if (!isWholeNumberUpTo(32, prefix)) {
      throw new Error(`Invalid Addr: ${prefix}`);
    }
  }

  toInt(): number {
    return this.intval;
  }

  netmask(): number {
    return Netmask.members[this.prefix].getMemberItem().hexMask;
  }

  network(): Addr {
    return new Addr((this.intval & this.netmask()) >>> 0, 32);
  }

  broadcast(): Addr {
    return new Addr((this.intval | ~this.netmask()) >>> 0, 32);
  }

  contains(other: Addr): boolean {
    return this.includes(other.network()) && this.includes(other.broadcast());
  }

  /** The smaller block if it lies in the other one; undefined if the blocks share no address. */
  intersect(other: Addr): Addr | undefined {
    if (this.contains(other)) {
      return other;
    }
    return other.contains(this) ? this : undefined;
  }

  private includes(address: Addr): boolean {
    return (address.toInt() & this.netmask()) >>> 0 === this.network().toInt();
  }
}

const isWholeNumberUpTo = (limit: number, value: number): boolean =>
  Number.isInteger(value) && value >= 0 && value <= limit;
