import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, type Observable, switchMap, tap, throwIfEmpty, timer } from 'rxjs';
import { type InitialSetupWizard } from './initial-setup-wizard';
import { Site } from '@common/sites/site';
import { SiteDataSource } from '@common/sites/site-data-source';
import { isAnswerLost } from '@common/session/connectivity-issue-service';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

/** In milliseconds: the cloud may still be at work when its answer is given up. */
const PATIENCE = 10_000;

/** Where new sites are made; never read. */
@Injectable({ providedIn: 'root' })
export class InitialSetupWizardDataSource extends RestDataSource<Site> {
  protected readonly resourcePath = 'initialSetup';
  protected readonly objectType = Site;
  protected override readonly siteRelated = false;
  private readonly siteDataSource = inject(SiteDataSource);

  /** `findOutcome` is asked after every failure: a refusal may be due to an earlier try, which has made the site. */
  override create(wizard: InitialSetupWizard, { findOutcome = () => EMPTY }: WriteOptions = {}): Observable<Site> {
    return this.executeAction(wizard, {}, (error) =>
      timer(isAnswerLost(error) ? PATIENCE : 0).pipe(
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
