import type { ApiWeekday } from '../../../src/common/vocabulary/api-enums.ts';

export interface NewVersion {
  version: string;
  changeLogByLocale: Record<string, string[]>;
  deadline: number;
  /** Also what the devices start with, which takes longer. */
  hasStartUpSoftware?: boolean;
}

/** The software of a site: its version, the weekly time for updates and an update under way. */
export interface Maintenance {
  currentVersion: string;
  lastUpdateTime: number;
  day: ApiWeekday;
  startTime: string;
  newVersion?: NewVersion;
  /** Chosen by the user for this update alone. */
  scheduledTime?: number;
  postponedUntil?: number;
  plannedTime: number;
  /** Since when an update runs. */
  startedAt?: number;
}

export function startMaintenance(lastUpdateTime: number): Maintenance {
  return { currentVersion: '4.2.1', lastUpdateTime, day: 'sunday', startTime: '03:00', plannedTime: 0 };
}
