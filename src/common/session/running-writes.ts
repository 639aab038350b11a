import { Injectable } from '@angular/core';
import { BehaviorSubject, defer, finalize, type Observable, Subject, Subscription, tap, timer } from 'rxjs';

/** The site that a write is about. Undefined for data that belongs to no site. */
export type WriteTarget = string | undefined;

/** The longest time that reads wait for a write, so that a slow write doesn't delay the pages. */
const LONGEST_WAIT_MS = 3000;

/**
 * The writes that are running. Reads wait until they have ended. Otherwise, a page could get the old record, and
 * overwrite the new one with its next write.
 */
@Injectable({ providedIn: 'root' })
export class RunningWrites {
  /** The sites of the running writes, with one entry for each write. */
  readonly targets = new BehaviorSubject<readonly WriteTarget[]>([]);
  /** Emits after each successful write. It can have changed the records of any resource. */
  readonly succeeded = new Subject<WriteTarget>();

  track<Answer>(write: Observable<Answer>, target: WriteTarget): Observable<Answer> {
    return defer(() => {
      this.targets.next([...this.targets.value, target]);
      const running = new Subscription(() => {
        const { value } = this.targets;
        this.targets.next(value.toSpliced(value.indexOf(target), 1));
      });
      running.add(timer(LONGEST_WAIT_MS).subscribe(() => running.unsubscribe()));
      return write.pipe(
        // The write ends before the answer is emitted, so that the subscriber can read at once.
        tap(() => {
          this.succeeded.next(target);
          running.unsubscribe();
        }),
        finalize(() => running.unsubscribe()),
      );
    });
  }
}
