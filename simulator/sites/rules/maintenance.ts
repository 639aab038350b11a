/*
 * Plans, runs and reports the software updates of a site. The state is in the site's maintenance
 * object, and timers of the site's clock drive it. An offered version waits until its planned time
 * or a manual start, then the devices go through the steps, and finishing clears the update and
 * plans again. Times are in seconds.
 */
import type { ApiSiteMaintenanceState } from '../../../src/common/vocabulary/api-enums.ts';
import { Refusal } from '../../http.ts';
import type { Site } from '../site.ts';
import { nextWeekly } from '../state/local-time.ts';
import type { NewVersion } from '../state/maintenance.ts';

const week = 7 * 86_400;
const secondsPerStep = 15;

/** The steps of an update, and the state of the devices in each. */
const steps = [
  { state: 'started-maintenance', devices: 'downloading' },
  { state: 'downloading-installing', devices: 'updating' },
  { state: 'rebooting', devices: 'rebooting' },
  { state: 'completing', devices: 'active' },
] as const;

/** Calculates the time of the next update. Must be called after each change that can affect it. */
export function planUpdate(site: Site): void {
  const { clock, maintenance, now, timezoneIana } = site;
  const { day, startTime, scheduledTime, postponedUntil = 0, newVersion } = maintenance;
  const weekly = nextWeekly(Math.max(now, postponedUntil), day, startTime, timezoneIana);
  // A time chosen by the user wins. Otherwise it is the next weekly time, but not later than the
  // deadline.
  const time = scheduledTime ?? Math.min(weekly, newVersion?.deadline ?? weekly);
  maintenance.plannedTime = time;
  clock.after(time - now, () => {
    // Timers are never cancelled. One whose time is no longer the planned one does nothing, so
    // planning again is enough to replace it.
    if (maintenance.plannedTime !== time) return;
    if (maintenance.newVersion) startUpdate(site);
    else planUpdate(site);
  });
}

export function offerUpdate(site: Site, update: Omit<NewVersion, 'deadline'>): void {
  site.maintenance.newVersion = { ...update, deadline: site.now + 3 * week };
  planUpdate(site);
}

export function scheduleUpdate(site: Site, time: number): void {
  if (time <= site.now || time > waitingVersion(site).deadline) {
    throw new Refusal(400, { error: 'outside the time left for this update' });
  }
  site.maintenance.scheduledTime = time;
  planUpdate(site);
}

export function postponeUpdate(site: Site): void {
  const { maintenance } = site;
  // Called only for its refusal if no update waits or one is already running.
  waitingVersion(site);
  maintenance.scheduledTime = undefined;
  // The planned time is still the old one here. If that was Sunday 03:00, the next plan is a week
  // later, or the deadline if that comes first.
  maintenance.postponedUntil = maintenance.plannedTime;
  planUpdate(site);
}

export function startUpdate(site: Site): void {
  const { clock, devices, maintenance } = site;
  // A second start is ignored, not refused, so a timer that fires during an update does no harm.
  if (maintenance.startedAt !== undefined) return;
  const { version } = waitingVersion(site);
  maintenance.startedAt = site.now;
  // Chosen once for the whole update: a device that is down now is skipped, even if it comes back
  // in the meantime.
  const updated = devices.all.filter((device) => device.operationalState !== 'down');
  steps.forEach((step, index) => {
    // The steps begin after 0, 15, 30 and 45 seconds, and the update finishes after 60.
    clock.after(index * secondsPerStep, () => {
      for (const device of updated) device.operationalState = step.devices;
      if (step.devices === 'rebooting') for (const device of updated) device.startedAt = site.now;
    });
  });
  clock.after(steps.length * secondsPerStep, () => finish(site, version));
}

function finish(site: Site, currentVersion: string): void {
  const { devices, maintenance, now } = site;
  Object.assign(maintenance, {
    currentVersion,
    lastUpdateTime: now,
    newVersion: undefined,
    startedAt: undefined,
    scheduledTime: undefined,
    postponedUntil: undefined,
  });
  // Devices that are down now have missed the update and count as outdated.
  for (const device of devices.all) device.isUpToDate = device.operationalState !== 'down';
  planUpdate(site);
}

function waitingVersion({ maintenance }: Site): NewVersion {
  const { newVersion, startedAt } = maintenance;
  if (!newVersion || startedAt !== undefined) throw new Refusal(400, { error: 'no update waits' });
  return newVersion;
}

const isoText = (time: number) => new Date(time * 1000).toISOString();

export function maintenanceRecord({ devices, maintenance, now }: Site) {
  const { newVersion, scheduledTime, startedAt } = maintenance;
  const elapsed = startedAt === undefined ? 0 : now - startedAt;
  const state: ApiSiteMaintenanceState =
    startedAt === undefined ? 'not-in-maintenance' : steps[Math.floor(elapsed / secondsPerStep)].state;
  return {
    currentVersion: maintenance.currentVersion,
    lastUpdateTime: maintenance.lastUpdateTime,
    newUpdateVersion: newVersion?.version,
    changeLogByLocale: newVersion?.changeLogByLocale,
    updateDeadline: newVersion?.deadline,
    updatePostponedEarliestTime: maintenance.postponedUntil,
    updateScheduleDateTime: scheduledTime && isoText(scheduledTime),
    updateExpectedDateTime: isoText(maintenance.plannedTime),
    day: maintenance.day,
    startTime: maintenance.startTime,
    state,
    updatePercentage: Math.floor((elapsed * 100) / (steps.length * secondsPerStep)),
    totalDeviceToUpdate: devices.all.filter((device) => newVersion || !device.isUpToDate).length,
    systemStartUpUpdateAvailable: !!newVersion?.hasStartUpSoftware,
  };
}
