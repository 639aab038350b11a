/*
 * Reads and writes the `deviceDetails` resource. Both reads take a device ID, encode it as one
 * path segment and leave the request to the base class, either once or at intervals.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { DeviceDetails } from './device-details';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class DeviceDetailsDataSource extends RestDataSource<DeviceDetails> {
  protected readonly resourcePath = 'deviceDetails';
  protected readonly objectType = DeviceDetails;

  getOnceByDeviceId(deviceId: string): Observable<DeviceDetails> {
    return this.getOnceWithSubPath(encodeURIComponent(deviceId));
  }

  getPeriodicallyByDeviceId(deviceId: string): Observable<DeviceDetails> {
    return this.getPeriodicallyNonNull({ subPath: encodeURIComponent(deviceId) });
  }

  /** Writes all allow lists of the device. */
  override update(deviceDetails: DeviceDetails, options?: WriteOptions): Observable<DeviceDetails> {
    // The result of the base write goes through `answeredAs` with the model class, so that callers
    // get `DeviceDetails`, as after a read.
    return super.update(deviceDetails, options).pipe(answeredAs(DeviceDetails));
  }
}
