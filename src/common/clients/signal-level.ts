/** How strong a client is received. */
export class SignalLevel {
  constructor(private readonly dbm: number) {}

  getValue(): number {
    return this.dbm;
  }

  getFormattedUnit(): string {
    return 'dBm';
  }
}
