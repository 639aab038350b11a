/*
 * Reads the devices of the selected site, writes changes to them and sends them commands. Apart
 * from the removal of a device, a command goes through executeInventoryAction or, for a port,
 * executePortAction. Both take a check that tells from a device whether the command has worked,
 * and askDevice turns it into a read for the case that the answer is lost. Polling by MAC address
 * repeats the read until new devices have started.
 */
import { inject, Injectable } from '@angular/core';
import { filter, first, map, mergeMap, NEVER, type Observable, switchMap, take, timeout, timer } from 'rxjs';
import { Device } from './device';
import { DeviceContainer } from './device-container';
import { DeviceStackDataSource } from './device-stack-data-source';
import { RADIO_SETTINGS_TOGETHER } from './radio-channel-config';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { type ApiInventoryAction } from '@common/vocabulary/api-enums';

/**
 * With both defaults, nine reads start at 0, 5 and so on up to 40 seconds before the limit of 45
 * is reached.
 */
const MAC_POLL_PERIOD_MS = 5000;
const MAC_POLL_TIMEOUT_MS = 45_000;

/** The devices of the selected site. */
@Injectable({ providedIn: 'root' })
export class InventoryDataSource extends RestDataSource<DeviceContainer> {
  protected readonly resourcePath = 'inventory';
  protected readonly objectType = DeviceContainer;
  /** The record of a stack contains those of its members. */
  protected override readonly otherReaders = [inject(DeviceStackDataSource)];
  /**
   * Fields that are written as a group: a change of `portControlType` also sends
   * `accessControlEnabled` and `macAuthenticationEnabled`.
   */
  protected override readonly together = [
    ...RADIO_SETTINGS_TOGETHER,
    ['customMappingUntaggedWiredNetworkId', 'customMappingTaggedWiredNetworkIds'],
    ['accessControlEnabled', 'portControlType', 'macAuthenticationEnabled'],
    ['managementIpAddress'],
    ['portMirroringConfig'],
  ];

  override update(device: Device, options?: WriteOptions): Observable<Device> {
    return super.update(device, options).pipe(answeredAs(Device));
  }

  /**
   * An omitted `timeoutMs` is passed on as undefined, so the default of 45 seconds applies.
   */
  pollDeviceByMac(macAddress: string, timeoutMs?: number): Observable<DeviceContainer> {
    return this.pollDevicesByMac([macAddress], timeoutMs);
  }

  /**
   * Waits until all these devices belong to the site and have started. The phone stops calls and timers while the app
   * is in the background, so afterwards the full time begins again.
   */
  pollDevicesByMac(macAddresses: string[], timeoutMs = MAC_POLL_TIMEOUT_MS): Observable<DeviceContainer> {
    // One read must show all the addresses at once; an empty list is satisfied by the first
    // answer. `mergeMap` lets a read that takes longer than the period finish, where `switchMap`
    // would drop it at the next tick.
    const found = timer(0, MAC_POLL_PERIOD_MS).pipe(
      mergeMap(() => this.getOnce()),
      first((devices) =>
        macAddresses.every((macAddress) =>
          devices
            .getDeviceList()
            .some((device) => device.macAddress.isEqual(macAddress) && !device.isOperationalStateDown()),
        ),
      ),
      timeout(timeoutMs),
    );
    // Pausing unsubscribes from `found`, and with it from its timer and time limit; resuming
    // subscribes afresh. Without `take(1)` the subscription would outlive the result, and the next
    // resume would start another search.
    return RestDataSource.appIsPaused.pipe(
      switchMap((isPaused) => (isPaused ? NEVER : found)),
      take(1),
    );
  }

  reboot({ id }: { id: string }): Observable<Device> {
    return this.executeInventoryAction(id, 'reboot', (device) => device.isRestarting());
  }

  setAsRouter({ id }: { id: string }): Observable<Device> {
    return this.executeInventoryAction(id, 'setAsRouter', ({ isRouter }) => isRouter);
  }

  unsetAsRouter({ id }: { id: string }): Observable<Device> {
    return this.executeInventoryAction(id, 'unsetAsRouter', ({ isRouter }) => !isRouter);
  }

  /** Switches the light that helps to find a device. */
  setLocatorLED(deviceId: string, isOn: boolean, options?: WriteOptions): Observable<Device> {
    const action = isOn ? 'activateLocatorLED' : 'deactivateLocatorLED';
    // The strict comparison means that an undefined state confirms neither on nor off.
    return this.executeInventoryAction(deviceId, action, (device) => device.isLocatorLedActive === isOn, options);
  }

  powerCyclePort(deviceId: string, portNumber: number): Observable<Device> {
    // A port that isn't found counts as not confirmed.
    const hasTakenPlace = (device: Device) => !!device.findEthernetPort(portNumber)?.isPowerCycling;
    return this.executePortAction(deviceId, 'powerCyclePort', { portNumber }, hasTakenPlace);
  }

  resetTrunkPort(deviceId: string, trunkNumber: number): Observable<Device> {
    const hasTakenPlace = (device: Device) => !device.isTrunkPortUsed(trunkNumber);
    return this.executePortAction(deviceId, 'resetTrunkPort', { trunkNumber }, hasTakenPlace);
  }

  /** Removes the device from the cloud: from then on it is managed on its own page. */
  switchToLocallyManaged({ id }: { id: string }): Observable<unknown> {
    return this.delete({ id }, { action: 'switch-to-locally-managed' });
  }

  private executeInventoryAction(
    id: string,
    action: ApiInventoryAction,
    hasTakenPlace: (device: Device) => boolean,
    options?: WriteOptions,
  ): Observable<Device> {
    // Gets the options too, so that the check reads the same site that the command went to.
    const findOutcome = this.askDevice(id, hasTakenPlace, options);
    return this.executeAction({ id }, { ...options, action, findOutcome }).pipe(answeredAs(Device));
  }

  private executePortAction(
    deviceId: string,
    action: ApiInventoryAction,
    body: object,
    hasTakenPlace: (device: Device) => boolean,
  ): Observable<Device> {
    // The body names only the port, so the device goes into the path, encoded so that a special
    // character in the id can't alter it.
    const options = { subPath: encodeURIComponent(deviceId), findOutcome: this.askDevice(deviceId, hasTakenPlace) };
    return this.executeAction(body, { ...options, action }).pipe(answeredAs(Device));
  }

  /** For a lost answer: reads the device to see whether the action has taken place. */
  private askDevice(
    id: string,
    hasTakenPlace: (device: Device) => boolean,
    { siteId = this.selectedSiteId }: WriteOptions = {},
  ): () => Observable<Device | undefined> {
    // The read waits until this function is called, but the default site was fixed when the
    // command was made, so selecting another site in between doesn't mislead it. If the action
    // hasn't taken place, nothing is emitted.
    return () =>
      this.readNow({ siteId }).pipe(
        map((devices) => devices.getEntity(id)),
        filter((device) => !!device && hasTakenPlace(device)),
      );
  }

  protected override findRecord(devices: DeviceContainer, id: string): Device | undefined {
    return devices.getEntity(id);
  }
}
