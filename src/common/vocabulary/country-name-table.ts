/** The names of countries in the app's language by their two-letter codes, filled at start-up. */
export class CountryNameTable {
  static countries?: Readonly<Record<string, string>>;

  /** None for a code that the file lacks. Without a file, the codes have to do. */
  static getCountryName(code: string): string | undefined {
    return this.countries ? this.countries[code] : code;
  }
}
