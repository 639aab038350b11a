import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { CustomValidators } from '@common/validation/custom-validators';
import { fromControl } from '@mobile/components/forms/from-control';
import { AdministrationService } from '@mobile/site-services/administration-service';

/** The form for the address of somebody who is to manage the site. A page provides its own. */
@Injectable()
export class NewAccountForm {
  private readonly administrationService = inject(AdministrationService);

  readonly email = new FormControl('', { nonNullable: true });
  readonly group = new FormGroup({ email: this.email });
  readonly maxLength = CustomValidators.EMAIL_MAX_LENGTH;
  readonly isInvalid = fromControl(this.email, ({ invalid }) => invalid);
  /** Why the cloud didn't accept the address; gone with the next change of it. */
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
