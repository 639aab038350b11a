import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { DeviceConnectivityTest, type DeviceConnectivityTestData } from './device-connectivity-test';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { type StackConnectivityTest } from './stack-connectivity-test';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiConnectivityTestAction } from '@common/vocabulary/api-enums';

/** The last test that was started; of several in the same second the first in the list. */
export function latestOf<Test extends DeviceConnectivityTest | StackConnectivityTest>(tests: Test[]): Test | undefined {
  return tests.toSorted((one, other) => other.createdTime.compareTo(one.createdTime))[0];
}

export class ConnectivityTestContainer {
  readonly connectivityTest?: DeviceConnectivityTest;

  constructor(reply: ListReply<DeviceConnectivityTestData>) {
    this.connectivityTest = latestOf(modelsOf(reply, (test) => new DeviceConnectivityTest(test)));
  }
}

/** The tests by which a device finds out whether it reaches an address. */
@Injectable({ providedIn: 'root' })
export class ConnectivityTestDataSource extends RestDataSource<ConnectivityTestContainer> {
  protected readonly resourcePath = 'connectivityTest';
  protected readonly objectType = ConnectivityTestContainer;

  getOnceByDeviceId(deviceId: string): Observable<ConnectivityTestContainer> {
    return this.getOnceWithSubPath(encodeURIComponent(deviceId));
  }

  /** Answers the test as the cloud describes it, or nothing. */
  startTest(deviceId: string, address: string): Observable<DeviceConnectivityTestData | null> {
    const options = {
      subPath: encodeURIComponent(deviceId),
      action: ApiConnectivityTestAction.Start,
      changesNothing: true,
    };
    return this.executeAction({ address }, options) as Observable<DeviceConnectivityTestData | null>;
  }

  cancelTest({ deviceId, id: testId }: DeviceConnectivityTest, options?: WriteOptions): Observable<unknown> {
    const command = {
      ...options,
      subPath: encodeURIComponent(deviceId),
      action: ApiConnectivityTestAction.Abort,
      changesNothing: true,
    };
    return this.executeAction({ testId }, command, this.catchErrorVerifyCommon);
  }
}
