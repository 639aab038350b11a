import { type NetworkTopology } from '@common/sites/network-topology';
import { type SiteConnectionType } from '@common/sites/site-connection-type';
import { type AvailableDeviceStack } from './available-device-stack';
import { type DiscoveredDevice } from './discovered-device';

/** The data of a flow that pages shared by several flows use. Not every flow has all of it. */
export interface FlowData {
  topology?: NetworkTopology;
  connectionType?: SiteConnectionType;
  /** First all devices that were found. After the user's choice, only the chosen ones. */
  devices?: DiscoveredDevice[];
  deviceStacks?: AvailableDeviceStack[];
}
