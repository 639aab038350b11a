import {
  type ApiClientHealth,
  type ApiClientType,
  type ApiDeviceStatus,
  type ApiOperatingSystem,
  type ApiWiredClientType,
} from '@common/vocabulary/api-enums';
import { ClientHealth } from './client-health';
import { ClientType } from './client-type';
import { DeviceStatus } from '@common/devices/device-status';
import { OperatingSystem } from './operating-system';
import { WiredClientType } from './wired-client-type';
import { Alert, type AlertData } from '@common/monitoring/alert';
import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface ClientData {
  id: string;
  clientType?: ApiClientType;
  name?: string | null;
  macAddress: string;
  ipAddress?: string;
  wiredClientStatus?: ApiDeviceStatus;
  health?: ApiClientHealth;
  detectedOs?: ApiOperatingSystem;
  isVoiceDevice?: boolean;
  wiredClientType?: ApiWiredClientType;
  isBlacklisted?: boolean;
  isWatchlisted?: boolean;
  activeAlerts?: AlertData[] | null;
  stateDurationInSeconds?: number;
}

/** A device of the site's users, on a wireless network or at a port. */
export abstract class Client {
  /** In bytes. */
  static readonly NAME_MAX_LENGTH = 32;

  readonly type: ClientType;
  readonly id: string;
  name: string;
  readonly macAddress: MacAddressType;
  readonly deviceStatus?: DeviceStatus;
  readonly health: ClientHealth;
  readonly os: OperatingSystem;
  readonly wiredClientType: WiredClientType;
  readonly isBlocked: boolean;
  readonly isWatchlisted: boolean;
  /** The most severe first. */
  readonly alerts: Alert[];
  /** The port that powers the client is being switched off and on. */
  isPowerCycling = false;
  abstract readonly ipAddress?: string;

  constructor(data: ClientData) {
    this.type = ClientType.fromApiId(data.clientType) ?? ClientType.WIRELESS;
    this.id = data.id;
    this.macAddress = new MacAddressType(data.macAddress);
    this.name = data.name ?? this.macAddress.getFormattedStr();
    this.deviceStatus = DeviceStatus.fromApiId(data.wiredClientStatus);
    this.health = ClientHealth.fromApiId(data.health);
    this.os = OperatingSystem.fromApiId(data.detectedOs);
    this.wiredClientType = data.isVoiceDevice
      ? WiredClientType.VOICE
      : (WiredClientType.fromApiId(data.wiredClientType ?? 'edge') ?? WiredClientType.EDGE);
    this.isBlocked = !!data.isBlacklisted;
    this.isWatchlisted = !!data.isWatchlisted;
    this.alerts = Alert.fromRecords(data.activeAlerts).sort(Alert.compareBySeverity);
  }

  static compareByName(one: { name: string }, other: { name: string }): number {
    return one.name.localeCompare(other.name);
  }

  get isWired(): boolean {
    return this.type === ClientType.WIRED;
  }

  get isWireless(): boolean {
    return this.type === ClientType.WIRELESS;
  }

  get isOnline(): boolean {
    return this.health !== ClientHealth.OFFLINE;
  }

  get statusColor(): string {
    return (this.getMostSevereAlert()?.severity ?? this.health).getColorClass();
  }

  get statusIcon(): string {
    return (this.getMostSevereAlert()?.severity ?? this.health).getIcon();
  }

  getMostSevereAlert(): Alert | undefined {
    return this.alerts.at(0);
  }

  hasMultipleMostSevereAlert(): boolean {
    return Alert.hasMultipleMostSevere(this.alerts);
  }

  /** Asked for just now: the cloud tells of it only later. */
  setPowerCyclingInitiated(): void {
    this.isPowerCycling = true;
  }

  toString(): string {
    return this.name;
  }
}
