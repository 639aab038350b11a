import { Injectable, inject } from '@angular/core';
import { NonNullableFormBuilder, type AbstractControl, type ValidatorFn } from '@angular/forms';
import { CustomValidators } from './custom-validators';

/** The form in which an e-mail address is typed twice. A page provides its own. */
@Injectable()
export class ConfirmationEmailFormGroupService {
  private readonly formBuilder = inject(NonNullableFormBuilder);

  readonly formGroup = this.createFormGroup();

  getErrorStr(control: AbstractControl): string {
    return CustomValidators.getEmailErrorStr(control.errors);
  }

  private createFormGroup() {
    const formGroup = this.formBuilder.group(
      { email: '', confirmationEmail: '' },
      { validators: this.emailMatchingValidator() },
    );
    CustomValidators.setEmailValidation(formGroup.controls.email);
    CustomValidators.setEmailValidation(formGroup.controls.confirmationEmail);
    return formGroup;
  }

  /** Shows the mismatch at the second field, and takes it back when the first one is changed to agree. */
  private emailMatchingValidator(): ValidatorFn {
    const { id } = CustomValidators.Errors.EMAIL_NOT_A_MATCH;
    return (formGroup) => {
      const email: string = formGroup.get('email')?.value;
      const confirmation = formGroup.get('confirmationEmail');
      if (confirmation && (!confirmation.errors || confirmation.hasError(id))) {
        const isMatching = email.toLowerCase() === confirmation.value.toLowerCase();
        if (isMatching === confirmation.hasError(id)) {
          confirmation.setErrors(isMatching ? null : { [id]: true });
        }
      }
      return null;
    };
  }
}
