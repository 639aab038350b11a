/*
 * Keeps one online/offline status and turns reported failures into health checks, messages or
 * calls to the subclass. `react` picks the response to each failure; `verifyHealthStatus` makes
 * single checks that can set the status to offline, while polling works only in that state and
 * leads back through `resetConnectivityStatus`. A subclass has to call `startHealthCheckPolling`
 * and `observeConnectivityIssues` itself, and both subscriptions end with `destroyRef`.
 */
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, EMPTY, exhaustMap, filter, merge, type Observable, timer } from 'rxjs';
import { NotificationSeverity, SilentNotificationDisplay } from './abstract-notification-display';
import { ConnectivityIssueService, ConnectivityIssueType } from './connectivity-issue-service';
import { HealthCheckDataSource } from './health-check-data-source';
import { type HealthStatus } from './health-status';
import { HttpConstants } from './http-constants';
import { LoggerService } from '@common/vocabulary/logger-service';
import { RestDataSource } from './rest-data-source';

/** The message for a failure of the cloud itself. It stays until the user closes it or tries again. */
export const SYSTEM_ERROR = 'global-common-errors.unexpected-system-error';

export enum ConnectivityStatus {
  ONLINE = 'online',
  OFFLINE = 'offline',
}

/**
 * Knows whether the cloud can be reached. Reacts to each failed call with a message, a health check or another page.
 */
export abstract class AbstractConnectivityService {
  protected readonly applicationErrorKey = SYSTEM_ERROR;
  protected readonly connectivityLostKey = 'portal-unreachable';
  protected readonly operationFailedKey = 'global-common-errors.operation-failed';
  protected readonly updateFailedKey = 'global-common-errors.update-failed';

  protected readonly connectivityIssue = inject(ConnectivityIssueService);
  protected readonly healthCheckDataSource = inject(HealthCheckDataSource);
  protected readonly notificationDisplay = inject(SilentNotificationDisplay);
  protected readonly logger = inject(LoggerService);
  protected readonly destroyRef = inject(DestroyRef);

  private readonly lastStatus = new BehaviorSubject(ConnectivityStatus.ONLINE);
  /**
   * Covers the checks of `verifyHealthStatus` only. Polling has its own guard, so one check of
   * each kind can run at the same time.
   */
  private healthCheckPending = false;
  /**
   * Tells an outage from a lost connection, since both are `OFFLINE`. It decides whether a later
   * server error opens the page again or shows a message.
   */
  private isInOutage = false;

  getConnectivityStatusObservable(): Observable<ConnectivityStatus> {
    return this.lastStatus.asObservable();
  }

  getConnectivityStatus(): BehaviorSubject<ConnectivityStatus> {
    return this.lastStatus;
  }

  isOffline(): boolean {
    return this.lastStatus.value === ConnectivityStatus.OFFLINE;
  }

  /** While the app is offline, only a forced check runs, since polling already waits for the cloud to come back. */
  verifyHealthStatus(force = false): void {
    this.logger.info(
      `Verify Health Status - last status ${this.lastStatus.value}, pending ${String(this.healthCheckPending)}`,
    );
    // Even a forced check is dropped while another one is pending.
    if (this.healthCheckPending || (!force && this.isOffline())) {
      return;
    }
    this.healthCheckPending = true;
    this.healthCheckDataSource.getOnce().subscribe((health) => {
      // Cleared on an emission, so `getOnce` has to emit for a failed check too, as `undefined`.
      // This comes before the status change, whose subscribers run synchronously and may ask for
      // another check.
      this.healthCheckPending = false;
      this.logger.info(`Verify Health Status - health received ${tell(health)}`);
      if (!health) {
        this.lastStatus.next(ConnectivityStatus.OFFLINE);
        this.showConnectivityLostNotification();
      } else if (health.isPortalInOutage) {
        this.isInOutage = true;
        this.lastStatus.next(ConnectivityStatus.OFFLINE);
        // The page explains the outage. The messages about the failed calls are removed, since they would say something
        // else.
        void this.handleHealthStatus(health).then(() => this.notificationDisplay.hideNotification());
      } else {
        this.resetConnectivityStatus(true);
      }
    });
  }

