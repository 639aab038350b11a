/** A device's software version. */
export class FirmwareVersionType {
  constructor(readonly value: string) {}

  /** The first three parts of the version, without the build number. */
  getFormattedStr(): string {
    return this.value.split('.').slice(0, 3).join('.');
  }
}
