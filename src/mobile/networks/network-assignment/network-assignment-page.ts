import { afterNextRender, Component, computed, inject, Injector, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, finalize, forkJoin } from 'rxjs';
import { type Device } from '@common/devices/device';
import { type DeviceEntity } from '@common/devices/device-entity';
import { type DeviceStack } from '@common/devices/device-stack';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { type WiredNetwork } from '@common/networks/wired-network';
import { NetworkAssignmentPortViewComponent } from '@mobile/components/ports/network-assignment-port-view-component';
import { SharedModule } from '@mobile/components/shared-module';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Which ports of the switches carry a wired network. */
@Component({
  selector: 'app-network-assignment',
  imports: [NetworkAssignmentPortViewComponent, SharedModule],
  templateUrl: './network-assignment-page.html',
  styleUrl: './network-assignment-page.scss',
})
export class NetworkAssignmentPage extends NetworkSubPageBase<WiredNetwork> {
  protected readonly networkBaseService = inject(WiredNetworkService);
  private readonly injector = inject(Injector);

  protected readonly isLoading = signal(true);
  /** Those that can switch. */
  protected readonly devices = signal<Device[]>([]);
  private readonly deviceStackList = signal<DeviceStack[]>([]);
  protected readonly deviceEntities = computed<DeviceEntity[]>(() => [
    ...this.devices().filter(({ deviceStackId }) => !deviceStackId),
    ...this.deviceStackList(),
  ]);
  /** The one whose ports show. */
  protected readonly selectedDeviceEntity = linkedSignal(() => this.deviceEntities().at(0));
  protected readonly selectedDevices = computed(() => {
    const id = this.selectedDeviceEntity()?.id;
    const rankOf = ({ deviceStackRole }: Device) => deviceStackRole?.getMemberItem().sortRank ?? Infinity;
    return this.devices()
      .filter((device) => id && [device.id, device.deviceStackId].includes(id))
      .sort((one, other) => rankOf(one) - rankOf(other));
  });

  constructor() {
    super();
    forkJoin([inject(InventoryDataSource).getOnce(), inject(DeviceStackDataSource).getOnce()])
      .pipe(
        catchError(() => EMPTY),
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe(([inventory, { deviceStackList }]) => {
        this.devices.set(inventory.getDeviceList().filter(({ model }) => model.hasSwitchingCapability));
        this.deviceStackList.set(deviceStackList);
      });
  }

  /** The one that closes may take this one out of sight. */
  protected onDeviceSelect(entity: DeviceEntity, row: HTMLElement): void {
    this.selectedDeviceEntity.set(entity);
    afterNextRender(() => row.scrollIntoView({ block: 'nearest' }), { injector: this.injector });
  }
}
