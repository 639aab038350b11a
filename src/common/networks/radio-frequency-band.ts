/*
 * Lists the combinations of radio bands and converts between a combination and one yes-or-no value
 * per band. The band list of a member is the only source for both directions: the isAvailableOn
 * methods look into it, and the static lookup compares their answers with the wanted values. Three
 * bands allow seven combinations that aren't empty, and each has exactly one member, so no lookup
 * has two matches.
 */
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { RadioBand } from '@common/devices/radio-band';

interface RadioFrequencyBandItem extends MemberItem {
  /**
   * Has to differ from the lists of the other members in more than order, or the lookup would
   * return just the first of the two.
   */
  readonly bands: readonly RadioBand[];
}

/** The bands on which a wireless network is offered. */
export class RadioFrequencyBand extends BaseEnum<RadioFrequencyBandItem> {
  static readonly members: RadioFrequencyBand[] = [];
  static readonly BAND_ALL = this.addMember({
    id: 'bandAll',
    str: 'band-combination-enum.BAND_ALL.str',
    description: 'band-combination-enum.BAND_ALL.description',
    bands: [RadioBand.BAND_2_4GHZ, RadioBand.BAND_5GHZ, RadioBand.BAND_6GHZ],
  });
  static readonly BAND_2_4GHZ_AND_5GHZ = this.addMember({
    id: 'band24GhzAnd5Ghz',
    str: 'band-combination-enum.BAND_2_4GHZ_AND_5GHZ.str',
    description: 'band-combination-enum.BAND_2_4GHZ_AND_5GHZ.description',
    bands: [RadioBand.BAND_2_4GHZ, RadioBand.BAND_5GHZ],
  });
  static readonly BAND_2_4GHZ_AND_6GHZ = this.addMember({
    id: 'band24GhzAnd6Ghz',
    str: 'band-combination-enum.BAND_2_4GHZ_AND_6GHZ.str',
    description: 'band-combination-enum.BAND_2_4GHZ_AND_6GHZ.description',
    bands: [RadioBand.BAND_2_4GHZ, RadioBand.BAND_6GHZ],
  });
  static readonly BAND_5GHZ_AND_6GHZ = this.addMember({
    id: 'band5GhzAnd6Ghz',
    str: 'band-combination-enum.BAND_5GHZ_AND_6GHZ.str',
    description: 'band-combination-enum.BAND_5GHZ_AND_6GHZ.description',
    bands: [RadioBand.BAND_5GHZ, RadioBand.BAND_6GHZ],
  });
  static readonly BAND_2_4GHZ_ONLY = this.addMember({
    id: 'band24Ghz',
    str: 'band-combination-enum.BAND_2_4GHZ_ONLY.str',
    description: 'band-combination-enum.BAND_2_4GHZ_ONLY.description',
    bands: [RadioBand.BAND_2_4GHZ],
  });
  static readonly BAND_5GHZ_ONLY = this.addMember({
    id: 'band5Ghz',
    str: 'band-combination-enum.BAND_5GHZ_ONLY.str',
    description: 'band-combination-enum.BAND_5GHZ_ONLY.description',
    bands: [RadioBand.BAND_5GHZ],
  });
  static readonly BAND_6GHZ_ONLY = this.addMember({
    id: 'band6Ghz',
    str: 'band-combination-enum.BAND_6GHZ_ONLY.str',
    description: 'band-combination-enum.BAND_6GHZ_ONLY.description',
    bands: [RadioBand.BAND_6GHZ],
  });

  /**
   * For example, true, false, true gives BAND_2_4GHZ_AND_6GHZ: BAND_ALL drops out because it
   * includes 5 GHz, and BAND_2_4GHZ_ONLY because it lacks 6 GHz. Three times false gives
   * undefined, since no member has an empty list.
   */
  static fromRadioBandAvailabilityValues(
    on24GHz: boolean,
    on5GHz: boolean,
    on6GHz: boolean,
  ): RadioFrequencyBand | undefined {
    return this.members.find(
      (band) =>
        band.isAvailableOn24GHz() === on24GHz &&
        band.isAvailableOn5GHz() === on5GHz &&
        band.isAvailableOn6GHz() === on6GHz,
    );
  }

  /**
   * Compares by identity, which works because the lists hold the shared RadioBand constants.
   */
  isAvailableOn24GHz(): boolean {
    return this.memberItem.bands.includes(RadioBand.BAND_2_4GHZ);
  }

  isAvailableOn5GHz(): boolean {
    return this.memberItem.bands.includes(RadioBand.BAND_5GHZ);
  }

  isAvailableOn6GHz(): boolean {
    return this.memberItem.bands.includes(RadioBand.BAND_6GHZ);
  }
}
