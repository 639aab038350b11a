/*
 * Defines the severities of alerts with their icons, colours, texts and rank. One wire value
 * stands for two members, so a lookup needs both the value and the cleared flag, as `fromApiId`
 * takes them. `AlertContainer` sorts by the rank, and the static members are registered from top
 * to bottom, an order that the fallback for unknown values depends on.
 */
import { type ApiAlertSeverity } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface AlertSeverityItem extends MemberItem<ApiAlertSeverity> {
  readonly strShort: string;
  readonly badgeColorClass: string;
  /**
   * Tells apart the two members that share an `apiId`.
   */
  readonly isCleared: boolean;
  /**
   * A higher rank sorts first. Cleared members use 0 to 2 and active ones 3 to 5, so INFO (3)
   * still ranks above MAJOR_CLEARED (2). A new severity has to keep the two ranges apart.
   */
  readonly sortRank: number;
}

/**
 * Each severity of the cloud has two members, for active and for cleared alerts. All active ones rank above all cleared
 * ones.
 */
export class AlertSeverity extends BaseEnum<AlertSeverityItem> {
  /**
   * Must stay above the members, because static fields are initialised in the order of the code
   * and the members are registered in this list.
   */
  static readonly members: AlertSeverity[] = [];
  static readonly INFO = this.addMember({
    apiId: 'info',
    sortRank: 3,
    isCleared: false,
    icon: 'kob-info-circled',
    svgIconMap: { small: 'severity_small_info', medium: 'severity_medium_info' },
    colorClass: 'info-alert',
    badgeColorClass: 'info',
    str: 'alert-severity-enum.INFO.str',
    strShort: 'alert-severity-enum.INFO.strShort',
  });
  /**
   * Needs an `id` of its own, since its `apiId` is the same as that of INFO. The same holds for
   * the other cleared members.
   */
  static readonly INFO_CLEARED = this.addMember({
    id: 'infoCleared',
    apiId: 'info',
    sortRank: 0,
    isCleared: true,
    icon: 'kob-info-circled',
    svgIconMap: { small: 'severity_small_unknown', medium: 'severity_medium_unknown' },
    colorClass: 'info-alert-cleared alert-cleared',
    badgeColorClass: '',
    str: 'alert-severity-enum.INFO_CLEARED.str',
    strShort: 'alert-severity-enum.INFO_CLEARED.strShort',
  });
  /**
   * The icon names do not follow the member names: MINOR uses the "major" images and MAJOR the
   * "critical" ones.
   */
  static readonly MINOR = this.addMember({
    apiId: 'minor',
    sortRank: 4,
    isCleared: false,
    icon: 'kob-alert',
    svgIconMap: { small: 'severity_small_major', medium: 'severity_medium_major' },
    colorClass: 'minor-alert',
    badgeColorClass: 'minor',
    str: 'alert-severity-enum.MINOR.str',
    strShort: 'alert-severity-enum.MINOR.strShort',
  });
  static readonly MINOR_CLEARED = this.addMember({
    id: 'minorCleared',
    apiId: 'minor',
    sortRank: 1,
    isCleared: true,
    icon: 'kob-alert',
    svgIconMap: { small: 'severity_small_unknown', medium: 'severity_medium_unknown' },
    colorClass: 'minor-alert-cleared alert-cleared',
    badgeColorClass: '',
    str: 'alert-severity-enum.MINOR_CLEARED.str',
    strShort: 'alert-severity-enum.MINOR_CLEARED.strShort',
  });
  static readonly MAJOR = this.addMember({
    apiId: 'major',
    sortRank: 5,
    isCleared: false,
    icon: 'kob-alert',
    svgIconMap: { small: 'severity_small_critical', medium: 'severity_medium_critical' },
    colorClass: 'major-alert',
    badgeColorClass: 'major',
    str: 'alert-severity-enum.MAJOR.str',
    strShort: 'alert-severity-enum.MAJOR.strShort',
  });
  static readonly MAJOR_CLEARED = this.addMember({
    id: 'majorCleared',
    apiId: 'major',
    sortRank: 2,
    isCleared: true,
    icon: 'kob-alert',
    svgIconMap: { small: 'severity_small_unknown', medium: 'severity_medium_unknown' },
    colorClass: 'major-alert-cleared alert-cleared',
    badgeColorClass: '',
    str: 'alert-severity-enum.MAJOR_CLEARED.str',
    strShort: 'alert-severity-enum.MAJOR_CLEARED.strShort',
  });

  /** An unknown severity counts as INFO. */
  static override fromApiId<Member extends BaseEnum>(
    this: { members: Member[] },
    apiId: string | null | undefined,
    isCleared = false,
  ): Member {
    // Narrows the list to one half first, because searching by `apiId` alone would find the active
    // member for a cleared alert too.
    const severities = this.members.filter(
      (severity) => (severity.getMemberItem() as AlertSeverityItem).isCleared === isCleared,
    );
    // The fallback is the first member of the half, so INFO and INFO_CLEARED have to be declared
    // before the others. For example, 'fatal' with `isCleared` true matches none of the three
    // cleared members and gives INFO_CLEARED.
    return severities.find((severity) => severity.getApiId() === apiId) ?? severities[0];
  }

  getStrShort(): string {
    return this.memberItem.strShort;
  }

  getIconClass(): string {
    return this.getIcon();
  }

  getBadgeColorClass(): string {
    return this.memberItem.badgeColorClass;
  }
}
