/*
 * Defines the health levels with their text, icons, colour class and rank. Three of them carry an
 * `apiId` that ties them to a value of the cloud, while the two with a plain `id` exist in the app
 * only. The ranks run without gaps from 0 for good to 4 for a problem.
 */
import { type ApiSystemHealth } from '@common/vocabulary/api-enums';
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';
import { healthIcons } from '@common/vocabulary/health-icons';

/**
 * Health of a site. The worst level has the highest rank. The cloud knows three levels; the app has two more for
 * healthy sites.
 */
export class SystemHealthLevel extends BaseEnum<RankedItem<ApiSystemHealth>> {
  /**
   * Stands first because static fields are initialised from top to bottom, and the calls below add
   * to the enum.
   */
  static readonly members: SystemHealthLevel[] = [];
  static readonly GOOD = this.addMember({
    apiId: 'good',
    str: 'system-health-enum.GOOD.str',
    icon: 'kob-checkmark-circled',
    svgIconMap: healthIcons.good,
    colorClass: 'good',
    sortRank: 0,
  });
  /**
   * Has the same text as `GOOD`, so only the icon and the rank tell the two apart.
   */
  static readonly GOOD_INFO = this.addMember({
    id: 'good-info',
    str: 'system-health-enum.GOOD.str',
    icon: 'kob-info-circled',
    svgIconMap: healthIcons.good,
    colorClass: 'good',
    sortRank: 1,
  });
  static readonly GOOD_UPDATING = this.addMember({
    id: 'good-updating',
    str: 'system-health-enum.GOOD_UPDATING.str',
    icon: 'kob-repeat animate-rotate',
    svgIconMap: healthIcons.good,
    colorClass: 'unknown',
    sortRank: 2,
  });
  static readonly WARNING = this.addMember({
    apiId: 'warning',
    str: 'system-health-enum.WARNING.str',
    icon: 'kob-alert',
    svgIconMap: healthIcons.fair,
    colorClass: 'fair',
    sortRank: 3,
  });
  static readonly PROBLEM = this.addMember({
    apiId: 'problem',
    str: 'system-health-enum.PROBLEM.str',
    icon: 'kob-alert',
    svgIconMap: healthIcons.poor,
    colorClass: 'poor',
    sortRank: 4,
  });
}
