import { type ApiGuestPortalProvider } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { GuestPortalProviderRegion } from './guest-portal-provider-region';

interface ExternalPortalProviderItem extends MemberItem<ApiGuestPortalProvider> {
  readonly img?: string;
  /** Whether the provider needs an identifier for the site. */
  readonly uniqueIdentifierRequired?: boolean;
  readonly regions?: readonly GuestPortalProviderRegion[];
}

/** The companies that run guest portals. One member stands for the customer's own server. */
export class ExternalPortalProvider extends BaseEnum<ExternalPortalProviderItem> {
  static readonly members: ExternalPortalProvider[] = [];
  static readonly AISLELABS = this.addMember({
    apiId: 'aislelabs',
    str: 'guest-portal-provider-enum.AISLELABS.str',
    img: './assets/img/guest-portal-provider/aislelabs/aislelabs-logo.png',
    uniqueIdentifierRequired: true,
    regions: [GuestPortalProviderRegion.AISLELABS_PUBLIC, GuestPortalProviderRegion.AISLELABS_DUBAI],
  });
  static readonly PURPLE = this.addMember({
    apiId: 'purple',
    str: 'guest-portal-provider-enum.PURPLE.str',
    img: './assets/img/guest-portal-provider/purple/purple_wifi-logo.png',
    regions: [
      GuestPortalProviderRegion.PURPLE_AMERICAS,
      GuestPortalProviderRegion.PURPLE_EMEA,
      GuestPortalProviderRegion.PURPLE_APAC,
    ],
  });
  static readonly SKYFII = this.addMember({
    apiId: 'skyfii',
    str: 'guest-portal-provider-enum.SKYFII.str',
    img: './assets/img/guest-portal-provider/skyfii/skyfii_io-logo.png',
    regions: [
      GuestPortalProviderRegion.SKYFII_ASIA,
      GuestPortalProviderRegion.SKYFII_AUSTRALIA_NEW_ZEALAND,
      GuestPortalProviderRegion.SKYFII_EUROPE_AFRICA,
      GuestPortalProviderRegion.SKYFII_NORTH_AMERICA,
      GuestPortalProviderRegion.SKYFII_SOUTH_AMERICA,
    ],
  });
  static readonly WAVESPOT = this.addMember({
    apiId: 'wavespot',
    str: 'guest-portal-provider-enum.WAVESPOT.str',
    img: './assets/img/guest-portal-provider/wavespot/wavespot.png',
    regions: [
      GuestPortalProviderRegion.WAVESPOT_AMERICAS,
      GuestPortalProviderRegion.WAVESPOT_APAC,
      GuestPortalProviderRegion.WAVESPOT_EUROPE,
    ],
  });
  static readonly ZOOX = this.addMember({
    apiId: 'zoox',
    str: 'guest-portal-provider-enum.ZOOX.str',
    img: './assets/img/guest-portal-provider/zoox/zoox.png',
    regions: [
      GuestPortalProviderRegion.ZOOX_EUROPE,
      GuestPortalProviderRegion.ZOOX_SOUTH_AMERICA,
      GuestPortalProviderRegion.ZOOX_US_EAST_COAST,
    ],
  });
  static readonly CUSTOM = this.addMember({
    apiId: 'custom',
    str: 'guest-portal-provider-enum.CUSTOM.str',
  });

  getImg(): string {
    return this.memberItem.img ?? '';
  }

  getRegions(): readonly GuestPortalProviderRegion[] {
    return this.memberItem.regions ?? [];
  }

  uniqueIdentifierRequired(): boolean {
    return !!this.memberItem.uniqueIdentifierRequired;
  }
}
