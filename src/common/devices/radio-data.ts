import { modelsOf } from '@common/vocabulary/list-reply';
import { type ApiChannelWidth, type ApiRadioBand } from '@common/vocabulary/api-enums';
import { ChannelWidth } from './channel-width';
import { RadioBand } from './radio-band';
import { RadioTxPowerLevel } from './radio-tx-power-level';
import { RadioChannelConfig, type RadioChannelConfigData } from './radio-channel-config';

/** How a band of a device is configured. */
export interface RadioManagementBandData {
  isRadioBandInUse?: boolean;
  useDeviceRadioManagementConfig?: boolean;
  radioManagementBand?: {
    configuration?: RadioChannelConfigData | null;
    /** The channels and powers that the radio can use, for each channel width. */
    drtAvailableChannels?: RadioChannelConfigData[] | null;
  };
}

/** What the radio measures and uses at the moment. */
export interface RadioTelemetryData {
  id: string;
  band: ApiRadioBand;
  channel?: number;
  channelWidth?: ApiChannelWidth;
  utilizationPercent?: number;
  wirelessClientsCount?: number;
  txPowerEirpInDbm?: number;
  regulatoryMaxTxPowerEirpInDbm?: number;
}

/** One radio of a device. */
export class RadioData {
  readonly band?: RadioBand;
  readonly hasTelemetry: boolean;
  readonly id?: string;
  readonly utilization?: number;
  readonly channel?: number;
  readonly channelWidth?: ChannelWidth;
  readonly clientCount: number;
  readonly txPowerEirpInDbm?: number;
  readonly regulatoryMaxTxPowerEirpInDbm?: number;
  readonly radioPower?: RadioTxPowerLevel;
  readonly isInUse: boolean;
  readonly drtRadioAvailableChannels: RadioChannelConfig[];
  /** If false, the radio uses the settings of the site. */
  useDeviceRadioManagementConfig: boolean;
  radioManagementConfig?: RadioChannelConfig;

  constructor(
    /** The cloud's name of the band, which the app may not know. */
    readonly bandId: string,
    data: RadioManagementBandData,
    telemetry?: RadioTelemetryData,
  ) {
    this.band = RadioBand.fromApiId(bandId);
    this.hasTelemetry = !!telemetry;
    this.clientCount = telemetry?.wirelessClientsCount ?? 0;
    if (telemetry) {
      this.id = telemetry.id;
      this.utilization = telemetry.utilizationPercent;
      this.channel = telemetry.channel;
      this.channelWidth = ChannelWidth.fromApiId(telemetry.channelWidth);
      this.txPowerEirpInDbm = telemetry.txPowerEirpInDbm;
      this.regulatoryMaxTxPowerEirpInDbm = telemetry.regulatoryMaxTxPowerEirpInDbm;
      this.radioPower = RadioTxPowerLevel.getRadioTxPowerInstance(
        this.band,
        this.txPowerEirpInDbm,
        this.regulatoryMaxTxPowerEirpInDbm,
      );
    }

    const { configuration, drtAvailableChannels } = data.radioManagementBand ?? {};
    this.isInUse = !!data.isRadioBandInUse;
    this.useDeviceRadioManagementConfig = !!data.useDeviceRadioManagementConfig;
    this.drtRadioAvailableChannels = modelsOf(drtAvailableChannels, (channels) => new RadioChannelConfig(channels));
    this.radioManagementConfig = configuration
      ? new RadioChannelConfig(configuration)
      : this.drtRadioAvailableChannels.find(({ channelWidth }) => channelWidth === this.channelWidth);
  }

  get isRadioDataAvailable(): boolean {
    return this.isInUse && this.hasTelemetry;
  }

  getUtilizationStr(): string {
    return `${this.utilization}%`;
  }

  getLocalizedTxPowerEirpInDbmStr(): string {
    return this.txPowerEirpInDbm ? this.txPowerEirpInDbm.toLocaleString() : '';
  }

  prepareData(): RadioManagementBandData {
    return {
      useDeviceRadioManagementConfig: this.useDeviceRadioManagementConfig,
      radioManagementBand: { configuration: this.radioManagementConfig?.prepareData() },
    };
  }
}
