/*
 * Turns the cloud's list of possible replacements for a device into sorted models and picks those
 * that can be offered. ExtendNetworkAvailableDevices builds the AvailableDevice objects, and these
 * read the device, its severity and the reasons. The fields are set once in the constructors, so
 * both methods answer from the state of a single reply.
 */
import { type ApiCompatibilitySeverity, type ApiDeviceCompatibilityReason } from '@common/vocabulary/api-enums';
import { DeviceCompatibility } from './device-compatibility';
import { DeviceCompatibilitySeverity } from './device-compatibility-severity';
import { type DeviceEntity } from '@common/devices/device-entity';
import { DiscoveredDevice, type DiscoveredDeviceData } from './discovered-device';
import { modelsOf } from '@common/vocabulary/list-reply';

export interface AvailableDeviceData {
  device: DiscoveredDeviceData;
  isOnboarded?: boolean;
  deviceCompatibilitySeverity: ApiCompatibilitySeverity;
  deviceCompatibilities?: {
    deviceCompatibilityType: ApiDeviceCompatibilityReason;
    deviceCompatibilitySeverity: ApiCompatibilitySeverity;
  }[];
}

/** A device that might replace another one. */
export class AvailableDevice {
  readonly device: DiscoveredDevice;
  /** Whether it already belongs to a site. */
  readonly isOnboarded: boolean;
  /**
   * A device without a known severity is still offered, because the filter for compatible devices
   * excludes only INCOMPATIBLE.
   */
  readonly compatibilitySeverity?: DeviceCompatibilitySeverity;
  readonly deviceCompatibilities: DeviceCompatibility[];

  constructor(data: AvailableDeviceData) {
    this.device = new DiscoveredDevice(data.device);
    // If the cloud leaves this out, the device counts as one without a site.
    this.isOnboarded = !!data.isOnboarded;
    this.compatibilitySeverity = DeviceCompatibilitySeverity.fromApiId(data.deviceCompatibilitySeverity);
    // Each reason has its own severity, apart from that of the device: an incompatible device can
    // have a reason that is only partially compatible.
    this.deviceCompatibilities = modelsOf(
      data.deviceCompatibilities,
      ({ deviceCompatibilityType, deviceCompatibilitySeverity }) =>
        DeviceCompatibility.fromReason(
          deviceCompatibilityType,
          DeviceCompatibilitySeverity.fromApiId(deviceCompatibilitySeverity),
        ),
    );
  }
}

export interface ExtendNetworkAvailableDevicesData {
  extendNetworkEnabled?: boolean;
  isExtendNetworkOutdoorMesh?: boolean;
  availableDevices?: AvailableDeviceData[];
}

/** The devices that might replace a device of the site, sorted by serial number. */
export class ExtendNetworkAvailableDevices {
  /** Whether the devices of the site are searching for new ones. */
  readonly extendNetworkEnabled: boolean;
  readonly isExtendNetworkOutdoorMesh: boolean;
  readonly availableDevices: AvailableDevice[];

  constructor(data: ExtendNetworkAvailableDevicesData) {
    this.extendNetworkEnabled = !!data.extendNetworkEnabled;
    this.isExtendNetworkOutdoorMesh = !!data.isExtendNetworkOutdoorMesh;
    // Sorted once here. Filtering keeps the order, so the compatible devices come out sorted too.
    this.availableDevices = modelsOf(data.availableDevices, (device) => new AvailableDevice(device)).sort(
      (one, other) => one.device.deviceCompare(other.device),
    );
  }

  /**
   * Partially compatible devices are included. Of A1 (onboarded), a3 (partially compatible) and b2
   * (incompatible), the result is a3 alone, or A1 and a3 if onboarded ones are wanted.
   */
  getCompatibleAvailableDevices(areOnboardedIncluded = false): AvailableDevice[] {
    return this.availableDevices.filter(
      ({ compatibilitySeverity, isOnboarded }) =>
        compatibilitySeverity !== DeviceCompatibilitySeverity.INCOMPATIBLE && (areOnboardedIncluded || !isOnboarded),
    );
  }

  /** New access points are only found while the devices of the site are searching. */
  shouldEnableExtendNetwork(oldDevice: DeviceEntity): boolean {
    // True means that a search still has to be started. It is false for a device without the
    // wireless capability, and for every device once a search is running.
    return !this.extendNetworkEnabled && !!oldDevice.capabilities.wireless;
  }
}
