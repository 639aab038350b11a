import { effect, inject, linkedSignal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { type RestDataSource } from '@common/session/rest-data-source';
import { NavController } from '@ionic/angular/nav-controller';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { GoneNotice } from './gone-notice';

/**
 * Opens the page `list` when the record that the page shows has been deleted, with a message unless this user has done
 * it. `all` returns the existing records, and `address` finds the id of the open one in the URL. Does nothing while a
 * loading sign shows: then this user is deleting the record, and the page goes on by itself.
 */
export function leaveWhatHasGone(
  { openChanges }: Pick<RestDataSource<unknown>, 'openChanges'>,
  all: () => readonly { id?: string }[],
  address: RegExp,
  list: string,
  messageKey: string,
): void {
  const goneNotice = inject(GoneNotice);
  const loadingSpinnerService = inject(LoadingSpinnerService);
  const navController = inject(NavController);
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
    const openId = decodeURIComponent(address.exec(router.url)?.at(1) ?? '');
    if (!isOnTheWay && openId && gone.has(openId)) {
      const isOwnDeletion = openChanges.deletedIds.has(openId);
      untracked(() => void (isOwnDeletion ? navController.navigateBack(list) : goneNotice.showOn(list, messageKey)));
    }
  });
}
