/*
 * Lets the user choose switch ports for a wired network. It loads the inventory and the device
 * stacks once, keeps the devices that can switch, and passes both to the template as signals.
 * WiredNetworkService is the editor service that the class supplies to its base.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { forkJoin } from 'rxjs';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { type WiredNetwork } from '@common/networks/wired-network';
import { NetworkAssignmentPortViewComponent } from '@mobile/components/ports/network-assignment-port-view-component';
import { SwitchChooserComponent } from '@mobile/components/ports/switch-chooser-component';
import { SharedModule } from '@mobile/components/shared-module';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Chooses the switch ports that belong to a wired network. */
@Component({
  selector: 'app-network-assignment',
  imports: [NetworkAssignmentPortViewComponent, SharedModule, SwitchChooserComponent],
  templateUrl: './network-assignment-page.html',
})
export class NetworkAssignmentPage extends NetworkSubPageBase<WiredNetwork> {
  protected readonly networkBaseService = inject(WiredNetworkService);

  protected readonly isLoading = signal(true);
  /** The devices with switch ports. */
  protected readonly devices = signal<Device[]>([]);
  protected readonly deviceStackList = signal<DeviceStack[]>([]);

  constructor() {
    super();
    // forkJoin emits once, after both sources have completed, so the template never gets the
    // devices without their stacks. inject and takeUntilDestroyed without an argument need the
    // injection context of the constructor.
    forkJoin([inject(InventoryDataSource).getFirstAnswer(), inject(DeviceStackDataSource).getFirstAnswer()])
      .pipe(takeUntilDestroyed())
      .subscribe(([inventory, { deviceStackList }]) => {
        // The three signals are set in one synchronous run, so no rendering happens between the
        // end of loading and the arrival of the devices.
        this.isLoading.set(false);
        this.devices.set(inventory.getDeviceList().filter(({ model }) => model.hasSwitchingCapability));
        this.deviceStackList.set(deviceStackList);
      });
  }
}
