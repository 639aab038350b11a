/*
 * Lists three grades of signal, each with its text key, icon and colour class, and picks one from
 * a measured ratio.
 */
import { type ApiSignalQuality } from './api-enums';
import { BaseEnum, type MemberItem } from './base-enum';

/** Quality of a device's wireless signal. */
export class SignalQuality extends BaseEnum<MemberItem<ApiSignalQuality>> {
  static readonly members: SignalQuality[] = [];
  static readonly GOOD = this.addMember({
    apiId: 'good',
    str: 'signal-quality-enum.GOOD.str',
    icon: 'kob-signal-good',
    colorClass: 'good',
  });
  static readonly FAIR = this.addMember({
    apiId: 'fair',
    str: 'signal-quality-enum.FAIR.str',
    icon: 'kob-signal-fair',
    colorClass: 'fair',
  });
  static readonly POOR = this.addMember({
    apiId: 'poor',
    str: 'signal-quality-enum.POOR.str',
    icon: 'kob-signal-poor',
    colorClass: 'poor',
  });

  /** `snr`: the signal-to-noise ratio in dB. */
  static fromSnr(snr: number): SignalQuality {
    // Both limits belong to the lower grade: 25 is good, 24 and 16 are fair, 15 is poor. NaN fails
    // both comparisons and so counts as poor.
    if (snr > 24) {
      return this.GOOD;
    }
    return snr > 15 ? this.FAIR : this.POOR;
  }
}
