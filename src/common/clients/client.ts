/*
 * Wraps a raw client record and derives from it what lists and detail pages show: type, health,
 * system, alerts and status. Most getters translate an API value into an enum member at each read,
 * while the name is taken once and the sorted alerts are kept after first use. The status colour
 * and icon follow the most severe alert, and the health only where there is none. Subclasses
 * supply the address and the power cycling state.
 */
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
  /** The length in bytes. */
  static readonly NAME_MAX_LENGTH = 32;

  name: string;
  /** The port that powers the client is being switched off and on again. */
  abstract readonly isPowerCycling: boolean;
  abstract readonly ipAddress?: string;
  /**
   * Unset until `alerts` is first read.
   */
  private sortedAlerts?: Alert[];

  /**
   * Keeps the record and reads its members on demand: lists hold thousands of clients and are read again every few
   * seconds.
   */
  constructor(protected readonly data: ClientData) {
    // The parameter property is set before this body runs, so the `macAddress` getter can already
    // read the record. Only null or undefined brings in the address; an empty name stays empty.
    this.name = data.name ?? this.macAddress.getFormattedStr();
  }

  static compareByName(one: { name: string }, other: { name: string }): number {
    return one.name.localeCompare(other.name);
  }

  get id(): string {
    return this.data.id;
  }

  get type(): ClientType {
    // A record that yields no type is taken as wireless, so exactly one of `isWired` and
    // `isWireless` is true.
    return ClientType.fromApiId(this.data.clientType) ?? ClientType.WIRELESS;
  }

  get macAddress(): MacAddressType {
    // Each read builds a new object, so two reads are never equal by `===`.
    return new MacAddressType(this.data.macAddress);
  }

  get deviceStatus(): DeviceStatus | undefined {
    return DeviceStatus.fromApiId(this.data.wiredClientStatus);
  }

  get health(): ClientHealth {
    return ClientHealth.fromApiId(this.data.health);
  }

  get os(): OperatingSystem {
    return OperatingSystem.fromApiId(this.data.detectedOs);
  }

  get wiredClientType(): WiredClientType {
    const { isVoiceDevice, wiredClientType } = this.data;
    // The voice flag wins over whatever type is given. Otherwise a missing type is read as `edge`,
    // and the second fallback catches an id that has no member.
    return isVoiceDevice
      ? WiredClientType.VOICE
      : (WiredClientType.fromApiId(wiredClientType ?? 'edge') ?? WiredClientType.EDGE);
  }

  get isBlocked(): boolean {
    return !!this.data.isBlacklisted;
  }

  get isWatchlisted(): boolean {
    return !!this.data.isWatchlisted;
  }

  /** Sorted by severity, the most severe first. */
  get alerts(): Alert[] {
    // Sorted once, because the status getters ask for the alerts again and again. A later change
    // to the record's alerts does not show in this client.
    return (this.sortedAlerts ??= Alert.fromRecords(this.data.activeAlerts).sort(Alert.compareBySeverity));
  }

  get isWired(): boolean {
    return this.type === ClientType.WIRED;
  }

  get isWireless(): boolean {
    return this.type === ClientType.WIRELESS;
  }

  get isOnline(): boolean {
    // Every state but OFFLINE counts as online, however bad the health is.
    return this.health !== ClientHealth.OFFLINE;
  }

  get statusColor(): string {
    // An alert's severity hides the health: a client in good health with a minor alert has the
    // colour of the minor alert.
    return (this.getMostSevereAlert()?.severity ?? this.health).getColorClass();
  }

  get statusIcon(): string {
    return (this.getMostSevereAlert()?.severity ?? this.health).getIcon();
  }

  getMostSevereAlert(): Alert | undefined {
    // Relies on the order of `alerts`, and gives undefined when there are none.
    return this.alerts.at(0);
  }

  hasMultipleMostSevereAlert(): boolean {
    return Alert.hasMultipleMostSevere(this.alerts);
  }

  toString(): string {
    return this.name;
  }
}
