/*
 * Turns a raw alert record into a read-only model whose severity, devices, duration and text keys
 * are worked out once, in the constructor. Whether the record has a numeric cleared time is
 * settled early, because most later steps choose between an active and a cleared form by it. Lists
 * come in through the static factory methods, which drop records without a known type, whereas the
 * constructor itself accepts them. Severities are shared objects, so sorting and the check for
 * several equally severe alerts compare them by identity.
 */
import { AlertSeverity } from './alert-severity';
import { AlertType } from './alert-type';
import {
  type ApiAlertSeverity,
  type ApiAlertType,
  type ApiGlobalAlertType,
  type ApiStackRedundancyTopology,
} from '@common/vocabulary/api-enums';
import { DateTimeType } from '@common/vocabulary/date-time-type';
import { DurationType } from '@common/vocabulary/duration-type';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { StackRedundancyTopology } from '@common/devices/stack-redundancy-topology';
import { AlertDeviceData, type AlertDeviceRecord } from './alert-device-data';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { type MaintenanceData, MaintenanceInfo } from '@common/sites/maintenance-info';

/** Times are seconds since 1970. */
export interface AlertData {
  id: string;
  /** Missing only in the alert that the app itself raises about its new version. */
  type?: ApiAlertType | ApiGlobalAlertType;
  severity: ApiAlertSeverity;
  raisedTime?: number | null;
  /**
   * Any number marks the alert as cleared, even 0; null or no value leaves it active.
   */
  clearedTime?: number | null;
  alertTypeProperties?: {
    devices?: AlertDeviceRecord[] | null;
    clientId?: string;
    clientName?: string;
    stackId?: string;
    stackName?: string;
    isStackDown?: boolean;
    detectedStackRedundancyTopology?: ApiStackRedundancyTopology | null;
    newSoftwareVersion?: string;
    /**
     * Its `newUpdateVersion` takes precedence over `newSoftwareVersion` as long as the alert is
     * active.
     */
    maintenanceInfo?: MaintenanceData | null;
    /** Whether the device has restarted by itself. */
    unexpectedReboot?: boolean;
    minimumInputPowerInWatts?: number;
  } | null;
}

export class Alert {
  readonly id: string;
  /** Undefined for an unknown type. `fromRecords` leaves out such alerts. */
  readonly type?: AlertType;
  readonly isCleared: boolean;
  readonly severity: AlertSeverity;
  readonly devicesData: AlertDeviceData[];
  readonly clientId?: string;
  readonly clientName?: string;
  readonly stackId?: string;
  readonly stackName?: string;
  readonly isStackDown: boolean;
  readonly detectedStackRedundancyTopology?: StackRedundancyTopology;
  readonly newSoftwareVersion?: string;
  readonly minimumInputPowerInWatts?: number;
  readonly raisedTime: DateTimeType;
  readonly clearedTime?: DateTimeType;
  /** For cleared alerts only: how long the alert was active. */
  readonly duration?: DurationType;
  /**
   * The names in one text, such as `Lobby, Office`; empty if there are no devices.
   */
  readonly deviceNameStr: string;
  /** Translation key. */
  readonly title: string;
  /** Translation key. */
  readonly description: string;
  /**
   * Kept as it came. The getter `maintenanceInfo` makes a model of it on demand.
   */
  private readonly maintenanceData?: MaintenanceData | null;

