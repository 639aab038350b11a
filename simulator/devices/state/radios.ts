import {
  ApiChannelWidth,
  type ApiRadioBand,
  ApiRadioBandMapping,
  ApiRadioTxPowerConfigLevel,
} from '../../../src/common/vocabulary/api-enums.ts';
import { flag, listOf, number, oneOf, optional, record } from '../../body.ts';

/** The channels that a radio can use, and the limits of its transmit power. */
export const channels = record({
  channelWidth: oneOf(Object.values(ApiChannelWidth)),
  channels: listOf(number),
  minTxPower: optional(oneOf(Object.values(ApiRadioTxPowerConfigLevel))),
  maxTxPower: optional(oneOf(Object.values(ApiRadioTxPowerConfigLevel))),
});
export type Channels = ReturnType<typeof channels>;

const radioSettings = record({
  useDeviceRadioManagementConfig: optional(flag),
  radioManagementBand: optional(record({ configuration: optional(channels) })),
});

/** The radio settings of an access point that users can change, by band. */
export const radiosSettings = record({
  '2.4ghz': optional(radioSettings),
  '5ghz': optional(radioSettings),
  '6ghz': optional(radioSettings),
});

export const bands: ApiRadioBand[] = ['2.4ghz', '5ghz', '6ghz'];

export const bandsOfMapping: Record<ApiRadioBandMapping, ApiRadioBand[]> = {
  '2.4ghz_and_5ghz': ['2.4ghz', '5ghz'],
  '2.4ghz_and_6ghz': ['2.4ghz', '6ghz'],
  '5ghz_and_6ghz': ['5ghz', '6ghz'],
};

export const bandMapping = oneOf(Object.values(ApiRadioBandMapping));

/** The 20 MHz channels from `first` on that can be combined to blocks of `size` channels. */
function blocks(first: number, count: number, size: number): number[] {
  const whole = count - (count % size);
  return Array.from({ length: whole }, (_, index) => first + 4 * index);
}

const northAmerica = ['US', 'CA', 'MX', 'PR'];
const without6Ghz = ['CN', 'IN', 'IL', 'PK', 'RU', 'TH', 'VN'];

/** The channels that are allowed in a country, one entry for each width. */
export function allowedChannels(band: ApiRadioBand, country: string): Channels[] {
  const isAmerican = northAmerica.includes(country);
  const widths = [1, 2, 4, 8].map((size, index): Channels => {
    return { channelWidth: Object.values(ApiChannelWidth)[index], channels: channelsOf(band, size) };
  });
  return widths.filter((each) => each.channels.length > 0);

  function channelsOf(of: ApiRadioBand, size: number): number[] {
    switch (of) {
      case '2.4ghz':
        return size > 2 ? [] : Array.from({ length: isAmerican ? 11 : 13 }, (_, index) => index + 1);
      case '5ghz':
        return [
          ...blocks(36, 8, size),
          ...blocks(100, isAmerican ? 12 : 11, size),
          ...blocks(149, isAmerican ? 5 : 0, size),
        ];
      case '6ghz':
        return without6Ghz.includes(country) ? [] : blocks(1, isAmerican ? 59 : 24, size);
    }
  }
}

const defaultWidths: Record<ApiRadioBand, ApiChannelWidth> = { '2.4ghz': '20mhz', '5ghz': '80mhz', '6ghz': '160mhz' };

/** The default settings of the radios. */
export function defaultChannels(band: ApiRadioBand, country: string): Channels {
  const channelWidth = defaultWidths[band];
  const allowed = allowedChannels(band, country).find((each) => each.channelWidth === channelWidth);
  return {
    channelWidth,
    channels: band === '2.4ghz' ? [1, 6, 11] : (allowed?.channels ?? []),
    minTxPower: '15dbm',
    maxTxPower: 'regulatoryMax',
  };
}
