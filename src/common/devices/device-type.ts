/*
 * Ties the kinds of device to a translation key, two icon names and a sort rank that follows the
 * order of declaration.
 */
import { type ApiDeviceType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

export class DeviceType extends BaseEnum<MemberItem<ApiDeviceType>> {
  /**
   * Declared first because static fields initialise in order and the addMember calls run while the
   * class is being set up.
   */
  static readonly members: DeviceType[] = [];
  static readonly ACCESS_POINT = this.addMember({
    apiId: 'accessPoint',
    str: 'device-type-enum.ACCESS_POINT.str',
    icon: 'kob-device-ap',
    svgIcon: 'technology_access_point',
    sortRank: 0,
  });
  static readonly SWITCH = this.addMember({
    apiId: 'switch',
    str: 'device-type-enum.SWITCH.str',
    icon: 'kob-device-switch',
    svgIcon: 'technology_network_switch',
    sortRank: 1,
  });
  /**
   * Sets id where the other members set apiId, and its translation key says STACK.
   */
  static readonly SWITCH_STACKING = this.addMember({
    id: 'switchStacking',
    str: 'device-type-enum.STACK.str',
    icon: 'kob-switch-stacking',
    svgIcon: 'technology_network_switch_stack',
    sortRank: 2,
  });
  static readonly GATEWAY = this.addMember({
    apiId: 'gateway',
    str: 'device-type-enum.GATEWAY.str',
    icon: 'kob-device-new-gateway',
    svgIcon: 'technology_gateway',
    sortRank: 3,
  });
}
