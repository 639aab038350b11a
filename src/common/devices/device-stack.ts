/*
 * Models a stack of switches on top of its members' devices. The constructor first looks for the
 * conductor, fills gaps in the stack's record from the conductor's record, then builds and sorts
 * the members and hands the stack's alerts to the devices they name. Afterwards many getters
 * simply ask the conductor, while counts and checks go through the members. prepareData turns the
 * stack back into the record for the cloud, including members that the app can't display.
 */
import { type ApiDeviceStackRole, type ApiStackRedundancyTopology } from '@common/vocabulary/api-enums';
import { DeviceOperationalState } from './device-operational-state';
import { DeviceStackRole } from './device-stack-role';
import { DeviceType } from './device-type';
import { StackRedundancyTopology } from './stack-redundancy-topology';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';
import { cloneOf } from '@common/vocabulary/clone-of';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type Alert } from '@common/monitoring/alert';
import { Device, type DeviceData } from './device';
import { type AllowedByNumber } from './device-details';
import { DeviceEntity, type DeviceEntityData } from './device-entity';
import { type IpV4Address } from '@common/vocabulary/ip-v4-address';
import { type MacAddressType } from '@common/vocabulary/mac-address-type';
import { type PortMirroringConfig } from '@common/ports/port-mirroring-config';
import { type TrunkPortData } from '@common/ports/trunk-port';

export interface DeviceStackMemberData {
  deviceId: string;
  deviceStackRole?: ApiDeviceStackRole;
  /**
   * Can be missing; such a member is kept for writing but isn't part of memberList.
   */
  device?: DeviceData;
}

/** The members of a stack that the app writes. */
export interface DeviceStackBody {
  name?: string | null;
  isRouter?: boolean;
  isJumboFrameEnabled?: boolean;
  desiredRedundancyTopology?: ApiStackRedundancyTopology;
  deviceStackMembers: DeviceStackMemberData[];
  trunkPorts?: TrunkPortData[] | null;
}

export interface DeviceStackData extends DeviceEntityData, DeviceStackBody {
  /**
   * Decides who the conductor is, ahead of the members' roles.
   */
  activeConductorId?: string | null;
  wiredClientCount?: number;
  /** How many members have the same operational state as the stack. */
  operationalStateCount?: number;
  allowedWiredClientsDevicesByTrunkNumber?: AllowedByNumber;
}

/** One switch of a stack. */
export interface DeviceStackMember {
  deviceId: string;
  device: Device;
  /**
   * Not readonly: the role editor writes changed roles here before the stack is saved.
   */
  role?: DeviceStackRole;
}

/** Several switches that are managed as one device. The conductor is the switch that represents them. */
export class DeviceStack extends DeviceEntity {
  static readonly MEMBERS_COUNT_MIN = 2;
  static readonly MEMBERS_COUNT_MAX = 4;
  /** The limit for all members together. */
  static readonly LAGS_COUNT_MAX = 16;

  override readonly type = DeviceType.SWITCH_STACKING;
  /**
   * True only if each member with a device record is up to date.
   */
  override readonly isUpToDate: boolean;
  /** Stacks are of switches. */
  readonly hasRadios = false;
  /** Sorted by their roles. */
  readonly memberList: DeviceStackMember[];
  readonly hasDetectedLoop: boolean;
  readonly hasDetectedLinkFlapping: boolean;
  desiredRedundancyTopology?: StackRedundancyTopology;
  isJumboFrameEnabled: boolean;
  /** Members without a record of their own in the inventory. */
  private readonly otherMembers: DeviceStackMemberData[];
  /**
   * Set once by the constructor, so changing roles during editing doesn't change which device
   * represents the stack.
   */
  private readonly conductorId: string;
  private readonly wiredClientCount: number;
  private readonly operationalStateCount: number;
  private readonly allowedWiredClientsDevicesByTrunkNumber?: AllowedByNumber;

