import { type ApiCountryCode } from '@common/vocabulary/api-enums';
import { CountryCode } from '@common/vocabulary/country-code';

export interface CustomerCountryData {
  countryCode?: ApiCountryCode;
  supportedCountryCodes?: ApiCountryCode[];
}

/** Where the user seems to be, and the countries that an account can have. */
export class CustomerCountry {
  readonly countryCode?: CountryCode;
  /** Sorted by their names in the app's language. */
  readonly supportedCountryCodes: CountryCode[];

  constructor(data: CustomerCountryData) {
    this.countryCode = CountryCode.fromApiId(data.countryCode);
    this.supportedCountryCodes = CountryCode.sortedByName(data.supportedCountryCodes);
  }

  getCountryCode(): CountryCode | undefined {
    return this.countryCode;
  }

  getSupportedCountryCodesSorted(): CountryCode[] {
    return this.supportedCountryCodes;
  }
}
