import { HttpErrorResponse, type HttpRequest } from '@angular/common/http';
import { inject } from '@angular/core';
import { GlobalCache } from './global-cache';
import { TranslateService } from '@ngx-translate/core';
import {
  AsyncSubject,
  BehaviorSubject,
  catchError,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  first,
  firstValueFrom,
  from,
  map,
  NEVER,
  type Observable,
  of,
  race,
  retry,
  switchMap,
  takeUntil,
  tap,
  throwError,
  throwIfEmpty,
  timer,
} from 'rxjs';
import { AbstractConnectivityService, ConnectivityStatus } from './abstract-connectivity-service';
import { ConfigService } from './config-service';
import {
  ConnectivityIssueService,
  ConnectivityIssueType,
  httpStatusOf,
  isAnswerLost,
  isUnanswered,
} from './connectivity-issue-service';
import { HealthCheckDataSource } from './health-check-data-source';
import { HttpConstants } from './http-constants';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { generateCodeChallenge, generateRandomString } from './pkce';
import { RunningCommands } from './running-commands';
import { SecurityStorage } from './security-storage';
import { type AccessTokenData, AccessTokenState, SecurityTokenService } from './security-token-service';
import { SelectedSiteService } from './selected-site-service';
import { type MarketingOptions, SignOnClient } from './sign-on-client';
import { signedOut } from './signed-out';
import { type AuthFlow, SSOError, ssoErrorOf, ssoErrorTextKey } from './sso-error';
import { type TokenSet } from './token-set';

const OIDC_STATE_LENGTH = 32;
const OIDC_CODE_VERIFIER_LENGTH = 75;

/** There is no valid access token and none can be obtained. The user must sign in again. */
export class TokenRefreshError extends Error {
  override readonly name = 'TokenRefreshError';
}

/** The data in the address that the sign-on service redirects to. */
export interface OidcCallbackDetails {
  readonly state?: string;
  readonly authCode: string;
}

/**
 * Signs the user in and out, and renews the access token. The user types the password into the app. After that, the app
 * must open a page of the sign-on service, which the user doesn't see: `handleOidcCallback`.
 */
export abstract class SecurityService {
  protected readonly logger = inject(LoggerService);
  protected readonly configService = inject(ConfigService);
  private readonly signOnClient = inject(SignOnClient);
  private readonly securityStorage = inject(SecurityStorage);
  private readonly securityTokenService = inject(SecurityTokenService);
  private readonly connectivityService = inject(AbstractConnectivityService);
  private readonly runningCommands = inject(RunningCommands);
  private readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly healthCheckDataSource = inject(HealthCheckDataSource);
  protected readonly selectedSiteService = inject(SelectedSiteService);
  private readonly globalCache = inject(GlobalCache);
  private readonly translateService = inject(TranslateService);

  /** A new object after each sign-out. Calls compare it, to drop answers for a user who has signed out meanwhile. */
  session = {};

  private readonly accessTokenSubject = new BehaviorSubject(this.securityTokenService.getAccessToken());
  /** The outcome of the refresh that is running. Undefined if none is running. */
  private refreshingTokens?: Observable<string>;
  private logoutInProgress = false;

  /** Emits once the user is signed in. */
  fullAuthentication(username: string, password: string, otp?: string | null): Observable<void> {
    const signedIn = defer(() => this.authenticate(username, password, otp)).pipe(
      switchMap((url) => this.handleOidcCallback(url)),
      switchMap(({ authCode, state }) => this.completeLoginFlow(authCode, state)),
    );
    return this.runningCommands.once('sign-in', undefined, signedIn);
  }

  /** Checks the credentials. Emits the address that must be opened to complete the sign-in. */
  authenticate(username: string, password: string, otp?: string | null): Observable<string> {
    this.securityStorage.clearSession();
    return this.signOnClient
      .validate(username, password, otp ?? undefined)
      .pipe(
        switchMap(({ error, access_token }) =>
          error
            ? throwError(() => new HttpErrorResponse({ error, status: HttpConstants.HTTP_STATUS_BAD_REQUEST }))
            : this.getAuthorizationUrl(access_token),
        ),
      );
  }

