/** How strongly the access point receives a client. */
export class SignalLevel {
  constructor(private readonly dbm: number) {}

  getValue(): number {
    return this.dbm;
  }

  getFormattedUnit(): string {
    return 'dBm';
  }
}
