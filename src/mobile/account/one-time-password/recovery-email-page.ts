import { Component, computed, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { NavController } from '@ionic/angular';
import { errorsOf } from '@common/components/errors-of';
import { CustomValidators } from '@common/models/custom-validators';
import { SecurityService } from '@common/session/security-service';
import { SSOError } from '@common/session/sso-error';
import { SharedModule } from '@mobile/components/shared-module';
import { ConnectivityService } from '@mobile/shell/connectivity-service';
import { LoginService } from '../login-service';

/** Has a one-time password sent to whoever lost the authenticator. */
@Component({
  selector: 'app-recovery-email',
  imports: [SharedModule],
  templateUrl: './recovery-email-page.html',
})
export class RecoveryEmailPage {
  private readonly connectivityService = inject(ConnectivityService);
  private readonly loginService = inject(LoginService);
  private readonly navController = inject(NavController);
  private readonly securityService = inject(SecurityService);

  readonly pageName = 'app-recovery-email';
  readonly pageContent = {
    header: 'recovery-email.header',
    description: 'recovery-email.description',
    buttonLabel: 'recovery-email.button-label',
  };
  readonly email = emailControl();
  readonly maxLength = CustomValidators.EMAIL_MAX_LENGTH;

  protected readonly errors = errorsOf(this.email);
  protected readonly errorMessage = computed(() => CustomValidators.getEmailErrorStr(this.errors() ?? {}));

  /** Moves on whatever the answer is: nobody learns here which address belongs to the account. */
  sendCode(): void {
    this.securityService.mfaLost(this.loginService.username ?? '', this.email.value).subscribe({
      error: (error: unknown) => {
        if (this.securityService.getSSOErrorEnumValue(error) === SSOError.HTTP_STATUS_NO_RESPONSE) {
          this.connectivityService.verifyHealthStatus();
        }
      },
    });
    void this.navController.navigateForward('/one-time-password-email');
  }
}

function emailControl(): FormControl<string> {
  const control = new FormControl('', { nonNullable: true });
  CustomValidators.setEmailValidation(control);
  return control;
}
