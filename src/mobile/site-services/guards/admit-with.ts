import { inject } from '@angular/core';
import { catchError, defaultIfEmpty, defer, finalize, map, type Observable, of } from 'rxjs';
import { OpeningSign } from './opening-sign';

/** In milliseconds: until then, nobody wonders whether their tap was noticed. */
const PATIENCE = 500;

/**
 * Answers a guard: a page stays closed without what it is about, also when that can't be read. Who has to wait for it is
 * shown so.
 */
export function admitWith(subject: Observable<unknown>): Observable<boolean> {
  const openingSign = inject(OpeningSign);
  return defer(() => {
    let remove = () => {};
    const timer = setTimeout(() => (remove = openingSign.show()), PATIENCE);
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
