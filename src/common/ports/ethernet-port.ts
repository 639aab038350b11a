/*
 * Models one port of a device: its live state, its PoE and security settings, and the texts and
 * icons that describe it. The constructor turns the plain API record into enum members, units and
 * definite booleans, so the getters and display methods needn't deal with raw ids. The display
 * methods go through the possible states in a fixed order and return at the first match, which
 * makes the order of their checks the ranking of what the user sees. Editable fields are changed
 * in place, and `prepareData` turns them back into a record in which settings that don't apply are
 * left out.
 */
import {
  type ApiClientHealth,
  type ApiDeviceModel,
  type ApiDeviceStackRole,
  type ApiEthernetDuplex,
  type ApiEthernetSpeed,
  type ApiPoeClass,
  type ApiPoePowerManagementMode,
  type ApiPoePriority,
  type ApiPoePseHardwareStatus,
  type ApiPoePseStatus,
  type ApiPortAuthenticationType,
} from '@common/vocabulary/api-enums';
import { ClientHealth } from '@common/clients/client-health';
import { DeviceModel } from '@common/devices/device-model';
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { EthernetDuplex } from './ethernet-duplex';
import { EthernetSpeed } from './ethernet-speed';
import { PoeClass } from './poe-class';
import { PoePowerManagementMode } from './poe-power-management-mode';
import { PoePriority } from './poe-priority';
import { PortAuthenticationType } from './port-authentication-type';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';
import { Port, type PortData } from './port';
import { Power } from '@common/vocabulary/power';
import { Throughput } from '@common/vocabulary/throughput';
import { type TransceiverData, TransceiverSummary } from './transceiver-summary';

/** The settings of a port that the user can change. */
export type PortCapability =
  'editableNetworkMapping' | 'editableManagementVlanMapping' | 'editablePoeSchedule' | 'editablePoePowerManagement';

/**
 * Nearly everything is optional. The constructor reads a missing flag as false and gives missing
 * settings their defaults.
 */
export interface EthernetPortData extends PortData, TransceiverData {
  portNumber: number;
  /** The link aggregation that the port belongs to. */
  trunkNumber?: number | null;
  capabilities?: Partial<Record<PortCapability, boolean>>;
  isLinkUp?: boolean;
  speed?: ApiEthernetSpeed;
  maxSpeed?: ApiEthernetSpeed;
  duplex?: ApiEthernetDuplex;
  health?: ApiClientHealth;
  downstreamThroughputInBitsPerSecond?: number;
  upstreamThroughputInBitsPerSecond?: number;
  isLoopDetected?: boolean;
  isLinkFlappingDetected?: boolean;
  isDestinationMirroringPort?: boolean;
  isVoiceClientConnected?: boolean;

  directlyConnectedDeviceModel?: ApiDeviceModel;
  directlyConnectedStackId?: string | null;
  directlyConnectedStackMemberRole?: ApiDeviceStackRole;

  shouldTrustTraffic?: boolean;
  accessControlEnabled?: boolean;
  portControlType?: ApiPortAuthenticationType;
  macAuthenticationEnabled?: boolean;

  isPoeSupported?: boolean;
  isProvidingPower?: boolean;
  isPowerCycling?: boolean;
  poePseStatus?: ApiPoePseStatus;
  poePseHardwareStatus?: ApiPoePseHardwareStatus;
  powerProvidedInMilliwatts?: number;
  powerRequestedInMilliwatts?: number;
  negotiatedPoeClass?: ApiPoeClass;
  poePowerManagementMode?: ApiPoePowerManagementMode;
  poePriority?: ApiPoePriority;
  usePoeSchedule?: boolean;
  /** Whether the PoE schedule has switched the port off. */
  scheduleDeactivated?: boolean;
}

/**
 * What a port needs besides its own record; it depends on the device.
 */
export interface EthernetPortOptions {
  deviceModel: DeviceModel;
  /** Translation key of the port's name, or its number as text. */
  portLabel: string;
  defaultName: string;
}

/** An icon and its explanation, which is a translation key or a complete text. Both are empty if there is no icon. */
export interface PortIconInfo {
  icon: string;
  description: string;
}

const TEXTS = 'device-details.ethernet-ports';
/**
 * Shared by the methods that return it, so callers must not change the object.
 */
const NO_ICON: PortIconInfo = { icon: '', description: '' };

