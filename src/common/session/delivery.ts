import { inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  defer,
  EMPTY,
  merge,
  type Observable,
  retry,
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

/** How long the app tries to find out whether a write without an answer took place, how often, and the pause between. */
const SEARCH_MS = 5000;
const SEARCH_COUNT = 3;
const SEARCH_PAUSE_MS = 2000;
/** How often a write waits until the cloud can be reached again, before its failure is told. */
const WAIT_COUNT = 3;

/**
 * For a write that has failed: finds out whether it took place all the same, or sends it again. Ends empty if it is not known
 * yet. Answers nothing for a failure that is final.
 */
type Again = (error: unknown) => Observable<unknown> | undefined;

interface Write {
  /** Writes of the same name are sent one after the other. */
  name: string;
  /** A write with the same content as the latest of its name is not sent while that runs. */
  content: string;
  request: Observable<unknown>;
  again: Again;
  /** No page waits for it, so it may wait for the cloud. */
  inBackground?: boolean;
}

/** Goes on when nobody waits for the answer any more: what was sent can't be called back. */
export const toItsEnd = <Answer>(write: Observable<Answer>): Observable<Answer> =>
  defer(() => {
    const answer = new AsyncSubject<Answer>();
    write.subscribe(answer);
    return answer;
  });

/** Brings writes into the cloud, also where the connection is poor. */
@Injectable({ providedIn: 'root' })
export class Delivery {
  private readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly runningCommands = inject(RunningCommands);

  bring({ name, content, request, again, inBackground }: Write): Observable<unknown> {
    const canWait = (error: unknown) => !!inBackground && isUnanswered(error);
    const takeTurn = (call: Observable<unknown>, waits: number): Observable<unknown> =>
      this.runningCommands.inTurn(name, content, this.find(call, again, canWait)).pipe(
        catchError((error) => {
          const next = waits > 0 && canWait(error) ? again(error) : undefined;
          return next
            ? this.untilCloudIsHeard(error).pipe(switchMap(() => takeTurn(next, waits - 1)))
            : throwError(() => error);
        }),
      );
    return takeTurn(request, WAIT_COUNT);
  }

  /** Answers the call. If it fails, tries for some seconds to find out what became of it. */
  find(call: Observable<unknown>, again: Again, isLeft = (_error: unknown) => false): Observable<unknown> {
    return call.pipe(
      catchError((error) => {
        const search = isLeft(error) ? undefined : again(error);
        return search
          ? search.pipe(
              throwIfEmpty(() => error),
              retry({
                count: SEARCH_COUNT - 1,
                delay: (later) =>
                  later === error || isAnswerLost(later) ? timer(SEARCH_PAUSE_MS) : throwError(() => later),
              }),
              timeout({ first: SEARCH_MS, with: () => throwError(() => error) }),
            )
          : throwError(() => error);
      }),
    );
  }

  /** Emits when the cloud can be reached again; ends without that when the user signs out. */
  private untilCloudIsHeard(error: unknown): Observable<void> {
    const tell = defer(() => {
      // This has the cloud looked for.
      this.connectivityIssueService.verifyCommonError(error);
      return EMPTY;
    });
    return merge(this.connectivityIssueService.cloudHeard, tell).pipe(take(1), takeUntil(signedOut));
  }
}
