/*
 * Takes an e-mail address, asks the security service to send a code for the user name held by the
 * login service, and moves on to the page where the code is entered. The request and the
 * navigation run side by side, so the answer doesn't decide which page comes next.
 */
import { Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { fromControl } from '@mobile/components/forms/from-control';
import { CustomValidators } from '@common/validation/custom-validators';
import { ConnectivityIssueService, isAnswerLost } from '@common/session/connectivity-issue-service';
import { SecurityService } from '@common/session/security-service';
import { SharedModule } from '@mobile/components/shared-module';
import { LoginService } from '../login-service';

/** Sends a one-time password to the recovery address of a user who has lost the authenticator app. */
@Component({
  selector: 'app-recovery-email',
  imports: [SharedModule],
  templateUrl: './recovery-email-page.html',
})
export class RecoveryEmailPage {
  private readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly loginService = inject(LoginService);
  private readonly navController = inject(NavController);
  private readonly securityService = inject(SecurityService);

  readonly pageName = 'app-recovery-email';
  readonly pageContent = {
    header: 'recovery-email.header',
    description: 'recovery-email.description',
    buttonLabel: 'recovery-email.button-label',
  };
  readonly email = new FormControl('', { nonNullable: true });
  readonly maxLength = CustomValidators.EMAIL_MAX_LENGTH;

  protected readonly isInvalid = fromControl(this.email, ({ invalid }) => invalid);
  protected readonly errorMessage = fromControl(this.email, ({ errors }) => CustomValidators.getEmailErrorStr(errors));

  constructor() {
    CustomValidators.setEmailValidation(this.email);
  }

  /** Opens the next page whatever the answer is, so that nobody can find out which address belongs to the account. */
  sendCode(): void {
    // The subscription isn't tied to the page, so the request goes on after the user has moved on.
    // A missing user name is sent as an empty string.
    this.securityService.mfaLost(this.loginService.username ?? '', this.email.value).subscribe({
      error: (error: unknown) => {
        // Just a lost answer is reported, since it says nothing about the address. Other errors
        // are dropped without a message.
        if (isAnswerLost(error)) {
          this.connectivityIssueService.handleActionError(error);
        }
      },
    });
    // Stands outside the subscription on purpose: inside it, the delay or the absence of the next
    // page would give the answer away.
    void this.navController.navigateForward('/one-time-password-email');
  }
}
