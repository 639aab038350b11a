/*
 * Models the tie between one access point and a wireless network. It is built either from a stored
 * record or, through `fromDevice`, from a device that is to be bound. `isBoundToNetwork` is the
 * one field that may change afterwards; `prepareData` writes it together with the details of the
 * device.
 */
import { ApiRadioBandMapping, type ApiDeviceModel } from '@common/vocabulary/api-enums';
import { DeviceModel } from '@common/devices/device-model';
import { type RadioBand } from '@common/devices/radio-band';
import { RadioBandMapping } from '@common/devices/radio-band-mapping';

export interface BoundAccessPointData {
  isBoundToNetwork: boolean;
  deviceId: string;
  deviceName: string;
  deviceModel?: ApiDeviceModel;
  radioBandMapping?: ApiRadioBandMapping;
}

/** Whether one access point broadcasts a wireless network. */
export class BoundAccessPoint {
  isBoundToNetwork: boolean;
  readonly deviceId: string;
  readonly deviceName: string;
  readonly deviceModel: DeviceModel;
  /**
   * The id as it came in the record, kept beside `deviceModel` so that `prepareData` writes back
   * the same value without going through the enum.
   */
  private readonly deviceModelId?: ApiDeviceModel;
  readonly radioBandMapping?: RadioBandMapping;

  constructor(data: BoundAccessPointData) {
    this.isBoundToNetwork = data.isBoundToNetwork;
    this.deviceId = data.deviceId;
    this.deviceName = data.deviceName;
    this.deviceModel = DeviceModel.fromApiId(data.deviceModel);
    this.deviceModelId = data.deviceModel;
    this.radioBandMapping = RadioBandMapping.fromStoredApiId(data.radioBandMapping);
  }

  /**
   * Goes through the constructor with a record, so that both ways of creating the model treat the
   * fields alike. The new entry starts as bound.
   */
  static fromDevice(device: {
    id: string;
    name: string;
    model: DeviceModel;
    radioBandMapping?: RadioBandMapping;
  }): BoundAccessPoint {
    return new BoundAccessPoint({
      isBoundToNetwork: true,
      deviceId: device.id,
      deviceName: device.name,
      deviceModel: device.model.getApiId(),
      radioBandMapping: device.radioBandMapping?.getApiId() ?? ApiRadioBandMapping.Type24GhzAnd5Ghz,
    });
  }

  /** If the bands of the access point are unknown, it counts as having all. */
  isRadioBandMappingCompatible(bands: RadioBand[]): boolean {
    return this.radioBandMapping?.isRadioBandMappingCompatible(bands) ?? true;
  }

  /**
   * An undefined model or mapping stays undefined here; no default is filled in on writing.
   */
  prepareData(): BoundAccessPointData {
    return {
      isBoundToNetwork: this.isBoundToNetwork,
      deviceId: this.deviceId,
      deviceName: this.deviceName,
      deviceModel: this.deviceModelId,
      radioBandMapping: this.radioBandMapping?.getApiId(),
    };
  }
}
