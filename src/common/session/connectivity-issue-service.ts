import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Observable, Subject, throwError, TimeoutError } from 'rxjs';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { HttpConstants } from './http-constants';

export enum ConnectivityIssueType {
  HOST_UNREACHABLE = 'HOST_UNREACHABLE',
  UNAUTHORIZED = 'UNAUTHORIZED',
  FORBIDDEN = 'FORBIDDEN',
  READ_FAILED = 'READ_FAILED',
  ADD_FAILED = 'ADD_FAILED',
  UPDATE_FAILED = 'UPDATE_FAILED',
  DELETE_FAILED = 'DELETE_FAILED',
  ACTION_FAILED = 'ACTION_FAILED',
  SERVER_ERROR = 'SERVER_ERROR',
}

/** None when it was not an HTTP reply that failed the call, such as a time-out. */
export const httpStatusOf = (error: unknown): number | undefined =>
  error instanceof HttpErrorResponse ? error.status : undefined;

/** Whether nobody answered, or not in time. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof TimeoutError || httpStatusOf(error) === HttpConstants.HTTP_STATUS_NO_RESPONSE;

/** Whether a write may have been carried out all the same: who answered was not the cloud, if anybody did. */
export const isAnswerLost = (error: unknown): boolean =>
  isUnanswered(error) || HttpConstants.HTTP_STATUSES_OF_GATEWAYS.includes(httpStatusOf(error) ?? 0);

/**
 * Where every failed call of the cloud is sorted and told. The caller's stream fails all the same: with the error of the
 * call, unless its kind is common to all calls (no reply, 401, 403, server error). Then there is nothing to deal with
 * any more, and what it was is the cause of an error without a status.
 */
@Injectable({ providedIn: 'root' })
export class ConnectivityIssueService {
  private readonly logger = inject(LoggerService);
  private readonly issues = new Subject<ConnectivityIssueType>();
  /** Each time that somebody has asked for the cloud and found it well. */
  readonly cloudHeard = new Subject<void>();

  getConnectivityIssueObservable(): Observable<ConnectivityIssueType> {
    return this.issues.asObservable();
  }

  connectivityIssueDetected(kind: ConnectivityIssueType): void {
    this.issues.next(kind);
  }

  /** Answers the error when it is not of a common kind. */
  verifyCommonError(error: unknown): unknown {
    const kind = commonKind(httpStatusOf(error) ?? HttpConstants.HTTP_STATUS_NO_RESPONSE);
    if (!kind) {
      return error;
    }
    // Nobody else can: callers don't get this error.
    this.logger.warning(`${kind}: ${logText(error)}`);
    this.connectivityIssueDetected(kind);
    return undefined;
  }

  verifyError(error: unknown, kind: ConnectivityIssueType): Observable<never> {
    const left = this.verifyCommonError(error);
    // Reads come again by themselves; a change that didn't get through is lost.
    if (this.isConfigurationError(left) || (kind !== ConnectivityIssueType.READ_FAILED && isUnanswered(error))) {
      this.connectivityIssueDetected(kind);
    }
    return throwError(() => left ?? new Error(kind, { cause: error }));
  }

  handleReadError(error: unknown, _resourcePath: string): Observable<never> {
    return this.verifyError(error, ConnectivityIssueType.READ_FAILED);
  }

  handleAddError(error: unknown): Observable<never> {
    return this.verifyError(error, ConnectivityIssueType.ADD_FAILED);
  }

  handleUpdateError(error: unknown): Observable<never> {
    return this.verifyError(error, ConnectivityIssueType.UPDATE_FAILED);
  }

  handleDeleteError(error: unknown): Observable<never> {
    return this.verifyError(error, ConnectivityIssueType.DELETE_FAILED);
  }

  handleActionError(error: unknown): Observable<never> {
    return this.verifyError(error, ConnectivityIssueType.ACTION_FAILED);
  }

  isConfigurationError(error: unknown): boolean {
    return (httpStatusOf(error) ?? 0) >= HttpConstants.HTTP_STATUS_BAD_REQUEST;
  }

  isNotFoundError(error: unknown): boolean {
    return httpStatusOf(error) === HttpConstants.HTTP_STATUS_NOT_FOUND;
  }
}

function commonKind(status: number): ConnectivityIssueType | undefined {
  switch (status) {
    case HttpConstants.HTTP_STATUS_NO_RESPONSE:
    case HttpConstants.HTTP_STATUS_TIMEOUT:
      return ConnectivityIssueType.HOST_UNREACHABLE;
    case HttpConstants.HTTP_STATUS_UNAUTHORIZED:
      return ConnectivityIssueType.UNAUTHORIZED;
    case HttpConstants.HTTP_STATUS_FORBIDDEN:
      return ConnectivityIssueType.FORBIDDEN;
    default:
      return status >= HttpConstants.HTTP_STATUS_INTERNAL_SERVER_ERROR ? ConnectivityIssueType.SERVER_ERROR : undefined;
  }
}
