import { inject, Injectable } from '@angular/core';
import { isAnswerLost } from '@common/session/connectivity-issue-service';
import { HttpConstants } from '@common/session/http-constants';
import { SILENTLY } from '@common/session/resource-reader';
import { RunningCommands } from '@common/session/running-commands';
import { type Site } from '@common/sites/site';
import { SiteDataSource } from '@common/sites/site-data-source';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import {
  catchError,
  defaultIfEmpty,
  filter,
  map,
  type Observable,
  of,
  shareReplay,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { type InitialSetup } from './initial-setup';
import { InitialSetupWizard } from './initial-setup-wizard';
import { InitialSetupWizardDataSource } from './initial-setup-wizard-data-source';

/** Makes new sites, and never two instead of one: after a failure it checks whether the cloud has made the site. */
@Injectable({ providedIn: 'root' })
export class NewSiteService {
  private readonly logger = inject(LoggerService);
  private readonly runningCommands = inject(RunningCommands);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly initialSetupWizardDataSource = inject(InitialSetupWizardDataSource);

  /** Emits the ids of the sites from before the set-up, or undefined if they couldn't be read. */
  private knownIds: Observable<readonly string[] | undefined> = of(undefined);
  /** All names that the user has tried. An earlier try may have made the site although it seemed to fail. */
  private readonly triedNames = new Set<string>();

  /** Call this when the set-up begins. */
  rememberSites(): void {
    this.triedNames.clear();
    this.knownIds = this.readSites().pipe(
      map((sites) => sites.map(({ id }) => id)),
      catchError(() => of(undefined)),
      defaultIfEmpty(undefined),
      shareReplay(1),
    );
    this.knownIds.subscribe();
  }

  create(setup: InitialSetup): Observable<Site> {
    this.triedNames.add(setup.siteName);
    const creation = this.knownIds.pipe(
      // The call waits for the ids: a read that is still running is repeated after it, and would contain the new site.
      switchMap((knownIds) =>
        this.initialSetupWizardDataSource.create(new InitialSetupWizard(setup), {
          findOutcome: (error) => this.findNewSite(knownIds, error),
        }),
      ),
      // Failures without an error have been logged already.
      tap({ error: (error) => error && this.logger.error(`Error creating site: ${logText(error)}`) }),
    );
    return this.runningCommands.once('new site', undefined, creation);
  }

  /** If it isn't known which sites are older, the name decides. After a refusal, that isn't enough. */
  private findNewSite(knownIds: readonly string[] | undefined, error: unknown): Observable<Site> {
    const isNew = ({ id }: Site) => (knownIds ? !knownIds.includes(id) : isAnswerLost(error));
    return this.readSites().pipe(
      map((sites) => sites.find((site) => this.triedNames.has(site.name) && isNew(site))),
      filter(isTruthy),
    );
  }

  private readSites(): Observable<Site[]> {
    return this.siteDataSource.getOnce(SILENTLY).pipe(
      map(({ siteList }) => siteList),
      timeout(HttpConstants.REQUEST_TIMEOUT_MS),
    );
  }
}
