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
  /** Absent only in the app's own alert of a new app version. */
  type?: ApiAlertType | ApiGlobalAlertType;
  severity: ApiAlertSeverity;
  raisedTime?: number | null;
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
    maintenanceInfo?: MaintenanceData | null;
    /** The device restarted by itself. */
    unexpectedReboot?: boolean;
    minimumInputPowerInWatts?: number;
  } | null;
}

export class Alert {
  readonly id: string;
  /** Lists leave out alerts of a type that the app doesn't know. */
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
  /** How long a cleared alert lasted. */
  readonly duration?: DurationType;
  readonly deviceNameStr: string;
  /** Translation key. */
  readonly title: string;
  /** Translation key. */
  readonly description: string;
  /** Set while the alert's action is under way. */
  isActionRequested = false;
  private readonly maintenanceData?: MaintenanceData | null;

  constructor(data: AlertData) {
    const properties = data.alertTypeProperties ?? {};
    this.id = data.id;
    this.type = AlertType.fromApiId(data.type);
    this.isCleared = typeof data.clearedTime === 'number';
    this.severity = AlertSeverity.fromApiId(data.severity, this.isCleared);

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
    this.newSoftwareVersion = versionToInstall || properties.newSoftwareVersion;

    this.raisedTime = new DateTimeType(data.raisedTime);
    if (this.isCleared) {
      this.clearedTime = new DateTimeType(data.clearedTime);
      this.duration = new DurationType(this.clearedTime.getEpochTime() - this.raisedTime.getEpochTime());
    }

    this.title = (this.isCleared ? this.type?.getStrCleared() : this.type?.getStrActive()) ?? '';
    this.description =
      (this.isCleared
        ? this.type?.getDescriptionCleared(properties.unexpectedReboot ?? false)
        : this.type?.getDescriptionActive()) ?? '';
  }

  /** None without a type that the app knows: the one alert without a type is the app's own. */
  static fromRecord(data: AlertData | null | undefined): Alert | undefined {
    const alert = data?.type ? new Alert(data) : undefined;
    return alert?.type && alert;
  }

  static fromRecords(records: ListReply<AlertData> | AlertData[] | null | undefined): Alert[] {
    return modelsOf(records, (record) => Alert.fromRecord(record)).filter(isTruthy);
  }

  /** The most severe first; of equal ones the older, or for cleared alerts the shorter. */
  static compareBySeverity(one: Alert, other: Alert): number {
    if (one.severity !== other.severity) {
      return other.severity.getSortRank() - one.severity.getSortRank();
    }
    return one.duration ? one.duration.compareTo(other.duration) : one.raisedTime.compareTo(other.raisedTime);
  }

  /** Of alerts in the order of their severity. */
  static hasMultipleMostSevere([first, second]: Alert[]): boolean {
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

  /** The alert waits for the user to do something. */
  get hasPendingAction(): boolean {
    return this.isActive() && !!this.type?.getMemberItem().hasAction;
  }

  isActive(): boolean {
    return !this.isCleared;
  }

  getFirstDeviceId(): string | undefined {
    return this.devicesData[0]?.deviceId;
  }
}
