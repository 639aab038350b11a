/*
 * Lets the user bind wireless networks to an access point and saves the changes in the background.
 * Choices are collected in switched and laid over the latest device record in changedDevice, which
 * supplies both the list on the page and the record to write. Each choice also triggers changes,
 * which is throttled before write() runs. Leaving the page ends the waiting period early, so that
 * the last choice is saved without delay.
 */
import { Component, computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { type ViewWillLeave } from '@ionic/angular';
import { merge, type Observable, Subject, tap, throttle, timer } from 'rxjs';
import { type Device } from '@common/devices/device';
import { type DeviceWirelessNetwork } from '@common/devices/device-wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { writeInTurn } from '@mobile/components/write-in-turn';

const SAVE_PERIOD_MS = 200;

/** Chooses the wireless networks that an access point provides. */
@Component({
  selector: 'app-radio-assignment',
  imports: [SharedModule],
  templateUrl: './radio-assignment-page.html',
})
export class RadioAssignmentPage implements ViewWillLeave {
  private readonly inventoryService = inject(InventoryService);

  private readonly openedDevice = this.inventoryService.getCurrentDevice();
  /** Keeps the last record after the device was removed. */
  private readonly device = linkedSignal<Device | undefined, Device | undefined>({
    // Looks the device up by id again whenever the inventory changes, so changes made elsewhere
    // appear under the user's own.
    source: () => this.inventoryService.findDeviceById(this.openedDevice?.id),
    computation: (device, previous) => device ?? previous?.value ?? this.openedDevice,
  });
  protected readonly devicePath = inject(InventoryNavigationService).getDeviceDetailsPath(this.openedDevice?.id ?? '');
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  /** The user's changes that aren't written yet, by network id. If a write fails, the next one contains them, too. */
  private readonly switched = signal<ReadonlyMap<string, boolean>>(new Map());
  /**
   * Works on a clone, because the loop writes into the networks and the inventory's record must
   * not show unsaved choices. With ??, a choice of false counts, too, and networks that weren't
   * switched keep their recorded state.
   */
  private readonly changedDevice = computed(() => {
    const device = this.device()?.clone();
    device?.wirelessNetworks.forEach((network) => {
      network.isBoundToAP = this.switched().get(network.networkId) ?? network.isBoundToAP;
    });
    return device;
  });
  private readonly wirelessNetworks = computed(() => this.changedDevice()?.wirelessNetworks ?? []);
  /** Users who can't change the networks see only those that are active on the device. */
  protected readonly shownNetworks = computed(() =>
    this.wirelessNetworks().filter(({ isBoundToAP }) => isBoundToAP || this.isAdministrator),
  );
  /** Whether each network can use all its frequency bands on this device. */
  protected readonly isRadioBandMappingCompatible = computed(() => {
    // Networks that aren't bound to the device can't conflict, and without a known mapping there
    // is nothing to warn about.
    const mapping = this.device()?.effectiveRadioBandMapping;
    return (
      !mapping ||
      this.wirelessNetworks().every((network) => !network.isBoundToAP || network.isRadioBandMappingCompatible(mapping))
    );
  });

  private readonly changes = new Subject<void>();
  private readonly leaving = new Subject<void>();

  constructor() {
    // A first change is written at once. If others follow after 50 ms and 120 ms, they are written
    // together at 200 ms.
    this.changes
      .pipe(
        throttle(() => merge(timer(SAVE_PERIOD_MS), this.leaving), { leading: true, trailing: true }),
        writeInTurn(() => this.write()),
      )
      .subscribe();
    // Completing, rather than unsubscribing, still lets throttle pass on a change that is waiting.
    inject(DestroyRef).onDestroy(() => this.changes.complete());
  }

  /**
   * Ionic can keep a page alive after leaving it, so waiting changes aren't left to the
   * destruction of the page.
   */
  ionViewWillLeave(): void {
    this.leaving.next();
  }

  protected onWirelessNetworkChange({ networkId }: DeviceWirelessNetwork, isBoundToAP: boolean): void {
    // The choice must be stored before the trigger, because throttle passes a first change on
    // synchronously and write() reads switched.
    this.switched.update((switched) => new Map([...switched, [networkId, isBoundToAP]]));
    this.changes.next();
  }

  private write(): Observable<unknown> {
    // Remembers what this request contains. If a network is sent as true and switched to false
    // before the answer, the two values differ and the choice stays for the next write. Equal
    // entries are dropped. After a failure tap doesn't run, so all of them stay.
    const written = this.switched();
    const isWaiting = ([id, isBoundToAP]: [string, boolean]) => written.get(id) !== isBoundToAP;
    return this.inventoryService
      .updateDevice(this.changedDevice()!, { inBackground: true })
      .pipe(tap(() => this.switched.update((switched) => new Map([...switched].filter(isWaiting)))));
  }
}
