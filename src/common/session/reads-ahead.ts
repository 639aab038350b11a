import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Observable, shareReplay, switchMap } from 'rxjs';
import { ConfigService } from './config-service';

/** In milliseconds. */
const MOMENT = 5000;

/** What the start of the app will ask of the cloud is asked while the code for it still loads. */
@Injectable({ providedIn: 'root' })
export class ReadsAhead {
  private readonly http = inject(HttpClient);
  private readonly configService = inject(ConfigService);

  private readonly answers = new Map<string, { begin: number; answer: Observable<unknown> }>();

  /** The path begins with "/api/". */
  ask<Reply>(path: string): Observable<Reply> {
    const answer = this.configService.getRestApiUrlObservable().pipe(
      switchMap((cloud) => this.http.get<Reply>(cloud + path, { headers: this.configService.httpHeaders })),
      shareReplay(1),
    );
    this.answers.set(path, { begin: Date.now(), answer });
    return answer;
  }

  /** For the first who asks, and not when that was a while ago. */
  take(url: string): Observable<unknown> | undefined {
    const path = url.slice(url.indexOf('/api/'));
    const asked = this.answers.get(path);
    this.answers.delete(path);
    return asked && Date.now() - asked.begin < MOMENT ? asked.answer : undefined;
  }

  forget(): void {
    this.answers.clear();
  }
}