  /**
   * Also runs when the app was online already, so subscribers can get `ONLINE` twice in a row. The
   * status changes before `cloudHeard` emits, so its listeners find the app online.
   */
  resetConnectivityStatus(hideOfflineMessageOnly: boolean): void {
    this.isInOutage = false;
    this.lastStatus.next(ConnectivityStatus.ONLINE);
    this.notificationDisplay.hideNotification(hideOfflineMessageOnly ? this.connectivityLostKey : undefined);
    this.connectivityIssue.cloudHeard.next();
  }

  /**
   * With neither a close button nor a delay, the display treats this message as lasting and brings
   * it back after others.
   */
  showConnectivityLostNotification(): void {
    this.notificationDisplay.showNotification({
      severity: NotificationSeverity.WARNING,
      messageKey: this.connectivityLostKey,
      showClose: false,
      delayedHide: false,
    });
  }

  /** While the app is offline, checks the health of the cloud regularly, and after each call that succeeds. */
  protected startHealthCheckPolling(): void {
    const answered = this.connectivityIssue.cloudAnswered.pipe(filter(() => this.isOffline()));
    // The period is the 20 s limit of a request plus 5 s, so a check without a reply has ended
    // before the next tick.
    merge(timer(0, HttpConstants.REQUEST_TIMEOUT_MS + 5_000), answered)
      .pipe(
        exhaustMap(() => {
          // Read at each trigger, so a pause or a recovery stops the checks without ending the
          // timer. `exhaustMap` ignores triggers while a check runs; `EMPTY` completes at once, so
          // the next trigger counts again.
          const isPaused = RestDataSource.appIsPaused.value;
          this.logger.info(`Health Check Polling - isPaused  ${String(isPaused)}, lastStatus ${this.lastStatus.value}`);
          return !isPaused && this.isOffline() ? this.healthCheckDataSource.getOnce() : EMPTY;
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((health) => {
        this.logger.info(`Health Check Polling - health received ${tell(health)}`);
        // No reply or a continuing outage changes nothing here, so polling doesn't open the outage
        // page again and again.
        if (health && !health.isPortalInOutage) {
          this.resetConnectivityStatus(true);
        }
      });
  }

  protected observeConnectivityIssues(): void {
    this.connectivityIssue
      .getConnectivityIssueObservable()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((kind) => this.react(kind));
  }

  protected getOperationFailedKey(kind: ConnectivityIssueType): string {
    return kind === ConnectivityIssueType.UPDATE_FAILED ? this.updateFailedKey : this.operationFailedKey;
  }

  protected handleReadFailure(): void {
    this.showError(this.applicationErrorKey, true);
  }

  protected abstract handleUnauthorized(): void;
  protected abstract handleForbidden(): void;
  /** Called when the cloud reports an outage. */
  protected abstract handleHealthStatus(health: HealthStatus): Promise<unknown>;

  private react(kind: ConnectivityIssueType): void {
    switch (kind) {
      case ConnectivityIssueType.HOST_UNREACHABLE:
        // Shows no message yet: that happens only if the check fails as well, so a single lost
        // call stays silent while the cloud works.
        return this.verifyHealthStatus();
      case ConnectivityIssueType.UNAUTHORIZED:
        return this.handleUnauthorized();
      case ConnectivityIssueType.FORBIDDEN:
        return this.handleForbidden();
      case ConnectivityIssueType.SERVER_ERROR:
        if (this.isInOutage) {
          // Opens the page about the outage again if the user has left it.
          return this.verifyHealthStatus(true);
        }
        // The message below doesn't wait for this check. If it finds an outage, the page opens and
        // the message is hidden; if the cloud works, the message stays.
        this.verifyHealthStatus();
        return this.showError(this.applicationErrorKey, true);
      case ConnectivityIssueType.READ_FAILED:
        return this.handleReadFailure();
      default:
        return this.showError(this.getOperationFailedKey(kind), false);
    }
  }

  /**
   * Exactly one of the two flags is true, so the display never treats an error as lasting.
   */
  private showError(messageKey: string, untilClosed: boolean): void {
    this.notificationDisplay.showNotification({
      severity: NotificationSeverity.ERROR,
      messageKey,
      showClose: untilClosed,
      delayedHide: !untilClosed,
    });
  }
}

/**
 * Without a reply, this gives `false, outage undefined`.
 */
const tell = (health: HealthStatus | undefined): string => `${String(!!health)}, outage ${health?.isPortalInOutage}`;
