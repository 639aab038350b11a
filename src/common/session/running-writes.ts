import { Injectable } from '@angular/core';
import { BehaviorSubject, defer, finalize, type Observable, Subject, Subscription, tap, timer } from 'rxjs';

/** The site that is written to; none for what belongs to no site. */
export type WriteTarget = string | undefined;

/** How long reads wait for a write at most, so that a slow write doesn't hold up the pages. */
const LONGEST_WAIT_MS = 3000;

/**
 * The writes that run now. Reads wait until they are over: a page that read the record from before a write would undo that
 * write with its own next one.
 */
@Injectable({ providedIn: 'root' })
export class RunningWrites {
  /** One entry for each write that runs. */
  readonly targets = new BehaviorSubject<readonly WriteTarget[]>([]);
  /** Emits after each successful write. Records of any resource may have changed by it. */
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
        // It ends before its answer is emitted, so that whoever gets the answer can read at once.
        tap(() => {
          this.succeeded.next(target);
          running.unsubscribe();
        }),
        finalize(() => running.unsubscribe()),
      );
    });
  }
}
