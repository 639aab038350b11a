import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { filter } from 'rxjs';
import { PageStack } from '@mobile/shell/page-stack';

/**
 * Calls `act` when a notification opens the calling page again while it exists. Going back to the page doesn't count.
 */
export function onReopening(act: () => void): void {
  const pageStack = inject(PageStack);
  const router = inject(Router);
  const address = router.currentNavigation()?.finalUrl?.toString();
  router.events
    .pipe(
      filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped),
      filter(({ url }) => url === address && !pageStack.isGoingBack),
      takeUntilDestroyed(),
    )
    .subscribe(act);
}
