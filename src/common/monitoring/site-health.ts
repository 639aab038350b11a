import { type ApiSystemHealth, type ApiSystemHealthReason } from '@common/vocabulary/api-enums';
import { SystemHealthLevel } from './system-health-level';
import { SystemHealthReason } from './system-health-reason';

/** The members about the health of a site, which several records have. */
export interface SiteHealthData {
  health?: ApiSystemHealth;
  healthReason?: ApiSystemHealthReason;
  updateInProgress?: boolean;
  activeAlertsCount?: number;
}

export interface SiteHealth {
  health: SystemHealthLevel;
  healthReason: SystemHealthReason;
}

/** A healthy site gets a level of its own while an update runs or alerts are active. */
export function siteHealthOf(data: SiteHealthData): SiteHealth {
  const level = (data.health && SystemHealthLevel.fromApiId(data.health)) ?? SystemHealthLevel.GOOD;
  if (level === SystemHealthLevel.GOOD && data.updateInProgress) {
    return {
      health: SystemHealthLevel.GOOD_UPDATING,
      healthReason: SystemHealthReason.NO_PROBLEM_FOUND_UPDATING,
    };
  }
  const health =
    level === SystemHealthLevel.GOOD && Number(data.activeAlertsCount) > 0 ? SystemHealthLevel.GOOD_INFO : level;
  return {
    health,
    healthReason: data.healthReason
      ? (SystemHealthReason.fromApiId(data.healthReason) ?? reasonFor(health))
      : SystemHealthReason.NO_PROBLEM_FOUND,
  };
}

/** Used for a reason that has no text of its own, such as new software. */
function reasonFor(health: SystemHealthLevel): SystemHealthReason {
  switch (health) {
    case SystemHealthLevel.GOOD:
      return SystemHealthReason.NO_PROBLEM_FOUND;
    case SystemHealthLevel.GOOD_INFO:
      return SystemHealthReason.INFO_ALERT_REPORTED;
    default:
      return SystemHealthReason.MINOR_ALERT_REPORTED;
  }
}
