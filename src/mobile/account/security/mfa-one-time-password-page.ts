import { Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY, filter, type Observable, throwError, throwIfEmpty, timeout } from 'rxjs';
import { UsersDataSource } from '@common/account/users-data-source';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { isAnswerLost } from '@common/session/connectivity-issue-service';
import { HttpConstants } from '@common/session/http-constants';
import { SecurityService, TokenRefreshError } from '@common/session/security-service';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { EnrolmentSteps } from './enrolment-steps';

/** Last step to switch on the second factor: asks for the first code of the authenticator app. */
@Component({
  selector: 'app-one-time-password',
  imports: [SharedModule],
  templateUrl: './mfa-one-time-password-page.html',
})
export class MfaOneTimePasswordPage {
  private readonly enrolmentSteps = inject(EnrolmentSteps);
  private readonly navController = inject(NavController);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly securityService = inject(SecurityService);
  private readonly usersDataSource = inject(UsersDataSource);
  private readonly recoveryEmail = this.enrolmentSteps.received().recoveryEmail ?? '';

  protected readonly pageName = 'one-time-password';
  protected readonly otp = signal('');
  protected readonly errorMsg = signal('');
  private readonly isShown = isPageShown();
  private isAnswerLost = false;

  protected activate(): void {
    this.errorMsg.set('');
    this.securityService
      .verifyMfa(this.securityService.getCurrentUser(), this.otp(), this.recoveryEmail)
      .pipe(catchError((error: unknown) => this.findOutcome(error)))
      .subscribe({ next: () => this.onEnabled(), error: (error: unknown) => this.onFailure(error) });
  }

  /**
   * Looks at the account if an answer has been lost: the second factor may be on already, and then the service takes no
   * more codes. If no answer was lost, a refused code is wrong, even if the second factor is on: then another phone has
   * switched it on with another key.
   */
  private findOutcome(error: unknown): Observable<unknown> {
    this.isAnswerLost ||= isAnswerLost(error);
    return error instanceof TokenRefreshError || !this.isAnswerLost
      ? throwError(() => error)
      : this.usersDataSource.readNow({}).pipe(
          timeout(HttpConstants.REQUEST_SHORT_TIMEOUT_MS),
          catchError(() => EMPTY),
          filter(({ isMfaEnabled }) => isMfaEnabled),
          throwIfEmpty(() => error),
        );
  }

  private onEnabled(): void {
    // For some seconds, the account in the cloud may still say that it is off.
    const change = { siteId: undefined, id: undefined, after: { isMfaEnabled: true } };
    this.usersDataSource.openChanges.showWritten(change);
    this.notificationDisplayService.showNotification({
      severity: NotificationSeverity.SUCCESS,
      messageKey: 'account-security.toast-enabled',
      delayedHide: true,
    });
    if (this.isShown()) {
      this.enrolmentSteps.end();
    }
  }

  private onFailure(error: unknown): void {
    if (error instanceof TokenRefreshError) {
      // The code was right, but meanwhile the session has ended.
      this.securityService.signOut().subscribe(() => void this.navController.navigateRoot('/login'));
    } else {
      this.errorMsg.set(this.securityService.translatedSSOErrorStr(error) ?? '');
    }
  }
}
