import { inject, Injectable } from '@angular/core';
import { HttpConstants } from '@common/session/http-constants';
import { SILENTLY } from '@common/session/rest-data-source';
import { type Site } from '@common/sites/site';
import { SiteDataSource } from '@common/sites/site-data-source';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { filter, map, type Observable, tap, timeout } from 'rxjs';
import { type InitialSetup } from './initial-setup';
import { InitialSetupWizard } from './initial-setup-wizard';
import { InitialSetupWizardDataSource } from './initial-setup-wizard-data-source';

/** Makes new sites, each only once: where a call fails, it looks whether the site is there. */
@Injectable({ providedIn: 'root' })
export class NewSiteService {
  private readonly logger = inject(LoggerService);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly initialSetupWizardDataSource = inject(InitialSetupWizardDataSource);

  /** The sites that the user had before, none of which is the new one. While they aren't known, no site counts as new. */
  private knownIds?: readonly string[];
  /** A try that seemed to fail may have made the site after all, and who tries again may choose another name. */
  private readonly triedNames = new Set<string>();

  /** To be called before the user can ask for the new site. */
  rememberSites(): void {
    this.knownIds = undefined;
    this.triedNames.clear();
    this.readSites().subscribe({ next: (sites) => (this.knownIds = sites.map(({ id }) => id)), error: () => {} });
  }

  create(setup: InitialSetup): Observable<Site> {
    this.triedNames.add(setup.siteName);
    const findOutcome = () =>
      this.readSites().pipe(
        map((sites) =>
          sites.find(({ id, name }) => this.triedNames.has(name) && this.knownIds?.includes(id) === false),
        ),
        filter(isTruthy),
      );
    return this.initialSetupWizardDataSource.create(new InitialSetupWizard(setup), { findOutcome }).pipe(
      // Only refusals come with an error; all else has been logged.
      tap({ error: (error) => error && this.logger.error(`Error creating site: ${logText(error)}`) }),
    );
  }

  private readSites(): Observable<Site[]> {
    return this.siteDataSource.getOnce(SILENTLY).pipe(
      map(({ siteList }) => siteList),
      timeout(HttpConstants.REQUEST_TIMEOUT_MS),
    );
  }
}
