export interface TimezoneEntry {
  /** The offset and a city in the app's language: "(+01:00) Algiers". */
  readonly label: string;
  /** Minutes east of UTC. */
  readonly offset: number;
}

/** The time zones that a site can be in by their IANA names, filled at start-up. */
export class TimezoneTable {
  static timezones: Readonly<Record<string, TimezoneEntry>> = {};

  static getTimezones(): Readonly<Record<string, TimezoneEntry>> {
    return this.timezones;
  }
}
