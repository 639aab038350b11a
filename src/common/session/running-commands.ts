import { Injectable } from '@angular/core';
import { concat, defer, EMPTY, type Observable, Subject, takeLast, tap } from 'rxjs';
import { signedOut } from './signed-out';

interface Run {
  content: unknown;
  ended: Observable<never>;
}

/**
 * The commands that run now: calls that change something in the cloud, with the questions to the user before them. Who
 * starts a command that runs already gets no answer; the stream completes when the command ends.
 */
@Injectable({ providedIn: 'root' })
export class RunningCommands {
  /** Emits for each command that starts a stream that completes when the command ends. */
  readonly started = new Subject<Observable<never>>();

  /** Another map for each user. */
  private latest = new Map<string, Run>();

  constructor() {
    signedOut.subscribe(() => (this.latest = new Map()));
  }

  /** Runs a command unless one with the same name and content runs already. "On", "off" and "on" again are three. */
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
      // It ends before its answer is emitted, so that whoever gets the answer can start the same command again.
      return command.pipe(tap({ complete: end, error: end, unsubscribe: end }), takeLast(1));
    });
  }

  /** Completes when the command ends that runs under this name now. */
  endOf(name: string): Observable<never> {
    return this.latest.get(name)?.ended ?? EMPTY;
  }

  /**
   * For writes: each waits until the one before with the same name has ended, so that a slow one can't overwrite a newer
   * one. One that still waits when the user signs out is dropped: it would go into the account of the next user.
   */
  inTurn<Answer>(name: string, content: unknown, write: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const { latest } = this;
      const writeOfSameUser = defer(() => (latest === this.latest ? write : EMPTY));
      return this.once(name, content, concat(this.endOf(name), writeOfSameUser));
    });
  }
}