  getAuthorizationUrl(sessionToken: string): Observable<string> {
    const state = generateRandomString(OIDC_STATE_LENGTH);
    const verifier = generateRandomString(OIDC_CODE_VERIFIER_LENGTH);
    this.securityStorage.setOidcState(state);
    this.securityStorage.setOidcCodeVerifier(verifier);
    return from(generateCodeChallenge(verifier)).pipe(
      switchMap((challenge) => this.signOnClient.getAuthorizationUrl(sessionToken, state, challenge)),
    );
  }

  completeLoginFlow(code: string, state: string | undefined): Observable<void> {
    this.logger.debug('Completing login - fetching tokens');
    return this.getTokens(code, state).pipe(switchMap((tokens) => this.keepTokens(tokens)));
  }

  getTokens(code: string, state: string | undefined): Observable<TokenSet> {
    const expected = this.securityStorage.getOidcState();
    const verifier = this.securityStorage.getOidcCodeVerifier();
    if (!expected || !verifier || state !== expected) {
      this.logger.debug('Echoed state does not match submitted state');
      return throwError(() => new Error('Submitted and echoed states do not match'));
    }
    this.securityStorage.clearSession();
    return this.signOnClient.exchangeCode(code, verifier).pipe(
      map(({ access_token, refresh_token, expires_in }) => ({
        accessToken: access_token,
        refreshToken: refresh_token,
        secondsToExpiry: expires_in,
      })),
    );
  }

  extractOidcAuthFlowCallbackDetails(url: string): OidcCallbackDetails {
    const query = new URL(url).searchParams;
    const authCode = query.get('code');
    if (!authCode) {
      throw new Error('Authorization code not found in callback URL');
    }
    return { authCode, state: query.get('state') ?? undefined };
  }

  /**
   * Emits a valid access token. A token is renewed before it expires, and the old one is used meanwhile. If there is no
   * valid one and the app is offline, fails after 5 s.
   */
  getAccessToken(): Observable<string> {
    return defer(() => {
      const accessToken = this.securityTokenService.getAccessToken();
      const state = this.securityTokenService.getAccessTokenState();
      if (!accessToken || state === AccessTokenState.EXPIRED) {
        return race(this.refreshAccessToken(), this.failWhileOffline());
      }
      if (state === AccessTokenState.EXPIRING) {
        this.refreshAccessToken();
      }
      return of(accessToken);
    });
  }

  /** Whether there is a valid access token or a new one can be obtained. */
  hasAccess(): Promise<boolean> {
    return firstValueFrom(this.getAccessToken(), { defaultValue: '' }).then(Boolean, () => false);
  }

  /** Starts a refresh. If one is running already, returns its outcome. */
  refreshAccessToken(): Observable<string> {
    if (this.refreshingTokens) {
      return this.refreshingTokens;
    }
    const outcome = new AsyncSubject<string>();
    this.refreshingTokens = outcome;
    this.renewAccessToken()
      .pipe(
        takeUntil(signedOut),
        finalize(() => (this.refreshingTokens = undefined)),
      )
      .subscribe(outcome);
    return outcome;
  }

  /** Gets a new token, for example after the user's account has changed: the token contains data about the user. */
  forceRefreshAccessToken(): Observable<string> {
    return this.securityTokenService.clearAccessToken().pipe(switchMap(() => this.getAccessToken()));
  }

  isLoggedInObservable(): Observable<boolean> {
    return this.accessTokenSubject.pipe(map(Boolean), distinctUntilChanged());
  }

  /**
   * Emits when all data of the user has been removed. The sign-on service is informed in the background, since it may
   * not be reachable.
   */
  signOut(): Observable<void> {
    return this.securityTokenService.getRefreshToken().pipe(
      switchMap((refreshToken) => {
        this.session = {};
        this.accessTokenSubject.next(undefined);
        this.selectedSiteService.clear();
        signedOut.next();
        this.globalCache.clear();
        return this.securityTokenService.clearTokens().pipe(
          tap(() => {
            if (refreshToken) {
              this.revokeRefreshToken(refreshToken).subscribe();
            }
          }),
        );
      }),
    );
  }

