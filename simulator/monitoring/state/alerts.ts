import type { ApiAlertSeverity, ApiAlertType } from '../../../src/common/vocabulary/api-enums.ts';
import type { Clock } from '../../clock.ts';

/** The things that an alert is about. Their names are added when the alert is read. */
export interface AlertSubject {
  deviceIds?: string[];
  stackId?: string;
  clientId?: string;
  /** Further members of `alertTypeProperties`. */
  properties?: Record<string, unknown>;
}

export interface Alert extends AlertSubject {
  id: string;
  type: ApiAlertType;
  severity: ApiAlertSeverity;
  raisedTime: number;
  clearedTime?: number;
}

/** A problem of a site. Its alert is active as long as the problem exists. */
export interface Trouble extends AlertSubject {
  type: ApiAlertType;
  /** When the problem began, if that is known. */
  since?: number;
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

/** The alerts of a site, newest first. */
export class Alerts {
  /** Whether alerts have been raised for the problems that the site has at the start. */
  hasFollowed = false;
  private kept: Alert[] = [];
  private count = 0;
  private readonly clock: Clock;
  private readonly siteId: string;

  constructor(clock: Clock, siteId: string) {
    this.clock = clock;
    this.siteId = siteId;
  }

  raise({ since = this.clock.now, ...trouble }: Trouble): Alert {
    const id = `${this.siteId}-alert-${++this.count}`;
    const alert: Alert = { ...trouble, id, severity: severities[trouble.type], raisedTime: since };
    this.kept = [alert, ...this.all].sort((a, b) => b.raisedTime - a.raisedTime);
    return alert;
  }

  /** Removes the active alerts about something that is no longer monitored. They aren't shown as cleared. */
  withdraw(subjectId: string): void {
    this.kept = this.kept.filter((alert) => alert.clearedTime !== undefined || !isAbout(alert, subjectId));
  }

  /** Removes a device, stack or client from all alerts, since it has left the site. */
  forget(subjectId: string): void {
    for (const alert of this.kept) alert.deviceIds = alert.deviceIds?.filter((id) => id !== subjectId);
    this.kept = this.kept.filter((alert) => !isAbout(alert, subjectId) && alert.deviceIds?.length !== 0);
  }

  get all(): Alert[] {
    const oldest = this.clock.now - daysKept * 86_400;
    return this.kept.filter(({ clearedTime }) => clearedTime === undefined || clearedTime > oldest);
  }

  get active(): Alert[] {
    return this.kept.filter((alert) => alert.clearedTime === undefined);
  }

  /** The active alerts about a device, stack or client. */
  activeAbout(subjectId: string): Alert[] {
    return this.active.filter((alert) => isAbout(alert, subjectId));
  }
}

function isAbout(alert: Alert, id: string): boolean {
  return alert.stackId === id || alert.clientId === id || (alert.deviceIds?.includes(id) ?? false);
}
