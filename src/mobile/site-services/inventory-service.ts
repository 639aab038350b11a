import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { SiteTopologyDataSource } from '@common/monitoring/site-topology-data-source';
import { type Device } from '@common/devices/device';
import { DeviceContainer } from '@common/devices/device-container';
import { type DeviceEntity } from '@common/devices/device-entity';
import { type DeviceStack } from '@common/devices/device-stack';
import { DeviceStackContainer } from '@common/devices/device-stack-container';
import { type SiteGraphTopology } from '@common/monitoring/site-graph-topology';
import { type WriteOptions } from '@common/session/rest-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type ListFilter } from '@common/vocabulary/list-filter';
import { untilShown } from '@common/vocabulary/until-shown';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { type NavigationTabItem } from '@mobile/components/navigation-tabs-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  defaultIfEmpty,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  type Observable,
  of,
  skip,
  Subscription,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { GoneNotice } from './gone-notice';
import { leaveWhatHasGone } from './leave-what-has-gone';
import { SITE_ID } from './site-id';

/** How long `readUntil` repeats its read. For some seconds after a command, the cloud may still send old records. */
const LONGEST_READING_MS = 5000;

export enum InventoryTab {
  Topology = 0,
  Devices = 1,
}

export enum InventoryMoreAction {
  RADIO_MANAGEMENT = 0,
  LOOP_PROTECTION = 2,
  POWER_SCHEDULE = 3,
  DNS_SERVERS = 4,
}

/**
 * The devices and stacks of the open site, and the one whose page is open. Reads them again and again between
 * `startPolling` and `stopPolling`. Each read makes new objects. Templates and `computed` that use them are updated by
 * themselves.
 */
@Injectable()
export class InventoryService {
  readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly siteTopologyDataSource = inject(SiteTopologyDataSource);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly goneNotice = inject(GoneNotice);
  private readonly popupService = inject(PopupService);
  private readonly translateService = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly siteId = inject(SITE_ID);
  private readonly sitePath = sitePath(this.siteId);
  private readonly listPath = `${this.sitePath}/tabs/inventory/device-list`;

  /** The text that the topology page shows if there are no devices. */
  readonly textKeyNoDevice = 'devices-list.text-empty-list';
  readonly textKeySiteGettingReady = 'devices-list.text-site-getting-ready';

  private readonly deviceContainer = signal(new DeviceContainer());
  private readonly deviceStackContainer = signal(new DeviceStackContainer({ elements: [] }));
  private readonly isReady = signal(false);
  private readonly heldFilter = signal<ListFilter<Device> | undefined>(undefined);
  private readonly topology = signal<SiteGraphTopology | undefined>(undefined);
  private readonly shownDevices = computed(() => {
    const devices = this.deviceContainer().getSortedDeviceList();
    return this.heldFilter()?.applyFilter(devices) ?? devices;
  });

  private readonly selectedDevice = new BehaviorSubject<Device | undefined>(undefined);
  private readonly selectedDeviceStack = new BehaviorSubject<DeviceStack | undefined>(undefined);
  private readonly currentDevice = toSignal(this.selectedDevice, { requireSync: true });
  private readonly currentDeviceStack = toSignal(this.selectedDeviceStack, { requireSync: true });

  private readonly dataInitialized = new BehaviorSubject(false);
  private polling = Subscription.EMPTY;
  private readingTopology = Subscription.EMPTY;
  private isPaused = false;

  private readonly topNavigationTabs: NavigationTabItem[] = [
    this.toTab(InventoryTab.Devices, 'devices-list.more-actions.devices', 'device-list'),
    this.toTab(InventoryTab.Topology, 'devices-list.more-actions.topology', 'topology'),
  ];

  constructor() {
    leaveWhatHasGone(
      this.inventoryDataSource,
      () => this.deviceContainer().getDeviceList(),
      /\/device-details\/([^/?]+)/,
      this.listPath,
      'gone.device',
    );
    leaveWhatHasGone(
      this.deviceStackDataSource,
      () => this.deviceStackContainer().deviceStackList,
      /\/device-stack-details\/([^/?]+)/,
      this.listPath,
      'gone.stack',
    );
  }

  /** The devices that pass the filter, including the members of stacks. */
  get deviceList(): Device[] {
    return this.shownDevices();
  }

