/*
 * Sends the typed e-mail address to the cloud as a new administrator of the site. Success leads
 * back to the administration page, while a failure keeps the user here with an error at the field.
 * The form belongs to this page and holds both the address and the refusal, so the page itself
 * only tracks whether a call is running.
 */
import { Component, inject, signal } from '@angular/core';
import { finalize } from 'rxjs';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { UserSiteRole } from '@common/session/user-site-role';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { backToAdministration } from './back-to-administration';
import { NewAccountForm } from './new-account-form';

/** Invites somebody to manage the site. */
@Component({
  selector: 'app-administration-grant',
  imports: [SharedModule],
  providers: [NewAccountForm],
  templateUrl: './administration-grant-page.html',
})
export class AdministrationGrantPage {
  private readonly administrationDataSource = inject(AdministrationDataSource);
  private readonly logger = inject(LoggerService);

  protected readonly administrationPath = `${sitePath(inject(SITE_ID))}/administration`;
  /**
   * Has to be created while the page is constructed, because the function behind it injects its
   * services.
   */
  protected readonly leavePage = backToAdministration(this.administrationPath);
  protected readonly form = inject(NewAccountForm);
  protected readonly isInProgress = signal(false);
  /**
   * Read once at construction. It is undefined if no site is selected.
   */
  protected readonly siteName = inject(SelectedSiteService).getSelected()?.getName();

  protected onGrantAccess(): void {
    const email = this.form.email.value;
    this.isInProgress.set(true);
    // Removes the error of an earlier attempt, which would otherwise stay visible while the same
    // address is sent again.
    this.form.refusal.set('');
    this.administrationDataSource
      .addAccount(email, UserSiteRole.ADMINISTRATOR)
      .pipe(finalize(() => this.isInProgress.set(false)))
      .subscribe({
        next: () => this.leavePage(),
        error: (error: unknown) => {
          this.logger.error(`Failed to grant access to account: ${email}. Error: ${logText(error)}`);
          // This is a translation key. The form shows it only while its own check of the address
          // finds no error.
          this.form.refusal.set('administration.account.error-grant-access');
        },
      });
  }
}
