/*
 * Defines the ways a port can carry a network, as enum members with an id and, for some, a text
 * and an abbreviation.
 */
import { type ApiPortTagging } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How a port carries a network. The abbreviation shows on the port. */
export class EthernetPortTagging extends BaseEnum<MemberItem<ApiPortTagging>> {
  static readonly members: EthernetPortTagging[] = [];
  static readonly EXCLUDED = this.addMember({ id: 'excluded', str: 'ethernet-port-tagging-enum.EXCLUDED.str' });
  /**
   * A second name for the same object, not another member; it must stay below `EXCLUDED`, because
   * static fields are set from top to bottom.
   */
  static readonly ofAbsent = this.EXCLUDED;
  static readonly TAGGED = this.addMember({
    apiId: 'tagged',
    str: 'ethernet-port-tagging-enum.TAGGED.str',
    abbreviation: 'T',
  });
  static readonly UNTAGGED = this.addMember({
    apiId: 'untagged',
    str: 'ethernet-port-tagging-enum.UNTAGGED.str',
    abbreviation: 'U',
  });
  static readonly FORBIDDEN = this.addMember({ apiId: 'forbidden' });
  static readonly ABSENT = this.addMember({ apiId: 'absent' });
}
