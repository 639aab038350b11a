import {
  HttpBackend,
  HttpErrorResponse,
  type HttpRequest,
  HttpResponse,
  provideHttpClient,
} from '@angular/common/http';
import { type EnvironmentProviders, type Provider } from '@angular/core';
import { EMPTY, type Observable, switchMap, throwError, timer } from 'rxjs';

/**
 * Answers calls with the entries of `records`, and records the calls. For tests that check which calls are made, and
 * when.
 */
export class CloudForTests implements HttpBackend {
  readonly calls: string[] = [];
  lastBody: unknown;
  /**
   * The reply for each path. A number is the status of a refusal; 403 ends the call without a value, as in the app.
   * Paths without an entry answer an empty list.
   */
  readonly records: Record<string, object | number> = {};
  readonly providers: (Provider | EnvironmentProviders)[] = [
    provideHttpClient(),
    { provide: HttpBackend, useValue: this },
  ];

  handle({ method, urlWithParams, body }: HttpRequest<unknown>): Observable<HttpResponse<unknown>> {
    const path = urlWithParams.split('/api/')[1];
    this.lastBody = body ?? this.lastBody;
    this.calls.push(`${method} ${path}`);
    const reply = this.records[path] ?? { elements: [] };
    return timer(5).pipe(
      switchMap(() => {
        if (typeof reply !== 'number') {
          return [new HttpResponse({ body: reply })];
        }
        return reply === 403 ? EMPTY : throwError(() => new HttpErrorResponse({ status: reply, url: urlWithParams }));
      }),
    );
  }

  /** The calls since the last time, sorted and without repetitions. */
  takeCalls(): string[] {
    return [...new Set(this.calls.splice(0))].sort();
  }
}
