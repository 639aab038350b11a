import { effect, inject, linkedSignal, untracked } from '@angular/core';
import { Router } from '@angular/router';

/**
 * Somebody else may remove what the user looks at: `leave` is called when its id, which `address` finds in that of the
 * page, is no longer among `ids`.
 */
export function leaveWhatHasGone(ids: () => readonly (string | undefined)[], address: RegExp, leave: () => void): void {
  const router = inject(Router);
  /** Of all that was there once. */
  const goneIds = linkedSignal<ReadonlySet<string | undefined>, ReadonlySet<string | undefined>>({
    source: () => new Set(ids()),
    computation: (present, previous) =>
      new Set([...(previous?.value ?? []), ...(previous?.source ?? [])].filter((id) => !present.has(id))),
  });
  effect(() => {
    const gone = goneIds();
    const isOnTheWay = !!router.currentNavigation();
    const openId = address.exec(router.url)?.at(1);
    if (!isOnTheWay && openId && gone.has(decodeURIComponent(openId))) {
      untracked(leave);
    }
  });
}