/** A port of a device. Use `PortFactoryService` to make one. */
export class EthernetPort extends Port<EthernetPortData> {
  readonly deviceModel: DeviceModel;
  readonly portLabel: string;
  readonly capabilities: Partial<Record<PortCapability, boolean>>;
  readonly portNumber: number;
  /**
   * Any number, even 0, means that the port belongs to a link aggregation; `null` and `undefined`
   * mean that it doesn't.
   */
  trunkNumber?: number | null;
  readonly isLinkUp: boolean;
  readonly speed?: EthernetSpeed;
  readonly maxSpeed?: EthernetSpeed;
  readonly duplex?: EthernetDuplex;
  readonly clientHealth: ClientHealth;
  readonly downstreamThroughput?: Throughput;
  readonly upstreamThroughput?: Throughput;
  readonly isLoopDetected: boolean;
  readonly isLinkFlappingDetected: boolean;
  readonly isDestinationMirroringPort: boolean;
  readonly isVoiceClientConnected: boolean;
  readonly transceiverSummary?: TransceiverSummary;

  readonly directlyConnectedDeviceModel?: DeviceModel;
  readonly directlyConnectedStackId?: string | null;
  readonly directlyConnectedStackMemberRole?: DeviceStackRole;

  /**
   * Covers two API fields: `NO_AUTHENTICATION` stands for access control being off. An undefined
   * type also counts as off.
   */
  portAuthenticationType?: PortAuthenticationType;
  isMacAuthenticationEnabled: boolean;
  /**
   * The opposite of `shouldTrustTraffic` in the API record; `prepareData` inverts it again.
   */
  isSecurityProtectionsApplied: boolean;

  readonly isPoeSupported: boolean;
  readonly isPoeActive: boolean;
  readonly isPowerCycling: boolean;
  readonly isPoeInFault: boolean;
  readonly isPoeDenied: boolean;
  /**
   * Set just while the port provides power and the amount is known, like `powerRequested`.
   */
  readonly powerProvided?: Power;
  readonly powerRequested?: Power;
  readonly negotiatedPoeClass?: PoeClass;
  poePowerManagementMode: PoePowerManagementMode;
  poePriority: PoePriority;
  usePoeSchedule: boolean;
  readonly isScheduleDeactivated: boolean;

  constructor(data: EthernetPortData, { deviceModel, portLabel, defaultName }: EthernetPortOptions) {
    super(data, defaultName);
    this.deviceModel = deviceModel;
    this.portLabel = portLabel;
    this.capabilities = data.capabilities ?? {};
    this.portNumber = data.portNumber;
    this.trunkNumber = data.trunkNumber;
    this.isLinkUp = !!data.isLinkUp;
    this.speed = EthernetSpeed.fromApiId(data.speed);
    this.maxSpeed = EthernetSpeed.fromApiId(data.maxSpeed);
    this.duplex = EthernetDuplex.fromApiId(data.duplex);
    this.clientHealth = ClientHealth.fromApiId(data.health);
    this.downstreamThroughput = toThroughput(data.downstreamThroughputInBitsPerSecond);
    this.upstreamThroughput = toThroughput(data.upstreamThroughputInBitsPerSecond);
    this.isLoopDetected = !!data.isLoopDetected;
    this.isLinkFlappingDetected = !!data.isLinkFlappingDetected;
    this.isDestinationMirroringPort = !!data.isDestinationMirroringPort;
    this.isVoiceClientConnected = !!data.isVoiceClientConnected;
    // The port's record also holds the transceiver fields, so it is passed on whole. Without a
    // support level there is no summary, and the checks on it below come out as false.
    this.transceiverSummary = data.sfpSupportLevel ? new TransceiverSummary(data) : undefined;

    // Looked up just if the record names a model, so that undefined keeps meaning that no
    // connected device is known. `getAutoConfiguredIconInfo` depends on this.
    this.directlyConnectedDeviceModel = data.directlyConnectedDeviceModel
      ? DeviceModel.fromApiId(data.directlyConnectedDeviceModel)
      : undefined;
    this.directlyConnectedStackId = data.directlyConnectedStackId;
    this.directlyConnectedStackMemberRole = DeviceStackRole.fromApiId(data.directlyConnectedStackMemberRole);

    // The stored type matters just while access control is on, and then a missing type means
    // `portBased`. An unknown id is kept so that it can be written back unchanged.
    this.portAuthenticationType = data.accessControlEnabled
      ? PortAuthenticationType.fromStoredApiId(data.portControlType ?? 'portBased')
      : PortAuthenticationType.NO_AUTHENTICATION;
    this.isMacAuthenticationEnabled = !!data.macAuthenticationEnabled;
    // Nothing but an explicit `true` turns the protections off; a missing value leaves them
    // applied.
    this.isSecurityProtectionsApplied = data.shouldTrustTraffic !== true;

    this.isPoeSupported = !!data.isPoeSupported;
    this.isPoeActive = !!data.isProvidingPower;
    this.isPowerCycling = !!data.isPowerCycling;
    this.isPoeInFault = data.poePseStatus === 'fault' || data.poePseStatus === 'otherFault';
    this.isPoeDenied = data.poePseHardwareStatus === 'offDenied';
    // Must follow the assignment of `isPoeActive`. Amounts that are sent for a port without active
    // PoE are dropped.
    this.powerProvided = this.isPoeActive ? toPower(data.powerProvidedInMilliwatts) : undefined;
    this.powerRequested = this.isPoeActive ? toPower(data.powerRequestedInMilliwatts) : undefined;
    this.negotiatedPoeClass = PoeClass.fromApiId(data.negotiatedPoeClass);
    // A missing mode becomes usage-based, and a missing priority becomes low. If power management
    // is editable, `prepareData` writes these defaults out.
    this.poePowerManagementMode =
      PoePowerManagementMode.fromStoredApiId(data.poePowerManagementMode) ?? PoePowerManagementMode.USAGE_BASED;
    this.poePriority = PoePriority.fromStoredApiId(data.poePriority) ?? PoePriority.LOW;
    this.usePoeSchedule = !!data.usePoeSchedule;
    this.isScheduleDeactivated = !!data.scheduleDeactivated;
  }

