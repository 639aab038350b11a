import { inject, Injectable } from '@angular/core';
import { filter, type Observable } from 'rxjs';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { type DiscoveredDevice } from './discovered-device';
import { ExtendNetworkAvailableDevices } from './extend-network-available-devices';
import { answeredAs, SILENTLY } from '@common/session/resource-reader';
import { type CommandOptions, RestDataSource } from '@common/session/rest-data-source';
import { type ApiReplaceDeviceAction } from '@common/vocabulary/api-enums';

/** Finds devices that can replace another one, and replaces it. All ids are those of the old device. */
@Injectable({ providedIn: 'root' })
export class ReplaceDeviceDataSource extends RestDataSource<ExtendNetworkAvailableDevices> {
  protected readonly resourcePath = 'replaceDevice';
  protected readonly objectType = ExtendNetworkAvailableDevices;
  private readonly inventoryDataSource = inject(InventoryDataSource);

  getOnceByDeviceId(deviceId: string): Observable<ExtendNetworkAvailableDevices> {
    return this.getOnceWithSubPath(encodeURIComponent(deviceId));
  }

  getPeriodicallyNonNullByDeviceId(deviceId: string): Observable<ExtendNetworkAvailableDevices> {
    return this.getPeriodicallyNonNull({ subPath: encodeURIComponent(deviceId) });
  }

  /** Asks the cloud which of the devices that the phone has found can replace this one. */
  getOnceByDetectedDevices(
    deviceId: string,
    detectedDevices: DiscoveredDevice[],
  ): Observable<ExtendNetworkAvailableDevices> {
    const body = detectedDevices.map((device) => device.prepareData());
    return this.executeReplaceAction(deviceId, body, { action: 'gatherPotentialDevices', changesNothing: true }).pipe(
      answeredAs(ExtendNetworkAvailableDevices),
    );
  }

  replaceDevice(deviceId: string, macAddress: string): Observable<unknown> {
    // The new device alone proves nothing, since it may have belonged to the site before.
    const findOutcome = () =>
      this.inventoryDataSource
        .getOnce(SILENTLY)
        .pipe(
          filter(
            (inventory) =>
              !inventory.getEntity(deviceId) &&
              inventory.getDeviceList().some((device) => device.macAddress.isEqual(macAddress)),
          ),
        );
    return this.executeReplaceAction(deviceId, [{ macAddress }], { action: 'replaceDevice', findOutcome });
  }

  private executeReplaceAction(
    deviceId: string,
    body: object[],
    options: CommandOptions & { action: ApiReplaceDeviceAction },
  ): Observable<unknown> {
    return this.executeAction(body, { ...options, subPath: encodeURIComponent(deviceId) });
  }
}
