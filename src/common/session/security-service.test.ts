/*
 * Checks how sessions begin, are renewed and end, with a simulated cloud and a simulated clock.
 * Each test calls `start`, which stores tokens if a session is wanted and only then creates the
 * service. Reads of the site list then show what a caller gets while tokens expire, calls are
 * refused or the user signs out. The tests answer the requests by hand, in the order in which they
 * expect them. A request that no test has taken with `expectOne` or `match` fails the check after
 * the test, so the tests also prove what isn't sent.
 */
import { HttpErrorResponse, type HttpRequest, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, firstValueFrom, type Observable, of, TimeoutError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GlobalCache } from './global-cache';
import { SiteDataSource } from '@common/sites/site-data-source';
import { Site } from '@common/sites/site';
import { AbstractConnectivityService, ConnectivityStatus } from './abstract-connectivity-service';
import { authHttpInterceptor } from './auth-http-interceptor';
import { LoggerService } from '@common/vocabulary/logger-service';
import { type OidcCallbackDetails, SecurityService, TokenRefreshError } from './security-service';
import { SecurityTokenService } from './security-token-service';
import { SelectedSiteService } from './selected-site-service';
import { AuthFlow } from './sso-error';

const sso = 'http://sso.localhost:8101';
const health = 'http://localhost:8101/health';
/**
 * Compares the address without its query. A plain string would be compared with the query
 * included, and would miss the reads, since each has a `read` parameter of its own.
 */
const sites = ({ url }: HttpRequest<unknown>) => url === 'http://localhost:8101/api/sites';

/**
 * Replaces the parts of the service that open pages. Instead of navigating, it notes each address
 * or page in `opened`, and the sign-on redirect is answered at once with what `sendBack` returns.
 */
@Injectable({ providedIn: 'root' })
class DeskSecurityService extends SecurityService {
  readonly opened: string[] = [];
  /** The address that the sign-on service redirects to. */
  sendBack = (state: string) => `http://localhost:8101/portal?state=${state}&session=1&code=a%2Bb`;

  handleOidcCallback(url: string): Observable<OidcCallbackDetails> {
    this.opened.push(url);
    // The state is taken from the address that the service has just opened, so by default it is
    // echoed correctly. Tests replace `sendBack` to return a wrong state or none.
    const state = new URL(url).searchParams.get('state') ?? '';
    return of(this.extractOidcAuthFlowCallbackDetails(this.sendBack(state)));
  }

  protected async handleUnauthorizedError(): Promise<void> {
    this.opened.push('/login');
  }

  protected handleForbiddenError(): void {
    this.opened.push('/site-list');
  }
}

