/*
 * Changes the password after checking the form: the current password is required, and the new one
 * has to follow the password rules and differ from it. The result is shown as a message below the
 * same form. Any change to the form removes this message, so the order of resetting and telling
 * matters. While a change is running, the button is disabled.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators, type AbstractControl, type ValidationErrors } from '@angular/forms';
import { finalize } from 'rxjs';
import { fromControl } from '@mobile/components/forms/from-control';
import { CustomValidators } from '@common/validation/custom-validators';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SecurityService } from '@common/session/security-service';
import { AuthFlow } from '@common/session/sso-error';
import { SharedModule } from '@mobile/components/shared-module';

/**
 * The key under which refuseIdentical reports its error and errorKey finds it.
 */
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
  private readonly logger = inject(LoggerService);
  private readonly securityService = inject(SecurityService);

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

  /**
   * errorKey is a const declared below the class. That works because field initializers run when a
   * page is created, long after the module has been evaluated.
   */
  protected readonly currentPasswordError = fromControl(this.currentPasswordControl, errorKey);
  protected readonly newPasswordError = fromControl(this.newPasswordControl, errorKey);

  private readonly isInvalid = fromControl(this.passwordForm, ({ invalid }) => invalid);
  private readonly changingPassword = signal(false);
  protected readonly isButtonDisabled = computed(() => this.isInvalid() || this.changingPassword());

  constructor() {
    // The arrow function keeps "this", which refuseIdentical needs to read the current password.
    CustomValidators.setPasswordValidation(this.newPasswordControl, (control) => this.refuseIdentical(control));
    // Angular doesn't check one control again when another changes. If the new password is "abc"
    // and the current one is then changed from "ab" to "abc", this call makes the error appear.
    this.currentPasswordControl.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.newPasswordControl.updateValueAndValidity());
    // A message belongs to the attempt before, so it goes as soon as the user types again.
    this.passwordForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.message.set(undefined));
  }

  protected changePassword(): void {
    // Disables the button until finalize runs, which is after a success as well as after an error.
    this.changingPassword.set(true);
    this.message.set(undefined);
    // Not `toLocaleLowerCase`: in Turkish it would turn "I" into another letter.
    const email = this.securityService.getCurrentUser().toLowerCase();
    this.securityService
      .resetPassword(email, this.currentPasswordControl.value, this.newPasswordControl.value)
      .pipe(finalize(() => this.changingPassword.set(false)))
      .subscribe({
        next: () => {
          this.logger.debug('KOBPS Modify user account Success');
          // Must come before tell: the reset emits valueChanges at once, and the subscription in
          // the constructor would remove the message again. Both fields become empty strings, so
          // the form is invalid and the button stays disabled.
          this.passwordForm.reset();
          this.tell('create-password.message.ok', 'good');
        },
        error: (error: unknown) => {
          this.logger.info(`KOBPS Modify user account failed: ${logText(error)}`);
          // AuthFlow.CHANGE_PASSWORD is passed along, so the text can depend on what the user was
          // doing.
          this.tell(this.securityService.translatedSSOErrorStr(error, AuthFlow.CHANGE_PASSWORD), 'poor');
        },
      });
  }

  private tell(text: string | undefined, messageClass: Message['messageClass']): void {
    // Without a text, or with an empty one, no message is shown.
    this.message.set(text ? { text, messageClass } : undefined);
  }

  private refuseIdentical(control: AbstractControl): ValidationErrors | null {
    // An empty new password isn't called identical, although both fields are empty at the start
    // and after a reset.
    return control.value && control.value === this.currentPasswordControl.value
      ? { [PASSWORD_IDENTICAL_ERROR]: true }
      : null;
  }
}

/**
 * Identical passwords are named first, even if other rules are broken too, because the common
 * texts don't know this key. Serves both fields, though the current password can't have this
 * error.
 */
const errorKey = ({ errors }: AbstractControl): string =>
  errors?.[PASSWORD_IDENTICAL_ERROR]
    ? 'create-password.error-password-identical'
    : CustomValidators.getPasswordErrorStr(errors);
