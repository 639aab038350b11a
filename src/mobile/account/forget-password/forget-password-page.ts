import { Component, computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { finalize } from 'rxjs';
import { SecurityService } from '@common/session/security-service';
import { AuthFlow } from '@common/session/sso-error';
import { CustomValidators } from '@common/validation/custom-validators';
import { fromControl } from '@mobile/components/forms/from-control';
import { SharedModule } from '@mobile/components/shared-module';
import { LoginService } from '../login-service';

/** How long the button stays disabled after an answer, so that repeated taps don't send a mail each. */
const PAUSE_MS = 3000;

/** Sends a mail with a link to set a new password. */
@Component({
  selector: 'app-forget-password',
  imports: [SharedModule],
  templateUrl: './forget-password-page.html',
})
export class ForgetPasswordPage {
  private readonly securityService = inject(SecurityService);

  protected readonly emailControl = new FormControl(inject(LoginService).username ?? '', { nonNullable: true });
  protected readonly maxLength = CustomValidators.EMAIL_MAX_LENGTH;
  protected readonly emailError = fromControl(this.emailControl, ({ errors }) =>
    CustomValidators.getEmailErrorStr(errors),
  );

  protected readonly error = signal<string | undefined>(undefined);
  protected readonly success = signal(false);

  private readonly inProgress = signal(false);
  private readonly isInvalid = fromControl(this.emailControl, ({ invalid }) => invalid);
  protected readonly isButtonDisabled = computed(() => this.isInvalid() || this.inProgress());

  constructor() {
    CustomValidators.setEmailValidation(this.emailControl);
  }

  /** The page shows the same whether or not an account with the address exists: nobody can find out that way. */
  protected resetPassword(): void {
    this.error.set(undefined);
    this.inProgress.set(true);
    this.securityService
      .lostPassword(this.emailControl.value)
      .pipe(finalize(() => setTimeout(() => this.inProgress.set(false), PAUSE_MS)))
      .subscribe({
        next: () => this.success.set(true),
        error: (failure: unknown) => {
          this.error.set(this.securityService.translatedSSOErrorStr(failure, AuthFlow.FORGOT_PASSWORD));
          this.success.set(!this.error());
        },
      });
  }
}