  constructor(data: DeviceStackData) {
    // Has to run before super(), which needs the conductor's record, and is static because "this"
    // can't be used until then. Members present in the stack's record win even if they are null: a
    // null name stays null and isn't replaced by the conductor's name.
    const conductor = DeviceStack.findConductor(data);
    if (!conductor?.device) {
      // The rest of the class relies on a conductor with a device record, so a stack without one
      // can't be built. DeviceStackContainer leaves such stacks out.
      throw new Error(`The stack ${data.id} has no conductor.`);
    }
    // Members that the stack's record lacks come from the conductor's record.
    super({ ...conductor.device, ...data });
    this.conductorId = conductor.deviceId;
    // Only changes that the cloud doesn't show yet have this member.
    this.isRouter = data.isRouter ?? this.isRouter;
    // The list may contain empty entries, which would break the destructuring below.
    const members = data.deviceStackMembers.filter(isTruthy);
    this.otherMembers = members.filter(({ device }) => !device);
    // Members with a device record become Device objects, the others are dropped here because
    // otherMembers has them. When sorting, a member without a role gives 1 and so goes behind the
    // one it is compared with.
    this.memberList = members
      .flatMap(({ deviceId, device, deviceStackRole }) =>
        device
          ? [{ deviceId, device: new Device(device), role: DeviceStackRole.fromStoredApiId(deviceStackRole) }]
          : [],
      )
      .sort((one, other) => one.role?.compareTo(other.role) ?? 1);
    // The flags are worked out once from the members' devices, so they reflect the records that
    // the stack was built from.
    this.hasDetectedLoop = this.memberList.some(({ device }) => device.hasDetectedLoop);
    this.hasDetectedLinkFlapping = this.memberList.some(({ device }) => device.hasDetectedLinkFlapping);
    this.isUpToDate = this.memberList.every(({ device }) => device.isUpToDate);
    this.desiredRedundancyTopology = StackRedundancyTopology.fromStoredApiId(data.desiredRedundancyTopology);
    this.isJumboFrameEnabled = !!data.isJumboFrameEnabled;
    this.wiredClientCount = data.wiredClientCount ?? 0;
    // With 0 as the default, a stack without this count shows the plain state for restarting.
    this.operationalStateCount = data.operationalStateCount ?? 0;
    this.allowedWiredClientsDevicesByTrunkNumber = data.allowedWiredClientsDevicesByTrunkNumber;

    // Runs last because it needs the sorted members and the alerts. If an alert names backup and
    // member2, and member2 already has it, only backup gets it. Ids that belong to no member are
    // skipped.
    for (const alert of this.alerts) {
      for (const { deviceId } of alert.devicesData) {
        const device = this.findMember(deviceId)?.device;
        // The record of the member may have the same alert.
        if (!device?.alerts.some(({ id }) => id === alert.id)) {
          device?.addProblemFromAlert(alert);
        }
      }
    }
  }

  /**
   * The id of the active conductor comes first, the role second. With the active id "backup", that
   * member is chosen even if another one has the role conductor. If the active id is missing or
   * matches nobody, the role decides.
   */
  private static findConductor(data: DeviceStackData): DeviceStackMemberData | undefined {
    const members = data.deviceStackMembers.filter(isTruthy);
    return (
      members.find(({ deviceId }) => deviceId === data.activeConductorId) ??
      members.find(({ deviceStackRole }) => deviceStackRole === 'conductor')
    );
  }

  /** A copy to edit: the lists go on showing the original. */
  clone(): this {
    return cloneOf(this);
  }

  /**
   * The assertion holds because the constructor accepts only a conductor with a device record,
   * which is therefore in memberList.
   */
  get activeConductor(): Device {
    return this.findMember(this.conductorId)!.device;
  }

  get parentId(): string | null | undefined {
    return this.activeConductor.parentId;
  }

  get uplinkDeviceId(): string | null | undefined {
    return this.activeConductor.uplinkDeviceId;
  }

  get uplinkDeviceName(): string | null | undefined {
    return this.activeConductor.uplinkDeviceName;
  }

  get uplinkDeviceIpAddress(): IpV4Address | undefined {
    return this.activeConductor.uplinkDeviceIpAddress;
  }

  get uplinkDeviceMacAddress(): MacAddressType | undefined {
    return this.activeConductor.uplinkDeviceMacAddress;
  }

  get portMirroringConfig(): PortMirroringConfig | undefined {
    return this.activeConductor.portMirroringConfig;
  }

  get membersUpCount(): number {
    return this.memberList.filter(({ device }) => device.isUp()).length;
  }

  /**
   * The API has one state for restarting. With a count of 2 or more it is shown as several devices
   * restarting; other states pass through unchanged.
   */
  override get operationalState(): DeviceOperationalState | undefined {
    const state = super.operationalState;
    return state === DeviceOperationalState.REBOOTING && this.operationalStateCount > 1
      ? DeviceOperationalState.REBOOTING_DEVICES
      : state;
  }

  /**
   * Needed although it only passes the value on: a class that overrides just the getter hides the
   * inherited setter, and assignments would fail.
   */
  override set operationalState(state: DeviceOperationalState | undefined) {
    super.operationalState = state;
  }

  /** Whether the locator lights of all members that can be reached are on. */
  get isLocatorLedActive(): boolean {
    // Also true if no member is online, since "every" holds for an empty list.
    return this.getOnlineMembers().every(({ device }) => device.isLocatorLedActive);
  }

  /**
   * Switches the members that are online; for the others the value stays as it was.
   */
  set isLocatorLedActive(isActive: boolean) {
    this.getOnlineMembers().forEach(({ device }) => (device.isLocatorLedActive = isActive));
  }

  getRadio(): undefined {
    return undefined;
  }

  findMember(deviceId: string | undefined): DeviceStackMember | undefined {
    return this.memberList.find((member) => member.deviceId === deviceId);
  }

