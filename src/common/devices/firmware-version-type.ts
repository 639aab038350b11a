/** A device's software version. */
export class FirmwareVersionType {
  constructor(readonly value: string) {}

  /** Without the build number: its first three parts. */
  getFormattedStr(): string {
    return this.value.split('.').slice(0, 3).join('.');
  }
}
