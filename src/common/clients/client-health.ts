import { type ApiClientHealth } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { healthIcons } from '@common/vocabulary/health-icons';

/** Health of the connection of a client, or of a port. */
export class ClientHealth extends BaseEnum<MemberItem<ApiClientHealth>> {
  static readonly members: ClientHealth[] = [];
  static readonly GOOD = this.addMember({
    apiId: 'good',
    str: 'client-health-enum.GOOD.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.good,
    colorClass: 'health good',
    sortRank: 0,
  });
  static readonly FAIR = this.addMember({
    apiId: 'fair',
    str: 'client-health-enum.FAIR.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.fair,
    colorClass: 'health fair',
    sortRank: 1,
  });
  static readonly POOR = this.addMember({
    apiId: 'poor',
    str: 'client-health-enum.POOR.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.poor,
    colorClass: 'health poor',
    sortRank: 2,
  });
  static readonly UNKNOWN = this.addMember({
    id: 'unknown',
    str: 'client-health-enum.UNKNOWN.str',
    svgIconMap: healthIcons.unknown,
    colorClass: 'health unknown',
    sortRank: 4,
  });
  static readonly OFFLINE = this.addMember({
    apiId: 'offline',
    str: 'client-health-enum.OFFLINE.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.poor,
    colorClass: 'health down',
    sortRank: 3,
  });
  static readonly fallback = this.UNKNOWN;
}
