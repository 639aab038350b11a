/*
 * Polls a simulated site and turns the answers into signals from which the port views are fed. The
 * inventory keeps being renewed, and the devices picked from it by model or by name follow each
 * answer. Networks and the power schedule are read once. Until the first answers arrive, the
 * values derived from them are empty or undefined, so the template has to cope with that.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { type Device } from '@common/devices/device';
import { DeviceContainer } from '@common/devices/device-container';
import { DeviceStackContainer } from '@common/devices/device-stack-container';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { WiredNetworkContainer } from '@common/networks/wired-network-container';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { PoeSchedule } from '@common/ports/poe-schedule';
import { type SegmentOption } from '@mobile/components/forms/input-segment-select-component';
import { SharedModule } from '@mobile/components/shared-module';
import { first } from 'rxjs';
import { pollSimulatedSite } from './simulated-site';

/** The ports of the devices on the owner's site, in all display modes. */
@Component({
  selector: 'app-gallery-ports',
  imports: [SharedModule],
  providers: [
    {
      provide: DeviceStackDataSource,
      useValue: { getPeriodicallyNonNull: () => pollSimulatedSite('deviceStacks', DeviceStackContainer) },
    },
    InventoryFormatterService,
  ],
  templateUrl: './gallery-ports.html',
})
export class GalleryPorts {
  /**
   * Templates reach only members of the class, so the imported type is repeated as a field.
   */
  protected readonly EthernetPortVisual = EthernetPortVisual;
  protected readonly visuals: SegmentOption[] = [
    { value: EthernetPortVisual.STATUS, label: 'EthernetPortVisual.STATUS.str' },
    { value: EthernetPortVisual.NETWORK, label: 'EthernetPortVisual.NETWORK.str' },
    { value: EthernetPortVisual.LINK_AGG, label: 'EthernetPortVisual.LINK_AGG.str' },
  ];
  protected readonly portVisual = signal(EthernetPortVisual.STATUS);
  /**
   * Non-nullable, so a reset gives the empty list again instead of null.
   */
  protected readonly members = new FormControl<number[]>([], { nonNullable: true });
  protected readonly sources = signal([7, 8]);

  private readonly inventory = toSignal(pollSimulatedSite('inventory', DeviceContainer));
  /**
   * The formatter is listed in this component's providers, so its instance is created here and
   * resolves the stack data source to the simulated one. An instance from a parent injector
   * wouldn't see that replacement.
   */
  protected readonly stacks = toSignal(inject(InventoryFormatterService).initSiteSubscription());
  /**
   * Ends the polling after one answer, so the network stays the same object while the page is
   * open.
   */
  private readonly networks = toSignal(pollSimulatedSite('wiredNetworks', WiredNetworkContainer).pipe(first()));
  protected readonly schedule = toSignal(pollSimulatedSite('poeSchedule', PoeSchedule).pipe(first()));

  /** One device of each model. Those with the most ports come first. */
  protected readonly devices = computed(() => {
    const devices = this.inventory()?.getDeviceList() ?? [];
    // A later device of a model replaces an earlier one in the map but keeps its place. With the
    // models A, B, A, the second A and B remain. Models with equally many ports stay in that
    // order, since the sort is stable.
    return [...new Map(devices.map((device) => [device.model, device])).values()].sort(
      (one, other) => other.ethernetPorts.length - one.ethernetPorts.length,
    );
  });
  /**
   * The second network, or undefined if the site has fewer than two.
   */
  protected readonly network = computed(() => this.networks()?.getNetworks()[1]);
  protected readonly groundFloor = computed(() => this.find('Ground floor'));
  /**
   * The order is that of the names here, not of the inventory. A name that isn't found adds
   * nothing, so the list may be shorter than three but has no gaps.
   */
  protected readonly stackMembers = computed(() =>
    ['Server room top', 'Server room middle', 'Server room bottom'].flatMap((name) => this.find(name) ?? []),
  );

  /**
   * Needs the exact name and takes the first match. Since it reads the inventory signal, the
   * computed values that call it are updated with each answer.
   */
  private find(name: string): Device | undefined {
    return this.inventory()
      ?.getDeviceList()
      .find((device) => device.name === name);
  }
}
