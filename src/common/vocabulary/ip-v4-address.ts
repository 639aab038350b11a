const DOTTED_QUAD = /^(\d{1,3})\.(\d{1,3})\.(\d{1,3})\.(\d{1,3})$/;

/** An IPv4 address as the cloud or the user wrote it. */
export class IpV4Address {
  constructor(private readonly value: string) {}

  /** The address in base 2, each group filled to eight digits. */
  static ipV4AddressStringToBinaryString(text: string | null | undefined): string {
    return text
      ? text
          .split('.')
          .map((group) => parseInt(group, 10).toString(2).padStart(8, '0'))
          .join('')
      : '';
  }

  /** A dotted quad whose four numbers fit into a byte. */
  isValid(): boolean {
    return DOTTED_QUAD.test(this.value) && this.value.split('.').every((group) => Number(group) <= 255);
  }

  toString(): string {
    return this.value;
  }

  /** The address as a number, -1 when it is no dotted quad. Groups above 255 are let through, see `isValid`. */
  toLong(): number {
    const groups = DOTTED_QUAD.exec(this.value)?.slice(1);
    return groups ? groups.reduce((sum, group) => sum * 256 + Number(group), 0) : -1;
  }
}
