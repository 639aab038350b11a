/*
 * Builds the common model for devices and stacks from one inventory record, and answers questions
 * about state, alerts and link aggregations. The constructor resolves API IDs to enum members and
 * collects problems from the active alerts. Status color and icon come from the most severe alert,
 * or from the operational state if there is none. Subclasses supply what depends on ports or
 * members, such as detected loops, and `getProblems` combines that with the problems from alerts.
 */
import { modelsOf } from '@common/vocabulary/list-reply';
import { AlertSeverity } from '@common/monitoring/alert-severity';
import { AlertType } from '@common/monitoring/alert-type';
import { type ApiDeviceOperationalState, type ApiDeviceStatus } from '@common/vocabulary/api-enums';
import { compareNaturally } from '@common/vocabulary/compare-naturally';
import { DeviceEntityUpdateState } from './device-entity-update-state';
import { DeviceModel } from './device-model';
import { DeviceOperationalState } from './device-operational-state';
import { DeviceStatus } from './device-status';
import { DeviceType } from './device-type';
import { DurationType } from '@common/vocabulary/duration-type';
import { type SvgIconName } from '@common/vocabulary/svg-icon-name';
import { TopologyNodeProblem } from '@common/monitoring/topology-node-problem';
import { Alert, type AlertData } from '@common/monitoring/alert';
import { DeviceBase, type DeviceBaseData } from './device-base';
import { type DeviceStack } from './device-stack';
import { PortFactoryService } from '@common/ports/port-factory-service';
import { type TrunkPort, type TrunkPortData } from '@common/ports/trunk-port';

export type DeviceCapability =
  | 'discoverableThroughBle'
  | 'gatewayRoleSupport'
  | 'jumboFrame'
  | 'ledMode'
  | 'linkAggregation'
  | 'localManagement'
  | 'networkDiagnostics'
  | 'networkSecurityProtections'
  | 'portMirroring'
  | 'radioBandMapping'
  | 'staticRouting'
  | 'switching'
  | 'switchStacking'
  | 'voiceNetwork'
  | 'wifi6E'
  | 'wiredClientBasedAuthentication'
  | 'wiredNetworkAcl'
  | 'wiredPortBasedAuthentication'
  | 'wireless';

export interface DeviceEntityData extends DeviceBaseData {
  name?: string | null;
  status?: ApiDeviceStatus;
  operationalState?: ApiDeviceOperationalState;
  capabilities?: Partial<Record<DeviceCapability, boolean>>;
  ipAddress?: string;
  uptimeInSeconds?: number;
  numberOfSecondsSinceLastCommunication?: number;
  /** The device or stack that is the router of the site. */
  routerDeviceId?: string | null;
  /** For an access point without a cable: the access point that connects it. */
  parentId?: string | null;
  hasExpectedLoop?: boolean;
  isUpToDate?: boolean | null;
  activeAlerts?: AlertData[] | null;
  trunkPorts?: TrunkPortData[] | null;
}

export interface DeviceProblem {
  /** Translation key. */
  strProblem: string;
  svgIcon?: SvgIconName;
  severity: AlertSeverity;
}

/** One entry of the inventory: a device or a stack of switches. */
export abstract class DeviceEntity extends DeviceBase {
  readonly status?: DeviceStatus;
  /**
   * Stays undefined if the record has no type, unlike `deviceType` of the base class, which falls
   * back to access point or switch.
   */
  readonly type?: DeviceType;
  readonly capabilities: Partial<Record<DeviceCapability, boolean>>;
  readonly ipAddress?: string;
  /** How long the device has been up. If it is down, the time since it last spoke to the cloud. */
  readonly duration: DurationType;
  readonly routerDeviceId?: string | null;
  isRouter: boolean;
  readonly hasExpectedLoop: boolean;
  readonly isUpToDate: boolean;
  /** Sorted by severity, the most severe first. */
  readonly alerts: Alert[];
  readonly trunkPorts: TrunkPort[];
  /**
   * The constructor here doesn't read this or the other abstract members, because the fields of a
   * subclass are set only after `super` returns.
   */
  abstract readonly hasDetectedLoop: boolean;
  abstract readonly hasDetectedLinkFlapping: boolean;
  private state?: DeviceOperationalState;
  private readonly problemsFromAlerts: DeviceProblem[] = [];

