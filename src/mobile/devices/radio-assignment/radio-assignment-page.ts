import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { type ViewWillLeave } from '@ionic/angular';
import { EMPTY, merge, type Observable, Subject, throttle, timer } from 'rxjs';
import { type DeviceWirelessNetwork } from '@common/devices/device-wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { cloneOf } from '@common/vocabulary/clone-of';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { writeInTurn } from '@mobile/components/write-in-turn';

const SAVE_PERIOD = 200;

/** The wireless networks that one access point serves. */
@Component({
  selector: 'app-radio-assignment',
  imports: [SharedModule],
  templateUrl: './radio-assignment-page.html',
})
export class RadioAssignmentPage implements ViewWillLeave {
  private readonly inventoryService = inject(InventoryService);

  /** As it was when the page opened: what others change meanwhile moves no switch. */
  private readonly device = this.inventoryService.getCurrentDevice();
  protected readonly devicePath = inject(InventoryNavigationService).getDeviceDetailsPath(this.device?.id ?? '');
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  private readonly wirelessNetworks = signal<readonly DeviceWirelessNetwork[]>(this.device?.wirelessNetworks ?? []);
  /** Who may not change them sees only those that there are. */
  protected readonly shownNetworks = computed(() =>
    this.wirelessNetworks().filter(({ isBoundToAP }) => isBoundToAP || this.isAdministrator),
  );
  /** Whether each network is on all the frequencies that it should be on. */
  protected readonly isRadioBandMappingCompatible = computed(() => {
    const mapping = this.device?.effectiveRadioBandMapping;
    return (
      !mapping ||
      this.wirelessNetworks().every((network) => !network.isBoundToAP || network.isRadioBandMappingCompatible(mapping))
    );
  });

  private readonly changes = new Subject<void>();
  private readonly leaving = new Subject<void>();

  constructor() {
    this.changes
      .pipe(
        throttle(() => merge(timer(SAVE_PERIOD), this.leaving), { leading: true, trailing: true }),
        writeInTurn(() => this.write()),
      )
      .subscribe();
    inject(DestroyRef).onDestroy(() => this.changes.complete());
  }

  ionViewWillLeave(): void {
    this.leaving.next();
  }

  protected onWirelessNetworkChange(changed: DeviceWirelessNetwork, isBoundToAP: boolean): void {
    this.wirelessNetworks.update((networks) =>
      networks.map((network) => (network === changed ? Object.assign(cloneOf(network), { isBoundToAP }) : network)),
    );
    this.changes.next();
  }

  private write(): Observable<unknown> {
    return this.device
      ? this.inventoryService.updateDevice(this.device.id, ({ wirelessNetworks }) => {
          const chosen = new Map(this.wirelessNetworks().map((network) => [network.networkId, network.isBoundToAP]));
          wirelessNetworks.forEach((network) => {
            network.isBoundToAP = chosen.get(network.networkId) ?? network.isBoundToAP;
          });
        })
      : EMPTY;
  }
}
