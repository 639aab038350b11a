import { type ApiClientHealth } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { healthIcons } from '@common/vocabulary/health-icons';

interface ClientHealthItem extends MemberItem<ApiClientHealth> {
  readonly color: string;
}

/** Health of the connection of a client, or of a port. */
export class ClientHealth extends BaseEnum<ClientHealthItem> {
  static readonly members: ClientHealth[] = [];
  static readonly GOOD = this.addMember({
    apiId: 'good',
    str: 'client-health-enum.GOOD.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.good,
    color: '#46BD5B',
    colorClass: 'health good',
    sortRank: 0,
  });
  static readonly FAIR = this.addMember({
    apiId: 'fair',
    str: 'client-health-enum.FAIR.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.fair,
    color: '#FFBB52',
    colorClass: 'health fair',
    sortRank: 1,
  });
  static readonly POOR = this.addMember({
    apiId: 'poor',
    str: 'client-health-enum.POOR.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.poor,
    color: '#FF3649',
    colorClass: 'health poor',
    sortRank: 2,
  });
  static readonly UNKNOWN = this.addMember({
    id: 'unknown',
    str: 'client-health-enum.UNKNOWN.str',
    svgIconMap: healthIcons.unknown,
    color: '',
    colorClass: 'health unknown',
    sortRank: 4,
  });
  static readonly OFFLINE = this.addMember({
    apiId: 'offline',
    str: 'client-health-enum.OFFLINE.str',
    icon: 'kob-dot',
    svgIconMap: healthIcons.poor,
    color: '',
    colorClass: 'health down',
    sortRank: 3,
  });
  static readonly fallback = this.UNKNOWN;

  getColor(): string {
    return this.memberItem.color;
  }
}
