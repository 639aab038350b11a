import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, catchError, defaultIfEmpty, lastValueFrom, map, type Observable, timer } from 'rxjs';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { watchShown } from '@mobile/components/while-shown';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

/**
 * Returns a function that runs a write under the loading sign. The sign also closes after `limit` milliseconds, unless
 * that is 0, and when a notification opens another page. The function answers whether the write has succeeded, or
 * `undefined` if it completed without a value. A refused call does so, and another page opens then.
 */
export function coveredWrite(): (
  write: Observable<unknown>,
  message: string,
  limit?: number,
) => Promise<boolean | undefined> {
  const loadingSpinner = inject(LoadingSpinnerService);
  const isShown = new BehaviorSubject(true);
  watchShown().pipe(takeUntilDestroyed()).subscribe(isShown);
  return async (write, message, limit) => {
    void loadingSpinner.present(message, limit);
    const uncovering = isShown.subscribe((shown) => void (shown || loadingSpinner.dismiss()));
    const hasSucceeded = await lastValueFrom(
      write.pipe(
        map(() => true),
        // The user has been told. The delay lets them read it before the page changes.
        catchError(() => timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(map(() => false))),
        defaultIfEmpty(undefined),
      ),
    );
    uncovering.unsubscribe();
    // The page that is on screen now may show a loading sign of its own.
    if (isShown.value) {
      await loadingSpinner.dismiss();
    }
    return hasSucceeded;
  };
}
