import { type ApiDeviceIgnoredReason } from '@common/vocabulary/api-enums';
import { DeviceIgnoredReason } from './device-ignored-reason';
import { DiscoveredDevice, type DiscoveredDeviceData } from './discovered-device';

/** A device that was found but can't be added. */
export class IgnoredDevice extends DiscoveredDevice {
  readonly ignoredReason: DeviceIgnoredReason;

  constructor(data: DiscoveredDeviceData, reason: ApiDeviceIgnoredReason) {
    super(data);
    this.ignoredReason = DeviceIgnoredReason.fromApiId(reason);
  }

  /** False if the app has no text for the reason: the device isn't shown then. */
  hasReasonToShow(): boolean {
    return this.ignoredReason !== DeviceIgnoredReason.DEVICE_NOT_FOUND;
  }
}
