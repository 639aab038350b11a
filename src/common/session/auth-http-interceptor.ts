import {
  type HttpEvent,
  type HttpHandlerFn,
  type HttpInterceptorFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { catchError, EMPTY, type Observable, retry, switchMap, take, takeWhile, tap, throwError, timeout } from 'rxjs';
import { ConfigService } from './config-service';
import { ConnectivityIssueService, httpStatusOf } from './connectivity-issue-service';
import { HttpConstants } from './http-constants';
import { isAskedAhead } from './reads-ahead';
import { RunningCommands } from './running-commands';
import { SecurityService } from './security-service';

/**
 * Handles all requests of the app. Ends those without a reply after a time limit, and sends the same write only once at
 * a time. Adds the access token to calls that need a signed-in user. If such a call is refused, `SecurityService`
 * decides what happens.
 */
@Injectable({ providedIn: 'root' })
export class AuthHttpInterceptor {
  private readonly injector = inject(Injector);
  private readonly configService = inject(ConfigService);
  private readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly runningCommands = inject(RunningCommands);

  static isSecured({ method, url }: HttpRequest<unknown>): boolean {
    return (
      method !== 'OPTIONS' &&
      !url.includes('//sso') &&
      ['/api/', '/techSupportApi/', '/mspApi/'].some((path) => url.includes(path))
    );
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const { method, urlWithParams } = request;
    const answer = this.send(request, next);
    return method === 'GET'
      ? answer
      : this.runningCommands.once(`${method} ${urlWithParams}`, request.serializeBody(), answer);
  }

  private send(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    // The time limit of a single call. This header is removed before the request is sent.
    const limit = Number(request.headers.get('timeout')) || HttpConstants.REQUEST_TIMEOUT_MS;
    const plain = request.clone({ headers: request.headers.delete('timeout') });
    const send = (ready: HttpRequest<unknown>) => next(ready).pipe(timeout(limit));
    if (!AuthHttpInterceptor.isSecured(request)) {
      return send(plain);
    }
    return this.configService
      .getRestApiUrlObservable()
      .pipe(switchMap((cloud) => (request.url.startsWith(`${cloud}/`) ? this.sendSecured(plain, send) : send(plain))));
  }

  private sendSecured(
    request: HttpRequest<unknown>,
    send: (ready: HttpRequest<unknown>) => Observable<HttpEvent<unknown>>,
  ): Observable<HttpEvent<unknown>> {
    // Not injected in the constructor: `SecurityService` uses the HTTP client itself.
    const securityService = this.injector.get(SecurityService);
    const { session } = securityService;
    const isCurrent = () => session === securityService.session;
    return securityService.getAccessToken().pipe(
      take(1),
      switchMap((token) =>
        send(
          request.clone({
            setHeaders: {
              Authorization: `Bearer ${token}`,
              'Content-Type': 'application/json',
              'Accept-Language': LocaleHelper.getLocaleName(),
            },
          }),
        ),
      ),
      // The token may have expired on the way: only a call that is refused with a new one ends the session.
      retry({
        count: 1,
        delay: (error) =>
          httpStatusOf(error) === HttpConstants.HTTP_STATUS_UNAUTHORIZED && isCurrent()
            ? securityService.refreshAccessToken()
            : throwError(() => error),
      }),
      tap((event) => event instanceof HttpResponse && this.connectivityIssueService.cloudAnswered.next()),
      takeWhile(isCurrent),
      catchError((error) => {
        if (!isCurrent()) {
          return EMPTY;
        }
        return request.context.get(isAskedAhead)
          ? throwError(() => error)
          : securityService.handleSecuredRequestErrors(error, request);
      }),
    );
  }
}

export const authHttpInterceptor: HttpInterceptorFn = (request, next) =>
  inject(AuthHttpInterceptor).intercept(request, next);
