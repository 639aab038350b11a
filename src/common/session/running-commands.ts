import { Injectable } from '@angular/core';
import { concat, defer, EMPTY, type Observable, Subject, takeLast, tap } from 'rxjs';
import { signedOut } from './signed-out';

interface Run {
  content: unknown;
  ended: Observable<never>;
}

/**
 * The commands that are running: calls that change something in the cloud, including the questions that the user is
 * asked before. If a command is started again while it is running, the second stream gets no answer, and completes when
 * the command ends.
 */
@Injectable({ providedIn: 'root' })
export class RunningCommands {
  /** Emits when a command starts. The emitted stream completes when the command ends. */
  readonly started = new Subject<Observable<never>>();

  /** The latest command of each name. Replaced by a new map when the user signs out. */
  private latest = new Map<string, Run>();

  constructor() {
    signedOut.subscribe(() => (this.latest = new Map()));
  }

  /**
   * Runs a command, unless the latest one with its name has the same content and is still running. So "on", "off", "on"
   * are three commands. Without a `content`, there is nothing new to send, so any running command with its name will do.
   */
  once<Answer>(name: string, content: unknown, command: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const running = this.latest.get(name);
      if (running && (content === undefined || running.content === content)) {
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
      // The command ends before the answer is emitted, so that the subscriber can start the same command again.
      return command.pipe(tap({ complete: end, error: end, unsubscribe: end }), takeLast(1));
    });
  }

  /** Completes when the running command with this name ends, or at once if there is none. */
  endOf(name: string): Observable<never> {
    return this.latest.get(name)?.ended ?? EMPTY;
  }

  /**
   * For writes: each waits until the previous one with the same name has ended, so that a slow write can't overwrite a
   * newer one. If the user signs out, waiting writes are dropped, since they would change the account of the next user.
   */
  inTurn<Answer>(name: string, content: unknown, write: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const { latest } = this;
      const writeOfSameUser = defer(() => (latest === this.latest ? write : EMPTY));
      return this.once(name, content, concat(this.endOf(name), writeOfSameUser));
    });
  }
}
