import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { environment } from '@environment';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { forkJoin, map, type Observable, switchMap } from 'rxjs';
import { ConfigService } from './config-service';
import { RunningCommands } from './running-commands';
import { UriComponentEncoder } from './uri-component-encoder';

export interface MarketingOptions {
  promotionalOffers?: boolean;
}

interface AccessReply {
  access_token: string;
  expires_in: number;
}

const formHeaders = { 'Content-Type': 'application/x-www-form-urlencoded', 'cache-control': 'no-cache' };
const jsonHeaders = { 'Content-Type': 'application/json', 'cache-control': 'no-cache' };

/** Encodes all special characters, so that typed texts arrive unchanged. */
const typedForm = (fields: Record<string, string>): HttpParams =>
  new HttpParams({ fromObject: fields, encoder: new UriComponentEncoder() });

const addressesOf = (country: string | undefined) => [{ country, type: 'work' }];

/** The calls of the single sign-on service. */
@Injectable({ providedIn: 'root' })
export class SignOnClient {
  private readonly http = inject(HttpClient);
  private readonly configService = inject(ConfigService);
  private readonly runningCommands = inject(RunningCommands);

  validate(username: string, password: string, otp?: string): Observable<{ access_token: string; error?: unknown }> {
    const form = typedForm({ username, password, ...(otp && { otp }) });
    return this.post(this.configService.ssoOtpValidatePath, form, formHeaders);
  }

  /** The address to open for the sign-in. The service then redirects with a code. The values aren't encoded. */
  getAuthorizationUrl(sessionToken: string, state: string, codeChallenge: string): Observable<string> {
    return forkJoin([this.configService.ssoBasePath, this.configService.getSsoRedirectUrlObservable()]).pipe(
      map(
        ([path, redirectUri]) =>
          `${path}/authorization.oauth2?client_id=${environment.ssoClientIdAuthZ}&redirect_uri=${redirectUri}` +
          `&response_type=code&scope=profile openid&state=${state}` +
          `&code_challenge_method=S256&code_challenge=${codeChallenge}&sessionToken=${sessionToken}`,
      ),
    );
  }

  exchangeCode(code: string, codeVerifier: string): Observable<AccessReply & { refresh_token: string }> {
    return this.configService.getSsoRedirectUrlObservable().pipe(
      switchMap((redirectUri) =>
        this.postToken<AccessReply & { refresh_token: string }>('/token.oauth2', {
          client_id: environment.ssoClientIdAuthZ,
          redirect_uri: redirectUri,
          code,
          code_verifier: codeVerifier,
          grant_type: 'authorization_code',
        }),
      ),
    );
  }

  refresh(refreshToken: string): Observable<AccessReply> {
    return this.postToken('/token.oauth2', {
      grant_type: 'refresh_token',
      client_id: environment.ssoClientIdAuthZ,
      refresh_token: refreshToken,
    });
  }

  revoke(refreshToken: string): Observable<unknown> {
    return this.postToken('/revoke_token.oauth2', { client_id: environment.ssoClientIdAuthZ, token: refreshToken });
  }

  enrollMfa(username: string, password: string): Observable<{ key: string }> {
    return this.post(this.configService.ssoMfaEnrollPath, typedForm({ username, password }), formHeaders);
  }

  verifyMfa(username: string, otp: string, recoveryemail: string): Observable<unknown> {
    return this.post(this.configService.ssoMfaVerifyPath, typedForm({ username, otp, recoveryemail }), formHeaders);
  }

  mfaLost(username: string, recoveryemail: string): Observable<unknown> {
    return this.post(this.configService.ssoMfaLostPath, typedForm({ username, recoveryemail }), formHeaders);
  }

  createUser(
    userName: string,
    password: string,
    country: string | undefined,
    marketing?: MarketingOptions,
  ): Observable<unknown> {
    return this.postAsAdministrator(this.configService.ssoUserMgmtUrl, {
      schemas: ['urn:ietf:params:scim:schemas:core:2.0:User'],
      userName,
      password,
      preferredLanguage: LocaleHelper.getLocaleName(),
      emails: [{ value: userName, type: 'work' }],
      addresses: addressesOf(country),
      marketing: { email: !!marketing?.promotionalOffers },
    });
  }

  changePassword(
    mail: string,
    oldPassword: string,
    newPassword: string,
    country?: string,
    marketing?: MarketingOptions,
  ): Observable<unknown> {
    const promotionalOffers = marketing?.promotionalOffers;
    const body = {
      mail,
      oldPassword,
      newPassword,
      preferredLanguage: LocaleHelper.getLocaleName(),
      marketing: promotionalOffers === undefined ? undefined : { email: promotionalOffers },
      addresses: country ? addressesOf(country) : undefined,
    };
    return this.post(this.configService.ssoChangePwdUrl, body, jsonHeaders);
  }

  requestPasswordReset(mail: string): Observable<unknown> {
    return this.postAsAdministrator(this.configService.ssoResetPwdUrl, {
      mail,
      redirectUri: 'com.ezu://aaaa/callback',
    });
  }

  private getAdministrativeToken(): Observable<string> {
    const headers = { 'cache-control': 'no-cache', Authorization: `Bearer ${environment.ssoAdminCredential}` };
    return this.configService.ssoAdminTokenUrl.pipe(
      switchMap((url) => this.http.get<{ sessionToken: string }>(url, { headers })),
      map(({ sessionToken }) => sessionToken),
    );
  }

  private postAsAdministrator(url: Observable<string>, body: object): Observable<unknown> {
    const answer = this.getAdministrativeToken().pipe(
      switchMap((token) => this.post(url, body, { ...jsonHeaders, Authorization: `Bearer ${token}` })),
    );
    return this.runningCommands.once('account', JSON.stringify(body), answer);
  }

  private postToken<Reply>(path: string, fields: Record<string, string>): Observable<Reply> {
    const url = this.configService.ssoBasePath.pipe(map((base) => base + path));
    const form = new HttpParams({ fromObject: fields });
    return this.post(url, form, { ...formHeaders, Accept: 'application/json' });
  }

  private post<Reply>(url: Observable<string>, body: object, headers: Record<string, string>): Observable<Reply> {
    return url.pipe(switchMap((address) => this.http.post<Reply>(address, body, { headers })));
  }
}
