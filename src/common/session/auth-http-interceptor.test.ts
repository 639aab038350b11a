/*
 * Sends requests through the interceptor to a fake backend, with a stub in place of
 * `SecurityService`, and checks the headers, the time limit and the dropping of equal writes.
 * Timers are faked, so a limit is reached by advancing the clock.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NEVER, of, throwError, TimeoutError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { authHttpInterceptor } from './auth-http-interceptor';
import { SecurityService } from './security-service';

describe('AuthHttpInterceptor', () => {
  let http: HttpTestingController;
  let client: HttpClient;
  // The stub has no `session`, so the interceptor compares `undefined` with `undefined` and takes
  // the session as unchanged. Errors are passed on as they are, which lets the tests see the
  // `TimeoutError`.
  const security = {
    getAccessToken: vi.fn(() => of('token')),
    handleSecuredRequestErrors: (error: unknown) => throwError(() => error),
  };

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([authHttpInterceptor])),
        provideHttpClientTesting(),
        { provide: SecurityService, useValue: security },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    client = TestBed.inject(HttpClient);
  });
  afterEach(() => vi.useRealTimers());

  // A token needs both a secured path and the address of the cloud. The last row has the path, and
  // its address even begins like the cloud's, but `8101` is followed by `0` instead of the slash
  // that is compared too.
  it.each([
    ['http://localhost:8101/api/sites', 'Bearer token'],
    ['http://localhost:8101/mspApi/sites', 'Bearer token'],
    ['http://localhost:8101/public/country', null],
    ['http://localhost:8101/health', null],
    ['http://sso.localhost:8101/ezu/api/v1/scim', null],
    ['http://elsewhere.test/api/sites', null],
    ['http://localhost:81010/api/sites', null],
  ])('%s goes out with %s', (url, authorization) => {
    client.get(url, { headers: { timeout: '5000' } }).subscribe();
    const { headers } = http.expectOne(url).request;
    expect(headers.get('Authorization')).toBe(authorization);
    expect(headers.has('timeout')).toBe(false);
  });

  // `Number('soon')` is NaN, so the default of 20 s applies.
  it.each([
    ['5000', 5_000],
    ['soon', 20_000],
    ['', 20_000],
  ])('ends a request with the limit "%s" after %i ms', (limit, time) => {
    const failed = vi.fn();
    client.get('http://localhost:8101/api/sites', { headers: { timeout: limit } }).subscribe({ error: failed });
    vi.advanceTimersByTime(time - 1);
    expect(failed).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(failed).toHaveBeenCalledWith(expect.any(TimeoutError));
  });

  it('sends equal writes only once at a time: the second one completes without an answer', () => {
    const url = 'http://localhost:8101/api/sites/s/lights';
    const switchTo = (lights: string) => {
      const told: string[] = [];
      const tell = {
        next: () => told.push('done'),
        error: () => told.push('failed'),
        complete: () => told.push('over'),
      };
      client.put(url, { lights }).subscribe(tell);
      return told;
    };
    const first = switchTo('on');
    const second = switchTo('on');
    const other = switchTo('off');
    // Sent although the first equal write is still open, with 'off' sent in between.
    const back = switchTo('on');
    const sent = http.match(url);
    expect(sent.map(({ request }) => request.body.lights)).toEqual(['on', 'off', 'on']);
    // The dropped write stays open, and completes only once the first one has been answered.
    expect(second).toEqual([]);

    sent.forEach((request) => request.flush({}));
    expect([first, second, other, back]).toEqual([['done', 'over'], ['over'], ['done', 'over'], ['done', 'over']]);
    switchTo('on');
    expect(http.match(url)).toHaveLength(1);
  });

  it('starts the time limit only when there is a token', () => {
    security.getAccessToken.mockReturnValueOnce(NEVER);
    const failed = vi.fn();
    client.get('http://localhost:8101/api/sites').subscribe({ error: failed });
    // Three times the default limit, yet no error: the limit belongs to the request itself, which
    // isn't sent before the token arrives.
    vi.advanceTimersByTime(60_000);
    expect(failed).not.toHaveBeenCalled();
  });
});
