/*
 * Turns the reasons that the cloud gives for leaving out a found device into members that carry
 * the key of a text. IgnoredDevice looks its reason up by apiId and hides the device if the result
 * is DEVICE_NOT_FOUND, so that member also marks devices that aren't shown.
 */
import { type ApiDeviceIgnoredReason } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Why a device that was found can't be added. */
export class DeviceIgnoredReason extends BaseEnum<MemberItem<ApiDeviceIgnoredReason>> {
  static readonly members: DeviceIgnoredReason[] = [];
  static readonly DEVICE_NOT_FOUND = this.addMember({
    apiId: 'deviceNotFound',
    str: 'device-ignored-reason-enum.DEVICE_NOT_FOUND.str',
  });
  static readonly DEVICE_ALREADY_IN_A_SITE = this.addMember({
    apiId: 'deviceAlreadyInASite',
    str: 'device-ignored-reason-enum.DEVICE_ALREADY_IN_A_SITE.str',
  });
  static readonly DEVICE_SEEN_ON_A_SITE_NETWORK = this.addMember({
    apiId: 'deviceSeenOnAnotherSiteNetwork',
    str: 'device-ignored-reason-enum.DEVICE_SEEN_ON_A_SITE_NETWORK.str',
  });
  static readonly DEVICE_DOES_NOT_SUPPORT_REGULATORY_DOMAIN = this.addMember({
    apiId: 'deviceDoesNotSupportSiteRegulatoryDomain',
    str: 'device-ignored-reason-enum.DEVICE_DOES_NOT_SUPPORT_REGULATORY_DOMAIN.str',
  });
  static readonly DEVICE_SEEN_ON_GATEWAY_UPLINK = this.addMember({
    apiId: 'deviceSeenOnGatewayUplink',
    str: 'device-ignored-reason-enum.DEVICE_SEEN_ON_GATEWAY_UPLINK.str',
  });
  static readonly DEVICE_UNSUPPORTED_MODEL = this.addMember({
    apiId: 'deviceUnsupportedModel',
    str: 'device-ignored-reason-enum.DEVICE_UNSUPPORTED_MODEL.str',
  });
  static readonly DEVICE_INCOMPATIBLE_PROVISIONED_VLAN = this.addMember({
    apiId: 'deviceIncompatibleProvisionedVlan',
    str: 'device-ignored-reason-enum.DEVICE_INCOMPATIBLE_PROVISIONED_VLAN.str',
  });
  /**
   * Reasons that have no member here end up as this one: deviceMustBeGateway, for example, becomes
   * DEVICE_NOT_FOUND, and the device is hidden. It has to stay below that member, since static
   * fields are set from top to bottom.
   */
  static readonly fallback = this.DEVICE_NOT_FOUND;
}