  getMemberByRole(role: DeviceStackRole): DeviceStackMember | undefined {
    // Compares by identity, which works because each role exists as a single object.
    return this.memberList.find((member) => member.role === role);
  }

  getMemberByRoleId(roleId: string): DeviceStackMember | undefined {
    return this.memberList.find((member) => member.role?.getId() === roleId);
  }

  /**
   * Leaves out members that are down or restarting.
   */
  getOnlineMembers(): DeviceStackMember[] {
    return this.memberList.filter(({ device }) => !device.isOperationalStateDown() && !device.isRestarting());
  }

  /**
   * Restarting members are left out, since they are expected to come back by themselves.
   */
  getReplacementAvailableMembers(): DeviceStackMember[] {
    return this.memberList.filter(({ device }) => !device.isUp() && !device.isRestarting());
  }

  canReplaceMember(): boolean {
    return this.getReplacementAvailableMembers().length > 0;
  }

  /**
   * Counts only members with a device record: with 3 of them one more fits, with 4 none.
   */
  canAddNewMember(): boolean {
    return this.memberList.length < DeviceStack.MEMBERS_COUNT_MAX;
  }

  /**
   * A stack must keep two members, so removal needs at least 3.
   */
  canRemoveAnyMember(): boolean {
    return this.memberList.length > DeviceStack.MEMBERS_COUNT_MIN;
  }

  /** Such as "(2/3)": the number of members that are up, and of all. */
  getMembersCountText(): string {
    return `(${this.membersUpCount}/${this.memberList.length})`;
  }

  /** Only alerts about the stack itself, not about single members. */
  getStackSpecificMostSevereAlert(): Alert | undefined {
    // Takes the first match, so the result depends on the order of the alerts.
    return this.alerts.find(({ type }) => type?.isDeviceStackSpecific());
  }

  getAllowedWiredClientsDevicesByTrunkNumberRawData(): DeviceStackData['allowedWiredClientsDevicesByTrunkNumber'] {
    return this.allowedWiredClientsDevicesByTrunkNumber;
  }

  /**
   * Finds the member by the id of the device, so the new object must have the same id; a device
   * from outside the stack is ignored. Role and place in the list stay the same.
   */
  updateMemberDevice(device: Device): void {
    const member = this.findMember(device.id);
    if (member) {
      member.device = device;
    }
  }

  getClientsCount(): number {
    return this.wiredClientCount;
  }

  getIcon(): string {
    return 'kob-switch-stacking';
  }

  override getAddedIcon(): string {
    return this.getIcon();
  }

  getImageBig(): string {
    return './assets/img/switch-stacking.png';
  }

  canShowPowerOverEthernet(): boolean {
    return this.memberList.some(({ device }) => device.canShowPowerOverEthernet());
  }

  /**
   * Members that aren't up don't count, even if mirroring is configured on them.
   */
  hasActivePortMirroring(): boolean {
    return this.memberList.some(({ device }) => device.isUp() && device.hasActivePortMirroring());
  }

  hasActiveMember(): boolean {
    return this.memberList.some(({ device }) => device.isActive());
  }

  /**
   * One member that uses the trunk is enough, as trunk numbers apply to the whole stack.
   */
  isTrunkPortUsed(trunkNumber: number): boolean {
    return this.memberList.some(({ device }) => device.isTrunkPortUsed(trunkNumber));
  }

  /**
   * Adds up the members' own counts, which is the figure to hold against LAGS_COUNT_MAX.
   */
  getAssignedLagsCount(): number {
    return this.memberList.reduce((sum, { device }) => sum + device.getAssignedLagsCount(), 0);
  }

  /** The whole stack, since the cloud deletes what is missing in this record. */
  prepareData(): DeviceStackBody {
    // Writes the stack's own name, not the generated default, so a nameless stack stays nameless.
    // Members without a device record go back as they came, and an empty list of trunks is written
    // as null.
    return {
      name: this.ownName,
      isRouter: this.isRouter,
      isJumboFrameEnabled: this.isJumboFrameEnabled,
      desiredRedundancyTopology: this.desiredRedundancyTopology?.getApiId(),
      deviceStackMembers: [
        ...this.memberList.map(({ deviceId, role }) => ({ deviceId, deviceStackRole: role?.getApiId() })),
        ...this.otherMembers,
      ],
      trunkPorts: this.trunkPorts.length > 0 ? this.trunkPorts.map((trunkPort) => trunkPort.prepareData()) : null,
    };
  }

  /**
   * Contains the serial number, which comes from the conductor if the stack's record has none:
   * "CN-backup" gives a name such as "Stack (CN-backup)".
   */
  protected override getDefaultName(): string {
    return TranslateSingleton.getInstance().translate('device-stack.name', { deviceSerialNumber: this.serialNumber });
  }
}
