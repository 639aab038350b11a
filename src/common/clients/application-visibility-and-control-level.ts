/*
 * Ties two fixed levels to the boolean setting of a site, with conversion both ways:
 * `fromIsApplicationCategorizationEnabledValue` picks the level for a setting, and
 * `isApplicationCategorizationEnabled` gives the setting back for writing, as in
 * `ApplicationsConfigDataSource`.
 */
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface ApplicationVisibilityAndControlLevelItem extends MemberItem {
  readonly longName: string;
  readonly isApplicationCategorizationEnabled: boolean;
}

/** Whether a site sorts its traffic by applications (`FULL`) or not (`SUMMARY`). */
export class ApplicationVisibilityAndControlLevel extends BaseEnum<ApplicationVisibilityAndControlLevelItem> {
  /**
   * Initialised before the levels below, as static fields run in the order of the text.
   */
  static readonly members: ApplicationVisibilityAndControlLevel[] = [];
  static readonly FULL = this.addMember({
    id: 'full',
    str: 'application-visibility-and-control-level-enum.FULL.str',
    longName: 'application-visibility-and-control-level-enum.FULL.longName',
    isApplicationCategorizationEnabled: true,
  });
  static readonly SUMMARY = this.addMember({
    id: 'summary',
    str: 'application-visibility-and-control-level-enum.SUMMARY.str',
    longName: 'application-visibility-and-control-level-enum.SUMMARY.longName',
    isApplicationCategorizationEnabled: false,
  });

  static fromIsApplicationCategorizationEnabledValue(isEnabled: boolean): ApplicationVisibilityAndControlLevel {
    // `this` is the class, so the method has to be called on it and not passed on unbound.
    return isEnabled ? this.FULL : this.SUMMARY;
  }

  getLongName(): string {
    return this.memberItem.longName;
  }

  isApplicationCategorizationEnabled(): boolean {
    return this.memberItem.isApplicationCategorizationEnabled;
  }
}
