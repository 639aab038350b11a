import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { CustomValidators } from '@common/validation/custom-validators';
import { fromControl } from '@mobile/components/forms/from-control';
import { AdministrationService } from '@mobile/site-services/administration-service';

/** The form for the address of a new account of the site. Each page provides its own instance. */
@Injectable()
export class NewAccountForm {
  private readonly administrationService = inject(AdministrationService);

  readonly email = new FormControl('', { nonNullable: true });
  readonly group = new FormGroup({ email: this.email });
  readonly maxLength = CustomValidators.EMAIL_MAX_LENGTH;
  readonly isInvalid = fromControl(this.email, ({ invalid }) => invalid);
  /** The key of the error after the cloud has refused the address. Cleared when the address is changed. */
  readonly refusal = signal('');
  readonly error = computed(() => this.invalidEmail() || this.refusal());

  private readonly invalidEmail = fromControl(this.email, ({ errors }) => CustomValidators.getEmailErrorStr(errors));

  constructor() {
    CustomValidators.setEmailValidation(
      this.email,
      CustomValidators.getCheckForDuplicateValueValidator(
        () => this.administrationService.administration()?.accounts ?? [],
        null,
        ({ email }) => email,
      ),
    );
    this.email.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.refusal.set(''));
  }
}
