import { effect, inject, linkedSignal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

/**
 * Somebody else may remove what the user looks at: `leave` is called when its id, which `address` finds in that of the
 * page, is no longer among those of `all`. Who removes it by themselves waits under a loading sign, and is led on from there.
 */
export function leaveWhatHasGone(all: () => readonly { id?: string }[], address: RegExp, leave: () => void): void {
  const loadingSpinnerService = inject(LoadingSpinnerService);
  const router = inject(Router);
  /** Of all that was there once. */
  const goneIds = linkedSignal<ReadonlySet<string | undefined>, ReadonlySet<string | undefined>>({
    source: () => new Set(all().map(({ id }) => id)),
    computation: (present, previous) =>
      new Set([...(previous?.value ?? []), ...(previous?.source ?? [])].filter((id) => !present.has(id))),
  });
  effect(() => {
    const gone = goneIds();
    const isOnTheWay = !!router.currentNavigation() || loadingSpinnerService.isPresent;
    const openId = address.exec(router.url)?.at(1);
    if (!isOnTheWay && openId && gone.has(decodeURIComponent(openId))) {
      untracked(leave);
    }
  });
}
