import { modelsOf } from '@common/vocabulary/list-reply';
import { type ApiRadioBand, type ApiRadioBandMapping } from '@common/vocabulary/api-enums';
import { cloneOf } from '@common/vocabulary/clone-of';
import { type ChannelWidth } from './channel-width';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { RadioBand } from './radio-band';
import { RadioBandMapping } from './radio-band-mapping';
import { RadioChannelConfig, type RadioChannelConfigData } from './radio-channel-config';

interface RadioBandPlanData {
  configuration?: RadioChannelConfigData;
  /** The channels and powers that can be used, for each channel width. */
  drtAvailableChannels?: RadioChannelConfigData[];
}

export interface RadioManagementData {
  radioBandMapping?: ApiRadioBandMapping;
  wifi6EDeviceCurrentlyPresent?: boolean;
  radios?: Partial<Record<ApiRadioBand, RadioBandPlanData>> | null;
}

/** The radio settings of a site. They apply to all access points without settings of their own. */
export class RadioManagement {
  radioBandMapping?: RadioBandMapping;
  /** One for each band that the site has. */
  readonly configurations = new Map<RadioBand, RadioChannelConfig>();
  readonly has6EDeviceInSite: boolean;
  private readonly available = new Map<RadioBand, readonly RadioChannelConfig[]>();

  constructor({ radioBandMapping, wifi6EDeviceCurrentlyPresent, radios }: RadioManagementData) {
    this.radioBandMapping = RadioBandMapping.fromStoredApiId(radioBandMapping);
    this.has6EDeviceInSite = !!wifi6EDeviceCurrentlyPresent;
    for (const band of RadioBand.members) {
      const { configuration, drtAvailableChannels } = radios?.[band.getApiId()!] ?? {};
      if (configuration) {
        this.configurations.set(band, new RadioChannelConfig(configuration));
      }
      this.available.set(
        band,
        modelsOf(drtAvailableChannels, (channels) => new RadioChannelConfig(channels)),
      );
    }
  }

  /** A copy to edit: other pages go on showing the original. */
  clone(): this {
    return cloneOf(this);
  }

  /** Whether the country allows 6 GHz. */
  get has6EChannels(): boolean {
    return this.getAvailable(RadioBand.BAND_6GHZ).some(({ channels }) => channels?.length);
  }

  /** The channels and powers that a band can use, one entry for each channel width. */
  getAvailable(band: RadioBand): readonly RadioChannelConfig[] {
    return this.available.get(band) ?? [];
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
    return {
      kind: 'radioManagement',
      radioBandMapping: this.radioBandMapping?.getApiId(),
      radios: Object.fromEntries(
        [...this.configurations].map(([band, configuration]) => [
          band.getApiId(),
          { configuration: configuration.prepareData() },
        ]),
      ),
    };
  }
}
