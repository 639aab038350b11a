import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  ignoreElements,
  map,
  type Observable,
  of,
  share,
  switchMap,
  takeUntil,
  takeWhile,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { type ConnectivityResultSeverity } from '@common/monitoring/connectivity-result-severity';
import { ConnectivityTestDataSource } from '@common/monitoring/connectivity-test-data-source';
import { type DeviceConnectivityTest } from '@common/monitoring/device-connectivity-test';
import { StackConnectivityTest } from '@common/monitoring/stack-connectivity-test';
import { StackConnectivityTestDataSource } from '@common/monitoring/stack-connectivity-test-data-source';
import { httpStatusOf } from '@common/session/connectivity-issue-service';
import { HttpConstants } from '@common/session/http-constants';
import { type ReadOptions, SILENTLY } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { DeviceConnectivityTestDisplay } from './device-connectivity-test-display';
import { StackConnectivityTestDisplay } from './stack-connectivity-test-display';

/** The source of a test: a device, or all members of a stack. */
export type TestSource =
  { deviceId: string; deviceStackId?: undefined } | { deviceStackId: string; deviceId?: undefined };

/** After this number of reads without the current test, it counts as deleted. A new test can take 10 s to appear. */
const READS_WITHOUT_TEST = 6;

type ConnectivityTest = DeviceConnectivityTest | StackConnectivityTest | undefined;

/** Starts, follows and cancels connectivity tests, and holds the data of the last one. */
@Injectable({ providedIn: 'root' })
export class ConnectivityTestService {
  readonly testStatusRefreshPeriod = 2000;

  private readonly connectivityTestDataSource = inject(ConnectivityTestDataSource);
  private readonly stackConnectivityTestDataSource = inject(StackConnectivityTestDataSource);
  private readonly logger = inject(LoggerService);
  private readonly formatterService = inject(InventoryFormatterService);
  private readonly translateService = inject(TranslateService);

  private readonly shownDeviceDisplay = signal<DeviceConnectivityTestDisplay | undefined>(undefined);
  private readonly shownStackDisplay = signal<StackConnectivityTestDisplay | undefined>(undefined);
  private currentConnectivityTest: ConnectivityTest;
  /** A cancelled test, which the cloud may still report as running. */
  private abortedTestId?: string;
  private lastDestination?: string;
  private pendingStart?: Observable<ConnectivityTest>;

  get deviceDisplay(): DeviceConnectivityTestDisplay | undefined {
    return this.shownDeviceDisplay();
  }

  get stackDisplay(): StackConnectivityTestDisplay | undefined {
    return this.shownStackDisplay();
  }

  get lastDestinationAddress(): string | undefined {
    return this.lastDestination;
  }

  /**
   * Starts a test and emits it. If a test to the same address is running already, emits that one. While a test is
   * starting, emits the one that is starting.
   */
  startTest(source: TestSource, address: string): Observable<ConnectivityTest> {
    if (this.pendingStart) {
      return this.pendingStart;
    }
    this.lastDestination = address;
    const release = () => {
      if (this.pendingStart === start) {
        this.pendingStart = undefined;
      }
    };
    const start: Observable<ConnectivityTest> = this.getLatestTest(source).pipe(
      switchMap((latest) => {
        if (!latest?.isInProgress) {
          return this.startNewTest(source, address);
        }
        if (latest.address === address && latest.id !== this.abortedTestId) {
          return of(latest);
        }
        release();
        const abort = this.abortTest(latest).pipe(
          ignoreElements(),
          catchError((error) => {
            this.logger.error(`Failed to cancel current test: ${logText(error)}`);
            return EMPTY;
          }),
        );
        return concat(abort, this.startNewTest(source, address));
      }),
      tap((test) => this.setCurrentTest(test)),
      finalize(release),
      share(),
    );
    this.pendingStart = start;
    return start;
  }

  /**
   * Emits the latest test of the source repeatedly until it is complete. Emits `undefined` if there is no test or the
   * source has been removed.
   */
  trackTestProgress(source: TestSource): Observable<ConnectivityTest> {
    let readsWithoutTest = 0;
    const read = defer(() =>
      this.readLatestTest(source, SILENTLY).pipe(
        // If the phone is offline, the test still runs in the cloud. The next read follows.
        catchError((error) => (httpStatusOf(error) === HttpConstants.HTTP_STATUS_NOT_FOUND ? of(undefined) : EMPTY)),
        switchMap((latest) => {
          if (!this.isFromBeforeCurrent(latest, source)) {
            readsWithoutTest = 0;
            return of(latest);
          }
          return ++readsWithoutTest === READS_WITHOUT_TEST ? of(undefined) : EMPTY;
        }),
        // Ends a read that takes too long, so that the next one can start.
        takeUntil(timer(RestDataSource.defaultPeriodMs)),
      ),
    );
    return timer(0, this.testStatusRefreshPeriod).pipe(
      filter(() => !RestDataSource.appIsPaused.value),
      exhaustMap(() => read),
      tap((test) => this.setCurrentTest(test)),
      takeWhile((test) => !!test?.isInProgress, true),
    );
  }

