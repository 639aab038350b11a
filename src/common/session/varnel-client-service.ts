import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type MobileDevice } from '@common/account/mobile-device';
import { catchError, type Observable, switchMap, throwError } from 'rxjs';
import { ConfigService } from './config-service';
import { ConnectivityIssueService, ConnectivityIssueType, httpStatusOf } from './connectivity-issue-service';
import { HttpConstants } from './http-constants';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SecurityService } from './security-service';

/** What the pages of the user's account ask of the cloud. */
@Injectable({ providedIn: 'root' })
export class VarnelClientService {
  private readonly http = inject(HttpClient);
  private readonly securityService = inject(SecurityService);
  private readonly configService = inject(ConfigService);
  private readonly connectivityIssue = inject(ConnectivityIssueService);
  private readonly logger = inject(LoggerService);

  /** The e-mail address of the signed-in user. */
  getUsername(): string {
    return this.securityService.getCurrentUser();
  }

  logout(): Observable<void> {
    return this.securityService.signOut();
  }

  /** Changes the password. */
  modifyUserAccount(...change: Parameters<SecurityService['resetPassword']>): Observable<unknown> {
    return this.securityService.resetPassword(...change);
  }

  forgotPassword(mail: string): Observable<unknown> {
    return this.securityService.lostPassword(mail);
  }

  createUser(...account: Parameters<SecurityService['signUp']>): Observable<unknown> {
    return this.securityService.signUp(...account).pipe(catchError((error) => this.handleError(error)));
  }

  /** Signing up again has the confirmation mailed again. */
  resendSignUp(...account: Parameters<SecurityService['signUp']>): Observable<unknown> {
    return this.createUser(...account);
  }

  /** Registers the phone for push notifications. */
  setFcmRegistrationToken(mobileDevice: MobileDevice): Observable<unknown> {
    return this.configService.getRestApiUrlObservable().pipe(
      switchMap((base) =>
        this.http.post(`${base}/api/mobileDevice`, mobileDevice.prepareData(), {
          headers: this.configService.httpHeaders,
        }),
      ),
      catchError((error) => this.handleError(error)),
    );
  }

  handleError(error: unknown): Observable<never> {
    this.logger.error(`Varnel Rest Service Error: ${logText(error)}`);
    if (httpStatusOf(error) === HttpConstants.HTTP_STATUS_NO_RESPONSE) {
      this.connectivityIssue.connectivityIssueDetected(ConnectivityIssueType.HOST_UNREACHABLE);
    }
    return throwError(() => error);
  }
}
