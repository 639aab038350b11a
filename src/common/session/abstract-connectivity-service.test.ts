/*
 * Drives a concrete subclass of `AbstractConnectivityService` through failures, health replies and
 * passing time, with the real issue service and a display that records its messages. Failures
 * enter through `report`, `answer` or `lose` settles the health check that follows, and the
 * results are read from `screen.shown`, `connectivity.opened` and `isOffline()`. Timers are faked,
 * and `http.verify()` fails a test that leaves a check open.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AbstractConnectivityService } from './abstract-connectivity-service';
import {
  AbstractNotificationDisplay,
  type NotificationContent,
  SilentNotificationDisplay,
} from './abstract-notification-display';
import { ConnectivityIssueService, ConnectivityIssueType } from './connectivity-issue-service';
import { type HealthStatus } from './health-status';
import { LoggerService } from '@common/vocabulary/logger-service';
import { RestDataSource } from './rest-data-source';

const url = 'http://localhost:8101/health';
const offline = 'portal-unreachable';
const systemError = 'global-common-errors.unexpected-system-error';

@Injectable({ providedIn: 'root' })
class Screen extends AbstractNotificationDisplay {
  readonly shown: string[] = [];

  protected handleShowNotification({ messageKey }: NotificationContent): void {
    this.shown.push(messageKey);
  }

  /**
   * Reports the dismissal at once. Without it, `current` would stay set, and the lasting message
   * could not come back.
   */
  protected handleHideNotification(): void {
    this.shown.push('hidden');
    this.notificationDismissed();
  }
}

@Injectable({ providedIn: 'root' })
class DeskConnectivityService extends AbstractConnectivityService {
  readonly opened: unknown[] = [];

  /**
   * Has to run before a test reports a failure: the issue stream doesn't replay, so an earlier one
   * would be lost.
   */
  start(): void {
    this.startHealthCheckPolling();
    this.observeConnectivityIssues();
  }

  protected handleUnauthorized(): void {
    this.opened.push('/site-list');
  }

  protected handleForbidden(): void {
    this.opened.push('/login');
  }

  protected async handleHealthStatus(health: HealthStatus): Promise<void> {
    this.opened.push(health.getMessages('fr-ca'));
  }
}

describe('AbstractConnectivityService', () => {
  let http: HttpTestingController;
  let connectivity: DeskConnectivityService;
  let screen: Screen;
  const report = (kind: keyof typeof ConnectivityIssueType) =>
    TestBed.inject(ConnectivityIssueService).connectivityIssueDetected(ConnectivityIssueType[kind]);
  const answer = (status: string) =>
    http.expectOne(url).flush({ status, messages: { en: ['Back at noon.'], de: ['Bis mittags.'] } });
  const lose = () => http.expectOne(url).error(new ProgressEvent('error'));

  beforeEach(() => {
    vi.useFakeTimers();
    // `useExisting` lets the service write to the same `Screen` that the tests read. The logger
    // needs no `warning`, since the tests report failures directly.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: SilentNotificationDisplay, useExisting: Screen },
        { provide: LoggerService, useValue: { info: () => {} } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    screen = TestBed.inject(Screen);
    connectivity = TestBed.inject(DeskConnectivityService);
    connectivity.start();
    // Uses up the first polling tick at 0 ms, while the app is online and nothing is checked.
    // Later ticks come every 25 s.
    vi.advanceTimersByTime(0);
  });

  afterEach(() => {
    http.verify();
    // This subject is static and outlives the test, so a paused state would leak into the next
    // one.
    RestDataSource.appIsPaused.next(false);
    vi.useRealTimers();
  });

  it("shows a message while the cloud can't be reached, and checks it while the app is in the foreground", () => {
    report('HOST_UNREACHABLE');
    // Dropped because the first check is still running. The report after `lose()` is dropped
    // because the app is offline by then.
    report('HOST_UNREACHABLE');
    lose();
    report('HOST_UNREACHABLE');
    expect(connectivity.isOffline()).toBe(true);
    RestDataSource.appIsPaused.next(true);
    // The tick during the pause sends nothing, and resuming doesn't make up for it: the next check
    // goes out one period later.
    vi.advanceTimersByTime(25_000);
    RestDataSource.appIsPaused.next(false);
    vi.advanceTimersByTime(25_000);
    lose();
    vi.advanceTimersByTime(25_000);
    answer('ok');
    expect(connectivity.isOffline()).toBe(false);
    expect(screen.shown).toEqual([offline, 'hidden']);
    vi.advanceTimersByTime(25_000);
  });

  it('hides its message as soon as a page gets an answer', () => {
    const { cloudAnswered } = TestBed.inject(ConnectivityIssueService);
    cloudAnswered.next();
    report('HOST_UNREACHABLE');
    lose();
    // The first answer starts a check, and the second is ignored while that runs. The one before
    // the failure did nothing, as the app was online.
    cloudAnswered.next();
    cloudAnswered.next();
    answer('ok');
    expect(screen.shown).toEqual([offline, 'hidden']);
  });

  it("shows the message again after others, as long as the cloud can't be reached", () => {
    report('HOST_UNREACHABLE');
    lose();
    report('UPDATE_FAILED');
    screen.hideNotification('global-common-errors.update-failed');
    expect(screen.shown).toEqual([offline, 'global-common-errors.update-failed', 'hidden', offline]);
    report('UPDATE_FAILED');
    // Recovery forgets the offline message but leaves the update message on screen. When that is
    // hidden, nothing comes back.
    connectivity.verifyHealthStatus(true);
    answer('ok');
    screen.hideNotification();
    expect(screen.shown.slice(4)).toEqual(['global-common-errors.update-failed', 'hidden']);
  });

  it('opens a page about an outage, and shows no other message there', async () => {
    report('SERVER_ERROR');
    answer('maintenance');
    expect(connectivity.isOffline()).toBe(true);
    await vi.waitFor(() => expect(screen.shown).toEqual([systemError, 'hidden']));
    expect(connectivity.opened).toEqual([['Back at noon.']]);
    // A poll that still finds the outage opens nothing, while the server error below checks again
    // and opens the page a second time.
    vi.advanceTimersByTime(25_000);
    answer('maintenance');
    expect(connectivity.opened).toHaveLength(1);
    report('SERVER_ERROR');
    answer('maintenance');
    expect(connectivity.opened).toHaveLength(2);
    // Has to run without an `await` before it: the second hide is still queued and would add
    // another 'hidden'.
    expect(screen.shown).toEqual([systemError, 'hidden']);
    connectivity.verifyHealthStatus(true);
    answer('ok');
    expect(connectivity.isOffline()).toBe(false);
  });

  it('shows one message for repeated server errors, until the user closes it', () => {
    // Each `ok` hides only the offline message, so the error stays current and its four repeats
    // are skipped.
    for (let poll = 0; poll < 5; poll++) {
      report('SERVER_ERROR');
      answer('ok');
    }
    expect(screen.shown).toEqual([systemError]);
    screen.hideNotification(systemError);
    report('READ_FAILED');
    expect(screen.shown).toEqual([systemError, 'hidden', systemError]);
  });

  it('reacts to every kind of failure', () => {
    report('UNAUTHORIZED');
    report('FORBIDDEN');
    expect(connectivity.opened).toEqual(['/site-list', '/login']);
    report('UPDATE_FAILED');
    report('ADD_FAILED');
    report('DELETE_FAILED');
    expect(screen.shown).toEqual(['global-common-errors.update-failed', 'global-common-errors.operation-failed']);
  });
});
