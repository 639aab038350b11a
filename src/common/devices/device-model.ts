/*
 * Turns the table of device models into enum members whose getters tell what a model can do and
 * how its ports are drawn. Flags and counts that an item lacks come out as false and 0, so callers
 * need no checks of their own. Static fields are set from top to bottom, so the list of members
 * has to stay above the constants that are taken from it.
 */
import { BaseEnum } from '@common/vocabulary/base-enum';
import { type DeviceModelItem, KNOWN_MODELS, type PortLabel, UNKNOWN_MODEL } from './device-models';

/** The model of a device. `device-models.ts` has the models with their features. */
export class DeviceModel extends BaseEnum<DeviceModelItem> {
  static readonly members: DeviceModel[] = [UNKNOWN_MODEL, ...KNOWN_MODELS].map((item) => new DeviceModel(item));
  /**
   * UNKNOWN_MODEL is put in front of the known models, so index 0 is the unknown one. It has to
   * stay first there.
   */
  static readonly UNKNOWN = this.members[0];
  static readonly fallback = this.UNKNOWN;

  // Models for which the app has special rules
  static readonly ELVARO = this.fromApiId('ELVARO');
  static readonly OSSALIN = this.fromApiId('OSSALIN');
  static readonly ORLEMO = this.fromApiId('orlemo');

  get isOutdoor(): boolean {
    return !!this.memberItem.isOutdoor;
  }

  get hasWirelessCapability(): boolean {
    return !!this.memberItem.hasWirelessCapability;
  }

  get hasSwitchingCapability(): boolean {
    return !!this.memberItem.hasSwitchingCapability;
  }

  get ethernetPortsCount(): number {
    return this.memberItem.ethernetPortsCount ?? 0;
  }

  get ethernetPortsGroupCount(): number {
    return this.memberItem.ethernetPortsGroupTemplates.length;
  }

  get trunkPortsCount(): number {
    return this.memberItem.trunkPortsCount ?? 0;
  }

  get portsPerTrunkCount(): number {
    return this.memberItem.portsPerTrunkCount ?? 0;
  }

  get sfpPortHideSeparator(): boolean {
    return !!this.memberItem.sfpPortHideSeparator;
  }

  /**
   * Labels are stored from index 0, whereas ports count from 0 or 1. ELVARO starts at port 0, so
   * its port 3 reads index 3, the label of e3. A model without labels, or a number outside the
   * list, gives undefined.
   */
  getPrintedPortLabel(portNumber: number): PortLabel | undefined {
    return this.memberItem.labels?.[portNumber - this.memberItem.firstPortNumber];
  }

  getStrShort(): string {
    return this.memberItem.strShort;
  }

  getVersion(): string {
    return this.memberItem.version;
  }

  getAddedIcon(): string {
    return this.memberItem.iconAddedDevice;
  }

  getReplacementIcon(): string {
    return this.memberItem.iconReplacement;
  }

  getPoeDeviceIcon(): string {
    return this.memberItem.iconPoeDevice;
  }
}
