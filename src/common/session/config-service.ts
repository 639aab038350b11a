import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { environment } from '@environment';
import { map, Observable } from 'rxjs';

type Answer<Value> = (value: Value) => void;

/**
 * Where the cloud is and how to address it. This base knows the settings of the build; the app puts the environment
 * that was chosen on the support page over them, so every address is asked for anew at each call.
 */
@Injectable({ providedIn: 'root' })
export class ConfigService {
  static readonly CURRENT_API_VERSION = 13;
  static readonly SSO_ENV_PRD = 'PRD';
  static readonly SSO_ENV_DEV = 'DEV';

  /** What every call of the REST service starts from. */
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

  getRestApiUrl(answer: Answer<string>): void {
    answer(environment.urlRestApi);
  }

  getHealthApiUrl(answer: Answer<string>): void {
    answer(environment.urlHealthApi);
  }

  getSsoRedirectUrl(answer: Answer<string>): void {
    answer(environment.ssoRedirectUrl);
  }

  getSsoEnv(answer: Answer<string>): void {
    answer(environment.ssoEnv);
  }

  /** The language that the environment forces on the app, if any. */
  getLocale(answer: Answer<string | undefined>): void {
    answer(undefined);
  }

  getConfigText(answer: Answer<string>): void {
    answer('No debug override');
  }

  async saveConfigText(_text: string): Promise<unknown> {
    return undefined;
  }

  getRestApiUrlObservable(): Observable<string> {
    return asked((answer) => this.getRestApiUrl(answer));
  }

  getHealthApiUrlObservable(): Observable<string> {
    return asked((answer) => this.getHealthApiUrl(answer));
  }

  getSsoRedirectUrlObservable(): Observable<string> {
    return asked((answer) => this.getSsoRedirectUrl(answer));
  }

  getSsoBaseUrl(): Observable<string> {
    return asked<string>((answer) => this.getSsoEnv(answer)).pipe(
      map((name) => environment.ssoBaseUrl[name.toUpperCase() === ConfigService.SSO_ENV_PRD ? 'PRD' : 'DEV']),
    );
  }

  getSsoEndpoint(path: string): Observable<string> {
    return this.getSsoBaseUrl().pipe(map((base) => base + path));
  }
}

/** One answer for each subscriber. */
const asked = <Value>(ask: (answer: Answer<Value>) => void): Observable<Value> =>
  new Observable((subscriber) =>
    ask((value) => {
      subscriber.next(value);
      subscriber.complete();
    }),
  );
