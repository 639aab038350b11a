/*
 * Names the four results that `ApplicationCategoryUsage` derives from its blocked flags, from all
 * blocked to no flags at all.
 */
import { BaseEnum } from '@common/vocabulary/base-enum';

/** Whether an application category is blocked on the networks that carry it. */
export class ApplicationStatus extends BaseEnum {
  static readonly members: ApplicationStatus[] = [];
  static readonly ALL_BLOCKED = this.addMember({
    id: 'allBlocked',
    str: 'application-status-enum.ALL_BLOCKED.str',
    icon: 'kob-forbidden',
    colorClass: 'poor',
  });
  static readonly SOME_BLOCKED = this.addMember({
    id: 'someBlocked',
    str: 'application-status-enum.SOME_BLOCKED.str',
    icon: 'kob-forbidden',
    colorClass: 'fair',
  });
  /**
   * This and `UNDEFINED` have only an id, with no text, icon or colour class.
   */
  static readonly ALLOWED = this.addMember({ id: 'allowed' });
  static readonly UNDEFINED = this.addMember({ id: 'undefined' });
}