  /**
   * The order of the steps matters: `isCleared` has to be set before the severity, the devices,
   * the version and the texts, which all read it, and `type` before the texts.
   */
  constructor(data: AlertData) {
    const properties = data.alertTypeProperties ?? {};
    this.id = data.id;
    this.type = AlertType.fromApiId(data.type);
    this.isCleared = typeof data.clearedTime === 'number';
    this.severity = AlertSeverity.fromApiId(data.severity, this.isCleared);

    // The devices are told whether the alert is cleared, because a severity of their own has a
    // cleared form too: `minor` becomes `MINOR_CLEARED`.
    this.devicesData = modelsOf(properties.devices, (device) => new AlertDeviceData(device, this.isCleared));
    this.deviceNameStr = this.devicesData.map((device) => device.deviceName).join(', ');
    this.clientId = properties.clientId;
    this.clientName = properties.clientName;
    this.stackId = properties.stackId;
    this.stackName = properties.stackName;
    this.isStackDown = properties.isStackDown ?? false;
    this.detectedStackRedundancyTopology = StackRedundancyTopology.fromApiId(
      properties.detectedStackRedundancyTopology,
    );
    this.minimumInputPowerInWatts = properties.minimumInputPowerInWatts;
    this.maintenanceData = properties.maintenanceInfo;
    const versionToInstall = this.isCleared ? undefined : this.maintenanceData?.newUpdateVersion;
    // `||` and not `??`, so that an empty version also falls back to the one in the properties.
    // With 2.9.0 in the maintenance and 2.8.0 in the properties, an active alert gives 2.9.0 and a
    // cleared one 2.8.0.
    this.newSoftwareVersion = versionToInstall || properties.newSoftwareVersion;

    this.raisedTime = new DateTimeType(data.raisedTime);
    if (this.isCleared) {
      this.clearedTime = new DateTimeType(data.clearedTime);
      // Raised at 100 and cleared at 130 makes 30. Set in this branch only, so the presence of a
      // duration also tells `compareBySeverity` that the alert is cleared.
      this.duration = new DurationType(this.clearedTime.getEpochTime() - this.raisedTime.getEpochTime());
    }

    // For an unknown type the optional calls give undefined, and both keys end up as empty
    // strings.
    this.title = (this.isCleared ? this.type?.getStrCleared() : this.type?.getStrActive()) ?? '';
    this.description =
      (this.isCleared
        ? this.type?.getDescriptionCleared(properties.unexpectedReboot ?? false)
        : this.type?.getDescriptionActive()) ?? '';
  }

  /** Undefined for a record with an unknown type or none. */
  static fromRecord(data: AlertData | null | undefined): Alert | undefined {
    // The first check avoids building a model for an empty record or one without a type; the check
    // in the next line drops the alert if its type id turned out to be unknown.
    const alert = data?.type ? new Alert(data) : undefined;
    return alert?.type && alert;
  }

  static fromRecords(records: ListReply<AlertData> | AlertData[] | null | undefined): Alert[] {
    // `fromRecord` gives undefined for what it rejects, so the filter is what makes the result a
    // list of real alerts.
    return modelsOf(records, (record) => Alert.fromRecord(record)).filter(isTruthy);
  }

  /**
   * The most severe alert comes first. Of equally severe ones, it is the older one or, if they are cleared, the one
   * with the shorter duration.
   */
  static compareBySeverity(one: Alert, other: Alert): number {
    if (one.severity !== other.severity) {
      // The subtraction is turned round so that the higher rank comes first: the result is
      // negative if `one` outranks `other`.
      return other.severity.getSortRank() - one.severity.getSortRank();
    }
    // `one` decides what is compared. With a duration, the shorter comes first, such as 30 before
    // 60; without one, the earlier raised time does, such as 100 before 200.
    return one.duration ? one.duration.compareTo(other.duration) : one.raisedTime.compareTo(other.raisedTime);
  }

  /** `alerts` must be sorted by severity. */
  static hasMultipleMostSevere([first, second]: Alert[]): boolean {
    // In a sorted list the first two tell enough. An empty list or a single alert gives false, and
    // `first` is read only once `second` is known to exist.
    return !!second && second.severity === first.severity;
  }

  get raisedTimeFormatted(): string {
    return this.raisedTime.getFormattedStrEx();
  }

  get clearedTimeFormatted(): string | undefined {
    return this.clearedTime?.getFormattedStrEx();
  }

  get durationFormatted(): string | undefined {
    return this.duration?.getFormattedStrEx(true);
  }

  get maintenanceInfo(): MaintenanceInfo | undefined {
    // Builds a new model at each read, so two reads don't give the same object.
    return this.maintenanceData ? new MaintenanceInfo(this.maintenanceData) : undefined;
  }

  get causes(): string | undefined {
    return this.type?.getCauses();
  }

  get solutions(): string | undefined {
    return this.type?.getSolutions();
  }

  get category(): AlertType | undefined {
    return this.type?.getCategory();
  }

  /** Whether the alert waits for the user to do something. */
  get hasPendingAction(): boolean {
    // Clearing the alert ends the wait whatever its type says, and an unknown type counts as
    // having no action.
    return this.isActive() && !!this.type?.getMemberItem().hasAction;
  }

  isActive(): boolean {
    return !this.isCleared;
  }

  getFirstDeviceId(): string | undefined {
    // Undefined if the alert names no device.
    return this.devicesData[0]?.deviceId;
  }
}
