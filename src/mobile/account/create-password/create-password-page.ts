import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators, type AbstractControl, type ValidationErrors } from '@angular/forms';
import { finalize } from 'rxjs';
import { errorsOf } from '@common/components/errors-of';
import { CustomValidators } from '@common/models/custom-validators';
import { logText } from '@common/session/log-text';
import { LoggerService } from '@common/session/logger-service';
import { SecurityService } from '@common/session/security-service';
import { AuthFlow } from '@common/session/sso-error';
import { VarnelClientService } from '@common/session/varnel-client-service';
import { type InputFieldComponent } from '@mobile/components/input-field-component';
import { SharedModule } from '@mobile/components/shared-module';
import { KeyboardService } from '@mobile/shell/platform/keyboard-service';

const PASSWORD_IDENTICAL_ERROR = 'PASSWORD_IDENTICAL_ERROR';

interface Message {
  text: string;
  messageClass: 'good' | 'poor';
}

/** Changes the password of the account. */
@Component({
  selector: 'app-create-password',
  imports: [SharedModule],
  templateUrl: './create-password-page.html',
  styleUrl: './create-password-page.scss',
})
export class CreatePasswordPage {
  private readonly keyboardService = inject(KeyboardService);
  private readonly logger = inject(LoggerService);
  private readonly securityService = inject(SecurityService);
  private readonly varnelClientService = inject(VarnelClientService);

  protected readonly currentPasswordControl = new FormControl('', {
    nonNullable: true,
    validators: Validators.required,
  });
  protected readonly newPasswordControl = new FormControl('', { nonNullable: true });
  protected readonly passwordForm = new FormGroup({
    currentPasswordControl: this.currentPasswordControl,
    newPasswordControl: this.newPasswordControl,
  });
  protected readonly message = signal<Message | undefined>(undefined);
  protected readonly maxLength = CustomValidators.PASSWORD_MAX_LENGTH;
  protected readonly minLength = CustomValidators.PASSWORD_MIN_LENGTH;

  private readonly changingPassword = signal(false);
  private readonly currentPasswordField = viewChild.required<InputFieldComponent>('currentPassword');
  private readonly newPasswordField = viewChild.required<InputFieldComponent>('newPassword');

  constructor() {
    CustomValidators.setPasswordValidation(this.newPasswordControl, (control) => this.refuseIdentical(control));
    this.currentPasswordControl.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.newPasswordControl.updateValueAndValidity());
    this.passwordForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.message.set(undefined));
  }

  private readonly currentErrors = errorsOf(this.currentPasswordControl);
  private readonly newErrors = errorsOf(this.newPasswordControl);
  protected readonly currentPasswordError = computed(() => errorKey(this.currentErrors()));
  protected readonly newPasswordError = computed(() => errorKey(this.newErrors()));
  protected readonly isButtonDisabled = computed(
    () => !!this.currentErrors() || !!this.newErrors() || this.changingPassword(),
  );

  /** The keyboard's go key never sends the change. */
  protected submit(): void {
    if (this.passwordForm.valid) {
      void this.keyboardService.hide();
    } else {
      (this.currentPasswordControl.invalid ? this.currentPasswordField() : this.newPasswordField()).setFocus();
    }
  }

  protected changePassword(): void {
    this.changingPassword.set(true);
    this.message.set(undefined);
    // Without a locale: in Turkish "I" becomes another letter.
    const email = this.varnelClientService.getUsername().toLowerCase();
    this.securityService
      .resetPassword(email, this.currentPasswordControl.value, this.newPasswordControl.value)
      .pipe(finalize(() => this.changingPassword.set(false)))
      .subscribe({
        next: () => {
          this.logger.debug('KOBPS Modify user account Success');
          this.passwordForm.reset();
          this.tell('create-password.message.ok', 'good');
        },
        error: (error: unknown) => {
          this.logger.info(`KOBPS Modify user account failed: ${logText(error)}`);
          this.tell(this.securityService.translatedSSOErrorStr(error, AuthFlow.CHANGE_PASSWORD), 'poor');
        },
      });
  }

  private tell(text: string | undefined, messageClass: Message['messageClass']): void {
    this.message.set(text ? { text, messageClass } : undefined);
  }

  private refuseIdentical(control: AbstractControl): ValidationErrors | null {
    return control.value && control.value === this.currentPasswordControl.value
      ? { [PASSWORD_IDENTICAL_ERROR]: true }
      : null;
  }
}

const errorKey = (errors: ValidationErrors | null): string =>
  errors?.[PASSWORD_IDENTICAL_ERROR]
    ? 'create-password.error-password-identical'
    : CustomValidators.getPasswordErrorStr(errors);
