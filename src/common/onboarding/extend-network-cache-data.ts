import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { type AvailableDeviceStack } from './available-device-stack';
import { type DiscoveredDevice } from './discovered-device';
import { type FlowData } from './flow-data';

/** The data that the pages of the flow share while new devices are added to a site. */
export class ExtendNetworkCacheData implements FlowData {
  readonly topology = NetworkTopology.WIRELESS_AND_WIRED;
  readonly connectionType = SiteConnectionType.PRIVATE;
  /** First all devices that were found. After the user's choice, only the chosen ones. */
  devices: DiscoveredDevice[] = [];
  deviceStacks: AvailableDeviceStack[] = [];
  /** The chosen devices and stacks, as the site has them once they have been added. */
  addedDevices: (Device | DeviceStack)[] = [];
  /** Whether the chosen devices belong to the site. They may not have started yet. */
  hasJoined = false;
  /** Whether outdoor devices can be added without a cable. */
  shouldExtendOutdoor = false;
  /** Whether the devices of the site are searching for new ones. If none of them is up, the phone searches. */
  isInternalSearch = false;

  hasWirelessDevices(): boolean {
    return this.devices.some(({ model }) => model.hasWirelessCapability);
  }
}
