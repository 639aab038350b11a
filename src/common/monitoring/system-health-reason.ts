/*
 * Defines the reasons that go with a health level, each with the key of its text. Four match a
 * value of the cloud through `apiId`; the one for a running update has a plain `id`, so no value
 * of the cloud stands for it. The entries carry no rank, unlike the health levels.
 */
import { type ApiSystemHealthReason } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The reason for the health of a site. Pages put the number of active alerts before the text. */
export class SystemHealthReason extends BaseEnum<MemberItem<ApiSystemHealthReason>> {
  static readonly members: SystemHealthReason[] = [];
  static readonly NO_PROBLEM_FOUND = this.addMember({
    apiId: 'noProblemFound',
    str: 'system-health-reason-enum.NO_PROBLEM_FOUND.str',
  });
  /**
   * The app's own variant of `NO_PROBLEM_FOUND`, with a separate text for the time of an update.
   */
  static readonly NO_PROBLEM_FOUND_UPDATING = this.addMember({
    id: 'noProblemFound-updating',
    str: 'system-health-reason-enum.NO_PROBLEM_FOUND_UPDATING.str',
  });
  static readonly INFO_ALERT_REPORTED = this.addMember({
    apiId: 'infoAlertReported',
    str: 'system-health-reason-enum.INFO_ALERT_REPORTED.str',
  });
  static readonly MINOR_ALERT_REPORTED = this.addMember({
    apiId: 'minorAlertReported',
    str: 'system-health-reason-enum.MINOR_ALERT_REPORTED.str',
  });
  static readonly MAJOR_ALERT_REPORTED = this.addMember({
    apiId: 'majorAlertReported',
    str: 'system-health-reason-enum.MAJOR_ALERT_REPORTED.str',
  });
}
