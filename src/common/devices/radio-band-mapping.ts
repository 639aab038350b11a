/*
 * Tells which pairs of Wi-Fi bands an access point can work on, and whether given bands fit a
 * pair.
 */
import { type ApiRadioBandMapping } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { RadioBand } from './radio-band';

interface RadioBandMappingItem extends MemberItem<ApiRadioBandMapping> {
  /** Missing for a value that the app doesn't know. */
  readonly bands?: readonly RadioBand[];
}

/** The two bands on which the radios of an access point work. */
export class RadioBandMapping extends BaseEnum<RadioBandMappingItem> {
  static readonly members: RadioBandMapping[] = [];
  static readonly BAND_2_4GHZ_AND_5GHZ = this.addMember({
    apiId: '2.4ghz_and_5ghz',
    str: 'radio-band-mapping-enum.BAND_2_4GHZ_AND_5GHZ.str',
    bands: [RadioBand.BAND_2_4GHZ, RadioBand.BAND_5GHZ],
  });
  static readonly BAND_2_4GHZ_AND_6GHZ = this.addMember({
    apiId: '2.4ghz_and_6ghz',
    str: 'radio-band-mapping-enum.BAND_2_4GHZ_AND_6GHZ.str',
    bands: [RadioBand.BAND_2_4GHZ, RadioBand.BAND_6GHZ],
  });
  static readonly BAND_5GHZ_AND_6GHZ = this.addMember({
    apiId: '5ghz_and_6ghz',
    str: 'radio-band-mapping-enum.BAND_5GHZ_AND_6GHZ.str',
    bands: [RadioBand.BAND_5GHZ, RadioBand.BAND_6GHZ],
  });

  /**
   * Without a band the answer is no. A mapping without `bands` accepts every band, so an unknown
   * value rules nothing out. The mapping of 2.4 and 5 GHz gives false for 6 GHz.
   */
  isAvailableOnRadioBand(band: RadioBand | undefined): boolean {
    return !!band && (this.memberItem.bands?.includes(band) ?? true);
  }

  /**
   * An empty list fits every mapping, while 2.4, 5 and 6 GHz together fit none of the three above.
   */
  isRadioBandMappingCompatible(bands: readonly RadioBand[]): boolean {
    return bands.every((band) => this.isAvailableOnRadioBand(band));
  }
}
