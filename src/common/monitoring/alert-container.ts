import { type AlertSeverity } from './alert-severity';
import { Alert, type AlertData } from './alert';
import { type ListReply } from '@common/vocabulary/list-reply';

/** Alerts in the order in which pages show them: first the active ones by severity and age, then the cleared ones. */
export class AlertContainer {
  /** An alert that the app itself has raised. It is in every container. */
  static persistentAlert?: Alert;

  readonly alertList: Alert[];
  readonly activeAlertsTotalCount: number;
  /** Of the active alerts only. */
  readonly highestAlertSeverity?: AlertSeverity;

  constructor(alerts: readonly Alert[]) {
    const { persistentAlert } = AlertContainer;
    const isComplete = !persistentAlert || alerts.some(({ id }) => id === persistentAlert.id);
    const all = isComplete ? alerts : [...alerts, persistentAlert];
    const active = all.filter((alert) => alert.isActive()).sort(AlertContainer.alertCompare);
    const cleared = all.filter((alert) => !alert.isActive()).sort(AlertContainer.alertCompareClearedLast);
    this.alertList = [...active, ...cleared];
    this.activeAlertsTotalCount = active.length;
    this.highestAlertSeverity = active[0]?.severity;
  }

  static setPersistentAlert(alert: Alert): void {
    this.persistentAlert = alert;
  }

  /** The more severe alert comes first, and of equally severe ones the newer. */
  static alertCompare(one: Alert, other: Alert): number {
    return (
      other.severity.getSortRank() - one.severity.getSortRank() ||
      other.raisedTime.getEpochTime() - one.raisedTime.getEpochTime()
    );
  }

  /** The alert that was cleared last comes first. */
  static alertCompareClearedLast(one: Alert, other: Alert): number {
    return (other.clearedTime?.getEpochTime() ?? 0) - (one.clearedTime?.getEpochTime() ?? 0);
  }

  getSortedAlertList(): Alert[] {
    return this.alertList;
  }
}

/** The alerts in one reply of the cloud. */
export class AlertReplyContainer extends AlertContainer {
  constructor(reply: ListReply<AlertData>) {
    super(Alert.fromRecords(reply));
  }
}
