import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { type AvailableDeviceStack } from './available-device-stack';
import { type DiscoveredDevice } from './discovered-device';
import { type FlowData } from './flow-data';

/** What is gathered while new devices join a site. */
export class ExtendNetworkCacheData implements FlowData {
  readonly topology = NetworkTopology.WIRELESS_AND_WIRED;
  readonly connectionType = SiteConnectionType.PRIVATE;
  /** First all that were found, then those that the user has chosen. */
  devices: DiscoveredDevice[] = [];
  deviceStacks: AvailableDeviceStack[] = [];
  /** The chosen ones, as the site has them. */
  addedDevices: (Device | DeviceStack)[] = [];
  /** The chosen ones belong to the site, though they may not have come up. */
  hasJoined = false;
  /** Outdoor devices may join over the air. */
  shouldExtendOutdoor = false;
  /** The devices of the site look for new ones. Without any that is up, the phone does. */
  isInternalSearch = false;

  hasWirelessDevices(): boolean {
    return this.devices.some(({ model }) => model.hasWirelessCapability);
  }
}
