import { describe, expect, it } from 'vitest';
import { ChannelWidth } from './channel-width';
import { RadioBand } from './radio-band';
import { RadioManagement, type RadioManagementData } from './radio-management';

const band24 = {
  channelWidth: '20mhz',
  channels: [1, 6, 11],
  minTxPower: '15dbm',
  maxTxPower: 'regulatoryMax',
} as const;
const band5 = { channelWidth: '80mhz', channels: [36, 40, 44, 48], minTxPower: '15dbm', maxTxPower: '21dbm' } as const;
const band6 = { channelWidth: '160mhz', channels: [1, 5, 9], minTxPower: '15dbm', maxTxPower: '30dbm' } as const;

const record = (more: object = {}) =>
  ({
    radioBandMapping: '2.4ghz_and_5ghz',
    wifi6EDeviceCurrentlyPresent: true,
    radios: {
      '2.4ghz': { configuration: band24, drtAvailableChannels: [{ channelWidth: '20mhz', channels: [1, 2, 3] }] },
      '5ghz': {
        configuration: band5,
        drtAvailableChannels: [
          { channelWidth: '80mhz', channels: [36, 40, 44, 48] },
          { channelWidth: '20mhz', channels: [36, 40, 44, 48, 132] },
        ],
      },
      ...more,
    },
  }) as unknown as RadioManagementData;

describe('RadioManagement', () => {
  it('writes the configuration of each band that the site has', () => {
    const body = { kind: 'radioManagement', radioBandMapping: '2.4ghz_and_5ghz' };
    const radios = { '2.4ghz': { configuration: band24 }, '5ghz': { configuration: band5 } };
    expect(new RadioManagement(record()).prepareData()).toEqual({ ...body, radios });
    const with6GHz = { '6ghz': { configuration: band6, drtAvailableChannels: [] } };
    expect(new RadioManagement(record(with6GHz)).prepareData()).toEqual({
      ...body,
      radios: { ...radios, '6ghz': { configuration: band6 } },
    });
  });

  it('knows what each band offers', () => {
    const { BAND_5GHZ, BAND_6GHZ } = RadioBand;
    const forbidden = { configuration: band6, drtAvailableChannels: [{ channelWidth: '160mhz', channels: [] }] };
    const site = new RadioManagement(record({ '6ghz': forbidden }));
    expect(site.getAvailableChannels(BAND_5GHZ, ChannelWidth.WIDTH_20MHZ)).toEqual([36, 40, 44, 48, 132]);
    expect(site.getAvailableChannels(BAND_5GHZ, ChannelWidth.WIDTH_160MHZ)).toBeUndefined();
    expect(site.getAvailableChannelWidthEnums(BAND_5GHZ)).toEqual([ChannelWidth.WIDTH_20MHZ, ChannelWidth.WIDTH_80MHZ]);
    expect(site.has6EChannels).toBe(false);
    expect(new RadioManagement(record()).getAvailableChannelWidthEnums(BAND_6GHZ)).toEqual([]);
    const permitted = { configuration: band6, drtAvailableChannels: [{ channelWidth: '160mhz', channels: [1] }] };
    expect(new RadioManagement(record({ '6ghz': permitted })).has6EChannels).toBe(true);
  });
});
