import type { ApiWeekday } from '../../../src/common/vocabulary/api-enums.ts';

export interface NewVersion {
  version: string;
  changeLogByLocale: Record<string, string[]>;
  deadline: number;
  /** Whether the start-up software of the devices is updated, too, which takes longer. */
  hasStartUpSoftware?: boolean;
}

/** The software of a site: its version, the weekly time for updates and the current update. */
export interface Maintenance {
  currentVersion: string;
  lastUpdateTime: number;
  day: ApiWeekday;
  startTime: string;
  newVersion?: NewVersion;
  /** A time that the user has chosen for this update only. */
  scheduledTime?: number;
  postponedUntil?: number;
  plannedTime: number;
  /** When the current update started. */
  startedAt?: number;
}

export function startMaintenance(lastUpdateTime: number): Maintenance {
  return { currentVersion: '4.2.1', lastUpdateTime, day: 'sunday', startTime: '03:00', plannedTime: 0 };
}
