/*
 * Shows the current recovery address and replaces it with a new one that is typed twice. The page
 * provides the form service and its child component draws the fields, so both work on the same
 * form group. A successful update shows a message and closes the page.
 */
import { Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { UsersDataSource } from '@common/account/users-data-source';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { SecurityService } from '@common/session/security-service';
import { ConfirmationEmailFormGroupService } from '@common/validation/confirmation-email-form-group-service';
import { fromControl } from '@mobile/components/forms/from-control';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { EmailTwiceComponent } from './email-twice-component';

@Component({
  selector: 'app-change-recovery-email-address',
  imports: [EmailTwiceComponent, SharedModule],
  providers: [ConfirmationEmailFormGroupService],
  templateUrl: './change-recovery-email-address-page.html',
})
export class ChangeRecoveryEmailAddressPage {
  private readonly navController = inject(NavController);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly usersDataSource = inject(UsersDataSource);
  private readonly emailForm = inject(ConfirmationEmailFormGroupService).formGroup;

  protected readonly pageName = 'change-recovery-email-address';
  /**
   * The address from the access token fills the gap until the account has been read, whose value
   * then replaces it.
   */
  protected readonly currentRecoveryEmail = signal(inject(SecurityService).getAccessTokenData()?.recoveryMail ?? '');
  protected readonly isInvalid = fromControl(this.emailForm, ({ invalid }) => invalid);
  private readonly isShown = isPageShown();

  constructor() {
    this.usersDataSource.getOnce().subscribe({
      next: ({ recoveryEmail }) => this.currentRecoveryEmail.set(recoveryEmail ?? ''),
      // The address from the token stays on screen. Without a handler, RxJS would throw the error
      // as an unhandled one.
      error: () => {},
    });
  }

  protected change(): void {
    this.usersDataSource.update({ recoveryEmail: this.emailForm.controls.email.value }).subscribe({
      next: () => {
        this.notificationDisplayService.showNotification({
          severity: NotificationSeverity.SUCCESS,
          messageKey: 'account-security.change-recovery-email-address.toast-success',
          delayedHide: true,
        });
        // The answer may arrive after the user has left, and a pop would then close some other
        // page.
        if (this.isShown()) {
          void this.navController.pop();
        }
      },
      // After a failure the page stays open with what was typed, so the user can try again.
      error: () => {},
    });
  }
}
