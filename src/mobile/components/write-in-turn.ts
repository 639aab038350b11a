import { catchError, concatMap, defer, EMPTY, filter, type Observable, type OperatorFunction, tap } from 'rxjs';

/**
 * Writes at each emission, one after the other. What is changed while a write runs goes together in the next. Failures
 * are told by who writes, and end nothing.
 */
export function writeInTurn(write: () => Observable<unknown>): OperatorFunction<void, unknown> {
  let isNextWaiting = false;
  const next = defer(() => {
    isNextWaiting = false;
    return write().pipe(catchError(() => EMPTY));
  });
  return (changes) =>
    changes.pipe(
      filter(() => !isNextWaiting),
      tap(() => (isNextWaiting = true)),
      concatMap(() => next),
    );
}
