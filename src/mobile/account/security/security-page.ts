/*
 * Keeps two signals in line with the account: whether the second factor is on, and the menu that
 * goes with it. Both the read on entering and the answer to switching off end in `show()`, which
 * sets the two together. Switching on is left to the enrolment steps, which `setUp()` starts;
 * switching off happens here, after a question.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { type UserAccount } from '@common/account/user-account';
import { UsersDataSource } from '@common/account/users-data-source';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { SecurityService } from '@common/session/security-service';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { EnrolmentSteps } from './enrolment-steps';

enum SecurityMenuAction {
  /**
   * Has the value 0, so an id must be compared with `===` and not tested for being truthy.
   */
  DISABLE_MFA,
  CHANGE_RECOVERY_EMAIL,
}

/** Shows whether the account is protected by a second factor, and switches it on and off. */
@Component({
  selector: 'app-security',
  imports: [SharedModule],
  templateUrl: './security-page.html',
})
export class SecurityPage implements ViewWillEnter {
  private readonly enrolmentSteps = inject(EnrolmentSteps);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly popupService = inject(PopupService);
  private readonly securityService = inject(SecurityService);
  private readonly translateService = inject(TranslateService);
  private readonly usersDataSource = inject(UsersDataSource);

  protected readonly pageName = 'account-security';
  /**
   * Begins with the value from the access token, which may be out of date. It is corrected once the account has been
   * read.
   */
  protected readonly isMfaEnabled = signal(!!this.securityService.getAccessTokenData()?.isMfaEnabled);
  /**
   * Stays empty until the account has been read, even if the token says that the second factor is
   * on.
   */
  protected readonly actionItems = signal<MoreMenuItem<SecurityMenuAction>[]>([]);

  /**
   * The button label and the text about the authenticator exist only while the second factor is
   * off.
   */
  protected readonly pageContent = computed(() =>
    this.isMfaEnabled()
      ? { description: 'account-security.authentication.description', icon: 'kob-old-lock' }
      : {
          description: 'account-security.authentication.description-enable',
          icon: 'kob-old-unlock',
          iconDescription: 'account-security.authentication.description-authenticator',
          buttonLabel: 'account-security.authentication.button-label',
        },
  );

  ionViewWillEnter(): void {
    // Read on each entry and not just once in the constructor, because Ionic can keep a page alive
    // under those opened on top of it. If the read fails, the page goes on showing what it had.
    this.usersDataSource.getOnce().subscribe({ next: (user) => this.show(user), error: () => {} });
  }

  protected setUp(): void {
    this.enrolmentSteps.open('validate-password');
  }

  protected async onMenu(event: Event): Promise<void> {
    const item = await this.popupService.choose(event, this.actionItems());
    // The other item needs no branch here, as it carries a `route`. Without a chosen item, nothing
    // happens.
    if (item?.id === SecurityMenuAction.DISABLE_MFA) {
      await this.popupService.ask({
        message: 'account-security.disable-popover.message',
        buttonItems: [
          { text: 'popup-confirm.button-cancel' },
          { text: 'popup-confirm.button-disable', handler: () => this.disableMfa() },
        ],
      });
    }
  }

  private disableMfa(): void {
    // The page changes only when the update has been answered, and then to the state in that
    // answer.
    this.loadingSpinnerService.cover(this.usersDataSource.update({ isMfaEnabled: false })).subscribe({
      next: (user) => {
        this.notificationDisplayService.showNotification({
          severity: NotificationSeverity.SUCCESS,
          messageKey: 'account-security.toast-disabled',
          delayedHide: true,
        });
        this.show(user);
      },
      // The page keeps showing the second factor as on. Without this handler, RxJS would report
      // the error as unhandled.
      error: () => {},
    });
  }

  private show({ isMfaEnabled }: UserAccount): void {
    this.isMfaEnabled.set(isMfaEnabled);
    // The menu has actions only for an account with the second factor on; otherwise a former menu
    // is cleared.
    this.actionItems.set(isMfaEnabled ? this.createActionItems() : []);
  }

  private createActionItems(): MoreMenuItem<SecurityMenuAction>[] {
    return [
      {
        id: SecurityMenuAction.CHANGE_RECOVERY_EMAIL,
        label: this.translateService.instant('account-security.option-menu.change-recovery-email'),
        route: '/account-management/security/change-recovery-email-address',
      },
      {
        id: SecurityMenuAction.DISABLE_MFA,
        label: this.translateService.instant('account-security.option-menu.disable-mfa'),
      },
    ];
  }
}
