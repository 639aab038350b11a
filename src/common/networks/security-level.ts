/*
 * Ties three ways of signing in to the values the API uses for them, along with translation keys
 * and an icon for display.
 */
import { type ApiSecurityLevel } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How the users of a network sign in to it. */
export class SecurityLevel extends BaseEnum<MemberItem<ApiSecurityLevel>> {
  static readonly members: SecurityLevel[] = [];
  /**
   * The API value is 'none', not 'open', so the two names must not be mixed up when reading
   * records.
   */
  static readonly OPEN = this.addMember({
    apiId: 'none',
    str: 'security-level-enum.OPEN.str',
    label: 'security-level-enum.OPEN.label',
    description: 'security-level-enum.OPEN.description',
    icon: 'kob-unlock',
  });
  static readonly NETWORK_PASSWORD = this.addMember({
    apiId: 'psk',
    str: 'security-level-enum.NETWORK_PASSWORD.str',
    label: 'security-level-enum.NETWORK_PASSWORD.label',
    description: 'security-level-enum.NETWORK_PASSWORD.description',
    icon: 'kob-lock',
  });
  /**
   * Has the same icon as NETWORK_PASSWORD, so only the texts tell the two apart.
   */
  static readonly AUTHENTICATION_SERVER = this.addMember({
    apiId: '802.1x',
    str: 'security-level-enum.AUTHENTICATION_SERVER.str',
    label: 'security-level-enum.AUTHENTICATION_SERVER.label',
    description: 'security-level-enum.AUTHENTICATION_SERVER.description',
    icon: 'kob-lock',
  });
}
