import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, catchError, defaultIfEmpty, lastValueFrom, map, type Observable, timer } from 'rxjs';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { watchShown } from '@mobile/components/while-shown';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

/**
 * Writes under the loading overlay, for `limit` milliseconds at most, or until a notification has led the user to another
 * page. Answers whether it succeeded, or nothing when there was nothing to wait for.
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
        // Told already, and read before the page changes.
        catchError(() => timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(map(() => false))),
        defaultIfEmpty(undefined),
      ),
    );
    uncovering.unsubscribe();
    // The page that is shown by now may have an overlay of its own.
    if (isShown.value) {
      await loadingSpinner.dismiss();
    }
    return hasSucceeded;
  };
}
