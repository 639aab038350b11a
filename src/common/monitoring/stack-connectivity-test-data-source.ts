/*
 * Starts, cancels and reads connectivity tests of one stack, whose id is always the encoded sub
 * path of the request. A read turns the list reply into a container that keeps a single test.
 * `startTest` sends the address and gives a `StackConnectivityTest`, which carries the two ids
 * that `cancelTest` needs later.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { StackConnectivityTest, type StackConnectivityTestData } from './stack-connectivity-test';
import { type ReadOptions } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiStackConnectivityTestAction } from '@common/vocabulary/api-enums';
import { latestOf, startedAs } from './connectivity-test-data-source';

export class StackConnectivityTestContainer {
  readonly connectivityTest?: StackConnectivityTest;

  constructor(reply: ListReply<StackConnectivityTestData>) {
    // The list is reduced to one test here, so callers see undefined rather than an empty list
    // when there is none.
    this.connectivityTest = latestOf(modelsOf(reply, (test) => new StackConnectivityTest(test)));
  }
}

/** Like `ConnectivityTestDataSource`, but for all members of a stack at once. */
@Injectable({ providedIn: 'root' })
export class StackConnectivityTestDataSource extends RestDataSource<StackConnectivityTestContainer> {
  protected readonly resourcePath = 'stackConnectivityTest';
  protected readonly objectType = StackConnectivityTestContainer;

  getOnceByStackId(stackId: string, options?: ReadOptions): Observable<StackConnectivityTestContainer> {
    // `subPath` stands after the spread, so a `subPath` in the caller's options can't replace the
    // stack id.
    return this.getOnce({ ...options, subPath: encodeURIComponent(stackId) });
  }

  startTest(stackId: string, address: string, options?: WriteOptions): Observable<StackConnectivityTest | undefined> {
    const subPath = encodeURIComponent(stackId);
    const command = { ...options, subPath, action: ApiStackConnectivityTestAction.Start, changesNothing: true };
    return this.executeAction({ address }, command).pipe(startedAs(StackConnectivityTest));
  }

  /**
   * Takes the whole test since both ids are needed: the one of the stack goes into the path, the
   * one of the test into the body.
   */
  cancelTest({ deviceStackId, id: testId }: StackConnectivityTest, options?: WriteOptions): Observable<unknown> {
    const subPath = encodeURIComponent(deviceStackId);
    const command = { ...options, subPath, action: ApiStackConnectivityTestAction.Abort, changesNothing: true };
    return this.executeAction({ testId }, command, this.catchErrorVerifyCommon);
  }
}
