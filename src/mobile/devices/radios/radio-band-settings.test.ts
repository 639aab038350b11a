import { describe, expect, it } from 'vitest';
import { ChannelWidth } from '@common/devices/channel-width';
import { RadioBand } from '@common/devices/radio-band';
import { RadioChannelConfig, type RadioChannelConfigData } from '@common/devices/radio-channel-config';
import { RadioBandSettings } from './radio-band-settings';

const { WIDTH_20MHZ, WIDTH_40MHZ } = ChannelWidth;

describe('RadioBandSettings', () => {
  const open = (data: RadioChannelConfigData) => {
    const available = [
      { channelWidth: '20mhz', channels: [1, 2, 3, 4] } as const,
      { channelWidth: '40mhz', channels: [1, 2, 3] } as const,
    ].map((each) => new RadioChannelConfig({ ...each, channels: [...each.channels] }));
    return new RadioBandSettings(RadioBand.BAND_2_4GHZ, available, new RadioChannelConfig(data));
  };
  const selected = (settings: RadioBandSettings) => settings.configuration().channels;

  it('keeps one channel at least, and the channels of each width', () => {
    const settings = open({ channelWidth: '20mhz', channels: [4, 2] });
    expect([settings.toggleChannel(1), selected(settings)]).toEqual([true, [1, 2, 4]]);
    settings.setWidth(WIDTH_40MHZ);
    expect(selected(settings)).toEqual([1, 2, 3]);
    expect([1, 2, 3].map((id) => settings.toggleChannel(id))).toEqual([true, true, false]);
    expect(selected(settings)).toEqual([3]);
    settings.setWidth(WIDTH_20MHZ);
    expect(selected(settings)).toEqual([1, 2, 4]);
    settings.setWidth(WIDTH_40MHZ);
    expect(selected(settings)).toEqual([3]);
  });

  it('writes the power as it was read, also one that the scale lacks, until it is changed', () => {
    const settings = open({ channelWidth: '20mhz', channels: [1], minTxPower: '12dbm', maxTxPower: '33dbm' });
    expect(settings.txPower()).toEqual([2, 9]);
    settings.toggleChannel(2);
    expect(settings.configuration().prepareData()).toMatchObject({ minTxPower: '12dbm', maxTxPower: '33dbm' });
    settings.setTxPower([0, 9]);
    expect(settings.configuration().prepareData()).toMatchObject({ minTxPower: '6dbm', maxTxPower: 'regulatoryMax' });
  });
});
