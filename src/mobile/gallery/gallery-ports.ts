import { Component, computed, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DeviceContainer } from '@common/devices/device-container';
import { DeviceStackContainer } from '@common/devices/device-stack-container';
import { WiredNetworkContainer } from '@common/networks/wired-network-container';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { type SegmentOption } from '@mobile/components/forms/input-segment-select-component';
import { SharedModule } from '@mobile/components/shared-module';
import { pollSimulatedSite } from './simulated-site';

/** The faceplates of the owner's site, as they are now. */
@Component({
  selector: 'app-gallery-ports',
  imports: [SharedModule],
  templateUrl: './gallery-ports.html',
})
export class GalleryPorts {
  protected readonly EthernetPortVisual = EthernetPortVisual;
  protected readonly visuals: SegmentOption[] = [
    { value: EthernetPortVisual.STATUS, label: 'EthernetPortVisual.STATUS.str' },
    { value: EthernetPortVisual.NETWORK, label: 'EthernetPortVisual.NETWORK.str' },
    { value: EthernetPortVisual.LINK_AGG, label: 'EthernetPortVisual.LINK_AGG.str' },
  ];
  protected readonly portVisual = signal(EthernetPortVisual.STATUS);

  private readonly inventory = toSignal(pollSimulatedSite('inventory', DeviceContainer));
  private readonly stacks = toSignal(pollSimulatedSite('deviceStacks', DeviceStackContainer));
  private readonly networks = toSignal(pollSimulatedSite('wiredNetworks', WiredNetworkContainer));

  /** One of each model, the largest first. */
  protected readonly devices = computed(() => {
    const devices = (this.inventory()?.getDeviceList() ?? []).filter((device) => device.hasPorts);
    return [...new Map(devices.map((device) => [device.model, device])).values()]
      .sort((one, other) => other.ethernetPorts.length - one.ethernetPorts.length)
      .map((device) => ({ device, deviceStack: this.stacks()?.findStack(device.deviceStackId) }));
  });
  protected readonly network = computed(() => this.networks()?.getNetworks()[1]);
}
