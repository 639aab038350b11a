import { catchError, defaultIfEmpty, map, type Observable, of } from 'rxjs';

/** Answers a guard: a page stays closed without what it is about, also when that can't be read. */
export const admitWith = (subject: Observable<unknown>): Observable<boolean> =>
  subject.pipe(
    map((found) => !!found),
    catchError(() => of(false)),
    defaultIfEmpty(false),
  );
