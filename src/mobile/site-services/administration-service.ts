import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { type Administration } from '@common/sites/administration';
import { cloneOf } from '@common/vocabulary/clone-of';
import { defer, EMPTY, type Observable, Subscription, tap } from 'rxjs';
import { AdministrationPermissionsBase } from './administration-permissions-base';
import { SITE_ID } from './site-id';

/** The accounts of the site, for the administration page and the pages below it. */
@Injectable()
export class AdministrationService extends AdministrationPermissionsBase {
  private readonly administrationDataSource = inject(AdministrationDataSource);
  private readonly destroyRef = inject(DestroyRef);
  private readonly siteId = inject(SITE_ID);
  private refreshing = Subscription.EMPTY;

  /** Completes without a value if another site is open by now. */
  read(): Observable<Administration> {
    return this.keep(() => this.administrationDataSource.getOnce());
  }

  /** Reads the accounts again. The old ones stay until the cloud answers. */
  refresh(): void {
    this.refreshing.unsubscribe();
    this.refreshing = this.keep(() => this.administrationDataSource.getFirstAnswer())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe();
  }

  private keep(read: () => Observable<Administration>): Observable<Administration> {
    return defer(() => (this.selectedSiteService.getSelectedId() === this.siteId ? read() : EMPTY)).pipe(
      // A copy, since the page changes the name in it.
      tap((administration) => this.administration.set(cloneOf(administration))),
    );
  }
}
