import { Injectable } from '@angular/core';
import { AsyncSubject, concat, defer, EMPTY, type Observable, Subject, takeLast, tap } from 'rxjs';
import { RestDataSource } from './rest-data-source';

interface Run {
  content: unknown;
  ended: Observable<never>;
}

/**
 * The commands on their way: whatever changes something in the cloud, and the questions to the user that come before.
 * Whoever starts one that runs already gets nothing, once it has ended.
 */
@Injectable({ providedIn: 'root' })
export class RunningCommands {
  /** Each command as it starts: a stream that ends with it. */
  readonly started = new Subject<Observable<never>>();
  /** The name of what somebody waits for in `inTurn`. */
  readonly awaited = new Subject<string>();

  private readonly latest = new Map<string, Run>();

  constructor() {
    RestDataSource.signedOut.subscribe(() => this.latest.clear());
  }

  /** The same name with another content is another command: on, off and on again are three. */
  once<Answer>(name: string, content: unknown, command: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const running = this.latest.get(name);
      if (running && running.content === content) {
        return running.ended;
      }
      const ended = new Subject<never>();
      const run = { content, ended };
      const end = () => {
        if (this.latest.get(name) === run) {
          this.latest.delete(name);
        }
        ended.complete();
      };
      this.latest.set(name, run);
      this.started.next(ended);
      // Over before its answer is out, so that the answer may lead to the same command again.
      return command.pipe(tap({ complete: end, error: end, unsubscribe: end }), takeLast(1));
    });
  }

  /** A stream that ends with what runs under that name now. */
  endOf(name: string): Observable<never> {
    return this.latest.get(name)?.ended ?? EMPTY;
  }

  /**
   * For what is written to the cloud: each waits for the one of that name before, so that a slow one doesn't have the last
   * word. What has set out can't be called back, so it runs to its end although nobody listens any more.
   */
  inTurn<Answer>(name: string, content: unknown, write: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const before = this.endOf(name);
      const answer = new AsyncSubject<Answer>();
      this.once(name, content, concat(before, write)).subscribe(answer);
      this.awaited.next(name);
      return answer;
    });
  }
}
