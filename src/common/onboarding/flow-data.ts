import { type NetworkTopology } from '@common/sites/network-topology';
import { type SiteConnectionType } from '@common/sites/site-connection-type';
import { type AvailableDeviceStack } from './available-device-stack';
import { type DiscoveredDevice } from './discovered-device';

/** What the pages that several flows share find in the working data, as far as a flow has it. */
export interface FlowData {
  topology?: NetworkTopology;
  connectionType?: SiteConnectionType;
  /** First all that were found, then those that the user has chosen. */
  devices?: DiscoveredDevice[];
  deviceStacks?: AvailableDeviceStack[];
}
