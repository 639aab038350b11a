import { ApiCountryCode } from './api-enums';
import { BaseEnum, type MemberItem } from './base-enum';
import { CountryNameTable } from './country-name-table';
import { isTruthy } from './is-truthy';

/**
 * A country or region with its two-letter code. `getStr` returns its name in the app's language, not a translation key.
 */
export class CountryCode extends BaseEnum<MemberItem<ApiCountryCode>> {
  static readonly members: CountryCode[] = Object.values(ApiCountryCode).map((apiId) => new CountryCode({ apiId }));

  static sortedByName(codes: readonly string[] | null | undefined): CountryCode[] {
    return (codes ?? [])
      .map((code) => this.fromApiId(code))
      .filter(isTruthy)
      .sort((one, other) => one.getStr().localeCompare(other.getStr()));
  }

  override getStr(): string {
    return CountryNameTable.getCountryName(this.memberItem.apiId!) ?? '';
  }
}