  get isAccessControlEnabled(): boolean {
    return !!this.portAuthenticationType && this.portAuthenticationType !== PortAuthenticationType.NO_AUTHENTICATION;
  }

  get isPoeConfigurationOrScheduleSupported(): boolean {
    return !!this.capabilities.editablePoeSchedule || !!this.capabilities.editablePoePowerManagement;
  }

  get isPoeScheduleOnlySupported(): boolean {
    return !!this.capabilities.editablePoeSchedule && !this.capabilities.editablePoePowerManagement;
  }

  /** Port 0 connects the device to the network. If the device is connected by radio instead, the port can't be used. */
  canBeUsedAsDownlink(isOverTheAir: boolean): boolean {
    // Over the air, port 0 gives false and port 3 gives true; with a wired connection, both give
    // true.
    return !isOverTheAir || this.portNumber !== 0;
  }

  /** If the port is connected to a member of a stack: the translation key of the member's role. */
  override getDirectlyConnectedDeviceName(): string | null | undefined {
    // Needs both the stack id and a known role; with just one of them, the name comes from the
    // base class.
    return this.directlyConnectedStackId && this.directlyConnectedStackMemberRole
      ? this.directlyConnectedStackMemberRole.getStr()
      : super.getDirectlyConnectedDeviceName();
  }

  getPortLabelColor(): string {
    // Models without a printed label for this port number get the colour of the style variable.
    return this.deviceModel.getPrintedPortLabel(this.portNumber)?.color ?? 'var(--port-label)';
  }

  /**
   * Finds the icon for the most important thing about the port. Faults and warnings come before
   * the link check, so they also show on a port without a link. After it come the uplink, then
   * power cycling, then active PoE: an uplink that also provides power is shown as an uplink.
   */
  getPortIconDescriptionInfo(usePoeDeviceIcon = false, isPoweredUplink = false): PortIconInfo {
    const info = (icon: string, label: string) => ({ icon, description: `${TEXTS}.icon-labels.${label}` });
    if (this.isPoeInFault) {
      return info('kob-poe-fault', 'poe-fault');
    }
    if (this.transceiverSummary?.isNotCompliant || this.transceiverSummary?.isPartiallyCompliant) {
      return info('kob-alert', 'transceiver-issue');
    }
    if (this.isPoeDenied) {
      return info('kob-poe-denied', 'poe-denied');
    }
    if (this.isLoopDetected) {
      return info('kob-loop', 'loop');
    }
    if (this.isLinkFlappingDetected) {
      return info('kob-linkflap', 'link-flapping');
    }
    if (!this.isLinkUp) {
      return NO_ICON;
    }
    if (this.isUplink) {
      return info(isPoweredUplink ? 'kob-uplink-poe' : 'kob-cloud', 'uplink');
    }
    if (this.isPowerCycling) {
      return info('kob-power-cycle', 'poe-power-cycling');
    }
    if (this.isPoeActive) {
      // The connected device's own icon is used just on request, and the general PoE icon steps in
      // if there is none.
      const deviceIcon = usePoeDeviceIcon ? this.directlyConnectedDeviceModel?.getPoeDeviceIcon() : undefined;
      // `describePower` returns an empty text if nothing is known, hence `||` and not `??`. Its
      // result is a finished text, whereas the fallback is a translation key.
      return { icon: deviceIcon ?? 'kob-poe', description: this.describePower() || `${TEXTS}.icon-labels.poe` };
    }
    return NO_ICON;
  }

