/*
 * Offers two sources of client addresses as enum members and adds two descriptions to the usual
 * member item, one for each kind of site. The getters read them from the item of the member, and
 * the caller picks the one that suits the devices of the site.
 */
import { type ApiIpAddressingMode } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface IpAddressingModeItem extends MemberItem<ApiIpAddressingMode> {
  /** For a site with access points only. */
  readonly descriptionWireless: string;
  /** For a site with access points and switches. */
  readonly descriptionWirelessAndWired: string;
}

/** Where the clients of a wireless network get their addresses. */
export class IpAddressingMode extends BaseEnum<IpAddressingModeItem> {
  /**
   * Has to be set before the `addMember` calls below, which run while the class is being defined.
   */
  static readonly members: IpAddressingMode[] = [];
  static readonly NETWORK = this.addMember({
    apiId: 'network',
    str: 'ip-addressing-mode-enum.NETWORK.str',
    descriptionWireless: 'ip-addressing-mode-enum.NETWORK.description-wireless',
    descriptionWirelessAndWired: 'ip-addressing-mode-enum.NETWORK.description-wireless-and-wired',
  });
  /**
   * Goes with a `dhcpScope` of the wireless network itself and without a VLAN, which is why
   * `NetworkDataSource` merges these fields together.
   */
  static readonly INTERNAL = this.addMember({
    apiId: 'internal',
    str: 'ip-addressing-mode-enum.INTERNAL.str',
    descriptionWireless: 'ip-addressing-mode-enum.INTERNAL.description-wireless',
    descriptionWirelessAndWired: 'ip-addressing-mode-enum.INTERNAL.description-wireless-and-wired',
  });

  getDescriptionWireless(): string {
    return this.memberItem.descriptionWireless;
  }

  getDescriptionWirelessAndWired(): string {
    return this.memberItem.descriptionWirelessAndWired;
  }
}
