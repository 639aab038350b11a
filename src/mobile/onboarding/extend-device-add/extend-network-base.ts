/*
 * Joins the selected devices and stacks to the site, waits for them to turn up there, and then
 * calls exactly one of four hooks that the subclass provides. The work starts in `ngOnInit` and
 * runs as a single stream: join, wait, check for wireless networks, pause. Success and failure
 * both become a function that is called when the page is shown, so a hook can navigate without
 * disturbing another page. The flag `hasJoined` tells a refusal from devices that joined but
 * didn't start.
 */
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
import { SILENTLY } from '@common/session/resource-reader';
import { CapabilitiesService } from '@common/sites/capabilities-service';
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
/**
 * Shorter than the limits for devices, because a stack just has to be listed; its state isn't
 * looked at.
 */
const STACK_TIMEOUT_MS = 20_000;
/** The page waits at least this long, so that it doesn't just flash. */
const SHORTEST_WAIT_MS = 5000;
/** How long the new devices have, once they are online, until the user can go on. */
const PAUSE_MS = 1000;

/** Adds the selected devices and stacks to the site, and waits until they are online. */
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

  /**
   * Subclasses set both lists in their own field initializers, which run after this class's
   * constructor. They can't be read before `ngOnInit`.
   */
  protected abstract readonly devices: readonly DiscoveredDevice[];
  protected abstract readonly deviceStacks: readonly AvailableDeviceStack[];
  /** The new devices and stacks, as records of the site. */
  protected addedDevices: (Device | DeviceStack)[] = [];
  /** Texts for the number of devices. */
  protected spinnerTextMapping: Record<string, string> = {};
  private timeout = START_TIMEOUT_MS;

  /** Called if the site has no wireless network for its new access points. */
  protected abstract onSetupWirelessNetwork(): void;
  /**
   * Called if more than one entity was added. A stack counts as one, whatever its number of
   * members.
   */
  protected abstract onGoBackToInventory(): void;
  protected abstract singleDeviceAdded(): void;
  /**
   * `hasJoined`: the devices were added but didn't start. They are in the inventory then, and can't be searched for
   * again.
   */
  protected abstract onError(hasJoined: boolean): void;

  /**
   * One device or stack that needs new software is enough to raise the limit for all devices from
   * 90 to 300 seconds and to change the spinner's text. The limit has to be set before
   * `extendDevices`, which builds the stream with it.
   */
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
    // Set after both joins have succeeded. An error before that reports `false`, one during the
    // waiting reports `true`.
    let hasJoined = false;
    // `forkJoin` emits once, when both parts have completed with a value. A kind that wasn't
    // selected therefore needs `of([])`: a part without a value would end the whole without a
    // result. `throwIfEmpty` turns such an ending of a join into an error, as otherwise no hook
    // would ever be called.
    const added = forkJoin([
      this.devices.length ? this.joinDevices() : of([]),
      this.deviceStacks.length ? this.joinDeviceStacks() : of([]),
    ]).pipe(
      throwIfEmpty(),
      tap(() => (hasJoined = true)),
      switchMap(() =>
        forkJoin([
          this.devices.length ? this.waitForDevices() : of([]),
          this.deviceStacks.length ? this.waitForDeviceStacks() : of([]),
        ]),
      ),
      tap((entities) => (this.addedDevices = entities.flat())),
      switchMap(() => this.hasWirelessNetworks()),
      delay(PAUSE_MS),
    );
    // The later of the two decides. Devices online after 2 seconds are done at 3 with the pause,
    // and the page still waits until 5; after 7 seconds it goes on at 8. An error doesn't wait for
    // the timer.
    forkJoin([added, timer(SHORTEST_WAIT_MS)])
      .pipe(
        map(
          ([hasWirelessNetworks]) =>
            () =>
              this.extendNetworkCompleted(hasWirelessNetworks),
        ),
        catchError((error: unknown) => {
          // Returning a function here, and not calling the hook, lets a failure wait for the page
          // to be shown just as a success does.
          this.logger.error(`Error adding devices to network: ${logText(error)}`);
          return of(() => this.onError(hasJoined));
        }),
        this.onceShown,
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((goOn) => goOn());
  }

  /**
   * `findOutcome` looks in the inventory for proof that the joining worked. It emits only if every
   * selected device is listed, so a partial result proves nothing.
   */
  private joinDevices(): Observable<unknown> {
    const findOutcome = () =>
      this.inventoryDataSource
        .getOnce(SILENTLY)
        .pipe(filter((inventory) => this.findDevices(inventory).length === this.devices.length));
    return this.extendNetworkDataSource.joinNetwork({ macAddresses: this.macAddresses }, { findOutcome });
  }

  /**
   * Joins by the ids of the available stacks, but looks for the outcome by MAC address, as
   * `findDeviceStacks` does.
   */
  private joinDeviceStacks(): Observable<unknown> {
    const availableDeviceStackIds = this.deviceStacks.map(({ availableDeviceStackId }) => availableDeviceStackId);
    const findOutcome = () =>
      this.deviceStackDataSource
        .getOnce(SILENTLY)
        .pipe(filter((stacks) => this.findDeviceStacks(stacks).length === this.deviceStacks.length));
    return this.extendNetworkDataSource.joinNetwork({ availableDeviceStackIds }, { findOutcome });
  }

  private waitForDevices(): Observable<Device[]> {
    return this.inventoryDataSource
      .pollDevicesByMac(this.macAddresses, this.timeout)
      .pipe(map((inventory) => this.findDevices(inventory)));
  }

  /**
   * The limit applies to the output of `first`, so it covers the whole wait: polls that don't list
   * all the stacks yet don't extend the 20 seconds.
   */
  private waitForDeviceStacks(): Observable<DeviceStack[]> {
    return this.deviceStackDataSource.getPeriodicallyNonNull().pipe(
      map((stacks) => this.findDeviceStacks(stacks)),
      first((stacks) => stacks.length === this.deviceStacks.length),
      timeout(STACK_TIMEOUT_MS),
    );
  }

  private get macAddresses(): string[] {
    return this.devices.map(({ macAddress }) => macAddress.getValue());
  }

  /** The new devices in the inventory. */
  private findDevices(inventory: DeviceContainer): Device[] {
    // Devices that aren't listed are dropped, and the rest keep the order of the selection. The
    // callers rely on this when they compare lengths: two found of three selected means not
    // complete.
    const devices = inventory.getDeviceList();
    return this.macAddresses.flatMap((address) => devices.find(({ macAddress }) => macAddress.isEqual(address)) ?? []);
  }

  /**
   * A stack is recognised by the MAC address of its first member, so it has to have at least one.
   * Stacks that aren't found are left out.
   */
  private findDeviceStacks(stacks: DeviceStackContainer): DeviceStack[] {
    return this.deviceStacks.flatMap(
      ({ devices }) => stacks.findStackByMemberMacAddress(devices[0].macAddress.getValue()) ?? [],
    );
  }

  /** If the networks can't be read, the user isn't asked to create one. */
  private hasWirelessNetworks(): Observable<boolean> {
    // Both a failure and a reading that ends without a value give `true`, so this check can't turn
    // a successful adding into an error.
    return this.networkDataSource.getOnce().pipe(
      map((networks) => networks.getNetworkList().length > 0),
      catchError(() => of(true)),
      defaultIfEmpty(true),
    );
  }

  /**
   * The order of the cases matters: two access points on a site without a network lead to setting
   * one up, not to the list. The wireless check looks at single devices, not at the members of
   * stacks.
   */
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
