import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { type Administration } from '@common/sites/administration';
import { defer, EMPTY, type Observable, repeat, Subscription, tap } from 'rxjs';
import { AdministrationPermissionsBase } from './administration-permissions-base';
import { SITE_ID } from './site-id';

/** The cloud may show a new account only some seconds later, so the accounts are read a second time. */
const SECOND_READ_MS = 5000;

/** Who manages the site, for the page that shows it and those below. */
@Injectable()
export class AdministrationService extends AdministrationPermissionsBase {
  private readonly administrationDataSource = inject(AdministrationDataSource);
  private readonly destroyRef = inject(DestroyRef);
  private readonly siteId = inject(SITE_ID);
  private refreshing = Subscription.EMPTY;

  /** Ends without an answer when another site is open by now. */
  read(): Observable<Administration> {
    return this.keep(() => this.administrationDataSource.getOnce());
  }

  /** Until the cloud answers, what was known stays. */
  refresh(): void {
    this.refreshing.unsubscribe();
    this.refreshing = this.keep(() => this.administrationDataSource.getFirstAnswer())
      .pipe(repeat({ count: 2, delay: SECOND_READ_MS }), takeUntilDestroyed(this.destroyRef))
      .subscribe();
  }

  private keep(read: () => Observable<Administration>): Observable<Administration> {
    return defer(() => (this.selectedSiteService.getSelectedId() === this.siteId ? read() : EMPTY)).pipe(
      tap((administration) => this.administration.set(administration)),
    );
  }
}
