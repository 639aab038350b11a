/*
 * Takes the authenticator key from the step before, adds the address from the form and hands both
 * to the step that follows.
 */
import { Component, inject } from '@angular/core';
import { ConfirmationEmailFormGroupService } from '@common/validation/confirmation-email-form-group-service';
import { fromControl } from '@mobile/components/forms/from-control';
import { SharedModule } from '@mobile/components/shared-module';
import { EmailTwiceComponent } from './email-twice-component';
import { EnrolmentSteps } from './enrolment-steps';

/** Second step to switch on the second factor: asks for an address for the case that the authenticator app is lost. */
@Component({
  selector: 'app-recovery-email-address',
  imports: [EmailTwiceComponent, SharedModule],
  providers: [ConfirmationEmailFormGroupService],
  templateUrl: './recovery-email-address-page.html',
})
export class RecoveryEmailAddressPage {
  private readonly enrolmentSteps = inject(EnrolmentSteps);
  /**
   * Read while the page is created: the navigation that carries the key is over by the time the
   * user continues.
   */
  private readonly authenticatorKey = this.enrolmentSteps.received().authenticatorKey ?? '';
  private readonly emailForm = inject(ConfirmationEmailFormGroupService).formGroup;

  protected readonly pageName = 'recovery-email-address';
  protected readonly isInvalid = fromControl(this.emailForm, ({ invalid }) => invalid);

  protected continue(): void {
    const recoveryEmail = this.emailForm.controls.email.value;
    // A step receives just what the one before it passes on, so the key must go along here or it
    // would be lost.
    this.enrolmentSteps.open('authenticator-key', { authenticatorKey: this.authenticatorKey, recoveryEmail });
  }
}
