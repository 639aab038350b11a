import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { EMPTY, Observable, switchMap } from 'rxjs';
import { watchShown } from './while-shown';

/** Above that of the toolkit, which leaves the page, and below those of popups and menus. */
const PRIORITY = 10;

/**
 * What the back key of the phone does while the page is on screen that calls this. For pages without a way back: one that
 * waits for the cloud must not be left half-way, and the one that tells the result has no use for the pages before it.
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
