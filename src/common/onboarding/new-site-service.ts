import { inject, Injectable } from '@angular/core';
import { HttpConstants } from '@common/session/http-constants';
import { type Site } from '@common/sites/site';
import { SiteDataSource } from '@common/sites/site-data-source';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { catchError, map, type Observable, of, switchMap, throwError, timeout, timer } from 'rxjs';
import { type InitialSetup } from './initial-setup';
import { InitialSetupWizard } from './initial-setup-wizard';
import { InitialSetupWizardDataSource } from './initial-setup-wizard-data-source';

/** The cloud may still be at work when its answer is given up. */
const PATIENCE_MS = 10_000;

/** Makes new sites, each only once: where the answer is lost, it looks whether the site is there. */
@Injectable({ providedIn: 'root' })
export class NewSiteService {
  private readonly logger = inject(LoggerService);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly initialSetupWizardDataSource = inject(InitialSetupWizardDataSource);

  /** A site of the wanted name that the user has already isn't the new one. */
  private knownIds: readonly string[] = [];

  /** To be called before the user can ask for the new site. */
  rememberSites(): void {
    this.knownIds = [];
    this.readSites().subscribe((sites) => (this.knownIds = sites.map(({ id }) => id)));
  }

  create(setup: InitialSetup): Observable<Site> {
    return this.initialSetupWizardDataSource.create(new InitialSetupWizard(setup)).pipe(
      catchError((error) =>
        timer(PATIENCE_MS).pipe(
          switchMap(() => this.readSites()),
          map((sites) => sites.find(({ id, name }) => name === setup.siteName && !this.knownIds.includes(id))),
          switchMap((site) => {
            if (site) {
              return of(site);
            }
            this.logger.error(`Error creating site: ${logText(error)}`);
            return throwError(() => error);
          }),
        ),
      ),
    );
  }

  private readSites(): Observable<Site[]> {
    return this.siteDataSource.getOnce().pipe(
      map(({ siteList }) => siteList),
      timeout(HttpConstants.REQUEST_TIMEOUT_MS),
      catchError(() => of([])),
    );
  }
}
