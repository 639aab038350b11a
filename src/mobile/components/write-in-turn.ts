import { catchError, concatMap, defer, EMPTY, filter, type Observable, type OperatorFunction, tap } from 'rxjs';

/**
 * Calls `write` after each emission, one call at a time. All changes made while a write runs go into a single next one.
 * Failed writes are ignored here, since the user has been told already, and later ones still run.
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
