import { modelsOf } from '@common/vocabulary/list-reply';
import { type ApiRadioBand, type ApiRadioBandMapping } from '@common/vocabulary/api-enums';
import { type ChannelWidth } from './channel-width';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { RadioBand } from './radio-band';
import { RadioBandMapping } from './radio-band-mapping';
import { RadioChannelConfig, type RadioChannelConfigData } from './radio-channel-config';

interface RadioBandPlanData {
  configuration?: RadioChannelConfigData;
  /** What may be used, by channel width. */
  drtAvailableChannels?: RadioChannelConfigData[];
}

export interface RadioManagementData {
  radioBandMapping?: ApiRadioBandMapping;
  wifi6EDeviceCurrentlyPresent?: boolean;
  radios?: Partial<Record<ApiRadioBand, RadioBandPlanData>>;
}

/** The radio settings of a site. They hold for every access point that has none of its own. */
export class RadioManagement {
  radioBandMapping?: RadioBandMapping;
  radio24GhzConfig?: RadioChannelConfig;
  radio5GhzConfig?: RadioChannelConfig;
  radio6GhzConfig?: RadioChannelConfig;
  readonly radio24GhzAvailableChannels?: RadioChannelConfig[];
  readonly radio5GhzAvailableChannels?: RadioChannelConfig[];
  readonly radio6GhzAvailableChannels?: RadioChannelConfig[];
  readonly has6EDeviceInSite: boolean;

  constructor({ radioBandMapping, wifi6EDeviceCurrentlyPresent, radios = {} }: RadioManagementData) {
    this.radioBandMapping = RadioBandMapping.fromApiId(radioBandMapping);
    this.has6EDeviceInSite = !!wifi6EDeviceCurrentlyPresent;
    this.radio24GhzConfig = configurationOf(radios['2.4ghz']);
    this.radio5GhzConfig = configurationOf(radios['5ghz']);
    this.radio6GhzConfig = configurationOf(radios['6ghz']);
    this.radio24GhzAvailableChannels = availableChannelsOf(radios['2.4ghz']);
    this.radio5GhzAvailableChannels = availableChannelsOf(radios['5ghz']);
    this.radio6GhzAvailableChannels = availableChannelsOf(radios['6ghz']);
  }

  /** The country permits 6 GHz. */
  get has6EChannels(): boolean {
    return !!this.radio6GhzAvailableChannels?.some(({ channels }) => channels?.length);
  }

  getAvailableChannels(band: RadioBand, width: ChannelWidth): number[] | undefined {
    return this.getAvailable(band).find(({ channelWidth }) => channelWidth === width)?.channels;
  }

  getAvailableChannelWidthEnums(band: RadioBand): ChannelWidth[] {
    return this.getAvailable(band)
      .map(({ channelWidth }) => channelWidth)
      .filter(isTruthy)
      .sort((one, other) => one.compareTo(other));
  }

  prepareData(): object {
    const radios: [RadioBand, RadioChannelConfig | undefined][] = [
      [RadioBand.BAND_2_4GHZ, this.radio24GhzConfig],
      [RadioBand.BAND_5GHZ, this.radio5GhzConfig],
      [RadioBand.BAND_6GHZ, this.radio6GhzConfig],
    ];
    return {
      kind: 'radioManagement',
      radioBandMapping: this.radioBandMapping?.getApiId(),
      radios: Object.fromEntries(
        radios.flatMap(([band, configuration]) =>
          configuration ? [[band.getApiId(), { configuration: configuration.prepareData() }]] : [],
        ),
      ),
    };
  }

  private getAvailable(band: RadioBand): RadioChannelConfig[] {
    const byBand = new Map([
      [RadioBand.BAND_2_4GHZ, this.radio24GhzAvailableChannels],
      [RadioBand.BAND_5GHZ, this.radio5GhzAvailableChannels],
      [RadioBand.BAND_6GHZ, this.radio6GhzAvailableChannels],
    ]);
    return byBand.get(band) ?? [];
  }
}

const configurationOf = (plan?: RadioBandPlanData): RadioChannelConfig | undefined =>
  plan?.configuration && new RadioChannelConfig(plan.configuration);

const availableChannelsOf = (plan?: RadioBandPlanData): RadioChannelConfig[] | undefined =>
  plan?.drtAvailableChannels && modelsOf(plan.drtAvailableChannels, (channels) => new RadioChannelConfig(channels));
