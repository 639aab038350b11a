import type {
  ApiAlertSeverity,
  ApiAlertType,
  ApiSystemHealth,
  ApiSystemHealthReason,
} from '../../src/common/vocabulary/api-enums.ts';
import { chance } from '../chance.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { type Trouble, troublesOf } from './troubles.ts';

/** What an alert is about. Names are looked up when the alert is read. */
export interface AlertSubject {
  deviceIds?: string[];
  stackId?: string;
  clientId?: string;
  /** Further members of `alertTypeProperties`. */
  properties?: Record<string, unknown>;
}

interface Alert extends AlertSubject {
  id: string;
  type: ApiAlertType;
  severity: ApiAlertSeverity;
  raisedTime: number;
  clearedTime?: number;
}

const daysKept = 7;

const severities: Record<ApiAlertType, ApiAlertSeverity> = {
  newSoftwareAvailable: 'info',
  deviceDown: 'major',
  siteDown: 'major',
  poePseFault: 'major',
  stackMiswired: 'major',
  poePsePortDenied: 'minor',
  stackMemberDown: 'major',
  stackMembersDown: 'major',
  stackMemberPoePseFault: 'major',
  stackMembersPoePseFault: 'major',
  stackMemberPoePsePortDenied: 'minor',
  stackMembersPoePsePortDenied: 'minor',
  stackMemberNotUpdated: 'minor',
  stackMembersNotUpdated: 'minor',
  stackDown: 'major',
  stackRedundancyTopologyMismatch: 'minor',
  deviceNotUpdated: 'minor',
  deviceUnderpowered: 'minor',
  watchlistEntityDown: 'minor',
};

const healthBySeverity: Record<ApiAlertSeverity, { health: ApiSystemHealth; healthReason: ApiSystemHealthReason }> = {
  major: { health: 'problem', healthReason: 'majorAlertReported' },
  minor: { health: 'warning', healthReason: 'minorAlertReported' },
  info: { health: 'good', healthReason: 'infoAlertReported' },
};

/** The alerts of a site, newest first, and the health that follows from them. */
export class Alerts {
  private readonly site: Site;
  private alerts: Alert[] = [];
  private count = 0;
  private hasFollowed = false;

  constructor(site: Site) {
    this.site = site;
  }

  /** Raises and clears alerts as the state of the site demands. */
  follow(): void {
    const troubles = new Map(troublesOf(this.site).map((trouble) => [keyOf(trouble), trouble]));
    for (const alert of this.active) {
      if (!troubles.delete(keyOf(alert))) alert.clearedTime = this.site.now;
    }
    for (const [key, trouble] of troubles) {
      // What a site begins with is some hours old.
      const age = this.hasFollowed ? 0 : Math.round(48 * 3600 * chance(key));
      this.raise({ ...trouble, since: trouble.since ?? this.site.now - age });
    }
    this.hasFollowed = true;
  }

  raise({ since = this.site.now, ...trouble }: Trouble): Alert {
    const id = `${this.site.id}-alert-${++this.count}`;
    const alert: Alert = { ...trouble, id, severity: severities[trouble.type], raisedTime: since };
    this.alerts = [alert, ...this.all].sort((a, b) => b.raisedTime - a.raisedTime);
    return alert;
  }

  /** Nobody wants to know any more whether this trouble lasts, so its end is no news. */
  withdraw(subjectId: string): void {
    this.alerts = this.alerts.filter((alert) => alert.clearedTime !== undefined || !isAbout(alert, subjectId));
  }

  /** Drops what is known of a device, stack or client that has left the site. */
  forget(subjectId: string): void {
    for (const alert of this.alerts) alert.deviceIds = alert.deviceIds?.filter((id) => id !== subjectId);
    this.alerts = this.alerts.filter((alert) => !isAbout(alert, subjectId) && alert.deviceIds?.length !== 0);
  }

  get all(): Alert[] {
    const oldest = this.site.now - daysKept * 86_400;
    return this.alerts.filter(({ clearedTime }) => clearedTime === undefined || clearedTime > oldest);
  }

  get active(): Alert[] {
    return this.alerts.filter((alert) => alert.clearedTime === undefined);
  }

  /** The records for `activeAlerts` of a device, stack or client. */
  activeAbout(subjectId: string) {
    return this.active.filter((alert) => isAbout(alert, subjectId)).map((alert) => this.record(alert));
  }

  record({ id, type, severity, raisedTime, clearedTime, deviceIds, stackId, clientId, properties }: Alert) {
    const { devices, clients, maintenance } = this.site;
    const alertTypeProperties = {
      ...properties,
      ...(type === 'newSoftwareAvailable' && { maintenanceInfo: maintenance.record() }),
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

  /** What `sites`, `landingPage` and `systemHealth` say alike. */
  healthRecord() {
    const { active, all } = this;
    const highest = (['major', 'minor', 'info'] as const).find((severity) =>
      active.some((alert) => alert.severity === severity),
    );
    return {
      updateInProgress: this.site.maintenance.isRunning,
      activeAlertsCount: active.length,
      ...(highest ? healthBySeverity[highest] : { health: 'good', healthReason: 'noProblemFound' }),
      latestAlert: all.length > 0 ? this.record(all[0]) : undefined,
      latestActiveAlert: active.length > 0 ? this.record(active[0]) : undefined,
    };
  }
}

/** The same for a trouble and its alert. */
function keyOf({ type, stackId, clientId, deviceIds = [] }: AlertSubject & { type: ApiAlertType }): string {
  return [type, stackId, clientId, ...deviceIds].join(' ');
}

function isAbout(alert: Alert, id: string): boolean {
  return alert.stackId === id || alert.clientId === id || (alert.deviceIds?.includes(id) ?? false);
}

export const alerts: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'alerts',
    answer: ({ site }) => ({ elements: site.alerts.all.map((alert) => site.alerts.record(alert)) }),
  },
];
