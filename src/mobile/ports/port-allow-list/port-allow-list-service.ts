import { computed, Injectable, linkedSignal, signal } from '@angular/core';
import { type DeviceDetails } from '@common/devices/device-details';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type TrunkPort } from '@common/ports/trunk-port';

interface PortAllowListData {
  deviceDetails: DeviceDetails;
  virtualPort: EthernetPort | TrunkPort;
}

/**
 * The allow list of a port or link aggregation, shared by the pages about it. The page that shows the clients at the
 * port updates it.
 */
@Injectable()
export class PortAllowListService {
  private readonly data = signal<PortAllowListData | undefined>(undefined);

  readonly deviceDetails = computed(() => this.data()?.deviceDetails);
  readonly allowList = linkedSignal(() => {
    const data = this.data();
    return data?.deviceDetails.getAllowList(data.virtualPort);
  });

  setData(deviceDetails: DeviceDetails, virtualPort: EthernetPort | TrunkPort): void {
    this.data.set({ deviceDetails, virtualPort });
  }

  hasListOf(deviceId: string | undefined, virtualPort: EthernetPort | TrunkPort | undefined): boolean {
    const data = this.data();
    return (
      !!this.allowList() &&
      data?.deviceDetails.id === deviceId &&
      data?.virtualPort.constructor === virtualPort?.constructor &&
      data?.virtualPort.defaultName === virtualPort?.defaultName
    );
  }
}
