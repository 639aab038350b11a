import { type ApiChannelWidth, type ApiRadioTxPowerConfigLevel } from '@common/vocabulary/api-enums';
import { ChannelWidth } from './channel-width';
import { RadioTxPowerConfigLevel } from './radio-tx-power-config-level';

export interface RadioChannelConfigData {
  channelWidth?: ApiChannelWidth | null;
  channels?: number[];
  minTxPower?: ApiRadioTxPowerConfigLevel | null;
  maxTxPower?: ApiRadioTxPowerConfigLevel | null;
}

/** For the data sources: a change of one member writes its whole group. */
export const RADIO_SETTINGS_TOGETHER = [
  ['channelWidth', 'channels'],
  ['minTxPower', 'maxTxPower'],
];

/** The channels that a radio uses, or can use, with one channel width, and the limits of its transmit power. */
export class RadioChannelConfig {
  channelWidth?: ChannelWidth;
  channels?: number[];
  minTxPower?: RadioTxPowerConfigLevel;
  maxTxPower?: RadioTxPowerConfigLevel;

  constructor(data: RadioChannelConfigData) {
    this.channelWidth = ChannelWidth.fromStoredApiId(data.channelWidth);
    this.channels = data.channels && [...data.channels];
    this.minTxPower = RadioTxPowerConfigLevel.fromStoredApiId(data.minTxPower);
    this.maxTxPower = RadioTxPowerConfigLevel.fromStoredApiId(data.maxTxPower);
  }

  /** Takes missing limits of the transmit power from `other`. */
  replaceNullValues(other: RadioChannelConfig): void {
    this.minTxPower ??= other.minTxPower;
    this.maxTxPower ??= other.maxTxPower;
  }

  prepareData(): RadioChannelConfigData {
    return {
      channelWidth: this.channelWidth?.getApiId(),
      channels: this.channels,
      minTxPower: this.minTxPower?.getApiId(),
      maxTxPower: this.maxTxPower?.getApiId(),
    };
  }
}
