/*
 * Sends the password to the sign-on service and passes the key from its answer to the step for the
 * recovery address. The running request is kept in `enrolling`, so that leaving the page can
 * cancel it.
 */
import { Component, inject, signal } from '@angular/core';
import { type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { Subscription } from 'rxjs';
import { SecurityService } from '@common/session/security-service';
import { SSOError } from '@common/session/sso-error';
import { CustomValidators } from '@common/validation/custom-validators';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SharedModule } from '@mobile/components/shared-module';
import { EnrolmentSteps } from './enrolment-steps';

/** First step to switch on the second factor: asks for the password. The sign-on service answers with a key. */
@Component({
  selector: 'app-validate-password',
  imports: [SharedModule],
  templateUrl: './validate-password-page.html',
})
export class ValidatePasswordPage implements ViewWillLeave {
  private readonly enrolmentSteps = inject(EnrolmentSteps);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly securityService = inject(SecurityService);

  protected readonly pageName = 'validate-password';
  protected readonly maxLength = CustomValidators.PASSWORD_MAX_LENGTH;
  protected readonly password = signal('');
  protected readonly error = signal('');
  /**
   * An already closed subscription, so that leaving works even if no password has been sent.
   */
  private enrolling = Subscription.EMPTY;

  ionViewWillLeave(): void {
    // Otherwise a late answer could open the next step, or pop a page, after the user has gone
    // elsewhere.
    this.enrolling.unsubscribe();
  }

  protected validate(): void {
    this.enrolling = this.securityService.enrollMfa(this.securityService.getCurrentUser(), this.password()).subscribe({
      next: ({ key }) => this.enrolmentSteps.open('recovery-email-address', { authenticatorKey: key }),
      error: (error: unknown) => {
        // The service gives no key in this case, so the steps can't go on: the page closes and the
        // event is logged. The user sees no message about the password.
        if (this.securityService.getSSOErrorEnumValue(error) === SSOError.MFA_ALREADY_ENROLLED) {
          this.loggerService.error(`enrollMfa error: ${SSOError.MFA_ALREADY_ENROLLED}`);
          void this.navController.pop();
        } else {
          this.error.set('account-security.validate-password.wrong-password');
        }
      },
    });
  }
}