  /** An icon for ports that have been configured automatically for the device or stack that is connected to them. */
  getAutoConfiguredIconInfo(isStackingPort = false): PortIconInfo {
    if (!this.isLinkUp) {
      return NO_ICON;
    }
    // A stacking port gets its icon without any information about the device at the other end, so
    // this comes before the check for one.
    if (isStackingPort) {
      return { icon: 'kob-switch-stacking', description: `${TEXTS}.autoconfigured-stack-description` };
    }
    if (!this.directlyConnectedDeviceModel && !this.directlyConnectedStackId) {
      return NO_ICON;
    }
    // The stack takes precedence over the model. The `!` holds because the check above has
    // returned if both are missing.
    return {
      icon: this.directlyConnectedStackId ? 'kob-switch-stacking' : this.directlyConnectedDeviceModel!.getIcon(),
      description: `${TEXTS}.autoconfigured-device-description`,
    };
  }

  /**
   * Picks the second icon of a port, again by rank: a transceiver that isn't compliant, mirroring,
   * other transceivers, a voice client, and last the power that the port receives. The flags let a
   * caller hide compliant transceivers and voice clients.
   */
  getOtherIconInfo(isPoweredPort = false, showCompliantTransceiver = true, showVoiceClient = true): PortIconInfo {
    const transceiver = this.transceiverSummary;
    const supportLevel = transceiver?.supportLevel;
    const transceiverInfo = supportLevel && { icon: supportLevel.getIcon(), description: supportLevel.getStr() };
    if (transceiverInfo && transceiver.isNotCompliant) {
      return transceiverInfo;
    }
    if (this.isDestinationMirroringPort) {
      return { icon: 'kob-mirroring', description: `${TEXTS}.port-mirroring` };
    }
    // A partially compliant transceiver is shown even if the caller hides compliant ones.
    if (transceiverInfo && (transceiver.isPartiallyCompliant || showCompliantTransceiver)) {
      return transceiverInfo;
    }
    if (this.isVoiceClientConnected && showVoiceClient) {
      return { icon: 'kob-phone', description: `${TEXTS}.voice-dedicated-port` };
    }
    return isPoweredPort ? { icon: 'kob-poe-powered', description: `${TEXTS}.powered-by-poe` } : NO_ICON;
  }

  /**
   * Loops, flapping and errors come first here, even for a port that is out of service.
   * `getPortStatusLabels` ranks them differently: a looped port that is switched off gets the
   * suspended class but the label "inactive".
   */
  getPortStatusClass(isOverTheAir = false): string {
    if (this.isSuspended || this.isInError) {
      return 'ethernet-port-suspended';
    }
    if (!this.isInService) {
      return 'ethernet-port-inactive';
    }
    if (!this.isConnected || !this.canBeUsedAsDownlink(isOverTheAir)) {
      return 'ethernet-port-disconnected';
    }
    // Any health other than good, including an unknown one, gives the non-optimal class.
    return this.clientHealth === ClientHealth.GOOD ? 'ethernet-port-speed-optimal' : 'ethernet-port-speed-non-optimal';
  }

