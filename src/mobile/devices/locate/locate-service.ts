import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { merge, Subject, throttle, timer } from 'rxjs';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';

const SEND_PERIOD_MS = 1000;

/**
 * Switches the locator lights of the selected device, or of the switches in the selected stack. Lights that the user
 * has switched show the user's choice until the cloud has confirmed it. All others show what the cloud reports.
 */
@Injectable()
export class LocateService {
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly inventoryService = inject(InventoryService);
  private readonly siteId = inject(SITE_ID);

  private readonly entityId = this.inventoryService.getCurrentDeviceEntitySummary()?.id;
  /** Keeps the last record after the device was removed. */
  readonly deviceEntity = linkedSignal<Device | DeviceStack | undefined, Device | DeviceStack | undefined>({
    source: () => this.inventoryService.getCurrentDeviceEntitySummary(),
    computation: (entity, previous) => (entity?.id === this.entityId ? entity : previous?.value),
  });
  /** The device itself, or the online members of the stack. */
  readonly devices = computed((): Device[] => {
    const entity = this.deviceEntity();
    return entity?.isStack() ? entity.getOnlineMembers().map(({ device }) => device) : entity ? [entity as Device] : [];
  });
  /** Whether the cloud reports any light as blinking. */
  readonly isLocatorLedActive = computed(() => this.devices().some((device) => device.isLocatorLedActive));

  /** The user's choices that the cloud hasn't confirmed, by device id. */
  private readonly wanted = signal<ReadonlyMap<string, boolean>>(new Map());

  private readonly switches = new Map<string, Subject<void>>();
  private readonly leaving = new Subject<void>();

  constructor() {
    // Sends changes that are still waiting.
    inject(DestroyRef).onDestroy(() => this.leaving.next());
  }

  isOn(device: Device): boolean {
    return this.wanted().get(device.id) ?? device.isLocatorLedActive;
  }

  areAllOn(): boolean {
    return this.devices().every((device) => this.isOn(device));
  }

  onLocateDevice({ id }: Device, isOn: boolean): void {
    this.wanted.update((lights) => new Map(lights).set(id, isOn));
    let toggle = this.switches.get(id);
    if (!toggle) {
      toggle = this.createSwitch(id);
      this.switches.set(id, toggle);
    }
    toggle.next();
  }

  onLocateAllDevices(isOn: boolean): void {
    this.devices().forEach((device) => this.onLocateDevice(device, isOn));
  }

  /** Sends the first change at once. Changes that follow within `SEND_PERIOD_MS` are sent together at its end. */
  private createSwitch(id: string): Subject<void> {
    const toggle = new Subject<void>();
    toggle
      .pipe(throttle(() => merge(timer(SEND_PERIOD_MS), this.leaving), { leading: true, trailing: true }))
      .subscribe(() => this.locateDevice(id));
    return toggle;
  }

  private locateDevice(id: string): void {
    this.inventoryDataSource.setLocatorLED(id, !!this.wanted().get(id), { siteId: this.siteId }).subscribe({
      next: ({ isLocatorLedActive }) => {
        // The user may have switched the light again meanwhile.
        if (this.wanted().get(id) === isLocatorLedActive) {
          this.wanted.update((lights) => new Map([...lights].filter(([each]) => each !== id)));
        }
      },
      // The user has been told. The switch keeps the user's choice.
      error: () => {},
    });
  }
}
