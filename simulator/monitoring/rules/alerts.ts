/*
 * Keeps the alerts of a site in step with its current problems and turns them into records.
 * followTroubles gets the problems from troublesOf and compares them with the active alerts by
 * key: it clears the alerts whose problem is gone and raises those that are new. The record
 * functions change nothing and look up the names of devices, stacks and clients on each call, so
 * an old alert shows a new name.
 */
import type {
  ApiAlertSeverity,
  ApiAlertType,
  ApiSystemHealth,
  ApiSystemHealthReason,
} from '../../../src/common/vocabulary/api-enums.ts';
import { chance } from '../../chance.ts';
import { maintenanceRecord } from '../../sites/rules/maintenance.ts';
import type { Site } from '../../sites/site.ts';
import type { Alert, AlertSubject } from '../state/alerts.ts';
import { troublesOf } from './troubles.ts';

const healthBySeverity: Record<ApiAlertSeverity, { health: ApiSystemHealth; healthReason: ApiSystemHealthReason }> = {
  major: { health: 'problem', healthReason: 'majorAlertReported' },
  minor: { health: 'warning', healthReason: 'minorAlertReported' },
  info: { health: 'good', healthReason: 'infoAlertReported' },
};

/** Raises and clears alerts according to the current problems of the site. */
export function followTroubles(site: Site): void {
  const { alerts, now } = site;
  const troubles = new Map(troublesOf(site).map((trouble) => [keyOf(trouble), trouble]));
  for (const alert of alerts.active) {
    // Deleting tells whether the problem still exists and also takes it out of the map. So only
    // the problems without an active alert are left for the loop below.
    if (!troubles.delete(keyOf(alert))) alert.clearedTime = now;
  }
  for (const [key, trouble] of troubles) {
    // The alerts that a site has at the start are some hours old.
    const age = alerts.hasFollowed ? 0 : Math.round(48 * 3600 * chance(key));
    // A time that is known from the problem itself wins over the made-up age. If chance returns
    // 0.25, the age is 0.25 × 48 × 3600 = 43,200 seconds, which is 12 hours.
    alerts.raise({ ...trouble, since: trouble.since ?? now - age });
  }
  // Set after the loop, since the ages above depend on the old value.
  alerts.hasFollowed = true;
}

/** Identifies a problem. Its alert has the same key. */
function keyOf({ type, stackId, clientId, deviceIds = [] }: AlertSubject & { type: ApiAlertType }): string {
  // The affected devices are part of the key. If one switch of a stack is down and a second
  // follows, the key changes: the first alert is cleared and a new one names both. Properties
  // aren't part of it, so a change in them alone leaves the active alert as it is.
  return [type, stackId, clientId, ...deviceIds].join(' ');
}

export function alertRecord(site: Site, alert: Alert) {
  const { devices, clients } = site;
  const { id, type, severity, raisedTime, clearedTime, deviceIds, stackId, clientId, properties } = alert;
  const alertTypeProperties = {
    ...properties,
    ...(type === 'newSoftwareAvailable' && { maintenanceInfo: maintenanceRecord(site) }),
    ...(deviceIds && {
      devices: deviceIds.map((deviceId) => {
        const device = devices.find(deviceId);
        return { deviceId, deviceName: device?.name, deviceStackRole: device?.stackRole, severity, raisedTime };
      }),
    }),
    ...(stackId && { stackId, stackName: devices.findStack(stackId)?.name, isStackDown: type === 'stackDown' }),
    ...(clientId && { clientId, clientName: clients.find(clientId)?.name }),
  };
  return { id, type, severity, raisedTime, clearedTime, alertTypeProperties };
}

/** The `activeAlerts` in the record of a device, stack or client. */
export function activeAlertsAbout(site: Site, subjectId: string) {
  return site.alerts.activeAbout(subjectId).map((alert) => alertRecord(site, alert));
}

/** The members that the records `sites`, `landingPage` and `systemHealth` share. */
export function healthRecord(site: Site) {
  const { active, all } = site.alerts;
  // Goes from the worst severity down, so one minor alert among several info alerts gives a
  // warning. Undefined if no alert is active.
  const highest = (['major', 'minor', 'info'] as const).find((severity) =>
    active.some((alert) => alert.severity === severity),
  );
  return {
    updateInProgress: site.maintenance.startedAt !== undefined,
    activeAlertsCount: active.length,
    ...(highest ? healthBySeverity[highest] : { health: 'good', healthReason: 'noProblemFound' }),
    latestAlert: all.length > 0 ? alertRecord(site, all[0]) : undefined,
    latestActiveAlert: active.length > 0 ? alertRecord(site, active[0]) : undefined,
  };
}
