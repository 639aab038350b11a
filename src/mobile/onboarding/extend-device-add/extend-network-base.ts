import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Device } from '@common/devices/device';
import { type DeviceContainer } from '@common/devices/device-container';
import { type DeviceStack } from '@common/devices/device-stack';
import { type DeviceStackContainer } from '@common/devices/device-stack-container';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { NetworkDataSource } from '@common/networks/network-data-source';
import { type AvailableDeviceStack } from '@common/onboarding/available-device-stack';
import { type DiscoveredDevice } from '@common/onboarding/discovered-device';
import { ExtendNetworkDataSource } from '@common/onboarding/extend-network-data-source';
import { SILENTLY } from '@common/session/rest-data-source';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import {
  catchError,
  defaultIfEmpty,
  delay,
  filter,
  first,
  forkJoin,
  map,
  type Observable,
  of,
  switchMap,
  tap,
  throwIfEmpty,
  timeout,
  timer,
} from 'rxjs';
import { PluralService } from '@mobile/components/plural-service';
import { onceShown } from '@mobile/components/while-shown';

const START_TIMEOUT_MS = 90_000;
const START_TIMEOUT_WITH_UPGRADE_MS = 300_000;
const STACK_TIMEOUT_MS = 20_000;
/** What is over sooner would flash by. */
const SHORTEST_WAIT_MS = 5000;
const PAUSE_MS = 1000;

/** Has the chosen devices and stacks join the site, and waits until they are up. */
@Directive()
export abstract class ExtendNetworkBase implements OnInit {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly extendNetworkDataSource = inject(ExtendNetworkDataSource);
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly logger = inject(LoggerService);
  private readonly networkDataSource = inject(NetworkDataSource);
  private readonly pluralService = inject(PluralService);
  private readonly onceShown = onceShown<() => void>();

  protected abstract readonly devices: readonly DiscoveredDevice[];
  protected abstract readonly deviceStacks: readonly AvailableDeviceStack[];
  /** As the site has them. */
  protected addedDevices: (Device | DeviceStack)[] = [];
  /** By the number of devices. */
  protected spinnerTextMapping: Record<string, string> = {};
  private timeout = START_TIMEOUT_MS;

  /** The site has no wireless network for its new access points. */
  protected abstract onSetupWirelessNetwork(): void;
  protected abstract onGoBackToInventory(): void;
  protected abstract singleDeviceAdded(): void;
  protected abstract onError(): void;

  ngOnInit(): void {
    const isUpgradeRequired =
      this.devices.some(({ firmwareUpgradeRequired }) => firmwareUpgradeRequired) ||
      this.deviceStacks.some((stack) => stack.isFirmwareUpgradeRequired());
    if (isUpgradeRequired) {
      this.timeout = START_TIMEOUT_WITH_UPGRADE_MS;
    }
    this.spinnerTextMapping = this.pluralService.createPluralMapping(
      `extend-network.${isUpgradeRequired ? 'software-upgrade' : 'configuring'}`,
    );
    this.extendDevices();
  }

  private extendDevices(): void {
    const joined = forkJoin([
      this.devices.length ? this.extendDevice() : of([]),
      this.deviceStacks.length ? this.extendDeviceStack() : of([]),
    ]).pipe(
      tap((added) => (this.addedDevices = added.flat())),
      switchMap(() => this.hasWirelessNetworks()),
    );
    forkJoin([joined, timer(SHORTEST_WAIT_MS - PAUSE_MS)])
      .pipe(
        map(
          ([hasWirelessNetworks]) =>
            () =>
              this.extendNetworkCompleted(hasWirelessNetworks),
        ),
        catchError((error: unknown) => {
          this.logger.error(`Error adding devices to network: ${logText(error)}`);
          return of(() => this.onError());
        }),
        delay(PAUSE_MS),
        this.onceShown,
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((goOn) => goOn());
  }

  private extendDevice(): Observable<Device[]> {
    const macAddresses = this.devices.map(({ macAddress }) => macAddress.getValue());
    const findIn = (inventory: DeviceContainer) =>
      macAddresses
        .map((address) => inventory.getDeviceList().find(({ macAddress }) => macAddress.isEqual(address)))
        .filter(isTruthy);
    const findOutcome = () =>
      this.inventoryDataSource
        .getOnce(SILENTLY)
        .pipe(filter((inventory) => findIn(inventory).length === macAddresses.length));
    return this.extendNetworkDataSource.joinNetwork({ macAddresses }, { findOutcome }).pipe(
      switchMap(() => this.inventoryDataSource.pollDevicesByMac(macAddresses, this.timeout)),
      map(findIn),
      throwIfEmpty(),
    );
  }

  private extendDeviceStack(): Observable<DeviceStack[]> {
    const availableDeviceStackIds = this.deviceStacks.map(({ availableDeviceStackId }) => availableDeviceStackId);
    const addresses = this.deviceStacks.map(({ devices }) => devices[0].macAddress.getValue());
    const findIn = (stacks: DeviceStackContainer) =>
      addresses.map((address) => stacks.findStackByMemberMacAddress(address)).filter(isTruthy);
    const findOutcome = () =>
      this.deviceStackDataSource.getOnce(SILENTLY).pipe(filter((stacks) => findIn(stacks).length === addresses.length));
    return this.extendNetworkDataSource.joinNetwork({ availableDeviceStackIds }, { findOutcome }).pipe(
      switchMap(() => this.deviceStackDataSource.getPeriodicallyNonNull()),
      map(findIn),
      first((stacks) => stacks.length === addresses.length),
      timeout(STACK_TIMEOUT_MS),
    );
  }

  /** Where nobody can tell, the user is not asked for another one. */
  private hasWirelessNetworks(): Observable<boolean> {
    return this.networkDataSource.getOnce().pipe(
      map((networks) => networks.getNetworkList().length > 0),
      catchError(() => of(true)),
      defaultIfEmpty(true),
    );
  }

  private extendNetworkCompleted(hasWirelessNetworks: boolean): void {
    this.capabilitiesService.forceRefresh();
    this.logger.debug('All devices have been added successfully to network.');
    if (!hasWirelessNetworks && this.devices.some(({ model }) => model.hasWirelessCapability)) {
      this.onSetupWirelessNetwork();
    } else if (this.addedDevices.length > 1) {
      this.onGoBackToInventory();
    } else {
      this.singleDeviceAdded();
    }
  }
}
