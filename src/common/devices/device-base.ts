import {
  type ApiDeviceModel,
  type ApiDeviceStackRole,
  type ApiDeviceType,
  type ApiLinkType,
} from '@common/vocabulary/api-enums';
import { DeviceModel } from './device-model';
import { DeviceStackRole } from './device-stack-role';
import { DeviceType } from './device-type';
import { LinkType } from '@common/ports/link-type';
import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface DeviceBaseData {
  id?: string;
  macAddress?: string;
  bleMacAddress?: string;
  serialNumber?: string;
  linkType?: ApiLinkType;
  model?: ApiDeviceModel;
  deviceType?: ApiDeviceType;
  snrDB?: number;
  firmwareUpgradeRequired?: boolean;
  deviceStackRole?: ApiDeviceStackRole | null;
}

/** What identifies a device, of the site or found nearby. */
export class DeviceBase {
  static readonly SERIAL_MAX_LENGTH = 17;

  readonly id: string;
  readonly macAddress: MacAddressType;
  readonly bleMacAddress: MacAddressType;
  readonly serialNumber: string;
  readonly linkType: LinkType;
  readonly model: DeviceModel;
  readonly deviceType: DeviceType;
  /** Signal-to-noise ratio. */
  readonly snrDB: number;
  readonly firmwareUpgradeRequired: boolean;
  readonly deviceStackRole?: DeviceStackRole;
  protected ownName?: string | null;

  constructor(data: DeviceBaseData) {
    this.macAddress = new MacAddressType(data.macAddress);
    this.bleMacAddress = new MacAddressType(data.bleMacAddress);
    this.serialNumber = data.serialNumber ?? '';
    this.id = data.id || this.serialNumber || this.macAddress.getValue() || this.bleMacAddress.getValue();
    this.ownName = this.serialNumber || null;
    this.linkType = LinkType.fromApiId(data.linkType);
    this.snrDB = data.snrDB || Number.MAX_VALUE;
    this.firmwareUpgradeRequired = !!data.firmwareUpgradeRequired;
    this.deviceStackRole = DeviceStackRole.fromApiId(data.deviceStackRole);

    const model = DeviceModel.fromApiId(data.model);
    this.deviceType =
      (data.deviceType && DeviceType.fromApiId(data.deviceType)) ??
      (model.hasWirelessCapability ? DeviceType.ACCESS_POINT : DeviceType.SWITCH);
    const isUnknownGateway = this.deviceType === DeviceType.GATEWAY && model === DeviceModel.UNKNOWN;
    this.model = isUnknownGateway ? DeviceModel.ORLEMO : model;
  }

  /**
   * Ignores letter case, but not accents. Doesn't use the phone's language, in which "i" and "I" may be different
   * letters.
   */
  static identifierEquals(text: string | null | undefined, other: string): boolean {
    return !!text && text.localeCompare(other, 'en', { sensitivity: 'accent' }) === 0;
  }

  /** Removes the characters that separate the groups of an identifier on a label or in an e-mail. */
  static joinIdentifier(text: string): string {
    return text.replaceAll(/[\s:\p{Dash}]/gu, '');
  }

  get name(): string {
    return this.ownName ?? this.getDefaultName();
  }

  set name(name: string | null | undefined) {
    this.ownName = name;
  }

  getId(): string {
    return this.id;
  }

  /**
   * Whether the text is the serial number or one of the MAC addresses. It may be typed or scanned, with or without
   * separators.
   */
  isIdentifierEqualTo(text: string): boolean {
    const { joinIdentifier, identifierEquals } = DeviceBase;
    return [this.serialNumber, this.macAddress.getValue(), this.bleMacAddress.getValue()].some((identifier) =>
      identifierEquals(joinIdentifier(identifier), joinIdentifier(text)),
    );
  }

  deviceCompare(other: DeviceBase): number {
    return this.serialNumber.localeCompare(other.serialNumber);
  }

  toString(): string {
    return this.name;
  }

  protected getDefaultName(): string {
    return this.id;
  }
}
