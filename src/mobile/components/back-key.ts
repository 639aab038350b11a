import { effect, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { isPageShown } from './while-shown';

/** Above that of the toolkit, which leaves the page, and below those of popups and menus. */
const PRIORITY = 10;

/**
 * What the back key of the phone does while the page is on screen that calls this. For pages without a way back: one that
 * waits for the cloud must not be left half-way, and the one that tells the result has no use for the pages before it.
 */
export function onBackKey(act: () => void): void {
  const { backButton } = inject(Platform);
  const isShown = isPageShown();
  effect((onCleanup) => {
    if (isShown()) {
      const presses = backButton.subscribeWithPriority(PRIORITY, act);
      onCleanup(() => presses.unsubscribe());
    }
  });
}
