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

/**
 * How long a user who has seen the list of sites before waits for the cloud. The old list can show at once, and is
 * updated there.
 */
const WAIT_WITH_KNOWN_SITES_MS = 500;

/** Opens the list of sites, or the site itself if the user has only one. */
@Injectable({ providedIn: 'root' })
export class SingleSiteRedirectGuard implements CanActivate {
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly siteEntry = inject(SiteEntry);
  private readonly logger = inject(LoggerService);

  /**
   * Whether the last read has not been answered. If the cloud has refused it, the user is sent back here, and another
   * read would lead to an endless loop.
   */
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
      // After that the list opens without an answer. It tells the user that the cloud is slow or can't be reached.
      timeout(isListKnown ? WAIT_WITH_KNOWN_SITES_MS : HttpConstants.REQUEST_SHORT_TIMEOUT_MS),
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
