import { type ApiDeviceRole } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The role that a device plays in the network of its site. */
export class DeviceRole extends BaseEnum<MemberItem<ApiDeviceRole>> {
  static readonly members: DeviceRole[] = [];
  static readonly ACCESS_POINT = this.addMember({
    apiId: 'accessPoint',
    str: 'device-role-enum.ACCESS_POINT.str',
    svgIcon: 'technology_access_point',
  });
  static readonly GATEWAY = this.addMember({
    apiId: 'gateway',
    str: 'device-role-enum.GATEWAY.str',
    svgIcon: 'technology_wireless_router',
  });
}
