import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { EMPTY, Observable, switchMap } from 'rxjs';
import { watchShown } from './while-shown';

/** Higher than the toolkit's handler, which leaves the page, and lower than those of popups and menus. */
const PRIORITY = 10;

/**
 * Calls `act` when the phone's back key is pressed while the calling page is on screen. For pages that the user can't
 * leave by going back: a page that waits for the cloud, or one that shows a result at the end of a flow.
 */
export function onBackKey(act: () => void): void {
  const { backButton } = inject(Platform);
  const presses = new Observable(() => backButton.subscribeWithPriority(PRIORITY, act));
  watchShown()
    .pipe(
      switchMap((isShown) => (isShown ? presses : EMPTY)),
      takeUntilDestroyed(),
    )
    .subscribe();
}
