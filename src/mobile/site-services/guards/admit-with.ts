import { inject } from '@angular/core';
import { catchError, defaultIfEmpty, defer, finalize, map, type Observable, of } from 'rxjs';
import { OpeningSign } from './opening-sign';

/** A shorter wait needs no loading sign. */
const LOADING_SIGN_DELAY_MS = 500;

/**
 * The result of a guard for a page that needs `subject`. Refuses the page if `subject` is missing or can't be read.
 * Shows a loading sign if that takes longer.
 */
export function admitWith(subject: Observable<unknown>): Observable<boolean> {
  const openingSign = inject(OpeningSign);
  return defer(() => {
    let remove = () => {};
    const timer = setTimeout(() => (remove = openingSign.show()), LOADING_SIGN_DELAY_MS);
    return subject.pipe(
      map((found) => !!found),
      catchError(() => of(false)),
      defaultIfEmpty(false),
      finalize(() => {
        clearTimeout(timer);
        remove();
      }),
    );
  });
}
