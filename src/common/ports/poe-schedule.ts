/*
 * Turns the record of the PoE schedule into models that a page can edit, and back. `PoeSchedule`
 * holds the schedule itself and a mapping for each device, which in turn holds one for each port.
 * Lookups hand out these objects and not copies, so a change to `usePoeSchedule` is part of what
 * the next `prepareData` writes, as that walks down the same tree.
 */
import { modelsOf } from '@common/vocabulary/list-reply';
import { type ApiDeviceModel } from '@common/vocabulary/api-enums';
import { DeviceModel } from '@common/devices/device-model';
import { ScheduleKind } from '@common/networks/schedule-kind';
import { cloneOf } from '@common/vocabulary/clone-of';
import { NetworkSchedule, type NetworkScheduleData } from '@common/networks/network-schedule';
import { SimpleSchedule } from '@common/networks/simple-schedule';

export interface PoeSchedulePortMappingData {
  portNumber: number;
  /**
   * If this is false, `followPort` leaves `usePoeSchedule` as it is.
   */
  isPoeScheduleAllowed: boolean;
  usePoeSchedule: boolean;
  directlyConnectedDeviceId?: string;
  directlyConnectedDeviceMacAddress?: string;
  directlyConnectedDeviceModel?: ApiDeviceModel;
  isUplink: boolean;
  isDestinationMirroringPort: boolean;
  memberOfTrunkNumber?: number;
}

export interface PoeScheduleDeviceMappingData {
  deviceId: string;
  /**
   * Can be missing in a record that is read, but `prepareData` writes a list even if it's empty.
   */
  poeSchedulePortMappings?: PoeSchedulePortMappingData[];
}

export interface PoeScheduleData extends NetworkScheduleData {
  poeScheduleDeviceMappings?: PoeScheduleDeviceMappingData[];
}

/** Whether one port follows the schedule. */
export class PoeSchedulePortMapping {
  readonly portNumber: number;
  readonly isPoeScheduleAllowed: boolean;
  /**
   * The one field that can be changed after construction; the others go back as they came.
   */
  usePoeSchedule: boolean;
  readonly directlyConnectedDeviceId?: string;
  readonly directlyConnectedDeviceMacAddress?: string;
  readonly directlyConnectedDeviceModel?: DeviceModel;
  /**
   * The id as received, kept beside the model so that `prepareData` writes back the same text,
   * whatever `DeviceModel.fromApiId` makes of it.
   */
  private readonly directlyConnectedDeviceModelId?: ApiDeviceModel;
  readonly isUplink: boolean;
  readonly isDestinationMirroringPort: boolean;
  readonly memberOfTrunkNumber?: number;

  constructor(data: PoeSchedulePortMappingData) {
    this.portNumber = data.portNumber;
    this.isPoeScheduleAllowed = data.isPoeScheduleAllowed;
    this.usePoeSchedule = data.usePoeSchedule;
    this.directlyConnectedDeviceId = data.directlyConnectedDeviceId;
    this.directlyConnectedDeviceMacAddress = data.directlyConnectedDeviceMacAddress;
    // Without an id the model stays `undefined`, so "no model given" remains distinct from an id
    // that has to be looked up.
    this.directlyConnectedDeviceModel = data.directlyConnectedDeviceModel
      ? DeviceModel.fromApiId(data.directlyConnectedDeviceModel)
      : undefined;
    this.directlyConnectedDeviceModelId = data.directlyConnectedDeviceModel;
    this.isUplink = data.isUplink;
    this.isDestinationMirroringPort = data.isDestinationMirroringPort;
    this.memberOfTrunkNumber = data.memberOfTrunkNumber;
  }

  prepareData(): PoeSchedulePortMappingData {
    return {
      portNumber: this.portNumber,
      isPoeScheduleAllowed: this.isPoeScheduleAllowed,
      usePoeSchedule: this.usePoeSchedule,
      directlyConnectedDeviceId: this.directlyConnectedDeviceId,
      directlyConnectedDeviceMacAddress: this.directlyConnectedDeviceMacAddress,
      directlyConnectedDeviceModel: this.directlyConnectedDeviceModelId,
      isUplink: this.isUplink,
      isDestinationMirroringPort: this.isDestinationMirroringPort,
      memberOfTrunkNumber: this.memberOfTrunkNumber,
    };
  }
}

