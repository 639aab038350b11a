/*
 * Ties the API ids up and down to a translation key, an icon map, a colour class and a sort rank,
 * 0 for up and 1 for down.
 */
import { type ApiDeviceStatus } from '@common/vocabulary/api-enums';
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';
import { healthIcons } from '@common/vocabulary/health-icons';

/** Whether the cloud can reach the device. */
export class DeviceStatus extends BaseEnum<RankedItem<ApiDeviceStatus>> {
  /**
   * Static fields initialise from top to bottom, so this list exists when addMember runs.
   */
  static readonly members: DeviceStatus[] = [];
  static readonly UP = this.addMember({
    apiId: 'up',
    str: 'device-status-enum.UP.str',
    svgIconMap: healthIcons.good,
    colorClass: 'good',
    sortRank: 0,
  });
  static readonly DOWN = this.addMember({
    apiId: 'down',
    str: 'device-status-enum.DOWN.str',
    svgIconMap: healthIcons.poor,
    colorClass: 'poor',
    sortRank: 1,
  });
}
