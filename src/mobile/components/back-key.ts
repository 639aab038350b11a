import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { PAGE_BACK_BUTTON_PRIORITY } from '@mobile/shell/platform/back-button-priority';
import { EMPTY, Observable, switchMap } from 'rxjs';
import { watchShown } from './while-shown';

/**
 * Calls `act` when the phone's back key is pressed while the calling page is on screen. For pages that the user can't
 * leave by going back: a page that waits for the cloud, or one that shows a result at the end of a flow.
 */
export function onBackKey(act: () => void): void {
  const { backButton } = inject(Platform);
  const presses = new Observable(() => backButton.subscribeWithPriority(PAGE_BACK_BUTTON_PRIORITY, act));
  watchShown()
    .pipe(
      switchMap((isShown) => (isShown ? presses : EMPTY)),
      takeUntilDestroyed(),
    )
    .subscribe();
}
