import { inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  defer,
  EMPTY,
  merge,
  type Observable,
  retry,
  switchAll,
  switchMap,
  take,
  takeUntil,
  throwError,
  throwIfEmpty,
  timeout,
  timer,
} from 'rxjs';
import { ConnectivityIssueService, isAnswerLost, isUnanswered } from './connectivity-issue-service';
import { RunningCommands } from './running-commands';
import { signedOut } from './signed-out';

/**
 * After a write without an answer: how often the app checks whether it has succeeded, and the pause between. A check can
 * take `SEARCH_MS`, and the last one begins within that time.
 */
const SEARCH_MS = 5000;
const SEARCH_COUNT = 3;
const SEARCH_PAUSE_MS = 2000;
/** How often a write waits until the cloud can be reached again, before it fails. */
const WAIT_COUNT = 3;

/**
 * Called after a write has failed. The result finds out whether the write has succeeded all the same. It emits a stream
 * with the answer for the caller, or one that sends the write again. It completes without a value if nothing is known
 * yet. Returns undefined if the failure is final.
 */
type Recover = (error: unknown) => Observable<Observable<unknown>> | undefined;

interface Write {
  /** Writes with the same name are sent one after the other. */
  name: string;
  /**
   * A write isn't sent if the latest one with its name has the same content and is still running. Undefined if it changes
   * nothing: then it isn't sent while any other is running.
   */
  content: string | undefined;
  request: Observable<unknown>;
  recover: Recover;
  /** Whether no page waits for the write. Then it can wait until the cloud can be reached again. */
  inBackground?: boolean;
}

/** Lets a write continue after its subscriber has unsubscribed, for example because the page was closed. */
export const toItsEnd = <Answer>(write: Observable<Answer>): Observable<Answer> =>
  defer(() => {
    const answer = new AsyncSubject<Answer>();
    write.subscribe(answer);
    return answer;
  });

/** Sends writes to the cloud. Checks or repeats them if the connection fails. */
@Injectable({ providedIn: 'root' })
export class Delivery {
  private readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly runningCommands = inject(RunningCommands);

  bring({ name, content, request, recover, inBackground }: Write): Observable<unknown> {
    const canWait = (error: unknown) => !!inBackground && isUnanswered(error);
    const takeTurn = (call: Observable<unknown>, waits: number, identity: unknown): Observable<unknown> =>
      this.runningCommands.inTurn(name, identity, this.run(call, recover, canWait)).pipe(
        catchError((error) => {
          const next = waits > 0 && canWait(error) ? recover(error) : undefined;
          // After the wait it is compared by itself, not by its content: what it changes can differ from what a newer
          // write with the same content changes.
          return next
            ? this.untilCloudIsHeard(error).pipe(switchMap(() => takeTurn(next.pipe(switchAll()), waits - 1, next)))
            : throwError(() => error);
        }),
      );
    return takeTurn(request, WAIT_COUNT, content);
  }

  /**
   * Runs a call. If its answer is lost, tries for some seconds to recover from that, except from errors for which
   * `isPutOff` returns true: the call then waits for the cloud, and others have their turn meanwhile. Tries only once
   * after a refusal, so that the user is told at once.
   */
  run(call: Observable<unknown>, recover: Recover, isPutOff = (_error: unknown) => false): Observable<unknown> {
    return call.pipe(
      catchError((error) => {
        const search = isPutOff(error) ? undefined : recover(error);
        const lastStart = Date.now() + SEARCH_MS - SEARCH_PAUSE_MS;
        return search
          ? search.pipe(
              throwIfEmpty(() => error),
              timeout({ first: SEARCH_MS, with: () => throwError(() => error) }),
              // A write that is sent again has as much time as any other call. If it were cut off, the cloud could still
              // carry it out after the user was told that it has failed.
              switchAll(),
              retry({
                count: isAnswerLost(error) ? SEARCH_COUNT - 1 : 0,
                delay: (nextError) =>
                  (nextError === error || isAnswerLost(nextError)) && Date.now() < lastStart
                    ? timer(SEARCH_PAUSE_MS)
                    : throwError(() => nextError),
              }),
              // The next user must not see the failure. Deleting the own account signs out, too.
              takeUntil(signedOut),
            )
          : throwError(() => error);
      }),
    );
  }

  /** Emits when the cloud can be reached again. Completes without that if the user signs out. */
  private untilCloudIsHeard(error: unknown): Observable<void> {
    const tell = defer(() => {
      // This starts the health check.
      this.connectivityIssueService.verifyCommonError(error);
      return EMPTY;
    });
    return merge(this.connectivityIssueService.cloudHeard, tell).pipe(take(1), takeUntil(signedOut));
  }
}
