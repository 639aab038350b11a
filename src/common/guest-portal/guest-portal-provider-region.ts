import { type ApiGuestPortalProviderRegion } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface GuestPortalProviderRegionItem extends MemberItem<ApiGuestPortalProviderRegion> {
  readonly isAsian?: boolean;
}

/** The regions in which the providers of guest portals run their service. */
export class GuestPortalProviderRegion extends BaseEnum<GuestPortalProviderRegionItem> {
  static readonly members: GuestPortalProviderRegion[] = [];
  static readonly AISLELABS_PUBLIC = this.addMember({
    apiId: 'aislelabs-public',
    str: 'guest-portal-provider-enum.AISLELABS.regions.PUBLIC.str',
  });
  static readonly AISLELABS_DUBAI = this.addMember({
    apiId: 'aislelabs-dubai',
    str: 'guest-portal-provider-enum.AISLELABS.regions.DUBAI.str',
  });
  static readonly PURPLE_AMERICAS = this.addMember({
    apiId: 'purple-americas',
    str: 'guest-portal-provider-enum.PURPLE.regions.AMERICAS.str',
  });
  static readonly PURPLE_EMEA = this.addMember({
    apiId: 'purple-emea',
    str: 'guest-portal-provider-enum.PURPLE.regions.EMEA.str',
  });
  static readonly PURPLE_APAC = this.addMember({
    apiId: 'purple-apac',
    str: 'guest-portal-provider-enum.PURPLE.regions.APAC.str',
    isAsian: true,
  });
  static readonly SKYFII_ASIA = this.addMember({
    apiId: 'skyfii-asia',
    str: 'guest-portal-provider-enum.SKYFII.regions.ASIA.str',
    isAsian: true,
  });
  static readonly SKYFII_AUSTRALIA_NEW_ZEALAND = this.addMember({
    apiId: 'skyfii-australia-new-zealand',
    str: 'guest-portal-provider-enum.SKYFII.regions.AUSTRALIA_NEW_ZEALAND.str',
  });
  static readonly SKYFII_EUROPE_AFRICA = this.addMember({
    apiId: 'skyfii-europe-africa',
    str: 'guest-portal-provider-enum.SKYFII.regions.EUROPE_AFRICA.str',
  });
  static readonly SKYFII_NORTH_AMERICA = this.addMember({
    apiId: 'skyfii-north-america',
    str: 'guest-portal-provider-enum.SKYFII.regions.NORTH_AMERICA.str',
  });
  static readonly SKYFII_SOUTH_AMERICA = this.addMember({
    apiId: 'skyfii-south-america',
    str: 'guest-portal-provider-enum.SKYFII.regions.SOUTH_AMERICA.str',
  });
  static readonly WAVESPOT_AMERICAS = this.addMember({
    apiId: 'wavespot-americas',
    str: 'guest-portal-provider-enum.WAVESPOT.regions.AMERICAS.str',
  });
  static readonly WAVESPOT_APAC = this.addMember({
    apiId: 'wavespot-apac',
    str: 'guest-portal-provider-enum.WAVESPOT.regions.APAC.str',
    isAsian: true,
  });
  static readonly WAVESPOT_EUROPE = this.addMember({
    apiId: 'wavespot-europe',
    str: 'guest-portal-provider-enum.WAVESPOT.regions.EUROPE.str',
  });
  static readonly ZOOX_EUROPE = this.addMember({
    apiId: 'zoox-europe',
    str: 'guest-portal-provider-enum.ZOOX.regions.EUROPE.str',
  });
  static readonly ZOOX_SOUTH_AMERICA = this.addMember({
    apiId: 'zoox-south-america',
    str: 'guest-portal-provider-enum.ZOOX.regions.SOUTH_AMERICA.str',
  });
  static readonly ZOOX_US_EAST_COAST = this.addMember({
    apiId: 'zoox-us-east-coast',
    str: 'guest-portal-provider-enum.ZOOX.regions.US_EAST_COAST.str',
  });

  isAsianRegion(): boolean {
    return !!this.memberItem.isAsian;
  }
}
