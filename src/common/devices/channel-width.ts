/*
 * Defines the channel widths as enum members, each tied to the ID that the API uses and to its
 * translation keys. `sortRank` grows with the width, from 0 for 20 MHz to 3 for 160 MHz.
 */
import { type ApiChannelWidth } from '@common/vocabulary/api-enums';
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';

/** Width of a radio channel. The label also names the smaller widths that the radio may use. */
export class ChannelWidth extends BaseEnum<RankedItem<ApiChannelWidth>> {
  /**
   * Static fields are initialized from top to bottom, so this array exists before the `addMember`
   * calls below run.
   */
  static readonly members: ChannelWidth[] = [];
  static readonly WIDTH_20MHZ = this.addMember({
    apiId: '20mhz',
    str: 'channel-width-enum.WIDTH_20MHZ.str',
    label: 'channel-width-enum.WIDTH_20MHZ.label',
    sortRank: 0,
  });
  static readonly WIDTH_40MHZ = this.addMember({
    apiId: '40mhz',
    str: 'channel-width-enum.WIDTH_40MHZ.str',
    label: 'channel-width-enum.WIDTH_40MHZ.label',
    sortRank: 1,
  });
  static readonly WIDTH_80MHZ = this.addMember({
    apiId: '80mhz',
    str: 'channel-width-enum.WIDTH_80MHZ.str',
    label: 'channel-width-enum.WIDTH_80MHZ.label',
    sortRank: 2,
  });
  static readonly WIDTH_160MHZ = this.addMember({
    apiId: '160mhz',
    str: 'channel-width-enum.WIDTH_160MHZ.str',
    label: 'channel-width-enum.WIDTH_160MHZ.label',
    sortRank: 3,
  });
}
