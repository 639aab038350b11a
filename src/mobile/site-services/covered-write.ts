import { inject } from '@angular/core';
import { catchError, defaultIfEmpty, lastValueFrom, map, type Observable, timer } from 'rxjs';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

/**
 * Returns a function that runs a write under the loading sign. The sign also closes after `limit` milliseconds, unless
 * that is 0. The function answers whether the write has succeeded, or `undefined` if it completed without a value. A
 * refused call does so, and another page opens then.
 */
export function coveredWrite(): (
  write: Observable<unknown>,
  message: string,
  limit?: number,
) => Promise<boolean | undefined> {
  const loadingSpinner = inject(LoadingSpinnerService);
  return async (write, message, limit) => {
    const sign = loadingSpinner.present(message, limit);
    const hasSucceeded = await lastValueFrom(
      write.pipe(
        map(() => true),
        // The user has been told. The delay lets them read it before the page changes.
        catchError(() => timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(map(() => false))),
        defaultIfEmpty(undefined),
      ),
    );
    // Closes only this sign. If another page is on screen by now, it may show a sign of its own.
    await (await sign).dismiss();
    return hasSucceeded;
  };
}
