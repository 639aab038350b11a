/*
 * Lists the ways in which a site can be connected, each with an explanation that depends on the
 * site's topology. The topology's API id is the key into `information`, so the keys there must
 * match the ids of `NetworkTopology`.
 */
import { type ApiNetworkTopology, type ApiSiteConnectionType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { type NetworkTopology } from './network-topology';

interface SiteConnectionTypeItem extends MemberItem<ApiSiteConnectionType> {
  /** Translation key of the explanation for each topology. Switches alone can't be a gateway. */
  readonly information: Partial<Record<ApiNetworkTopology, string>>;
}

/** How a site reaches the Internet. */
export class SiteConnectionType extends BaseEnum<SiteConnectionTypeItem> {
  /**
   * Static fields are set from top to bottom, so this list has to stand above the first call of
   * `addMember`.
   */
  static readonly members: SiteConnectionType[] = [];
  static readonly PRIVATE = this.addMember({
    apiId: 'private',
    str: 'site-connection-type-enum.PRIVATE.str',
    information: {
      wirelessOnly: 'site-connection-type-enum.PRIVATE.wirelessOnly.description',
      wiredOnly: 'site-connection-type-enum.PRIVATE.wiredOnly.description',
      wiredAndWireless: 'site-connection-type-enum.PRIVATE.wiredAndWireless.description',
    },
  });
  static readonly GATEWAY = this.addMember({
    apiId: 'gateway',
    str: 'site-connection-type-enum.GATEWAY.str',
    information: {
      wirelessOnly: 'site-connection-type-enum.GATEWAY.wirelessOnly.description',
      wiredAndWireless: 'site-connection-type-enum.GATEWAY.wiredAndWireless.description',
    },
  });

  /**
   * Returns an empty text where the member has no entry for the topology: `GATEWAY` with `WIRED`
   * looks up `wiredOnly` and finds nothing.
   */
  getInformationMessage(topology: NetworkTopology): string {
    return this.memberItem.information[topology.getApiId()!] ?? '';
  }
}
