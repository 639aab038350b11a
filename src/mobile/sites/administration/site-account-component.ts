/*
 * Shows one account and builds its menu from the permissions that the administration service
 * grants. Revoking and transferring open their own pages through routes in the menu items, while
 * locking, unlocking and cancelling an activation run here. These commands all pass through one
 * method, which covers them with the loading spinner, logs a failure and refreshes the shared
 * accounts. The component doesn't change its account itself.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { filter, finalize, type Observable, switchMap } from 'rxjs';
import { sitePath } from '@common/session/site-path';
import { type SiteAccount } from '@common/sites/administration';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { AdministrationService } from '@mobile/site-services/administration-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/**
 * REVOKE has the value 0, so an id must be compared with the members and not tested for being
 * truthy.
 */
enum AccountMoreAction {
  REVOKE,
  TRANSFER,
  LOCK_ACCOUNT,
  UNLOCK_ACCOUNT,
  CANCEL_ACTIVATION,
}

/** An account that manages the site, with the actions that the user may take. */
@Component({
  selector: 'app-site-account',
  imports: [SharedModule],
  templateUrl: './site-account-component.html',
  styleUrl: './site-account-component.scss',
})
export class SiteAccountComponent {
  readonly account = input.required<SiteAccount>();
  /** The name on the page, which may not be saved yet. */
  readonly siteName = input('');

  private readonly administrationDataSource = inject(AdministrationDataSource);
  private readonly administrationService = inject(AdministrationService);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly logger = inject(LoggerService);
  private readonly popupService = inject(PopupService);
  private readonly path = `${sitePath(inject(SITE_ID))}/administration`;
  private readonly translateService = inject(TranslateService);

  protected readonly hasMoreActions = computed(() => {
    const account = this.account();
    return (
      this.administrationService.cancelActivationPermitted(account) ||
      this.administrationService.revokePermitted(account) ||
      this.administrationService.transferPermitted(account)
    );
  });
  /**
   * The locked icon needs both conditions: a user who may not lock or unlock sees the normal icon
   * even on a locked account.
   */
  protected readonly settingsIcon = computed(() =>
    this.administrationService.lockUnlockPermitted() && this.account().isLocked
      ? 'kob-settings-locked'
      : 'kob-settings',
  );

  protected async onPendingActivationInfo(): Promise<void> {
    await this.popupService.ask({
      message: 'administration.account.activation-pending.text',
      buttonItems: [{ text: 'popup-info.button-ok' }],
    });
  }

  protected async onAccountMoreActions(event: Event): Promise<void> {
    const item = await this.popupService.choose(event, this.getMenuItems());
    // Revoking and transferring have no case, because their items carry a route. If nothing was
    // chosen, the id is undefined and no case matches.
    switch (item?.id) {
      case AccountMoreAction.LOCK_ACCOUNT:
        return this.confirmLock('lock');
      case AccountMoreAction.UNLOCK_ACCOUNT:
        return this.confirmLock('unlock');
      case AccountMoreAction.CANCEL_ACTIVATION:
        return this.execute(this.cancelActivation(), 'Failed to cancel account activation');
    }
  }

  /**
   * Prepares every item first and then keeps the permitted ones in a fixed order. If only locking
   * and transferring are allowed, the menu holds the lock item followed by the transfer item.
   */
  private getMenuItems(): MoreMenuItem<AccountMoreAction>[] {
    const { email, isLocked } = this.account();
    // Only one of the two is offered, depending on the present state of the account.
    const lock = isLocked
      ? this.toMenuItem(AccountMoreAction.UNLOCK_ACCOUNT, 'unlock-account', 'kob-unlock-account')
      : this.toMenuItem(AccountMoreAction.LOCK_ACCOUNT, 'lock-account', 'kob-lock-account');
    // The address is encoded so that characters such as a slash stay within one path segment. The
    // site name travels as state, which lets the next page show a name that is still being edited.
    const revoke = {
      ...this.toMenuItem(AccountMoreAction.REVOKE, 'revoke', 'kob-close-circled'),
      route: `${this.path}/administration-revoke/${encodeURIComponent(email)}`,
      routeOptions: { state: { siteName: this.siteName() } },
    };
    const transfer = {
      ...this.toMenuItem(AccountMoreAction.TRANSFER, 'transfer', 'kob-transfer-ownership'),
      route: `${this.path}/administration-transfer/${encodeURIComponent(email)}`,
    };
    const cancel = this.toMenuItem(AccountMoreAction.CANCEL_ACTIVATION, 'cancel-activation', 'kob-close-circled');
    const { administrationService: may } = this;
    return [
      ...(may.lockUnlockPermitted() ? [lock] : []),
      ...(may.revokePermitted(this.account()) ? [revoke] : []),
      ...(may.transferPermitted(this.account()) ? [transfer] : []),
      ...(may.cancelActivationPermitted(this.account()) ? [cancel] : []),
    ];
  }

  /** Checks first whether the person has accepted the invitation meanwhile. Then the account stays. */
  private cancelActivation(): Observable<unknown> {
    // Remembers the address before the read, so that the check and the revocation concern the same
    // account even if the input changes meanwhile.
    const { email } = this.account();
    // Reads fresh data instead of using the loaded accounts. If the account is gone or activated,
    // the filter lets nothing through, no revocation is sent and the stream completes without an
    // error.
    return this.administrationService.read().pipe(
      filter(({ accounts }) => accounts.some((account) => account.email === email && !account.isActivated)),
      switchMap(() => this.administrationDataSource.revokeAccount(email)),
    );
  }

  private toMenuItem(id: AccountMoreAction, name: string, icon: string): MoreMenuItem<AccountMoreAction> {
    // The name is the last part of the translation key, so "revoke" becomes
    // "administration.account-more-actions.revoke".
    return { id, label: this.translateService.instant(`administration.account-more-actions.${name}`), icon };
  }

  private async confirmLock(action: 'lock' | 'unlock'): Promise<void> {
    // Locking identifies the account by its user id, unlike revoking, which uses the e-mail
    // address.
    const { userId } = this.account();
    // The command is chosen before the question is asked, but is handed to execute only when the
    // user confirms.
    const command =
      action === 'lock'
        ? this.administrationDataSource.lockAccount(userId)
        : this.administrationDataSource.unlockAccount(userId);
    // The action is part of each key: "lock" gives "administration.lock-account-popup.title" and
    // "popup-confirm.button-lock".
    await this.popupService.ask({
      title: `administration.${action}-account-popup.title`,
      message: `administration.${action}-account-popup.message`,
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        {
          text: `popup-confirm.button-${action}`,
          handler: () => this.execute(command, `Failed to ${action} account`),
        },
      ],
    });
  }

  /** Runs a command and then reads the accounts again, also after a failure. */
  private execute(command: Observable<unknown>, failure: string): void {
    // The refresh sits in finalize because that runs after completion as well as after an error. A
    // cancellation that was filtered out therefore also updates the list, which then shows the
    // activated account.
    this.loadingSpinnerService
      .cover(command)
      .pipe(finalize(() => this.administrationService.refresh()))
      .subscribe({ error: (error: unknown) => this.logger.error(`${failure}. Error: ${logText(error)}`) });
  }
}