  /** The status in pieces, which are translated one by one and shown next to each other. */
  getPortStatusLabels(isOverTheAir = false): string[] {
    const state = (label: string) => [`${TEXTS}.state-labels.${label}`];
    // An error outranks the inactive state, which in turn outranks a loop or flapping.
    if (this.isInError) {
      return state('error');
    }
    if (!this.isInService) {
      return state('inactive');
    }
    if (this.isSuspended) {
      return state('suspended');
    }
    // Checked before the link, so that port 0 of a device connected over the air gets the specific
    // explanation and not just "disconnected".
    if (!this.canBeUsedAsDownlink(isOverTheAir)) {
      return state('no-link-over-the-air');
    }
    if (!this.isConnected) {
      return state('disconnected');
    }
    const speed = this.speed ?? EthernetSpeed.UNKNOWN;
    const duplex = this.getPortStatusDuplexLabel();
    // A 2500 Mbps full duplex link gives four pieces: number, unit, separator and duplex. Without
    // a known duplex, the separator is dropped too.
    return [speed.getStr(), speed.getUnit(), ...(duplex ? [' / ', duplex] : [])];
  }

  /**
   * Undefined without a link or a known duplex. Any duplex other than `HALF` is labelled as full.
   */
  getPortStatusDuplexLabel(): string | undefined {
    return this.isLinkUp && this.duplex
      ? `${TEXTS}.state-labels.${this.duplex === EthernetDuplex.HALF ? 'half' : 'full'}`
      : undefined;
  }

  /**
   * Builds the record to save, without the live state that this class adds. A spread of `false`
   * adds nothing, which is how settings that don't apply are left out: with access control off,
   * neither the control type nor MAC authentication is written, and with port-based control just
   * the type is. The tests compare the JSON text, so the order of the keys matters as well.
   */
  override prepareData(): EthernetPortData {
    return {
      ...super.prepareData(),
      portNumber: this.portNumber,
      trunkNumber: this.trunkNumber,
      shouldTrustTraffic: !this.isSecurityProtectionsApplied,
      accessControlEnabled: this.isAccessControlEnabled,
      ...(this.isAccessControlEnabled && { portControlType: this.portAuthenticationType?.getApiId() }),
      ...(this.isAccessControlEnabled &&
        this.portAuthenticationType !== PortAuthenticationType.PORT_BASED && {
          macAuthenticationEnabled: this.isMacAuthenticationEnabled,
        }),
      usePoeSchedule: this.usePoeSchedule,
      ...(this.capabilities.editablePoePowerManagement && {
        poePowerManagementMode: this.poePowerManagementMode.getApiId(),
        poePriority: this.poePriority.getApiId(),
      }),
    };
  }

  private get isInError(): boolean {
    return !!this.transceiverSummary?.isNotCompliant || this.isPoeInFault;
  }

  private get isSuspended(): boolean {
    return this.isLoopDetected || this.isLinkFlappingDetected;
  }

  /** A port of a link aggregation is always in service: its own switches have no effect. */
  private get isInService(): boolean {
    // With `trunkNumber` 1, the port is in service even if the user or the schedule has switched
    // it off. Without a number, it must be active and not switched off by its schedule.
    return typeof this.trunkNumber === 'number' || (this.isActive && !this.isScheduleDeactivated);
  }

  private get isConnected(): boolean {
    // A port that is denied power counts as disconnected even if its link is up.
    return this.isLinkUp && !this.isPoeDenied;
  }

  /** Such as "15.4 W / 30 W (Class 4)", without the parts that are unknown. */
  private describePower(): string {
    const poeClass = this.negotiatedPoeClass?.getStr();
    // Translated here because the class becomes part of a longer text, which can't serve as a
    // translation key.
    const classText = poeClass ? TranslateSingleton.getInstance().translate(poeClass) : '';
    // The requested power alone isn't shown; without the provided power, the class is all that
    // remains, or an empty text.
    if (!this.powerProvided) {
      return classText;
    }
    // An unknown power becomes an empty list, which `flatMap` removes, so no stray separator
    // appears: 15.4 W without a request gives "15.4 W".
    const powers = [this.powerProvided, this.powerRequested].flatMap((power) => power?.getFormattedStr() ?? []);
    return powers.join(' / ') + (classText && ` (${classText})`);
  }
}

/**
 * The check for a number keeps 0 as a real amount; a plain truth test would turn it into unknown.
 */
const toPower = (milliwatts: number | null | undefined): Power | undefined =>
  typeof milliwatts === 'number' ? Power.fromMilliwatt(milliwatts) : undefined;

/**
 * As with power, 0 is a measured value, and a missing one gives undefined.
 */
const toThroughput = (bitsPerSecond: number | null | undefined): Throughput | undefined =>
  typeof bitsPerSecond === 'number' ? new Throughput(bitsPerSecond) : undefined;
