import { inject } from '@angular/core';
import { catchError, defaultIfEmpty, defer, finalize, map, type Observable, of } from 'rxjs';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

/** In milliseconds: until then, nobody wonders whether their tap was noticed. */
const PATIENCE = 500;

/**
 * Answers a guard: a page stays closed without what it is about, also when that can't be read. Who has to wait for it is
 * shown so.
 */
export function admitWith(subject: Observable<unknown>): Observable<boolean> {
  const loadingSpinnerService = inject(LoadingSpinnerService);
  return defer(() => {
    let isPresented = false;
    const timer = setTimeout(() => {
      isPresented = true;
      void loadingSpinnerService.present();
    }, PATIENCE);
    return subject.pipe(
      map((found) => !!found),
      catchError(() => of(false)),
      defaultIfEmpty(false),
      finalize(() => {
        clearTimeout(timer);
        if (isPresented) {
          void loadingSpinnerService.dismiss();
        }
      }),
    );
  });
}
