import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { DeviceDetails, type DeviceDetailsData } from './device-details';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

export class DeviceDetailsContainer {
  private readonly deviceDetails: DeviceDetails;

  constructor(reply: DeviceDetailsData) {
    this.deviceDetails = new DeviceDetails(reply);
  }

  getDeviceDetails(): DeviceDetails {
    return this.deviceDetails;
  }
}

@Injectable({ providedIn: 'root' })
export class DeviceDetailsDataSource extends RestDataSource<DeviceDetailsContainer> {
  protected readonly resourcePath = 'deviceDetails';
  protected readonly objectType = DeviceDetailsContainer;

  getOnceByDeviceId(deviceId: string): Observable<DeviceDetailsContainer> {
    return this.getOnceWithSubPath(encodeURIComponent(deviceId));
  }

  getPeriodicallyByDeviceId(deviceId: string): Observable<DeviceDetailsContainer> {
    return this.getPeriodicallyNonNull({ subPath: encodeURIComponent(deviceId) });
  }

  /** Writes all allow lists of the device. */
  override update(deviceDetails: DeviceDetails, options?: WriteOptions): Observable<DeviceDetailsContainer> {
    return super.update(deviceDetails, options).pipe(answeredAs(DeviceDetailsContainer));
  }
}
