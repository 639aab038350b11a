/*
 * Turns the plain record of one device in an alert into an object with typed values: the severity,
 * time and MAC address are wrapped once, in the constructor, and the fields are readonly
 * afterwards. Whether the alert is cleared is not in the record, so the caller passes it in.
 */
import { AlertSeverity } from './alert-severity';
import { type ApiAlertSeverity, type ApiDeviceStackRole } from '@common/vocabulary/api-enums';
import { DateTimeType } from '@common/vocabulary/date-time-type';
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface AlertDeviceRecord {
  deviceId: string;
  deviceName: string;
  deviceStackRole?: ApiDeviceStackRole | null;
  severity?: ApiAlertSeverity | null;
  /** Seconds since 1970. */
  raisedTime?: number | null;
  uplinkDeviceMacAddress?: string | null;
  isUplinkDevicePartOfTheSameStack?: boolean;
}

/** One device named by an alert. */
export class AlertDeviceData {
  readonly deviceId: string;
  readonly deviceName: string;
  readonly deviceStackRole?: DeviceStackRole;
  readonly severity?: AlertSeverity;
  readonly raisedTime?: DateTimeType;
  readonly uplinkDeviceMacAddress?: MacAddressType;
  readonly isUplinkDevicePartOfTheSameStack: boolean;

  constructor(record: AlertDeviceRecord, isCleared: boolean) {
    this.deviceId = record.deviceId;
    this.deviceName = record.deviceName;
    this.deviceStackRole = DeviceStackRole.fromApiId(record.deviceStackRole);
    // A missing severity has to stay undefined: `AlertSeverity.fromApiId` would turn null into
    // INFO, or into INFO_CLEARED for a cleared alert.
    this.severity = record.severity ? AlertSeverity.fromApiId(record.severity, isCleared) : undefined;
    // Null, a missing value and 0 all give undefined, and `getRaisedTimeRows` then makes no row
    // for the device.
    this.raisedTime = record.raisedTime ? new DateTimeType(record.raisedTime) : undefined;
    this.uplinkDeviceMacAddress = record.uplinkDeviceMacAddress
      ? new MacAddressType(record.uplinkDeviceMacAddress)
      : undefined;
    this.isUplinkDevicePartOfTheSameStack = record.isUplinkDevicePartOfTheSameStack ?? false;
  }
}
