/*
 * Names the phases that the cloud reports for a software update, each with its API id and
 * translation key. `MaintenanceInfo` converts the reported id into one of these members.
 */
import { type ApiSiteMaintenanceState } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Phase of a site's software update. */
export class SiteMaintenanceState extends BaseEnum<MemberItem<ApiSiteMaintenanceState>> {
  static readonly members: SiteMaintenanceState[] = [];
  /**
   * Shown as soon as the command to update now has succeeded, before the cloud's record reports a
   * phase itself.
   */
  static readonly STARTED_MAINTENANCE = this.addMember({
    apiId: 'started-maintenance',
    str: 'site-maintenance-state-enum.STARTED_MAINTENANCE.str',
  });
  static readonly DOWNLOADING_INSTALLING = this.addMember({
    apiId: 'downloading-installing',
    str: 'site-maintenance-state-enum.DOWNLOADING_INSTALLING.str',
  });
  static readonly REBOOTING = this.addMember({ apiId: 'rebooting', str: 'site-maintenance-state-enum.REBOOTING.str' });
  static readonly COMPLETING = this.addMember({
    apiId: 'completing',
    str: 'site-maintenance-state-enum.COMPLETING.str',
  });
  /**
   * After a lost answer, this phase or a missing one means that the update hasn't been seen to
   * start.
   */
  static readonly NOT_IN_MAINTENANCE = this.addMember({
    apiId: 'not-in-maintenance',
    str: 'site-maintenance-state-enum.NOT_IN_MAINTENANCE.str',
  });
}
