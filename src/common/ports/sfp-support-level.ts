/*
 * Defines the three levels of support for a transceiver, with text and icon. The two lower levels
 * share the alert icon, so the text has to tell them apart.
 */
import { type ApiSfpSupport } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Whether a switch supports the transceiver in an SFP slot. */
export class SfpSupportLevel extends BaseEnum<MemberItem<ApiSfpSupport>> {
  static readonly members: SfpSupportLevel[] = [];
  static readonly COMPLIANT = this.addMember({
    apiId: 'supported',
    str: 'sfp-support-level-enum.COMPLIANT.str',
    icon: 'kob-transceiver',
  });
  /**
   * The API id says what this level means: the transceiver is supported but wasn't recognized.
   */
  static readonly PARTIALLY_COMPLIANT = this.addMember({
    apiId: 'supportedButUnrecognized',
    str: 'sfp-support-level-enum.PARTIALLY_COMPLIANT.str',
    icon: 'kob-alert',
  });
  static readonly NOT_COMPLIANT = this.addMember({
    apiId: 'notSupported',
    str: 'sfp-support-level-enum.NOT_COMPLIANT.str',
    icon: 'kob-alert',
  });
}
