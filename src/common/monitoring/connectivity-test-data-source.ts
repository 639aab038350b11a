/*
 * Starts, reads and cancels the connectivity test of a device, with the base class sending the
 * requests. A read reduces the list in the reply to the test that was created last, while a start
 * turns the reply into a test, which is also what a cancel takes. The two helper functions are
 * generic, so that tests of stacks can go through the same selection and conversion.
 */
import { Injectable } from '@angular/core';
import { map, type Observable, type OperatorFunction } from 'rxjs';
import { DeviceConnectivityTest, type DeviceConnectivityTestData } from './device-connectivity-test';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { type StackConnectivityTest } from './stack-connectivity-test';
import { type ReadOptions, type RecordClass } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiConnectivityTestAction } from '@common/vocabulary/api-enums';

/** The test that was started last. Of tests that were started in the same second, the first one in the list. */
export function latestOf<Test extends DeviceConnectivityTest | StackConnectivityTest>(tests: Test[]): Test | undefined {
  // `toSorted` works on a copy, so the caller's list keeps its order. For tests created at 100,
  // 200 and 200 it returns the second one, since sorting is stable; for an empty list, undefined.
  return tests.toSorted((one, other) => other.createdTime.compareTo(one.createdTime))[0];
}

/** The test that the command has started; undefined if the reply is empty. */
export const startedAs = <Test>(testClass: RecordClass<Test>): OperatorFunction<unknown, Test | undefined> =>
  map((reply) => (!reply || reply instanceof testClass ? reply || undefined : new testClass(reply as never)) as Test);

export class ConnectivityTestContainer {
  /**
   * Undefined if the reply lists no test.
   */
  readonly connectivityTest?: DeviceConnectivityTest;

  constructor(reply: ListReply<DeviceConnectivityTestData>) {
    this.connectivityTest = latestOf(modelsOf(reply, (test) => new DeviceConnectivityTest(test)));
  }
}

/** Tests whether a device can reach an address. */
@Injectable({ providedIn: 'root' })
export class ConnectivityTestDataSource extends RestDataSource<ConnectivityTestContainer> {
  protected readonly resourcePath = 'connectivityTest';
  protected readonly objectType = ConnectivityTestContainer;

  getOnceByDeviceId(deviceId: string, options?: ReadOptions): Observable<ConnectivityTestContainer> {
    // The id becomes part of the path, so it is encoded; a slash in it would otherwise begin a new
    // segment.
    return this.getOnce({ ...options, subPath: encodeURIComponent(deviceId) });
  }

  startTest(deviceId: string, address: string, options?: WriteOptions): Observable<DeviceConnectivityTest | undefined> {
    // The caller's options are spread first, so that they can't replace the path or the action set
    // below them.
    const command = {
      ...options,
      subPath: encodeURIComponent(deviceId),
      action: ApiConnectivityTestAction.Start,
      changesNothing: true,
    };
    return this.executeAction({ address }, command).pipe(startedAs(DeviceConnectivityTest));
  }

  /**
   * Needs the test itself and not just its id: the device goes into the path, the id of the test
   * into the body.
   */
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
