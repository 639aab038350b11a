import { type ApiSignalQuality } from './api-enums';
import { BaseEnum, type MemberItem } from './base-enum';

interface SignalQualityItem extends MemberItem<ApiSignalQuality> {
  readonly color: string;
}

/** Quality of a device's wireless signal. */
export class SignalQuality extends BaseEnum<SignalQualityItem> {
  static readonly members: SignalQuality[] = [];
  static readonly GOOD = this.addMember({
    apiId: 'good',
    str: 'signal-quality-enum.GOOD.str',
    icon: 'kob-signal-good',
    color: '#46BD5B',
    colorClass: 'good',
  });
  static readonly FAIR = this.addMember({
    apiId: 'fair',
    str: 'signal-quality-enum.FAIR.str',
    icon: 'kob-signal-fair',
    color: '#FFBB52',
    colorClass: 'fair',
  });
  static readonly POOR = this.addMember({
    apiId: 'poor',
    str: 'signal-quality-enum.POOR.str',
    icon: 'kob-signal-poor',
    color: '#FF3649',
    colorClass: 'poor',
  });

  /** Of a signal-to-noise ratio in dB. */
  static fromSnr(snr: number): SignalQuality {
    if (snr > 24) {
      return this.GOOD;
    }
    return snr > 15 ? this.FAIR : this.POOR;
  }

  getColor(): string {
    return this.memberItem.color;
  }
}
