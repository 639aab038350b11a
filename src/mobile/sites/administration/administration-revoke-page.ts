/*
 * Revokes the account whose e-mail address comes from the route. Afterwards the address is passed
 * on to the function that leaves the page, which compares it with the current user: people who
 * removed themselves go to the site list, others go back to the administration page.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { httpStatusOf } from '@common/session/connectivity-issue-service';
import { HttpConstants } from '@common/session/http-constants';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { backToAdministration } from './back-to-administration';

/** Removes an account from the site. */
@Component({
  selector: 'app-administration-revoke',
  imports: [SharedModule],
  templateUrl: './administration-revoke-page.html',
})
export class AdministrationRevokePage {
  private readonly administrationDataSource = inject(AdministrationDataSource);
  private readonly logger = inject(LoggerService);

  /** The e-mail address of the account. */
  readonly id = input.required<string>();

  protected readonly administrationPath = `${sitePath(inject(SITE_ID))}/administration`;
  /**
   * Injects its services, so it has to be created during construction.
   */
  protected readonly leavePage = backToAdministration(this.administrationPath);
  /**
   * The account menu passes the name along as navigation state, which is available only while the
   * navigation is running and so must be read here. Without it, for example after opening the
   * address directly, the name of the selected site is used.
   */
  protected readonly siteName: string | undefined =
    inject(Router).currentNavigation()?.extras.state?.['siteName'] ||
    inject(SelectedSiteService).getSelected()?.getName();

  protected onRevokeAccount(): void {
    this.administrationDataSource.revokeAccount(this.id()).subscribe({
      next: () => this.leavePage(this.id()),
      error: (error: unknown) => {
        // Failures other than a missing account are only logged, and the page stays open for
        // another attempt.
        this.logger.error(`Failed to revoke ownership. Error: ${logText(error)}`);
        // Somebody else has removed the account already.
        if (httpStatusOf(error) === HttpConstants.HTTP_STATUS_NOT_FOUND) {
          this.leavePage(this.id());
        }
      },
    });
  }
}
