import { effect, inject, linkedSignal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

/**
 * Calls `leave` when the record that the page shows has been deleted, for example by another user. `all` returns the
 * existing records, and `address` finds the id of the open one in the URL. Does nothing while a loading sign shows:
 * then this user is deleting it, and the page goes on by itself.
 */
export function leaveWhatHasGone(all: () => readonly { id?: string }[], address: RegExp, leave: () => void): void {
  const loadingSpinnerService = inject(LoadingSpinnerService);
  const router = inject(Router);
  /** The ids of records that existed before, but don't any more. */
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
