/*
 * Turns a record of the list of sites into an object with defaults for what the record leaves out.
 * The constructor does all the conversion once, including roles, alerts and health, and the
 * methods only read the results. Only the name can change afterwards, and `setName` changes it in
 * this object alone.
 */
import { type ApiUserSiteRole } from '@common/vocabulary/api-enums';
import { type SystemHealthLevel } from '@common/monitoring/system-health-level';
import { type SystemHealthReason } from '@common/monitoring/system-health-reason';
import { UserSiteRole } from '@common/session/user-site-role';
import { Alert, type AlertData } from '@common/monitoring/alert';
import { type SiteHealthData, siteHealthOf } from '@common/monitoring/site-health';

export interface SiteData extends SiteHealthData {
  id: string;
  name?: string | null;
  timezoneIana: string;
  mspId?: string;
  mspName?: string;
  userRoleOnSite?: ApiUserSiteRole;
  latestAlert?: AlertData | null;
  latestActiveAlert?: AlertData | null;
}

/** A site in the list of sites. For reading only. */
export class Site {
  readonly id: string;
  name: string;
  readonly timezoneIana: string;
  /** The service provider that manages the site. */
  readonly mspId?: string;
  readonly mspName?: string;
  readonly userRoleOnSite?: UserSiteRole;
  readonly updateInProgress: boolean;
  readonly activeAlertsCount: number;
  readonly health: SystemHealthLevel;
  readonly healthReason: SystemHealthReason;
  readonly latestAlert?: Alert;
  readonly latestActiveAlert?: Alert;

  constructor(data: SiteData) {
    this.id = data.id;
    this.name = data.name ?? '';
    this.timezoneIana = data.timezoneIana;
    this.mspId = data.mspId;
    this.mspName = data.mspName;
    // A record without a role makes the user an administrator of the site, so
    // `isUserAdministratorOnSite` is true for it.
    this.userRoleOnSite = data.userRoleOnSite
      ? UserSiteRole.fromApiId(data.userRoleOnSite)
      : UserSiteRole.ADMINISTRATOR;
    this.updateInProgress = !!data.updateInProgress;
    // A missing count, or one that isn't a number, becomes 0 instead of NaN.
    this.activeAlertsCount = Number(data.activeAlertsCount) || 0;
    // Level and reason come from one call, so they fit together.
    const { health, healthReason } = siteHealthOf(data);
    this.health = health;
    this.healthReason = healthReason;
    this.latestAlert = Alert.fromRecord(data.latestAlert);
    this.latestActiveAlert = Alert.fromRecord(data.latestActiveAlert);
  }

  getId(): string {
    return this.id;
  }

  getName(): string {
    return this.name;
  }

  setName(name: string): void {
    this.name = name;
  }

  getUserRoleOnSite(): UserSiteRole | undefined {
    return this.userRoleOnSite;
  }

  isUserAdministratorOnSite(): boolean {
    return this.userRoleOnSite === UserSiteRole.ADMINISTRATOR;
  }

  isUserOperatorOnSite(): boolean {
    return this.userRoleOnSite === UserSiteRole.OPERATOR;
  }

  /**
   * An empty `mspId` counts as none, just like a missing one.
   */
  isMspManagedSite(): boolean {
    return !!this.mspId;
  }
}
