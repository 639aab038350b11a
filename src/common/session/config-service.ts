import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { environment } from '@environment';
import { defer, map, type Observable, of } from 'rxjs';

/** The addresses of a cloud. */
export interface CloudSettings {
  readonly urlRestApi: string;
  readonly urlHealthApi: string;
  readonly ssoRedirectUrl: string;
  readonly ssoEnv: string;
  /** The language that the app must use. Undefined for the language of the phone. */
  readonly locale?: string;
}

/**
 * The addresses of the cloud. This base uses the settings of the build. The app replaces them by the environment that
 * was chosen on the support page. That can change at any time, so addresses must be read for each call.
 */
@Injectable({ providedIn: 'root' })
export class ConfigService {
  static readonly CURRENT_API_VERSION = 13;
  static readonly SSO_ENV_PRD = 'PRD';
  static readonly SSO_ENV_DEV = 'DEV';

  /** The headers of all calls of the cloud. */
  readonly httpHeaders = new HttpHeaders({ 'X-ZYN-API-VERSION': String(ConfigService.CURRENT_API_VERSION) });

  readonly ssoBasePath = this.getSsoEndpoint('/as');
  readonly ssoOtpValidatePath = this.getSsoEndpoint('/ezu/api/v1/mfa/validate/full');
  readonly ssoMfaEnrollPath = this.getSsoEndpoint('/ezu/api/v1/mfa/enroll');
  readonly ssoMfaVerifyPath = this.getSsoEndpoint('/ezu/api/v1/mfa/enroll/verify');
  readonly ssoMfaLostPath = this.getSsoEndpoint('/ezu/api/v1/mfa/lost');
  readonly ssoUserMgmtUrl = this.getSsoEndpoint('/ezu/api/v1/scim');
  readonly ssoResetPwdUrl = this.getSsoEndpoint('/ezu/api/v1/reset_password');
  readonly ssoChangePwdUrl = this.getSsoEndpoint('/ezu/api/v1/change_password');
  readonly ssoAdminTokenUrl = this.getSsoEndpoint('/ezu/api/v1/session_token');

  getCurrentApiVersion(): number {
    return ConfigService.CURRENT_API_VERSION;
  }

  getRestApiUrlObservable(): Observable<string> {
    return this.ask(({ urlRestApi }) => urlRestApi);
  }

  getHealthApiUrlObservable(): Observable<string> {
    return this.ask(({ urlHealthApi }) => urlHealthApi);
  }

  getSsoRedirectUrlObservable(): Observable<string> {
    return this.ask(({ ssoRedirectUrl }) => ssoRedirectUrl);
  }

  getSsoBaseUrl(): Observable<string> {
    return this.ask(
      ({ ssoEnv }) => environment.ssoBaseUrl[ssoEnv.toUpperCase() === ConfigService.SSO_ENV_PRD ? 'PRD' : 'DEV'],
    );
  }

  getSsoEndpoint(path: string): Observable<string> {
    return this.getSsoBaseUrl().pipe(map((base) => base + path));
  }

  /** Undefined if the app uses the language of the phone. */
  getLocale(): Observable<string | undefined> {
    return this.ask(({ locale }) => locale);
  }

  /** Emits once. */
  protected getSettings(): Observable<CloudSettings> {
    return of({ ...environment, locale: undefined });
  }

  private ask<Value>(select: (settings: CloudSettings) => Value): Observable<Value> {
    return defer(() => this.getSettings()).pipe(map(select));
  }
}
