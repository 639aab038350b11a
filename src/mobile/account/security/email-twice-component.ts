/*
 * Draws two e-mail fields bound to a form group that comes from an injected service, so the page
 * that provides the service can read the value and validity without any outputs. The hidden submit
 * button lets the Enter key submit the form, which browsers don't do for several text fields
 * without such a button.
 */
import { Component, inject, input } from '@angular/core';
import { ConfirmationEmailFormGroupService } from '@common/validation/confirmation-email-form-group-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { fromControl } from '@mobile/components/forms/from-control';
import { SharedModule } from '@mobile/components/shared-module';

/** Two fields for a new e-mail address, which must be the same. The page provides the form. */
@Component({
  selector: 'app-email-twice',
  imports: [SharedModule],
  template: `
    <form appForm [formGroup]="formGroup">
      <div class="card">
        <app-input-field
          [id]="pageName() + '-email-input-field'"
          inputmode="email"
          autocomplete="email"
          [label]="emailLabel()"
          [maxCount]="maxLength"
          [errorMsg]="emailError()"
          formControlName="email"
        />
        <app-input-field
          [id]="pageName() + '-confirmation-email-input-field'"
          inputmode="email"
          autocomplete="email"
          [label]="confirmationLabel()"
          [maxCount]="maxLength"
          [errorMsg]="confirmationError()"
          formControlName="confirmationEmail"
        />
      </div>
      <button type="submit" hidden></button>
    </form>
  `,
})
export class EmailTwiceComponent {
  /**
   * Prefixes the ids of both fields, so it should differ between pages that are in the document
   * together.
   */
  readonly pageName = input.required<string>();
  readonly emailLabel = input.required<string>();
  readonly confirmationLabel = input.required<string>();

  private readonly confirmationEmailFormGroupService = inject(ConfirmationEmailFormGroupService);
  /**
   * Must be the group that the page uses. A provider for the service on this component would
   * create a second one, and the page would see an empty form.
   */
  protected readonly formGroup = this.confirmationEmailFormGroupService.formGroup;
  protected readonly maxLength = CustomValidators.EMAIL_MAX_LENGTH;
  /**
   * Each field gets the message for its own control, so an error in one doesn't appear under the
   * other.
   */
  protected readonly emailError = fromControl(this.formGroup.controls.email, (control) =>
    this.confirmationEmailFormGroupService.getErrorStr(control),
  );
  protected readonly confirmationError = fromControl(this.formGroup.controls.confirmationEmail, (control) =>
    this.confirmationEmailFormGroupService.getErrorStr(control),
  );
}
