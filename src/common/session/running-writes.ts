import { Injectable } from '@angular/core';
import { BehaviorSubject, defer, finalize, type Observable, Subject, Subscription, tap, timer } from 'rxjs';

/** The site that is written to; none for what belongs to no site. */
export type WriteTarget = string | undefined;

/** How long reads wait for a write at most, so that a slow one doesn't hold up the pages. */
const PATIENCE = 3000;

/**
 * What is being written to the cloud. Reads wait for it: whoever took a record from before a change for the latest would
 * undo the change with the next write.
 */
@Injectable({ providedIn: 'root' })
export class RunningWrites {
  /** Once for each write. */
  readonly targets = new BehaviorSubject<readonly WriteTarget[]>([]);
  /** What was read before may be out of date now, whatever the resource. */
  readonly succeeded = new Subject<WriteTarget>();

  track<Answer>(write: Observable<Answer>, target: WriteTarget): Observable<Answer> {
    return defer(() => {
      this.targets.next([...this.targets.value, target]);
      const running = new Subscription(() => {
        const { value } = this.targets;
        this.targets.next(value.toSpliced(value.indexOf(target), 1));
      });
      running.add(timer(PATIENCE).subscribe(() => running.unsubscribe()));
      return write.pipe(
        // Over before the answer is out, so that whoever gets it can read at once.
        tap(() => {
          this.succeeded.next(target);
          running.unsubscribe();
        }),
        finalize(() => running.unsubscribe()),
      );
    });
  }
}
