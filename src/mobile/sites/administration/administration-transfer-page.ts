/*
 * Hands the account from the route over to the address typed into the form. Success and an account
 * that no longer exists both leave the page, with the old address deciding where to: users who
 * gave away their own account go to the site list. Other failures keep the page open.
 */
import { Component, inject, input } from '@angular/core';
import { httpStatusOf } from '@common/session/connectivity-issue-service';
import { HttpConstants } from '@common/session/http-constants';
import { sitePath } from '@common/session/site-path';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { backToAdministration } from './back-to-administration';
import { NewAccountForm } from './new-account-form';

/** Transfers the access of an account to another person. */
@Component({
  selector: 'app-administration-transfer',
  imports: [SharedModule],
  providers: [NewAccountForm],
  templateUrl: './administration-transfer-page.html',
})
export class AdministrationTransferPage {
  private readonly administrationDataSource = inject(AdministrationDataSource);
  private readonly logger = inject(LoggerService);

  /** The e-mail address of the account. */
  readonly id = input.required<string>();

  protected readonly administrationPath = `${sitePath(inject(SITE_ID))}/administration`;
  protected readonly leavePage = backToAdministration(this.administrationPath);
  protected readonly form = inject(NewAccountForm);

  protected onTransferAccount(): void {
    const email = this.form.email.value;
    // Clears the previous refusal, so that a message seen after this attempt belongs to it.
    this.form.refusal.set('');
    this.administrationDataSource.transferAccount(this.id(), email).subscribe({
      // Passes the old address and not the new one, since the old account is the one that lost its
      // access.
      next: () => this.leavePage(this.id()),
      error: (error: unknown) => {
        this.logger.error(`Failed to transfer ownership to account: ${email}. Error: ${logText(error)}`);
        const status = httpStatusOf(error);
        if (status === HttpConstants.HTTP_STATUS_NOT_FOUND) {
          // Somebody else has removed the account already.
          this.leavePage(this.id());
        } else if (status) {
          // Blames the address only if the error carries a status. An error without one is logged
          // and leaves the field unmarked.
          this.form.refusal.set('administration.account.error-transfer');
        }
      },
    });
  }
}
