import { modelsOf } from '@common/vocabulary/list-reply';
import { WiredNetworkPortMapping, type WiredNetworkPortMappingData } from './wired-network-port-mapping';

export interface DevicePortMappingsData {
  deviceId: string;
  portMappings: WiredNetworkPortMappingData[];
}

/** How the ports of one device carry a wired network. */
export class DevicePortMappings {
  readonly deviceId: string;
  private readonly portMappings: WiredNetworkPortMapping[];

  constructor(data: DevicePortMappingsData) {
    this.deviceId = data.deviceId;
    this.portMappings = modelsOf(data.portMappings, (mapping) => new WiredNetworkPortMapping(mapping));
  }

  /** Returns the list itself, not a copy: changes of its entries change the network. */
  getPortMappings(): WiredNetworkPortMapping[] {
    return this.portMappings;
  }

  getPortMapping(portNumber: number): WiredNetworkPortMapping | undefined {
    return this.portMappings.find((mapping) => mapping.portNumber === portNumber);
  }

  prepareData(): DevicePortMappingsData {
    return { deviceId: this.deviceId, portMappings: this.portMappings.map((mapping) => mapping.prepareData()) };
  }

  copy(): DevicePortMappings {
    return new DevicePortMappings(this.prepareData());
  }
}
