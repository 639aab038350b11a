/*
 * Shows the key that the previous enrolment step handed over, lets the user copy it, and opens the
 * step for the one-time password. What was received is read once, when the page is created.
 */
import { Component, inject } from '@angular/core';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { SharedModule } from '@mobile/components/shared-module';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { EnrolmentSteps } from './enrolment-steps';

/** Third step to switch on the second factor: shows the key for the authenticator app. */
@Component({
  selector: 'app-authenticator-key',
  imports: [SharedModule],
  templateUrl: './authenticator-key-page.html',
  styleUrl: './authenticator-key-page.scss',
})
export class AuthenticatorKeyPage {
  private readonly enrolmentSteps = inject(EnrolmentSteps);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  /**
   * Not used on this page, but kept because continue has to hand it to the next step.
   */
  private readonly recoveryEmail = this.enrolmentSteps.received().recoveryEmail;

  protected readonly pageName = 'authenticator-key';
  protected readonly authenticatorKey = this.enrolmentSteps.received().authenticatorKey ?? '';
  /**
   * Half the key's length, rounded up, plus 0.5: 32 characters give 16.5 and 33 give 17.5.
   */
  protected readonly lineLength = Math.ceil(this.authenticatorKey.length / 2) + 0.5;

  protected copyKey(): void {
    // The clipboard plugin is loaded when the key is first copied, not with the page.
    void import('@capacitor/clipboard').then(({ Clipboard }) => Clipboard.write({ string: this.authenticatorKey }));
    this.notificationDisplayService.showNotification({
      severity: NotificationSeverity.INFORMATION,
      messageKey: 'account-security.authenticator.toast-copy-key',
      delayedHide: true,
    });
  }

  protected continue(): void {
    this.enrolmentSteps.open('one-time-password', { recoveryEmail: this.recoveryEmail });
  }
}
