/** The names of countries in the app's language by their two-letter codes, filled at start-up. */
export class CountryNameTable {
  static countries: Readonly<Record<string, string>> = {};

  static getCountryName(code: string): string | undefined {
    return this.countries[code];
  }
}
