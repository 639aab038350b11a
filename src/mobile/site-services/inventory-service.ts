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
  repeat,
  skip,
  Subscription,
  take,
  takeLast,
  takeUntil,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { GoneNotice } from './gone-notice';
import { leaveWhatHasGone } from './leave-what-has-gone';
import { SITE_ID } from './site-id';

/** The cloud may show some seconds later what it has done. */
const LONGEST_WAIT_MS = 5000;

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
 * The devices and stacks of the open site, polled between `startPolling` and `stopPolling`, and the one that is looked
 * at. Every poll brings fresh objects; what is held rests on signals, so templates and `computed` follow it.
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

  /** What the topology shows in place of a graph. */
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
      () => this.deviceContainer().getDeviceList(),
      /\/device-details\/([^/?]+)/,
      () => this.leaveGone('gone.device'),
    );
    leaveWhatHasGone(
      () => this.deviceStackContainer().deviceStackList,
      /\/device-stack-details\/([^/?]+)/,
      () => this.leaveGone('gone.stack'),
    );
  }

  /** Members of stacks included; only those that pass the filter. */
  get deviceList(): Device[] {
    return this.shownDevices();
  }

  /**
   * The devices of `deviceList` outside of stacks, then every stack. Only the stacks tell who is in them: a device may learn
   * some seconds later that its stack is new or gone, and must not be missing until then.
   */
  get deviceEntityList(): DeviceEntity[] {
    const stacks = this.deviceStackContainer();
    return [...this.deviceList.filter(({ id }) => !stacks.findStackByDeviceId(id)), ...stacks.deviceStackList];
  }

  get deviceFilter(): ListFilter<Device> | undefined {
    return this.heldFilter();
  }

  /** Whether the cloud has answered yet. */
  get inventoryReady(): boolean {
    return this.isReady();
  }

  get siteGraphTopology(): SiteGraphTopology | undefined {
    return this.deviceList.length > 0 ? this.topology() : undefined;
  }

  /** Waits for the first answer; polls for it if nobody does. */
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

  /** What is held is then as the cloud has it: whoever edits a port begins with that. */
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

  /** Reads the devices until they show what a command has done, or until that takes too long. It never fails. */
  readUntil(isShown: () => boolean): Observable<true> {
    return this.readOnce().pipe(
      catchError(() => of(true as const)),
      repeat({ delay: 1000 }),
      takeWhile(() => !isShown(), true),
      takeUntil(timer(LONGEST_WAIT_MS)),
      takeLast(1),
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

  /** Keeps what is shown as it is while the user changes it. */
  pausePolling(): void {
    this.isPaused ||= !this.polling.closed;
    this.polling.unsubscribe();
  }

  /** Nothing is polled again when the user has left meanwhile. */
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
    this.inventoryDataSource.forceRefresh();
  }

  resetFiltering(): void {
    this.heldFilter.set(undefined);
    this.inventoryDataSource.forceRefresh();
  }

  /** Emits at once when there is data, and whenever some has arrived. */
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

  /** Every later selection, also of none; each poll selects the fresh object. */
  getSelectedDevice(): Observable<Device | undefined> {
    return this.selectedDevice.pipe(skip(1));
  }

  /** The selected stack, then every other object selected. */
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

  /** A device brings its stack with it, or none. */
  setSelectedDevice(device: Device | undefined): void {
    this.selectedDevice.next(device);
    if (device) {
      this.setSelectedDeviceStack(
        device.deviceStackId ? this.deviceStackContainer().findStack(device.deviceStackId) : undefined,
      );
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

  /** Writes what was changed in a clone of a device, and shows the answer at once. */
  updateDevice(changed: Device, options?: WriteOptions): Observable<Device> {
    return this.inventoryDataSource.update(changed, { ...options, siteId: this.siteId }).pipe(
      tap((device) => {
        this.deviceContainer.update((devices) => devices.withDevice(device));
        if (this.selectedDevice.value?.id === device.id) {
          this.setSelectedDevice(device);
        }
      }),
    );
  }

  /** The same for what belongs to a stack itself; its members are devices. */
  updateDeviceStack(changed: DeviceStack, options?: WriteOptions): Observable<DeviceStack> {
    return this.deviceStackDataSource.update(changed, { ...options, siteId: this.siteId }).pipe(
      tap((stack) => {
        this.deviceStackContainer.update((stacks) => stacks.withStack(stack));
        if (this.selectedDeviceStack.value?.id === stack.id) {
          this.setSelectedDeviceStack(stack);
        }
      }),
    );
  }

  /** For who wants to see a device or a stack that is no longer there. */
  leaveGone(messageKey: string): void {
    void this.goneNotice.showOn(`${this.sitePath}/tabs/inventory/device-list`, messageKey);
  }

  getTopNavigationTabs(): NavigationTabItem[] {
    return this.topNavigationTabs;
  }

  /** The settings that concern all devices, for administrators. */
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
    // It is as large as the devices, so it isn't read more often than they are.
    if (areDevicesNew && this.deviceList.length > 0 && this.readingTopology.closed) {
      this.readTopology();
    }
    this.dataInitialized.next(true);
  }

  private readTopology(): void {
    this.readingTopology = this.siteTopologyDataSource
      .getOnce()
      .pipe(
        // What was read last stays.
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