export class PoeScheduleDeviceMapping {
  readonly deviceId: string;
  private readonly poeSchedulePortMappings: PoeSchedulePortMapping[];

  constructor(data: PoeScheduleDeviceMappingData) {
    this.deviceId = data.deviceId;
    this.poeSchedulePortMappings = modelsOf(
      data.poeSchedulePortMappings,
      (mapping) => new PoeSchedulePortMapping(mapping),
    );
  }

  /**
   * Returns the list itself. Callers may set `usePoeSchedule` on its items, and `prepareData` then
   * includes the change.
   */
  getPoeSchedulePortMappings(): PoeSchedulePortMapping[] {
    return this.poeSchedulePortMappings;
  }

  prepareData(): PoeScheduleDeviceMappingData {
    return {
      deviceId: this.deviceId,
      poeSchedulePortMappings: this.poeSchedulePortMappings.map((mapping) => mapping.prepareData()),
    };
  }
}

/** The schedule by which the switches of a site power the devices at their ports, and the ports that follow it. */
export class PoeSchedule {
  readonly schedule: NetworkSchedule;
  readonly poeScheduleDeviceMappings: PoeScheduleDeviceMapping[];

  /**
   * An enabled schedule counts as active even if the record names none. If no schedule is enabled, the page begins with
   * one that is always on.
   */
  constructor(data: PoeScheduleData) {
    // Dropping `none` leaves it to `NetworkSchedule` to find the active schedule from what is
    // enabled. A record with `none` and an enabled simple schedule therefore becomes `simple`.
    const activeSchedule = data.activeSchedule === ScheduleKind.NONE.getApiId() ? undefined : data.activeSchedule;
    this.schedule = new NetworkSchedule({ ...data, activeSchedule });
    // Still `NONE` at this point means that neither schedule is enabled. Only then is the simple
    // schedule replaced, along with any hours it had; doing this earlier could overwrite the hours
    // of an enabled one.
    if (this.schedule.activeSchedule === ScheduleKind.NONE) {
      this.schedule.simpleSchedule = SimpleSchedule.getDefaultAllWeek24HoursSchedule();
    }
    this.poeScheduleDeviceMappings = modelsOf(
      data.poeScheduleDeviceMappings,
      (mapping) => new PoeScheduleDeviceMapping(mapping),
    );
  }

  /**
   * Gives `undefined` if the device id is missing or unknown, or if the device has no mapping for
   * the port. The device has to match first, since port numbers repeat between devices.
   */
  findPortMapping(deviceId: string | undefined, portNumber: number): PoeSchedulePortMapping | undefined {
    return this.poeScheduleDeviceMappings
      .find((mapping) => mapping.deviceId === deviceId)
      ?.getPoeSchedulePortMappings()
      .find((mapping) => mapping.portNumber === portNumber);
  }

  /** Takes over the setting that the user has made at the port itself, if the port can follow the schedule. */
  followPort(deviceId: string | undefined, port: { portNumber: number; usePoeSchedule: boolean }): void {
    const mapping = this.findPortMapping(deviceId, port.portNumber);
    // Covers two cases: no mapping was found, or the port can't follow the schedule. Either way
    // nothing changes and the caller isn't told.
    if (mapping?.isPoeScheduleAllowed) {
      mapping.usePoeSchedule = port.usePoeSchedule;
    }
  }

  /**
   * The mappings come after the spread, so they would win over a field of the same name in the
   * schedule's data.
   */
  prepareData(): PoeScheduleData & { kind: 'poeSchedule' } {
    return {
      kind: 'poeSchedule',
      ...this.schedule.prepareData(),
      poeScheduleDeviceMappings: this.poeScheduleDeviceMappings.map((mapping) => mapping.prepareData()),
    };
  }

  /**
   * The copy has to reach down to the port mappings: they are changed in place, so a clone that
   * shared them would alter the original too.
   */
  clone(): PoeSchedule {
    return cloneOf(this);
  }
}