  /**
   * The devices of `deviceList` that aren't in a stack, then all stacks. The records of the stacks tell who their
   * members are, not those of the devices: these are some seconds late, and the device would be missing in the list
   * until then.
   */
  get deviceEntityList(): DeviceEntity[] {
    const stacks = this.deviceStackContainer();
    return [...this.deviceList.filter(({ id }) => !stacks.findStackByDeviceId(id)), ...stacks.deviceStackList];
  }

  get deviceFilter(): ListFilter<Device> | undefined {
    return this.heldFilter();
  }

  /** Whether the devices have been read. */
  get inventoryReady(): boolean {
    return this.isReady();
  }

  get siteGraphTopology(): SiteGraphTopology | undefined {
    return this.deviceList.length > 0 ? this.topology() : undefined;
  }

  /** Emits when the devices have been read. Reads them itself if nothing else does. */
  initialize(): Observable<true> {
    return defer(() => {
      let ownPolling: Subscription | undefined;
      if (!this.dataInitialized.value && this.polling.closed) {
        this.startPolling();
        ownPolling = this.polling;
      }
      return this.getDataInitializedObservable().pipe(
        take(1),
        finalize(() => ownPolling?.unsubscribe()),
      );
    });
  }

  /** Reads the devices and stacks. Afterwards, pages that edit a port begin with the current values. */
  readOnce(): Observable<true> {
    return forkJoin([this.inventoryDataSource.getOnce(), this.deviceStackDataSource.getOnce()]).pipe(
      map(([devices, stacks]) => {
        if (this.polling.closed) {
          this.update(devices, stacks);
        }
        return true;
      }),
    );
  }

  /** Reads the devices until `isShown` returns true, or for some seconds at most. Never fails. */
  readUntil(isShown: () => boolean): Observable<true> {
    return this.readOnce().pipe(
      catchError(() => of(true as const)),
      untilShown(isShown),
      takeUntil(timer(LONGEST_READING_MS)),
      defaultIfEmpty(true as const),
    );
  }

