/*
 * Tells ordinary wired clients, network equipment and telephones apart, each with its own text and
 * icon. Client chooses the member and falls back to EDGE.
 */
import { type ApiWiredClientType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** What a wired client is to the network. */
export class WiredClientType extends BaseEnum<MemberItem<ApiWiredClientType>> {
  static readonly members: WiredClientType[] = [];
  static readonly EDGE = this.addMember({ apiId: 'edge', str: 'wired-client-type-enum.EDGE.str', icon: 'kob-client' });
  static readonly INFRASTRUCTURE = this.addMember({
    apiId: 'infrastructure',
    str: 'wired-client-type-enum.INFRASTRUCTURE.str',
    icon: 'kob-device-switch',
  });
  /**
   * Has an `id` in place of an `apiId`: Client picks it by the voice flag, not by the wired type.
   */
  static readonly VOICE = this.addMember({ id: 'voice', str: 'wired-client-type-enum.VOICE.str', icon: 'kob-phone' });
}
