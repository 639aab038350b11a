/*
 * Defines the operational states with their texts, icons, colours and ranks. Each constant is
 * added to the shared list of members while the class is being set up, in the order written here.
 * All states but one carry an API id; DeviceStack derives the remaining one itself from another
 * state and a count.
 */
import { type ApiDeviceOperationalState } from '@common/vocabulary/api-enums';
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';
import { healthIcons } from '@common/vocabulary/health-icons';

/** What a device is doing. */
export class DeviceOperationalState extends BaseEnum<RankedItem<ApiDeviceOperationalState>> {
  /**
   * Has to stay above the addMember calls, because static fields are initialised in the order in
   * which they are written.
   */
  static readonly members: DeviceOperationalState[] = [];
  static readonly ACTIVE = this.addMember({
    apiId: 'active',
    str: 'device-operational-state-enum.ACTIVE.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.good,
    colorClass: 'operational-state active',
    sortRank: 0,
  });
  static readonly SYNCHRONIZING = this.addMember({
    apiId: 'synchronizing',
    str: 'device-operational-state-enum.SYNCHRONIZING.str',
    icon: 'kob-repeat animate-rotate',
    svgIconMap: healthIcons.good,
    colorClass: 'operational-state synchronizing',
    sortRank: 1,
  });
  /**
   * The state of one restarting device. A stack shows it as well, as long as no more than one
   * member counts as restarting.
   */
  static readonly REBOOTING = this.addMember({
    apiId: 'rebooting',
    str: 'device-operational-state-enum.REBOOTING.str',
    icon: 'kob-repeat animate-rotate',
    svgIconMap: healthIcons.fair,
    colorClass: 'operational-state rebooting',
    sortRank: 2,
  });
  /**
   * Has an id instead of an apiId, as it isn't a state of the API. DeviceStack returns it in place
   * of REBOOTING when its count is above 1, such as 2.
   */
  static readonly REBOOTING_DEVICES = this.addMember({
    id: 'rebootingDevices',
    str: 'device-operational-state-enum.REBOOTING_DEVICES.str',
    icon: 'kob-repeat animate-rotate',
    svgIconMap: healthIcons.fair,
    colorClass: 'operational-state rebooting',
    sortRank: 3,
  });
  static readonly UPDATING = this.addMember({
    apiId: 'updating',
    str: 'device-operational-state-enum.UPDATING.str',
    icon: 'kob-repeat animate-rotate',
    svgIconMap: healthIcons.unknown,
    colorClass: 'operational-state updating',
    sortRank: 4,
  });
  /**
   * Shares its colour class with UPDATING, so the two differ in text and rank but not in colour.
   */
  static readonly DOWNLOADING = this.addMember({
    apiId: 'downloading',
    str: 'device-operational-state-enum.DOWNLOADING.str',
    icon: 'kob-repeat animate-rotate',
    svgIconMap: healthIcons.unknown,
    colorClass: 'operational-state updating',
    sortRank: 5,
  });
  static readonly DELETING = this.addMember({
    apiId: 'deleting',
    str: 'device-operational-state-enum.DELETING.str',
    icon: 'kob-repeat animate-rotate',
    svgIconMap: healthIcons.poor,
    colorClass: 'operational-state deleting',
    sortRank: 6,
  });
  static readonly DOWN = this.addMember({
    apiId: 'down',
    str: 'device-operational-state-enum.DOWN.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.unknown,
    colorClass: 'operational-state down',
    sortRank: 7,
  });
}
