import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { SiteDataSource } from '@common/sites/site-data-source';
import { type SiteContainer } from '@common/sites/site-container';
import { HttpConstants } from '@common/session/http-constants';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { signedOut } from '@common/session/signed-out';
import { catchError, defaultIfEmpty, map, type Observable, of, tap, timeout } from 'rxjs';
import { SiteEntry } from './site-entry';

/** In milliseconds. The list that the user saw before can be shown at once, and is brought up to date there. */
const PATIENCE_WITH_KNOWN_SITES = 500;

/** Shows the list of sites to those who have a choice. */
@Injectable({ providedIn: 'root' })
export class SingleSiteRedirectGuard implements CanActivate {
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly siteEntry = inject(SiteEntry);
  private readonly logger = inject(LoggerService);

  /** Still set when the cloud refused the last read, which leads back here: asking again would go round in circles. */
  private isUnanswered = false;

  constructor() {
    signedOut.subscribe(() => (this.isUnanswered = false));
  }

  canActivate(): Observable<boolean> {
    if (this.siteEntry.isDelayed) {
      return of(true);
    }
    if (this.isUnanswered) {
      this.isUnanswered = false;
      this.selectedSiteService.clearSelected();
      return of(true);
    }
    this.isUnanswered = true;
    const isListKnown = !!this.siteDataSource.getLastKnownDataSubject().value;
    return this.siteDataSource.getOnce().pipe(
      // The list tells better than a blank screen that the cloud is slow or gone.
      timeout(isListKnown ? PATIENCE_WITH_KNOWN_SITES : HttpConstants.REQUEST_SHORT_TIMEOUT_MS),
      catchError(() => of(undefined)),
      tap(() => (this.isUnanswered = false)),
      map((sites) => this.showSiteList(sites)),
      defaultIfEmpty(false),
    );
  }

  private showSiteList(sites: SiteContainer | undefined): boolean {
    if (sites && this.siteEntry.enterOnlySite(sites)) {
      return false;
    }
    if (sites) {
      this.logger.debug(`${sites.getNbOfSites()} site found.`);
      this.siteDataSource.setLastKnownDataSubject({}, sites); // the list shows at once
    }
    this.selectedSiteService.clearSelected();
    return true;
  }
}