describe('SecurityService', () => {
  let http: HttpTestingController;
  let security: DeskSecurityService;
  let tokens: SecurityTokenService;
  let siteDataSource: SiteDataSource;
  let status: BehaviorSubject<ConnectivityStatus>;
  let log: string[];
  let reads = 0;

  beforeEach(() => {
    // Timers and `Date` are faked together, so advancing the time moves both. Promises stay real,
    // so results that come through them are awaited with `vi.waitFor`, which also advances the
    // fake timers between its checks.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    // Tests emit into this subject to lose the connection and get it back.
    status = new BehaviorSubject<ConnectivityStatus>(ConnectivityStatus.ONLINE);
    log = [];
    // All log levels end up in one list, so a test can search everything that was logged.
    const logLine = (line: unknown) => log.push(String(line));
    // `useExisting` makes both tokens lead to the same instance. With a second instance, `opened`
    // would miss what is done by code that injects `SecurityService`.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([authHttpInterceptor])),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: SecurityService, useExisting: DeskSecurityService },
        { provide: AbstractConnectivityService, useValue: { getConnectivityStatusObservable: () => status } },
        { provide: LoggerService, useValue: { debug: logLine, error: logLine, warning: logLine } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    tokens = TestBed.inject(SecurityTokenService);
    siteDataSource = TestBed.inject(SiteDataSource);
  });

  afterEach(() => {
    // Fails if a request is still open. That is why some tests end with a `match` whose result is
    // ignored: it takes requests that don't matter there.
    http.verify();
    vi.useRealTimers();
  });

  // Must be called once the stored tokens are as the service should find them when it is created.
  // Without an argument, there is no session.
  function start(secondsToExpiry?: number): void {
    if (secondsToExpiry) {
      tokens.setTokens({ accessToken: 'old', refreshToken: 'long', secondsToExpiry });
    }
    security = TestBed.inject(DeskSecurityService);
  }

  /** The outcome of a read of the cloud, as soon as there is one. */
  function readSites(): unknown[] {
    // Returned before the read has ended: later events are added to the same array. `[1, 'done']`
    // is a list with one site, `['done']` a read that completed without a value, and `[]` one that
    // is still waiting.
    const outcome: unknown[] = [];
    // A different parameter for each read, since equal reads share a request.
    siteDataSource.getOnce({ params: { read: ++reads } }).subscribe({
      next: (list) => outcome.push(list.getNbOfSites()),
      error: (error) => outcome.push(error?.status ?? 'failed'),
      complete: () => outcome.push('done'),
    });
    return outcome;
  }

  // The reply also contains another refresh token. Renewing must not store it: a test below
  // expects that `long` is kept. `expectOne` fails if there are two requests, so each use also
  // proves that waiting calls share one renewal.
  const answerRefresh = (accessToken: string) =>
    http
      .expectOne(`${sso}/as/token.oauth2`)
      .flush({ access_token: accessToken, refresh_token: 'another', expires_in: 3600 });
  // `match` removes what it returns, so each call gives only the requests sent since the last one.
  // They are left unanswered.
  const bearers = () => http.match(sites).map(({ request }) => request.headers.get('Authorization'));
  const refuse = (url: string, status: number, body: object | null = null) =>
    http.expectOne(url).flush(body, { status, statusText: 'no' });

  describe('access token', () => {
    it('is still used while it is being renewed after half of its lifetime', () => {
      start(4);
      // After 3 of 4 seconds, more than half of the lifetime is over, but the token is still
      // valid. So the reads are sent with it at once, although a renewal is running.
      vi.advanceTimersByTime(3_000);
      readSites();
      readSites();
      expect(bearers()).toEqual(['Bearer old', 'Bearer old']);
      answerRefresh('new');
      readSites();
      expect(bearers()).toEqual(['Bearer new']);
    });

    it('is renewed once for all waiting calls after it has expired', async () => {
      start(4);
      vi.advanceTimersByTime(5_000);
      readSites();
      readSites();
      readSites();
      // After 5 seconds the token of 4 seconds has expired, so no read may leave before the
      // renewal is answered.
      expect(bearers()).toEqual([]);
      answerRefresh('new');
      expect(bearers()).toEqual(Array(3).fill('Bearer new'));
      expect(await firstValueFrom(tokens.getRefreshToken())).toBe('long');
    });

    it('ends the session after three refusals', async () => {
      start(4);
      const signedIn: boolean[] = [];
      security.isLoggedInObservable().subscribe((flag) => signedIn.push(flag));
      vi.advanceTimersByTime(5_000);
      const outcomes = [readSites(), readSites()];
      for (let attempt = 0; attempt < 3; attempt++) {
        refuse(`${sso}/as/token.oauth2`, 400, { error: 'invalid_grant' });
        // Lets the pause before the next attempt pass. After the third refusal, no further attempt
        // may follow, or `answerRefresh` below would find two requests.
        vi.advanceTimersByTime(1_000);
      }
      await vi.waitFor(() => expect(security.opened).toEqual(['/login']));
      // The waiting reads complete without a value instead of failing, since the login page opens
      // anyway.
      expect(outcomes).toEqual([['done'], ['done']]);
      expect(signedIn).toEqual([true, false]);
      expect(log.filter((line) => line.includes('Max retries left'))).toHaveLength(3);

      // The refusals must not affect the next session: its expired token is renewed with a single
      // request again.
      tokens.setTokens({ accessToken: 'next', refreshToken: 'long', secondsToExpiry: 1 });
      vi.advanceTimersByTime(2_000);
      readSites();
      answerRefresh('fresh');
      expect(bearers()).toEqual(['Bearer fresh']);
    });

    it('is kept while the connection is lost', () => {
      start(4);
      vi.advanceTimersByTime(5_000);
      const outcome = readSites();
      const lose = () => http.expectOne(`${sso}/as/token.oauth2`).error(new ProgressEvent('error'));
      lose();
      status.next(ConnectivityStatus.OFFLINE);
      // While offline, not even a minute leads to another attempt. The waiting read fails in the
      // meantime, but the tokens are kept.
      vi.advanceTimersByTime(60_000);
      http.expectNone(`${sso}/as/token.oauth2`);
      expect(outcome, 'no call waits for long').toEqual(['failed']);
      status.next(ConnectivityStatus.ONLINE);
      lose();
      vi.advanceTimersByTime(1_000);
      lose();
      // By now three renewals were lost, one of them before going offline. The health address
      // can't be reached either, so the connection is to blame and the session goes on: the next
      // read renews the token.
      http.expectOne(health).error(new ProgressEvent('error'));

      readSites();
      answerRefresh('new');
      expect(bearers()).toEqual(['Bearer new']);
    });

    it.each([0, 503])(
      'is given up when only the sign-on service fails (%i), and not before it has expired',
      async (fault) => {
        // Half of the lifetime is 20 seconds. The first round, at 25 seconds, fails while the old
        // token is still valid, so its read is sent and stays open. The second, at 50 seconds,
        // comes after the expiry and ends the session.
        start(40);
        for (const [secondsLater, outcome] of [
          [25, []],
          [25, ['done']],
        ] as const) {
          vi.advanceTimersByTime(secondsLater * 1_000);
          const read = readSites();
          for (let attempt = 0; attempt < 3; attempt++) {
            // No pause before the first attempt, as `0 && 1_000` is 0, and one second before each
            // of the others.
            vi.advanceTimersByTime(attempt && 1_000);
            refuse(`${sso}/as/token.oauth2`, fault);
          }
          // The health address answers, so the connection works and the fault lies with the
          // sign-on service. `match` also accepts that there is no such request.
          http.match(health).forEach((request) => request.flush({ status: 'ok' }));
          expect(read).toEqual(outcome);
        }
        await vi.waitFor(() => expect(security.opened).toEqual(['/login']));
        // Takes the read of the first round, which was sent with the old token and never answered.
        http.match(sites);
      },
    );

    it("isn't requested if there is no session", async () => {
      start();
      expect(readSites()).toEqual(['done']);
      await vi.waitFor(() => expect(security.opened).toEqual(['/login']));
      tokens.setTokens({ accessToken: 'a', refreshToken: 'b', secondsToExpiry: 60 });
      // The token has just been set and is valid for 60 seconds, but a forced renewal doesn't wait
      // for its expiry. It also works after the service has been used without a session.
      security.forceRefreshAccessToken().subscribe();
      answerRefresh('new');
    });
  });

  describe('sign-in', () => {
    it('sends the password encoded, checks the state and stores the tokens', async () => {
      start();
      let done = false;
      security.fullAuthentication('me@x.test', 'a+b&c=d e').subscribe(() => (done = true));
      const login = http.expectOne(`${sso}/ezu/api/v1/mfa/validate/full`);
      // In a form, a bare `+` means a space, and `&` would begin the next field. Without the
      // encoding, this password would arrive as a different one.
      expect(login.request.body.toString()).toBe('username=me%40x.test&password=a%2Bb%26c%3Dd%20e');
      login.flush({ access_token: 'session' });
      const exchange = await vi.waitFor(() => http.expectOne(`${sso}/as/token.oauth2`));

      const address = new URL(security.opened[0]);
      expect(address.href.split('?')[0]).toBe(`${sso}/as/authorization.oauth2`);
      expect(address.searchParams.get('scope')).toBe('profile openid');
      expect(address.searchParams.get('state')).toMatch(/^[A-Za-z0-9]{32}$/);
      const form = exchange.request.body;
      // The redirect contains `a%2Bb`, so the code must be decoded exactly once.
      expect(form.get('code')).toBe('a+b');
      expect(form.get('code_verifier')).toMatch(/^[A-Za-z0-9]{75}$/);
      // The challenge in the address must be the SHA-256 digest of the verifier that is sent only
      // with the exchange, in base64url without padding.
      const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(form.get('code_verifier')));
      expect(address.searchParams.get('code_challenge')).toBe(Buffer.from(digest).toString('base64url'));

      exchange.flush({ access_token: 'new', refresh_token: 'long', expires_in: 3600 });
      expect(done).toBe(true);
      readSites();
      expect(bearers()).toEqual(['Bearer new']);
    });

    // The last address has neither a code nor a state, and the missing code is reported, so the
    // code is checked before the state. No case may lead to a token exchange, which would be left
    // open at the end.
    it.each([
      {
        sendBack: () => 'http://x.test/portal?code=1&state=other',
        message: 'Submitted and echoed states do not match',
      },
      { sendBack: () => 'http://x.test/portal?code=1', message: 'Submitted and echoed states do not match' },
      { sendBack: () => 'http://x.test/portal?error=no', message: 'Authorization code not found in callback URL' },
    ])('refuses $message', async ({ sendBack, message }) => {
      start();
      security.sendBack = sendBack;
      const failed = vi.fn();
      security.fullAuthentication('me', 'secret').subscribe({ error: failed });
      http.expectOne(`${sso}/ezu/api/v1/mfa/validate/full`).flush({ access_token: 'session' });
      await vi.waitFor(() => expect(failed).toHaveBeenCalledWith(new Error(message)));
      // The state that came back must not get into the log, not even when it is refused.
      expect(log.join()).not.toContain('other');
    });
  });

  it('switches on the second factor even if the new token comes later, unless the session has ended', () => {
    start(3600);
    const outcome: unknown[] = [];
    // With 0, the renewals and the health check are lost: the factor is already on in the cloud,
    // so the caller is told so. With 400, the renewals are refused, and the caller gets the error.
    for (const status of [0, 400]) {
      security.verifyMfa('me@example.com', '123456', 'spare@example.com').subscribe({
        next: () => outcome.push('on'),
        error: (error) => outcome.push(error),
      });
      http.expectOne(`${sso}/ezu/api/v1/mfa/enroll/verify`).flush({});
      for (let attempt = 0; attempt < 3; attempt++) {
        refuse(`${sso}/as/token.oauth2`, status);
        vi.advanceTimersByTime(1_000);
      }
      http.match(health).forEach((request) => request.error(new ProgressEvent('error')));
    }
    expect(outcome).toEqual(['on', expect.any(TokenRefreshError)]);
  });

  // The last column is what the caller gets: `changed`, or the status of the error. A missing
  // one-time password proves that the new password was accepted. If it is wrong, the caller gets
  // the 504 of the change itself, not the 400 of the attempt.
  it.each([
    ['it lets the user in', 200, { access_token: 'session' }, 'changed'],
    [
      'only a one-time password is missing',
      400,
      { error: 'invalid_grant', error_description: 'OTP missing' },
      'changed',
    ],
    ['it is wrong', 400, { error: 'invalid_grant', error_description: 'wrong' }, 504],
  ])('tries the new password when the answer to its change was lost: %s', (_case, status, reply, expected) => {
    start(3600);
    let outcome: unknown;
    security.resetPassword('a@example.com', 'old', 'new').subscribe({
      next: () => (outcome = 'changed'),
      error: (error) => (outcome = error.status),
    });
    refuse(`${sso}/ezu/api/v1/change_password`, 504);
    refuse(`${sso}/ezu/api/v1/mfa/validate/full`, status, reply);
    expect(outcome).toBe(expected);
  });

  it('signs out without waiting for the network, and removes all data of the user', () => {
    start(3600);
    const home = new Site({ id: 'home', name: 'Home', timezoneIana: 'Europe/Paris' });
    TestBed.inject(SelectedSiteService).setSelected(home);
    TestBed.inject(GlobalCache).set('number_of_sites', 7);
    readSites();
    http.expectOne(sites).flush({ elements: [{ id: 'home' }] });
    const out = vi.fn();
    security.signOut().subscribe(out);
    // Checked before any revocation is answered, so a slow network can't keep the user signed in.
    expect(out).toHaveBeenCalledOnce();
    expect(tokens.getAccessToken()).toBeUndefined();
    expect(TestBed.inject(SelectedSiteService).getSelected()).toBeUndefined();
    expect(TestBed.inject(GlobalCache).get('number_of_sites')).toBeUndefined();
    expect(siteDataSource.getLastKnownDataSubject().value).toBeUndefined();

    for (let attempt = 0; attempt < 3; attempt++) {
      const revocation = http.expectOne(`${sso}/as/revoke_token.oauth2`);
      // The stored tokens are gone by now, but each of the three attempts must still send the old
      // refresh token.
      expect(revocation.request.body.get('token')).toBe('long');
      revocation.error(new ProgressEvent('error'));
      vi.advanceTimersByTime(1_000);
    }
  });

  it('has access to the cloud only while a user is signed in', async () => {
    start();
    await expect(security.hasAccess()).resolves.toBe(false);
    tokens.setTokens({ accessToken: 'old', refreshToken: 'long', secondsToExpiry: 3600 });
    await expect(security.hasAccess()).resolves.toBe(true);
  });

  it('does not let a refresh that was running sign the user in again', () => {
    start(4);
    vi.advanceTimersByTime(5_000);
    const outcome = readSites();
    const refresh = http.expectOne(`${sso}/as/token.oauth2`);
    security.signOut().subscribe();
    // Once the renewal is cancelled, its late answer can't store tokens for a user who has signed
    // out.
    expect(refresh.cancelled).toBe(true);
    expect(outcome).toEqual(['done']);
    http.expectOne(`${sso}/as/revoke_token.oauth2`).flush({});
  });

  it('keeps the next user signed in if the cloud refuses a late call of the previous one', () => {
    start(3600);
    const refused = readSites();
    const answered = readSites();
    const [late, later] = http.match(sites);
    security.signOut().subscribe();
    tokens.setTokens({ accessToken: 'next', refreshToken: 'other', secondsToExpiry: 3600 });
    late.flush(null, { status: 401, statusText: 'no' });
    later.flush({ elements: [{ id: 'home' }] });
    // Both reads belong to the previous user. The refusal must neither renew nor remove the new
    // tokens, and the list that still arrives must not be emitted.
    expect([refused, answered]).toEqual([['done'], ['done']]);
    expect(tokens.getAccessToken()).toBe('next');
    http.expectOne(`${sso}/as/revoke_token.oauth2`).flush({});
  });

  it('signs the user out only if the cloud refuses a call with a new token, too', async () => {
    start(3600);
    const outcomes = [readSites(), readSites()];
    const unauthorized = { status: 401, statusText: 'no' };
    http.match(sites).forEach((request) => request.flush(null, unauthorized));
    // Both reads were refused, but one renewal serves them, and then both are sent again with the
    // new token.
    answerRefresh('new');
    const [first, second] = http.match(sites);
    expect(first.request.headers.get('Authorization')).toBe('Bearer new');
    first.flush({ elements: [{ id: 'home' }] });
    expect(security.opened).toEqual([]);
    // This read is refused for the second time, now with a token that has just been renewed, so
    // renewing again wouldn't help.
    second.flush(null, unauthorized);
    expect(outcomes).toEqual([[1, 'done'], ['done']]);
    await vi.waitFor(() => expect(security.opened).toEqual(['/login']));
    http.match(`${sso}/as/revoke_token.oauth2`);
  });

  it.each([
    { status: 403, outcome: ['done'], opened: ['/site-list'] },
    { status: 404, outcome: [404], opened: [] },
  ])('a cloud call refused with $status', async ({ status: refusal, outcome, opened }) => {
    start(3600);
    const first = readSites();
    const second = readSites();
    http.match(sites).forEach((request) => request.flush(null, { status: refusal, statusText: 'no' }));
    expect([first, second]).toEqual([outcome, outcome]);
    // Compared as sets, since two refused reads may open the same page twice.
    await vi.waitFor(() => expect(new Set(security.opened)).toEqual(new Set(opened)));
    http.match(`${sso}/as/revoke_token.oauth2`);
  });

  // The first case contains both words, and in capitals: `locked` wins over `disabled`, and case
  // doesn't matter. The same code 32 gets a different text in each flow, and `undefined` means
  // that there is no text to show.
  it.each<[object | null, string | undefined, AuthFlow?]>([
    [
      { error: 'invalid_grant', error_description: 'Account LOCKED, disabled' },
      'global-sso-errors.error-account-locked',
    ],
    [{ error: 'invalid_grant', error_description: 'disabled' }, 'global-sso-errors.error-not-confirmed'],
    [{ error: 'invalid_grant', error_description: 'OTP missing' }, 'one-time-password.invalid-otp'],
    [{ error: 'invalid_grant' }, 'global-sso-errors.error-credentials'],
    [{ error: 'invalid_otp' }, 'global-sso-errors.invalid-otp-activation'],
    [{ error: 'enrolled' }, undefined],
    [{ code: 32 }, 'create-password.message.wrong-password', AuthFlow.CHANGE_PASSWORD],
    [{ code: 32 }, 'change-password.error-email', AuthFlow.CREATE_ACCOUNT],
    [{ code: 32 }, undefined, AuthFlow.FORGOT_PASSWORD],
    [{ code: 9 }, 'create-password.message.bad-request'],
    [{ response: { scimType: 'uniqueness' } }, 'account-create-login.error-account-exist'],
    [null, 'global-common-errors.unexpected-system-error'],
  ])('tells %o as %s', (error, text, flow) => {
    start();
    expect(security.translatedSSOErrorStr(new HttpErrorResponse({ status: 400, error }), flow)).toBe(text);
  });

  it("reports a lost connection only if there is none, not if the service doesn't answer", () => {
    start();
    expect(security.translatedSSOErrorStr(new HttpErrorResponse({ status: 0 }))).toBe('portal-unreachable');
    for (const error of [new TimeoutError(), new TokenRefreshError()]) {
      expect(security.translatedSSOErrorStr(error)).toBe('global-common-errors.unexpected-system-error');
    }
  });
});