  startPolling(): void {
    this.stopPolling();
    this.polling = combineLatest([
      this.inventoryDataSource.getPeriodicallyNonNull(),
      this.deviceStackDataSource.getPeriodicallyNonNull(),
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([devices, stacks]) => this.update(devices, stacks));
  }

  continuePolling(): void {
    if (this.polling.closed) {
      this.startPolling();
    }
  }

  stopPolling(): void {
    this.isPaused = false;
    this.polling.unsubscribe();
  }

  /** Stops reading while the user is editing, so that new values don't replace the user's. */
  pausePolling(): void {
    this.isPaused ||= !this.polling.closed;
    this.polling.unsubscribe();
  }

  /** Continues only if the pause is still on: `stopPolling` ends it when the user leaves. */
  resumePolling(): void {
    if (this.isPaused) {
      this.startPolling();
    }
  }

  forceRefresh(): void {
    this.dataInitialized.next(false);
    this.inventoryDataSource.forceRefresh();
    this.deviceStackDataSource.forceRefresh();
  }

  setFiltering(deviceFilter: ListFilter<Device>): void {
    this.heldFilter.set(deviceFilter);
    this.inventoryDataSource.forceRefresh(false);
  }

  resetFiltering(): void {
    this.heldFilter.set(undefined);
    this.inventoryDataSource.forceRefresh(false);
  }

  /** Emits each time the data has been read. If it has been read before, also emits at once. */
  getDataInitializedObservable(): Observable<true> {
    return this.dataInitialized.pipe(filter(isTruthy));
  }

  getDeviceContainer(): DeviceContainer {
    return this.deviceContainer();
  }

  getDeviceStackContainer(): DeviceStackContainer {
    return this.deviceStackContainer();
  }

  findDeviceById(id: string | null | undefined): Device | undefined {
    return this.deviceContainer().getEntity(id);
  }

  /**
   * Emits each later selection: undefined if nothing is selected, and a new object for the same device after each read.
   */
  getSelectedDevice(): Observable<Device | undefined> {
    return this.selectedDevice.pipe(skip(1));
  }

  /** Emits the selected stack, and each new object after that. */
  getSelectedDeviceStack(): Observable<DeviceStack> {
    return this.selectedDeviceStack.pipe(filter(isTruthy), distinctUntilChanged());
  }

  getCurrentDevice(): Device | undefined {
    return this.currentDevice();
  }

  getCurrentDeviceStack(): DeviceStack | undefined {
    return this.currentDeviceStack();
  }

  getCurrentDeviceEntitySummary(): Device | DeviceStack | undefined {
    return this.currentDeviceStack() ?? this.currentDevice();
  }

  /** Also selects the stack of the device, or no stack if it has none. */
  setSelectedDevice(device: Device | undefined): void {
    this.selectedDevice.next(device);
    if (device) {
      this.setSelectedDeviceStack(this.deviceStackContainer().findStackByDeviceId(device.id));
    }
  }

  setSelectedDeviceStack(stack: DeviceStack | undefined): void {
    this.selectedDeviceStack.next(stack);
  }

  selectDeviceById(id: string): void {
    const device = this.findDeviceById(id);
    if (device) {
      this.setSelectedDevice(device);
    }
  }

  selectDeviceByStackId(stackId: string): void {
    const stack = this.deviceStackContainer().findStack(stackId);
    if (stack) {
      if (stack.id !== this.selectedDeviceStack.value?.id) {
        this.setSelectedDevice(undefined);
      }
      this.setSelectedDeviceStack(stack);
    }
  }

  /** Writes the changes in a clone of a device. */
  updateDevice(changed: Device, options?: WriteOptions): Observable<Device> {
    return this.inventoryDataSource.update(changed, { ...options, siteId: this.siteId });
  }

  /** Like `updateDevice`, but for the settings of the stack itself. Those of its members belong to the devices. */
  updateDeviceStack(changed: DeviceStack, options?: WriteOptions): Observable<DeviceStack> {
    return this.deviceStackDataSource.update(changed, { ...options, siteId: this.siteId });
  }

  /** For the guard of a page about a device or stack that doesn't exist any more. */
  tellGone(messageKey: string): void {
    void this.goneNotice.showAtLink(this.listPath, messageKey);
  }

  getTopNavigationTabs(): NavigationTabItem[] {
    return this.topNavigationTabs;
  }

  /** The menu with the settings for all devices. Empty for operators. */
  getDeviceListMoreOptionItems(): MoreMenuItem<InventoryMoreAction>[] {
    if (!this.selectedSiteService.isUserAdministratorOnSite()) {
      return [];
    }
    const { isRadioManagementSupported, isRstpSupported, isPoeScheduleSupported, isDnsServersSupported } =
      this.capabilitiesService;
    const items: [boolean, InventoryMoreAction, string][] = [
      [isRadioManagementSupported, InventoryMoreAction.RADIO_MANAGEMENT, 'radio-management'],
      [isRstpSupported, InventoryMoreAction.LOOP_PROTECTION, 'loop-protection'],
      [isPoeScheduleSupported, InventoryMoreAction.POWER_SCHEDULE, 'power-schedule'],
      [isDnsServersSupported, InventoryMoreAction.DNS_SERVERS, 'dns-servers'],
    ];
    return items
      .filter(([isSupported]) => isSupported)
      .map(([, id, name]) => ({
        id,
        label: this.translateService.instant(`devices-list.more-actions.${name}`),
        route: `${this.sitePath}/inventory/${name}`,
      }));
  }

  async onMoreActions(items: MoreMenuItem<InventoryMoreAction>[], event: Event): Promise<void> {
    await this.popupService.choose(event, items);
  }

  private update(devices: DeviceContainer, stacks: DeviceStackContainer): void {
    const areDevicesNew = devices !== this.deviceContainer();
    this.deviceContainer.set(devices);
    this.deviceStackContainer.set(stacks);
    this.isReady.set(true);

    const device = this.selectedDevice.value;
    const stack = this.selectedDeviceStack.value;
    if (device) {
      this.selectDeviceById(device.id);
    } else if (stack) {
      this.selectDeviceByStackId(stack.id);
    }
    // The topology is as large as the list of devices, so it is only read when there are new devices.
    if (areDevicesNew && this.deviceList.length > 0 && this.readingTopology.closed) {
      this.readTopology();
    }
    this.dataInitialized.next(true);
  }

  private readTopology(): void {
    this.readingTopology = this.siteTopologyDataSource
      .getOnce()
      .pipe(
        // Keeps the old topology.
        catchError(() => EMPTY),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((topology) => {
        this.topology.set(topology);
        if (this.dataInitialized.value) {
          this.dataInitialized.next(true);
        }
      });
  }

  private toTab(tab: InventoryTab, textKey: string, page: string): NavigationTabItem {
    return {
      id: `${tab}`,
      text: this.translateService.instant(textKey),
      route: `${this.sitePath}/tabs/inventory/${page}`,
    };
  }
}