  /** Cancels the current test if it is running. */
  cancelTest(options?: WriteOptions): Observable<unknown> {
    const test = this.currentConnectivityTest;
    if (test?.isInProgress) {
      return this.abortTest(test, options);
    }
    this.currentConnectivityTest = undefined;
    return of(undefined);
  }

  /**
   * Sorts the members of a stack by role and gives them names. Once the test is complete, also adds them to `groups` by
   * the severity of their results. Returns the number of members in `groups`.
   */
  organizeStackMembersDisplay(
    display: StackConnectivityTestDisplay | undefined,
    groups: Map<ConnectivityResultSeverity, DeviceConnectivityTestDisplay[]>,
  ): number {
    if (!display) {
      return 0;
    }
    // As long as the stack hasn't been read, the members keep the order of the test.
    const stack = this.formatterService.findStack(display.deviceStackId);
    const members =
      stack?.memberList.flatMap(({ deviceId }) =>
        display.memberDisplayList.filter((member) => member.deviceId === deviceId),
      ) ?? display.memberDisplayList;
    let count = 0;
    for (const member of members) {
      member.deviceDisplayName = this.formatterService.getMemberRoleName(member.deviceId);
      const severity = member.result.severity?.testResultSeverity.severityEnum;
      if (!display.inProgress && severity) {
        groups.set(severity, [...(groups.get(severity) ?? []), member]);
        count++;
      }
    }
    display.memberDisplayList = members;
    return count;
  }

  /** Whether `latest` is older than the current test, which the cloud doesn't show yet. */
  private isFromBeforeCurrent(latest: ConnectivityTest, source: TestSource): boolean {
    const current = this.currentConnectivityTest;
    if (!current?.isInProgress || latest?.id === current.id) {
      return false;
    }
    const isOfSource =
      current instanceof StackConnectivityTest
        ? current.deviceStackId === source.deviceStackId
        : current.deviceId === source.deviceId;
    return isOfSource && (!latest || latest.createdTime.compareTo(current.createdTime) <= 0);
  }

  /** The latest test of the source. If it can't be read, a device fails, but a stack starts a new test all the same. */
  private getLatestTest(source: TestSource): Observable<ConnectivityTest> {
    return this.readLatestTest(source).pipe(
      catchError((error) => {
        if (!source.deviceStackId) {
          return throwError(() => error);
        }
        this.logger.error(`Failed to get the connectivity tests for ${source.deviceStackId}: ${logText(error)}`);
        return of(undefined);
      }),
    );
  }

  private readLatestTest({ deviceId, deviceStackId }: TestSource, options?: ReadOptions): Observable<ConnectivityTest> {
    const answer: Observable<{ connectivityTest?: ConnectivityTest }> = deviceStackId
      ? this.stackConnectivityTestDataSource.getOnceByStackId(deviceStackId, options)
      : this.connectivityTestDataSource.getOnceByDeviceId(deviceId!, options);
    return answer.pipe(map(({ connectivityTest }) => connectivityTest));
  }

  private startNewTest(source: TestSource, address: string): Observable<ConnectivityTest> {
    const findOutcome = () =>
      this.readLatestTest(source, SILENTLY).pipe(filter((test) => !!test?.isInProgress && test.address === address));
    return source.deviceStackId
      ? this.stackConnectivityTestDataSource.startTest(source.deviceStackId, address, { findOutcome })
      : this.connectivityTestDataSource.startTest(source.deviceId!, address, { findOutcome });
  }

  private abortTest(test: DeviceConnectivityTest | StackConnectivityTest, options?: WriteOptions): Observable<unknown> {
    this.abortedTestId = test.id;
    return test instanceof StackConnectivityTest
      ? this.stackConnectivityTestDataSource.cancelTest(test, options)
      : this.connectivityTestDataSource.cancelTest(test, options);
  }

  private setCurrentTest(test: ConnectivityTest): void {
    this.currentConnectivityTest = test;
    this.updateDisplay(test);
  }

  private updateDisplay(test: ConnectivityTest): void {
    const { translateService } = this;
    const isOfStack = test instanceof StackConnectivityTest;
    this.shownStackDisplay.set(isOfStack ? new StackConnectivityTestDisplay(test, translateService) : undefined);
    this.shownDeviceDisplay.set(
      test && !isOfStack ? new DeviceConnectivityTestDisplay(test, translateService) : undefined,
    );
  }
}
