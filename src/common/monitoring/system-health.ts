/*
 * Builds the health model of a site from one record. Level and reason are not copied but worked
 * out by `siteHealthOf`, while alerts, durations, throughput and times are wrapped in their own
 * types. Counts that are missing become 0, so readers of the model need no checks for them.
 */
import { DateTimeType } from '@common/vocabulary/date-time-type';
import { DurationType } from '@common/vocabulary/duration-type';
import { type SystemHealthLevel } from './system-health-level';
import { type SystemHealthReason } from './system-health-reason';
import { Alert, type AlertData } from './alert';
import { type SiteHealthData, siteHealthOf } from './site-health';
import { Throughput } from '@common/vocabulary/throughput';

/**
 * Extends `SiteHealthData` so that the whole record can be handed to `siteHealthOf`.
 */
export interface SystemHealthData extends SiteHealthData {
  latestAlert?: AlertData | null;
  latestActiveAlert?: AlertData | null;
  devicesInProblemCount?: number;
  watchedClientsInProblemCount?: number;
  watchedClientsCount?: number;
  lastDeviceRebootInSeconds: number;
  instantThroughputInBitsPerSecond?: number;
  /** Seconds since 1970. */
  siteCreationTime: number;
}

/** The health of a site, and the problems behind it. */
export class SystemHealth {
  readonly updateInProgress: boolean;
  readonly activeAlertsCount: number;
  readonly health: SystemHealthLevel;
  readonly healthReason: SystemHealthReason;
  /** May be a cleared alert. */
  readonly latestAlert?: Alert;
  readonly latestActiveAlert?: Alert;
  readonly devicesInProblemCount: number;
  readonly watchedClientsInProblemCount: number;
  readonly watchedClientsCount: number;
  /** The time since a device restarted last. */
  readonly lastDeviceReboot: DurationType;
  readonly instantThroughput: Throughput;
  readonly siteCreationTime: DateTimeType;

  constructor(data: SystemHealthData) {
    // Level and reason come from one call on the same record, so that they fit together.
    const { health, healthReason } = siteHealthOf(data);
    this.updateInProgress = !!data.updateInProgress;
    // `Number(...) || 0` maps undefined, null and anything that isn't a number to 0, while a
    // numeric string such as '3' becomes 3. The other counts below are read the same way.
    this.activeAlertsCount = Number(data.activeAlertsCount) || 0;
    this.health = health;
    this.healthReason = healthReason;
    this.latestAlert = Alert.fromRecord(data.latestAlert);
    this.latestActiveAlert = Alert.fromRecord(data.latestActiveAlert);
    this.devicesInProblemCount = Number(data.devicesInProblemCount) || 0;
    this.watchedClientsInProblemCount = Number(data.watchedClientsInProblemCount) || 0;
    this.watchedClientsCount = Number(data.watchedClientsCount) || 0;
    this.lastDeviceReboot = new DurationType(data.lastDeviceRebootInSeconds);
    // Passed on even when undefined, unlike the counts, so a missing value isn't turned into 0
    // here.
    this.instantThroughput = new Throughput(data.instantThroughputInBitsPerSecond);
    this.siteCreationTime = new DateTimeType(data.siteCreationTime);
  }
}
