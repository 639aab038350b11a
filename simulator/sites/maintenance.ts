import type { ApiSiteMaintenanceState, ApiWeekday } from '../../src/common/vocabulary/api-enums.ts';
import { oneOf, read, text } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import { momentOf, nextWeekly } from './local-time.ts';
import { timeOfDay, weekdays } from './schedules.ts';
import type { Site } from './site.ts';

const week = 7 * 86_400;
const secondsPerStep = 15;

/** What an update goes through, and what the devices do meanwhile. */
const steps = [
  { state: 'started-maintenance', devices: 'downloading' },
  { state: 'downloading-installing', devices: 'updating' },
  { state: 'rebooting', devices: 'rebooting' },
  { state: 'completing', devices: 'active' },
] as const;

interface NewVersion {
  version: string;
  changeLogByLocale: Record<string, string[]>;
  deadline: number;
  /** Also what the devices start with, which takes longer. */
  hasStartUpSoftware: boolean;
}

/** The software of a site: its version, the weekly time for updates and an update under way. */
export class Maintenance {
  private readonly site: Site;
  private day: ApiWeekday = 'sunday';
  private startTime = '03:00';
  currentVersion = '4.2.1';
  private lastUpdateTime: number;
  newVersion?: NewVersion;
  /** Chosen by the user for this update alone. */
  private scheduledTime?: number;
  private postponedUntil?: number;
  private plannedTime = 0;
  private startedAt?: number;

  constructor(site: Site) {
    this.site = site;
    this.lastUpdateTime = Math.max(site.createdTime, site.now - 40 * 86_400);
    this.plan();
  }

  get isRunning(): boolean {
    return this.startedAt !== undefined;
  }

  offer(version: string, changeLogByLocale: Record<string, string[]>, hasStartUpSoftware = false): void {
    this.newVersion = { version, changeLogByLocale, deadline: this.site.now + 3 * week, hasStartUpSoftware };
    this.plan();
  }

  /** Works out when the next update happens. To be called after every change that bears on it. */
  plan(): void {
    const { now, timezoneIana } = this.site;
    const from = Math.max(now, this.postponedUntil ?? 0);
    const weekly = nextWeekly(from, this.day, this.startTime, timezoneIana);
    const time = this.scheduledTime ?? Math.min(weekly, this.newVersion?.deadline ?? weekly);
    this.plannedTime = time;
    this.site.after(time - now, () => {
      if (this.plannedTime !== time) return;
      if (this.newVersion) this.start();
      else this.plan();
    });
  }

  setWeeklyTime(day: ApiWeekday, startTime: string): void {
    this.day = day;
    this.startTime = startTime;
    this.plan();
  }

  schedule(time: number): void {
    if (time <= this.site.now || time > this.availableVersion().deadline) {
      throw new Refusal(400, { error: 'outside the time left for this update' });
    }
    this.scheduledTime = time;
    this.plan();
  }

  postpone(): void {
    this.availableVersion();
    this.scheduledTime = undefined;
    this.postponedUntil = this.plannedTime;
    this.plan();
  }

  start(): void {
    if (this.isRunning) return;
    const { version } = this.availableVersion();
    this.startedAt = this.site.now;
    const updated = this.site.devices.all.filter((device) => device.operationalState !== 'down');
    steps.forEach((step, index) => {
      this.site.after(index * secondsPerStep, () => {
        for (const device of updated) device.operationalState = step.devices;
        if (step.devices === 'rebooting') for (const device of updated) device.startedAt = this.site.now;
      });
    });
    this.site.after(steps.length * secondsPerStep, () => this.finish(version));
  }

  private finish(version: string): void {
    const { devices, now } = this.site;
    this.currentVersion = version;
    this.newVersion = undefined;
    this.startedAt = undefined;
    this.scheduledTime = undefined;
    this.postponedUntil = undefined;
    this.lastUpdateTime = now;
    for (const device of devices.all) device.isUpToDate = device.operationalState !== 'down';
    this.plan();
  }

  private availableVersion(): NewVersion {
    if (!this.newVersion || this.isRunning) throw new Refusal(400, { error: 'no update waits' });
    return this.newVersion;
  }

  record() {
    const { site, startedAt, newVersion } = this;
    const elapsed = startedAt === undefined ? 0 : site.now - startedAt;
    const state: ApiSiteMaintenanceState =
      startedAt === undefined ? 'not-in-maintenance' : steps[Math.floor(elapsed / secondsPerStep)].state;
    return {
      currentVersion: this.currentVersion,
      lastUpdateTime: this.lastUpdateTime,
      newUpdateVersion: newVersion?.version,
      changeLogByLocale: newVersion?.changeLogByLocale,
      updateDeadline: newVersion?.deadline,
      updatePostponedEarliestTime: this.postponedUntil,
      updateScheduleDateTime: this.scheduledTime && isoText(this.scheduledTime),
      updateExpectedDateTime: isoText(this.plannedTime),
      day: this.day,
      startTime: this.startTime,
      state,
      updatePercentage: Math.floor((elapsed * 100) / (steps.length * secondsPerStep)),
      totalDeviceToUpdate: site.devices.all.filter((device) => newVersion || !device.isUpToDate).length,
      systemStartUpUpdateAvailable: !!newVersion?.hasStartUpSoftware,
    };
  }
}

const isoText = (time: number) => new Date(time * 1000).toISOString();

/** A local date and time that exists ("2026-02-30…" does not). */
function localDateTime(site: Site, body: unknown): number {
  const { localDateTime: sent } = read(body, { localDateTime: text });
  const date = new Date(`${sent}Z`);
  if (!/^20\d\d-/.test(sent) || Number.isNaN(date.getTime()) || date.toISOString() !== `${sent}.000Z`) {
    throw new Refusal(400, { error: 'localDateTime must be like 2026-03-29T03:00:00' });
  }
  return momentOf(sent, site.timezoneIana);
}

export const maintenance: Route<SiteCall>[] = [
  { method: 'GET', path: 'maintenance', answer: ({ site }) => site.maintenance.record() },
  {
    method: 'PUT',
    path: 'maintenance',
    answer: ({ site, body }) => {
      const { day, startTime } = read(body, { day: oneOf(weekdays), startTime: timeOfDay });
      site.maintenance.setWeeklyTime(day, startTime);
      return site.maintenance.record();
    },
  },
  {
    method: 'POST',
    path: 'maintenance',
    action: 'updateSoftwareNow',
    answer: ({ site }) => {
      site.maintenance.start();
      return site.maintenance.record();
    },
  },
  {
    method: 'POST',
    path: 'maintenance',
    action: 'postponeSoftwareUpdate',
    answer: ({ site }) => {
      site.maintenance.postpone();
      return site.maintenance.record();
    },
  },
  {
    method: 'POST',
    path: 'maintenance/schedule',
    answer: ({ site, body }) => site.maintenance.schedule(localDateTime(site, body)),
  },
];
