import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, type Observable, switchMap, tap, throwIfEmpty, timer } from 'rxjs';
import { type InitialSetupWizard } from './initial-setup-wizard';
import { Site } from '@common/sites/site';
import { SiteDataSource } from '@common/sites/site-data-source';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

/** How long the cloud may take to make a site. After a failed call, the app looks for the new site only then. */
const LONGEST_SETUP_MS = 10_000;

/** Makes new sites. This resource can't be read. */
@Injectable({ providedIn: 'root' })
export class InitialSetupWizardDataSource extends RestDataSource<Site> {
  protected readonly resourcePath = 'initialSetup';
  protected readonly objectType = Site;
  protected override readonly siteRelated = false;
  private readonly siteDataSource = inject(SiteDataSource);

  /** Calls `findOutcome` after every failure, also after a refusal: an earlier call may still be making the site. */
  override create(wizard: InitialSetupWizard, { findOutcome = () => EMPTY }: WriteOptions = {}): Observable<Site> {
    return this.executeAction(wizard, {}, (error) =>
      timer(LONGEST_SETUP_MS).pipe(
        switchMap(() => findOutcome(error) ?? EMPTY),
        throwIfEmpty(),
        catchError(() => this.connectivityIssueService.handleAddError(error)),
      ),
    ).pipe(
      // The list of sites may have it only some seconds later, and the user enters it at once.
      tap((site) => this.siteDataSource.openChanges.showAnswer(undefined, site, true)),
      answeredAs(Site),
    );
  }
}
