import type {
  ApiAlertSeverity,
  ApiAlertType,
  ApiSystemHealth,
  ApiSystemHealthReason,
} from '../../src/common/vocabulary/api-enums.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';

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

/** What alerts about a device are called while it is a switch of a stack. */
const namesInStack: Partial<Record<ApiAlertType, ApiAlertType>> = {
  deviceDown: 'stackMemberDown',
  deviceNotUpdated: 'stackMemberNotUpdated',
  poePseFault: 'stackMemberPoePseFault',
  poePsePortDenied: 'stackMemberPoePsePortDenied',
};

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

  constructor(site: Site) {
    this.site = site;
  }

  /** `secondsAgo` is for start data. */
  raise(type: ApiAlertType, subject: AlertSubject = {}, secondsAgo = 0): Alert {
    const alert: Alert = {
      ...subject,
      id: `${this.site.id}-alert-${++this.count}`,
      type,
      severity: severities[type],
      raisedTime: this.site.now - secondsAgo,
    };
    this.alerts = [alert, ...this.all].sort((a, b) => b.raisedTime - a.raisedTime);
    return alert;
  }

  /** Clears the active alerts of this type, those about one device, stack or client only when its id is given. */
  clear(type: ApiAlertType, subjectId?: string): void {
    for (const alert of this.active) {
      if (alert.type === type && (!subjectId || isAbout(alert, subjectId))) {
        alert.clearedTime = this.site.now;
      }
    }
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
    return this.active
      .filter((alert) => isAbout(alert, subjectId) || this.stackIdOf(alert) === subjectId)
      .map((alert) => this.record(alert));
  }

  record(alert: Alert) {
    const { id, severity, raisedTime, clearedTime, deviceIds, clientId, properties } = alert;
    const { devices, clients } = this.site;
    const stackId = this.stackIdOf(alert);
    const type = (stackId && namesInStack[alert.type]) ?? alert.type;
    const alertTypeProperties = {
      ...properties,
      ...(type === 'newSoftwareAvailable' && { maintenanceInfo: this.site.maintenance.record() }),
      ...(deviceIds && {
        devices: deviceIds.map((deviceId) => {
          const device = devices.find(deviceId);
          return { deviceId, deviceName: device?.name, deviceStackRole: device?.stackRole, severity, raisedTime };
        }),
      }),
      ...(stackId && { stackId, stackName: devices.findStack(stackId)?.name }),
      ...(clientId && { clientId, clientName: clients.find(clientId)?.name }),
    };
    return { id, type, severity, raisedTime, clearedTime, alertTypeProperties };
  }

  private stackIdOf({ type, deviceIds: [deviceId = ''] = [], stackId }: Alert): string | undefined {
    return type in namesInStack ? this.site.devices.find(deviceId)?.stackId : stackId;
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
