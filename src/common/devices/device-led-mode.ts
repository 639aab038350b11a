/*
 * Defines the LED modes on, quiet and off, each with its API ID and the translation key of its
 * label. `LED_ON` is labelled with the key for normal lights.
 */
import { type ApiLedMode } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

export class DeviceLedMode extends BaseEnum<MemberItem<ApiLedMode>> {
  static readonly members: DeviceLedMode[] = [];
  static readonly LED_ON = this.addMember({ apiId: 'led_on', label: 'access-point-lights.normal.label' });
  static readonly LED_QUIET = this.addMember({ apiId: 'led_quiet', label: 'access-point-lights.quiet.label' });
  static readonly LED_OFF = this.addMember({ apiId: 'led_off', label: 'access-point-lights.off.label' });
}