  constructor(data: DeviceEntityData) {
    // The link type is derived from the parent and replaces any `linkType` in the record, because
    // it comes after the spread.
    super({ ...data, linkType: data.parentId ? 'wireless' : 'wired' });
    // Replaces the serial number that the base class took as the name. If the record has no name,
    // `name` falls back to `getDefaultName()`. An empty string counts as a name.
    this.name = data.name;
    this.status = DeviceStatus.fromApiId(data.status);
    this.state = data.operationalState && DeviceOperationalState.fromApiId(data.operationalState);
    this.type = data.deviceType && DeviceType.fromApiId(data.deviceType);
    this.capabilities = data.capabilities ?? {};
    this.ipAddress = data.ipAddress;
    // `isUp()` reads `status`, which must therefore be set before this. A device that is up with
    // an uptime of 3600 gets 3600 seconds; one that is down and last spoke 90 seconds ago gets 90.
    // A missing value counts as 0.
    this.duration = new DurationType(
      (this.isUp() ? data.uptimeInSeconds : data.numberOfSecondsSinceLastCommunication) ?? 0,
    );
    this.routerDeviceId = data.routerDeviceId;
    // Without a router ID this is false, since `id` is always a string.
    this.isRouter = this.routerDeviceId === this.id;
    this.hasExpectedLoop = !!data.hasExpectedLoop;
    // A device counts as outdated only if the cloud says so; null or a missing value means up to
    // date.
    this.isUpToDate = data.isUpToDate ?? true;
    this.trunkPorts = modelsOf(data.trunkPorts, (trunkPort) => PortFactoryService.createTrunkPort(trunkPort));

    this.alerts = Alert.fromRecords(data.activeAlerts);
    // Runs before the sort, so the problems keep the order in which `fromRecords` returned the
    // alerts.
    this.alerts.forEach((alert) => this.addProblemFromAlert(alert));
    // `getMostSevereAlert` takes the first element and relies on this order.
    this.alerts.sort(Alert.compareBySeverity);
  }

  static byNameComparator(one: DeviceEntity, other: DeviceEntity): number {
    return compareNaturally(one.name, other.name);
  }

  abstract getClientsCount(): number;
  abstract getIcon(): string;
  abstract getImageBig(): string;
  abstract canShowPowerOverEthernet(): boolean;
  abstract hasActivePortMirroring(): boolean;
  abstract hasActiveMember(): boolean;
  /** The number of link aggregations that have ports. */
  abstract getAssignedLagsCount(): number;
  abstract isTrunkPortUsed(trunkNumber: number): boolean;

  get operationalState(): DeviceOperationalState | undefined {
    return this.state;
  }

  /**
   * Lets callers change the state after construction. Checks such as `isActive()` and the status
   * color are computed at each call, so they follow the new value.
   */
  set operationalState(state: DeviceOperationalState | undefined) {
    this.state = state;
  }

  get updateStateEnum(): DeviceEntityUpdateState {
    if (this.isUpToDate) {
      return DeviceEntityUpdateState.UP_TO_DATE;
    }
    return this.isOperationalStateDown()
      ? DeviceEntityUpdateState.NOT_UP_TO_DATE_OFFLINE
      : DeviceEntityUpdateState.NOT_UP_TO_DATE_ONLINE;
  }

  get statusColor(): string {
    // With an alert, the operational state has no influence: an active device with a major alert
    // gets the color of the alert. With neither, the class is an empty string.
    return (this.getMostSevereAlert()?.severity ?? this.operationalState)?.getColorClass() ?? '';
  }

  get statusIcon(): string {
    return (this.getMostSevereAlert()?.severity ?? this.operationalState)?.getIcon() ?? '';
  }

  get hasProblems(): boolean {
    return this.getProblems().length > 0;
  }

  get ethernetPortsCount(): number {
    return this.model.ethernetPortsCount;
  }

  isUp(): boolean {
    return this.status === DeviceStatus.UP;
  }

  /**
   * A gateway whose model isn't recognized still counts as known, because the base class gives it
   * the `ORLEMO` model.
   */
  isKnown(): boolean {
    return this.model !== DeviceModel.UNKNOWN;
  }

  isActive(): boolean {
    return this.operationalState === DeviceOperationalState.ACTIVE;
  }

  isOperationalStateDown(): boolean {
    return this.operationalState === DeviceOperationalState.DOWN;
  }

