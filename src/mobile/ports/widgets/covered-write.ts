import { inject } from '@angular/core';
import { catchError, defaultIfEmpty, lastValueFrom, map, type Observable, of, switchMap, timer } from 'rxjs';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

interface Cover {
  message: string;
  /** In milliseconds: how long the page is covered at most. */
  limit?: number;
  /** In milliseconds: how long the devices take until the change shows. */
  settlingTime: number;
}

/**
 * Writes under the loading overlay until the effect of the write can be read. Answers whether it succeeded, or nothing
 * when the user is already on the way elsewhere.
 */
export function coveredWrite(): (write: Observable<unknown>, cover: Cover) => Promise<boolean | undefined> {
  const loadingSpinner = inject(LoadingSpinnerService);
  return async (write, { message, limit, settlingTime }) => {
    void loadingSpinner.present(message, limit);
    const hasSucceeded = await lastValueFrom(
      write.pipe(
        map(() => true),
        // Told already.
        catchError(() => of(false)),
        switchMap((isDone) =>
          timer(isDone ? settlingTime : AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(map(() => isDone)),
        ),
        defaultIfEmpty(undefined),
      ),
    );
    await loadingSpinner.dismiss();
    return hasSucceeded;
  };
}
