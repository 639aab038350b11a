/*
 * Lists the three sources of DNS servers as enum members, each with the id that the API uses and
 * the keys of its texts. `DnsServerSettings` turns a stored id into a member and back.
 */
import { type ApiDnsServerMode } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Where the DNS servers of a site come from. */
export class DnsServerMode extends BaseEnum<MemberItem<ApiDnsServerMode>> {
  /**
   * Static fields are set from top to bottom, so this list has to stand above the `addMember`
   * calls.
   */
  static readonly members: DnsServerMode[] = [];
  static readonly AUTOMATIC = this.addMember({
    apiId: 'automatic',
    label: 'dns-servers.automatic.label',
    description: 'dns-servers.automatic.description',
  });
  static readonly INFRASTRUCTURE = this.addMember({
    apiId: 'infrastructure',
    label: 'dns-servers.infrastructure.label',
    description: 'dns-servers.infrastructure.description',
  });
  static readonly CUSTOM = this.addMember({
    apiId: 'custom',
    label: 'dns-servers.custom.label',
    description: 'dns-servers.custom.description',
  });
}
