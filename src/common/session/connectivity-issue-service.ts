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

/** Undefined if the call failed without a reply, for example because of a timeout. */
export const httpStatusOf = (error: unknown): number | undefined =>
  error instanceof HttpErrorResponse ? error.status : undefined;

/** Whether there was no reply, or none in time. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof TimeoutError || httpStatusOf(error) === HttpConstants.HTTP_STATUS_NO_RESPONSE;

/**
 * Whether a write may have succeeded although it failed: there was no reply, or a server between the app and the cloud
 * had an error.
 */
export const isAnswerLost = (error: unknown): boolean => {
  const status = httpStatusOf(error) ?? HttpConstants.HTTP_STATUS_OK;
  return (
    isUnanswered(error) ||
    status === HttpConstants.HTTP_STATUS_TIMEOUT ||
    status >= HttpConstants.HTTP_STATUS_INTERNAL_SERVER_ERROR
  );
};

/**
 * Classifies failed calls and reports them to the user. The stream of the caller fails all the same. Errors that all
 * calls can have (no reply, 401, 403, server error) are handled here completely: the caller gets an error without a
 * status, with the original one as its `cause`.
 */
@Injectable({ providedIn: 'root' })
export class ConnectivityIssueService {
  private readonly logger = inject(LoggerService);
  private readonly issues = new Subject<ConnectivityIssueType>();
  /** Emits after each health check that has found the cloud working. */
  readonly cloudHeard = new Subject<void>();
  /** Emits for each call that the cloud has answered. */
  readonly cloudAnswered = new Subject<void>();

  getConnectivityIssueObservable(): Observable<ConnectivityIssueType> {
    return this.issues.asObservable();
  }

  connectivityIssueDetected(kind: ConnectivityIssueType): void {
    this.issues.next(kind);
  }

  /** Handles an error that all calls can have. Returns any other error. */
  verifyCommonError(error: unknown): unknown {
    const kind = commonKind(httpStatusOf(error) ?? HttpConstants.HTTP_STATUS_NO_RESPONSE);
    if (!kind) {
      return error;
    }
    this.logger.warning(`${kind}: ${logText(error)}`);
    this.connectivityIssueDetected(kind);
    return undefined;
  }

  verifyError(error: unknown, kind: ConnectivityIssueType): Observable<never> {
    const left = this.verifyCommonError(error);
    if (this.isConfigurationError(left)) {
      this.logger.warning(`${kind}: ${logText(error)}`);
    }
    // Reads are repeated anyway, but an unanswered write is lost, so it is reported on top of the lost connection.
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
