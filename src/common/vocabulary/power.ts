/** An electrical power in watts, shown with three significant digits. */
export class Power {
  static readonly WATT_UNIT_SHORT = 'W';

  constructor(readonly value: number) {}

  static fromMilliwatt(milliwatts: number): Power {
    return new Power(milliwatts / 1000);
  }

  getFormattedValue(): number {
    return Number(this.value.toPrecision(3));
  }

  getUnit(): string {
    return Power.WATT_UNIT_SHORT;
  }

  getFormattedStr(): string {
    return `${this.getFormattedValue()} ${this.getUnit()}`;
  }
}
