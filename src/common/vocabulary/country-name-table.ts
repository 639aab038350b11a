/** The names of countries in the app's language by their two-letter codes, filled at start-up. */
export class CountryNameTable {
  static countries?: Readonly<Record<string, string>>;

  /** Undefined for a code that the file lacks. If the file could not be read, the code itself is used as the name. */
  static getCountryName(code: string): string | undefined {
    return this.countries ? this.countries[code] : code;
  }
}