  /** Never fails. */
  revokeRefreshToken(refreshToken: string): Observable<unknown> {
    return this.tryThrice(this.signOnClient.revoke(refreshToken)).pipe(
      tap(() => this.logger.debug('Refresh token revoked')),
      catchError(() => {
        this.logger.error('Error while attempting to revoke refresh');
        return EMPTY;
      }),
    );
  }

  getAccessTokenData(): AccessTokenData | undefined {
    return this.securityTokenService.decodeAccessToken(this.securityTokenService.getAccessToken());
  }

  getCurrentUser(): string {
    return this.getAccessTokenData()?.email ?? '';
  }

  enrollMfa(username: string, password: string): Observable<{ key: string }> {
    return this.signOnClient.enrollMfa(username, password);
  }

  /**
   * Emits when the second factor is on. If there was no reply to the request for a new token, it emits all the same:
   * the token is renewed later.
   */
  verifyMfa(username: string, otp: string, recoveryEmail: string): Observable<unknown> {
    const enabled = this.signOnClient
      .verifyMfa(username, otp, recoveryEmail)
      .pipe(
        switchMap(() =>
          this.forceRefreshAccessToken().pipe(
            catchError((error) => (error instanceof TokenRefreshError ? throwError(() => error) : of(undefined))),
          ),
        ),
      );
    return this.runningCommands.once('verify-mfa', undefined, enabled);
  }

  mfaLost(username: string, recoveryEmail: string): Observable<unknown> {
    return this.signOnClient.mfaLost(username, recoveryEmail);
  }

  /** Creates an account. If it isn't confirmed yet, the service sends the confirmation mail again. */
  signUp(
    username: string,
    password: string,
    countryCode: string | undefined,
    marketing?: MarketingOptions,
  ): Observable<unknown> {
    return this.signOnClient.createUser(username, password, countryCode, marketing).pipe(
      tap({
        error: (error) => {
          if (isUnanswered(error)) {
            this.connectivityIssueService.connectivityIssueDetected(ConnectivityIssueType.HOST_UNREACHABLE);
          }
        },
      }),
    );
  }

  /** Changes the password. */
  resetPassword(
    mail: string,
    oldPassword: string,
    newPassword: string,
    countryCode?: string,
    marketing?: MarketingOptions,
  ): Observable<unknown> {
    return this.signOnClient
      .changePassword(mail, oldPassword, newPassword, countryCode, marketing)
      .pipe(
        catchError((error) =>
          isAnswerLost(error) ? this.findNewPassword(mail, newPassword, error) : throwError(() => error),
        ),
      );
  }

  /** Sends a mail with a link to set a new password. */
  lostPassword(mail: string): Observable<unknown> {
    return this.signOnClient.requestPasswordReset(mail);
  }

  getSSOErrorEnumValue(error: unknown): SSOError {
    return ssoErrorOf(error);
  }

  /** The text for an error of the sign-on service. Undefined if the flow doesn't show this error. */
  translatedSSOErrorStr(error: unknown, flow?: AuthFlow): string | undefined {
    const key = ssoErrorTextKey(ssoErrorOf(error), flow);
    return key && this.translateService.instant(key);
  }

  /** Handles a failed call of the cloud. If the cloud has refused the user, the stream completes without a value. */
  handleSecuredRequestErrors(error: unknown, request: HttpRequest<unknown>): Observable<never> {
    const status = httpStatusOf(error);
    if (error instanceof TokenRefreshError || status === HttpConstants.HTTP_STATUS_UNAUTHORIZED) {
      this.endSession();
      return EMPTY;
    }
    if (status === HttpConstants.HTTP_STATUS_FORBIDDEN) {
      this.handleForbiddenError(request);
      return EMPTY;
    }
    return throwError(() => error);
  }

  /** Opens the address invisibly, and waits for the redirect of the sign-on service. */
  abstract handleOidcCallback(url: string): Observable<OidcCallbackDetails>;

  /** Called after the user was signed out because the cloud no longer accepts the session. */
  protected abstract handleUnauthorizedError(): Promise<unknown>;
  protected abstract handleForbiddenError(refused: HttpRequest<unknown>): void;

