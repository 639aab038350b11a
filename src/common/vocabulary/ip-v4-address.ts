const DOTTED_QUAD = /^(\d{1,3})\.(\d{1,3})\.(\d{1,3})\.(\d{1,3})$/;

/** An IPv4 address as the cloud or the user wrote it. */
export class IpV4Address {
  constructor(private readonly value: string) {}

  /** The address in base 2, with eight digits for each group. */
  static ipV4AddressStringToBinaryString(text: string | null | undefined): string {
    return text
      ? text
          .split('.')
          .map((group) => parseInt(group, 10).toString(2).padStart(8, '0'))
          .join('')
      : '';
  }

  /** Whether the text is four numbers from 0 to 255 with dots between them. */
  isValid(): boolean {
    return DOTTED_QUAD.test(this.value) && this.value.split('.').every((group) => Number(group) <= 255);
  }

  toString(): string {
    return this.value;
  }

  /**
   * The address as a number, or -1 if it isn't four numbers with dots between them. Doesn't check that they are at most
   * 255: `isValid` does.
   */
  toLong(): number {
    const groups = DOTTED_QUAD.exec(this.value)?.slice(1);
    return groups ? groups.reduce((sum, group) => sum * 256 + Number(group), 0) : -1;
  }
}
