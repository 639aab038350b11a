/*
 * Maps the three ways to obtain an address to the ids of the API and to the keys of their names.
 */
import { type ApiIpAssignmentScheme } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How an uplink or management address is obtained. */
export class IpAssignmentScheme extends BaseEnum<MemberItem<ApiIpAssignmentScheme>> {
  /**
   * Stays first, because static fields are set in the order in which they are written.
   */
  static readonly members: IpAssignmentScheme[] = [];
  static readonly DHCP = this.addMember({ apiId: 'dhcp', str: 'ip-assignment-scheme-enum.DHCP.str' });
  static readonly STATIC = this.addMember({ apiId: 'static', str: 'ip-assignment-scheme-enum.STATIC.str' });
  static readonly PPPOE = this.addMember({ apiId: 'pppoe', str: 'ip-assignment-scheme-enum.PPPOE.str' });
}