  /**
   * Checks by a sign-in whether the new password is valid already. If the service asks for a one-time password, the
   * password was right.
   */
  private findNewPassword(mail: string, password: string, error: unknown): Observable<unknown> {
    return this.signOnClient.validate(mail, password).pipe(
      filter((reply) => !reply.error),
      catchError((refusal) => (ssoErrorOf(refusal) === SSOError.INVALID_OTP ? of(undefined) : EMPTY)),
      throwIfEmpty(() => error),
    );
  }

  private endSession(): void {
    if (this.logoutInProgress) {
      return;
    }
    this.logoutInProgress = true;
    this.signOut()
      .pipe(
        switchMap(() => this.handleUnauthorizedError()),
        finalize(() => (this.logoutInProgress = false)),
      )
      .subscribe();
  }

  private keepTokens(tokens: TokenSet): Observable<void> {
    const kept = this.securityTokenService.setTokens(tokens);
    this.accessTokenSubject.next(tokens.accessToken);
    return kept;
  }

  private renewAccessToken(): Observable<string> {
    return this.securityTokenService.getRefreshToken().pipe(
      switchMap((refreshToken) => {
        if (!refreshToken) {
          return throwError(() => new TokenRefreshError('Missing or invalid refresh token.'));
        }
        return this.tryThrice(this.signOnClient.refresh(refreshToken)).pipe(
          map(({ access_token, expires_in }) => {
            this.keepTokens({ accessToken: access_token, refreshToken, secondsToExpiry: expires_in });
            this.logger.debug('Access token refreshed');
            return access_token;
          }),
          catchError((error) => this.giveUpRefresh(error)),
        );
      }),
    );
  }

  private giveUpRefresh(error: unknown): Observable<never> {
    this.logger.error('Error while attempting to refresh access token');
    return this.isSessionOver(error).pipe(
      switchMap((isOver) => {
        if (!isOver) {
          return throwError(() => error);
        }
        this.accessTokenSubject.next(undefined);
        return this.securityTokenService
          .clearTokens()
          .pipe(switchMap(() => throwError(() => new TokenRefreshError('Unable to refresh token'))));
      }),
    );
  }

  /**
   * Whether the session ends because the refresh has failed. It does if the service has refused the refresh. If the
   * service can't be reached, the user stays signed in as long as the access token is valid, and also while the cloud
   * can't be reached either. The next call tries again.
   */
  private isSessionOver(error: unknown): Observable<boolean> {
    if (!isAnswerLost(error)) {
      return of(true);
    }
    if (this.securityTokenService.getAccessTokenState() !== AccessTokenState.EXPIRED) {
      return of(false);
    }
    return this.healthCheckDataSource.getOnce().pipe(map((health) => !!health && !health.isPortalInOutage));
  }

  private tryThrice<Reply>(call: Observable<Reply>): Observable<Reply> {
    return defer(() => {
      let attemptsLeft = 3;
      return call.pipe(
        tap({
          error: (error) => {
            attemptsLeft--;
            this.logger.error(`Unexpected error from SSO : ${logText(error)}. Max retries left : ${attemptsLeft}`);
          },
        }),
        retry({ count: 2, delay: () => timer(1000).pipe(switchMap(() => this.whenOnline())) }),
      );
    });
  }

  /**
   * Limits how long a call waits for the network; the refresh itself has no limit. The status isn't used at once, since
   * it can be out of date after the app was paused.
   */
  private failWhileOffline(): Observable<never> {
    return this.connectivityService.getConnectivityStatusObservable().pipe(
      distinctUntilChanged(),
      switchMap((status) =>
        status === ConnectivityStatus.OFFLINE ? timer(HttpConstants.REQUEST_SHORT_TIMEOUT_MS) : NEVER,
      ),
      switchMap(() => throwError(() => new HttpErrorResponse({ status: HttpConstants.HTTP_STATUS_NO_RESPONSE }))),
    );
  }

  private whenOnline(): Observable<unknown> {
    return this.connectivityService
      .getConnectivityStatusObservable()
      .pipe(first((status) => status === ConnectivityStatus.ONLINE));
  }
}
