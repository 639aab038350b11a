import { HttpClient, HttpContext, HttpContextToken } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AsyncSubject, finalize, type Observable, type Subscription, switchMap } from 'rxjs';
import { ConfigService } from './config-service';

/** In milliseconds. */
const MOMENT = 5000;

/** Of a call whose failure leads nowhere: whoever needs the answer asks again, and that counts. */
export const isAskedAhead = new HttpContextToken(() => false);

/** What the start of the app will ask of the cloud is asked while the code for it still loads. */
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

  /** For the first who asks, and not when that was a while ago. */
  take(url: string): Observable<unknown> | undefined {
    const path = url.slice(url.indexOf('/api/'));
    const read = this.reads.get(path);
    this.reads.delete(path);
    if (!read || Date.now() - read.begin >= MOMENT) {
      read?.request.unsubscribe();
      return undefined;
    }
    // A browser holds back an equal call as long as this one hangs.
    return read.answer.pipe(finalize(() => read.request.unsubscribe()));
  }

  forget(): void {
    this.reads.forEach(({ request }) => request.unsubscribe());
    this.reads.clear();
  }
}