  isSynchronizing(): boolean {
    return this.operationalState === DeviceOperationalState.SYNCHRONIZING;
  }

  isRestarting(): boolean {
    return this.state === DeviceOperationalState.REBOOTING;
  }

  isDeleting(): boolean {
    return this.operationalState === DeviceOperationalState.DELETING;
  }

  /**
   * As a type guard, it lets callers use the members of `DeviceStack` after the check. An entry
   * without a type isn't a stack.
   */
  isStack(): this is DeviceStack {
    return this.type === DeviceType.SWITCH_STACKING;
  }

  /**
   * Uses the type from the record, not the fallback in `deviceType`, so an entry without a type
   * gives false.
   */
  isSwitchOrStack(): boolean {
    return this.isKnown() && (this.type === DeviceType.SWITCH || this.isStack());
  }

  /**
   * Default for entries that can't act as a gateway; a subclass can override it.
   */
  hasGatewayRole(): boolean {
    return false;
  }

  isOverTheAirConnectivity(): boolean {
    return false;
  }

  hasLocalManagementSupport(): boolean {
    return !!this.capabilities.localManagement;
  }

  hasStaticRoutingSupport(): boolean {
    return !!this.capabilities.staticRouting;
  }

  /**
   * Having the capability isn't enough: the model must be known and the device must be active at
   * the moment.
   */
  canShowNetworkDiagnostics(): boolean {
    return !!this.capabilities.networkDiagnostics && this.isKnown() && this.isActive();
  }

  getAddedIcon(): string {
    return this.model.getAddedIcon();
  }

  getMostSevereAlert(): Alert | undefined {
    return this.alerts.at(0);
  }

  hasMultipleMostSevereAlert(): boolean {
    return Alert.hasMultipleMostSevere(this.alerts);
  }

  /**
   * Adds a problem but leaves `alerts` as it is, so the most severe alert doesn't change. Calling
   * it twice with one alert adds the problem twice.
   */
  addProblemFromAlert(alert: Alert): void {
    for (const type of AlertType.getProblemAlertTypes()) {
      // An alert can match by its own type or by its category. If these are two different problem
      // types, it adds two problems; if neither is one, it adds none.
      if (type === alert.type || type === alert.category) {
        this.problemsFromAlerts.push({
          strProblem: type.getStrTopologyProblem() ?? '',
          svgIcon: type.getSvgIconProblem(),
          severity: alert.severity,
        });
      }
    }
  }

  /**
   * The order is fixed: a loop first, then the problems from alerts, then link flapping. A
   * detected loop is left out if it is expected. Each call builds a new array, so changing the
   * result doesn't affect the device.
   */
  getProblems(): DeviceProblem[] {
    return [
      ...(this.hasDetectedLoop && !this.hasExpectedLoop ? [toProblem(TopologyNodeProblem.LOOP_DETECTED)] : []),
      ...this.problemsFromAlerts,
      ...(this.hasDetectedLinkFlapping ? [toProblem(TopologyNodeProblem.LINK_FLAPPING)] : []),
    ];
  }

  findTrunkPort(trunkNumber: number | null | undefined): TrunkPort | undefined {
    return this.trunkPorts.find((trunkPort) => trunkPort.trunkNumber === trunkNumber);
  }

  /**
   * Goes by the order of `trunkPorts`, not by the lowest number, and returns undefined if all are
   * in use.
   */
  getFirstUnusedTrunkPort(): TrunkPort | undefined {
    return this.trunkPorts.find(({ trunkNumber }) => !this.isTrunkPortUsed(trunkNumber));
  }

  /** Replaces the link aggregation with the same number. */
  setTrunkPort(trunkPort: TrunkPort): void {
    const index = this.trunkPorts.findIndex(({ trunkNumber }) => trunkNumber === trunkPort.trunkNumber);
    // A number that isn't in the list changes nothing; the link aggregation isn't added. A match
    // is replaced in place, so the order stays the same.
    if (index >= 0) {
      this.trunkPorts[index] = trunkPort;
    }
  }
}

/**
 * Gives problems that don't come from an alert the same shape as the others. They have no severity
 * of their own, so all get `MAJOR`.
 */
const toProblem = (problem: TopologyNodeProblem): DeviceProblem => ({
  strProblem: problem.getStr(),
  svgIcon: problem.getSvgIcon(),
  severity: AlertSeverity.MAJOR,
});
