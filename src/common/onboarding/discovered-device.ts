import { BleTroubleshootingState } from './ble-troubleshooting-state';
import { DeviceBase, type DeviceBaseData } from '@common/devices/device-base';
import { MacAddressType } from '@common/vocabulary/mac-address-type';

export interface DiscoveredDeviceData extends DeviceBaseData {
  bleRssi?: number | null;
  bleMajor?: number | null;
  bleMinor?: number | null;
  uptime?: number;
}

/** What the cloud needs to recognise a device. */
export interface DetectedDeviceData {
  bleMacAddress: string;
  bleRssi: number;
  macAddress: string;
  serialNumber: string;
}

/**
 * A device that belongs to no site yet. It was found by Bluetooth or by the devices of a site, or the user has typed or
 * scanned it.
 */
export class DiscoveredDevice extends DeviceBase {
  readonly bleRSSI: number;
  readonly bleMajor: number;
  readonly bleMinor: number;
  readonly uptime?: number;

  constructor(data: DiscoveredDeviceData) {
    super(data);
    this.bleRSSI = data.bleRssi ?? 0;
    this.bleMajor = data.bleMajor ?? 0;
    this.bleMinor = data.bleMinor ?? 0;
    this.uptime = data.uptime;
  }

  /** `text`: a MAC address or a serial number, typed or scanned. */
  static fromIdentifier(text: string): DiscoveredDevice | undefined {
    const identifier = DeviceBase.joinIdentifier(text).toLowerCase();
    const macAddress = (
      MacAddressType.fromString(text.trim().toLowerCase()) ?? MacAddressType.fromString(identifier)
    )?.getValue();
    if (macAddress) {
      return new DiscoveredDevice({ macAddress, bleMacAddress: macAddress });
    }
    const isSerialNumber = /^[a-z0-9]+$/.test(identifier) && identifier.length <= DeviceBase.SERIAL_MAX_LENGTH;
    return isSerialNumber ? new DiscoveredDevice({ serialNumber: identifier }) : undefined;
  }

  /** The device with the strongest signal comes first. */
  compareBle(other: DiscoveredDevice | undefined): number {
    return other ? other.bleRSSI - this.bleRSSI : -1;
  }

  isOnboarded(): boolean {
    return BleTroubleshootingState.isOnboarded(this.bleMinor);
  }

  isMeshPoint(): boolean {
    return BleTroubleshootingState.isMeshPoint(this.bleMinor);
  }

  getBleTroubleshootingState(): BleTroubleshootingState {
    return BleTroubleshootingState.fromBleMinorValue(this.bleMinor);
  }

  hasBleTroubleshootingIssueDetected(): boolean {
    return this.getBleTroubleshootingState() !== BleTroubleshootingState.CONNECTED_TO_CLOUD;
  }

  prepareData(): DetectedDeviceData {
    return {
      bleMacAddress: this.bleMacAddress.getValue(),
      bleRssi: this.bleRSSI,
      macAddress: this.macAddress.getValue(),
      serialNumber: this.serialNumber,
    };
  }
}
