/*
 * Lists the Wi-Fi bands, each with its API id, text key and icon. RadioBandMapping finds a band
 * with `includes`, which compares by identity, so code has to pass these shared instances.
 */
import { type ApiRadioBand } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** A band of Wi-Fi. */
export class RadioBand extends BaseEnum<MemberItem<ApiRadioBand>> {
  static readonly members: RadioBand[] = [];
  static readonly BAND_2_4GHZ = this.addMember({
    apiId: '2.4ghz',
    str: 'band-enum.BAND_2_4GHZ.str',
    icon: 'kob-radio-band24',
  });
  static readonly BAND_5GHZ = this.addMember({
    apiId: '5ghz',
    str: 'band-enum.BAND_5GHZ.str',
    icon: 'kob-radio-band5',
  });
  static readonly BAND_6GHZ = this.addMember({
    apiId: '6ghz',
    str: 'band-enum.BAND_6GHZ.str',
    icon: 'kob-radio-band6',
  });
}
