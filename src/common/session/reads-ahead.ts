import { HttpClient, HttpContext, HttpContextToken } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AsyncSubject, finalize, type Observable, type Subscription, switchMap } from 'rxjs';
import { ConfigService } from './config-service';

/** How long an answer that was asked for ahead can be used. */
const LIFETIME_MS = 5000;

/** Marks a call whose failure is ignored: whoever needs the answer will send it again. */
export const isAskedAhead = new HttpContextToken(() => false);

/** Sends the first reads of the app while the code of the pages that need them still loads. */
@Injectable({ providedIn: 'root' })
export class ReadsAhead {
  private readonly http = inject(HttpClient);
  private readonly configService = inject(ConfigService);

  private readonly reads = new Map<string, { begin: number; request: Subscription; answer: Observable<unknown> }>();

  /** The path begins with "/api/". */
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

  /** The answer to a read that was asked for ahead. It is given out once, and only for a short time. */
  take(url: string): Observable<unknown> | undefined {
    const path = url.slice(url.indexOf('/api/'));
    const read = this.reads.get(path);
    this.reads.delete(path);
    if (!read || Date.now() - read.begin >= LIFETIME_MS) {
      read?.request.unsubscribe();
      return undefined;
    }
    // While this call hangs, a browser would hold back an equal one.
    return read.answer.pipe(finalize(() => read.request.unsubscribe()));
  }

  forget(): void {
    this.reads.forEach(({ request }) => request.unsubscribe());
    this.reads.clear();
  }
}
