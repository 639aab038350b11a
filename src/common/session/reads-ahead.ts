import { HttpClient, HttpContext, HttpContextToken } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AsyncSubject, finalize, type Observable, type Subscription, switchMap } from 'rxjs';
import { ConfigService } from './config-service';

/** How long an answer can be used. */
const LIFETIME_MS = 5000;

/** Marks a call whose failure is ignored, since the page that needs the answer repeats the call. */
export const isAskedAhead = new HttpContextToken(() => false);

/** Sends the first calls of the app while the code of the pages that need them is still loading. */
@Injectable({ providedIn: 'root' })
export class ReadsAhead {
  private readonly http = inject(HttpClient);
  private readonly configService = inject(ConfigService);

  private readonly reads = new Map<string, { begin: number; request: Subscription; answer: Observable<unknown> }>();

  /** The path must begin with "/api/". */
  ask<Reply>(path: string): Observable<Reply> {
    const answer = new AsyncSubject<Reply>();
    const request = this.configService
      .getRestApiUrlObservable()
      .pipe(
        switchMap((cloud) =>
          this.http.get<Reply>(cloud + path, {
            headers: this.configService.httpHeaders,
            context: new HttpContext().set(isAskedAhead, true),
          }),
        ),
      )
      .subscribe(answer);
    this.reads.set(path, { begin: Date.now(), request, answer });
    return answer;
  }

  /** The answer to an earlier call, if there is one. It can be used only once, and only for a short time. */
  take(url: string): Observable<unknown> | undefined {
    const path = url.slice(url.indexOf('/api/'));
    const read = this.reads.get(path);
    this.reads.delete(path);
    if (!read || Date.now() - read.begin >= LIFETIME_MS) {
      read?.request.unsubscribe();
      return undefined;
    }
    // Cancels the call if it isn't needed any more. Browsers send an equal call only after the first one has ended.
    return read.answer.pipe(finalize(() => read.request.unsubscribe()));
  }

  forget(): void {
    this.reads.forEach(({ request }) => request.unsubscribe());
    this.reads.clear();
  }
}
