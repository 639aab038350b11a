/*
 * Decides which account and site actions the user may take, from the user's role on the selected
 * site and the administration record. The role and the provider flag follow the selected site as
 * signals, while a subclass or its user has to set `administration`. The checks read these signals
 * at each call, so a template or computed that uses them is updated with them.
 */
import { computed, inject, type Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { type Administration, type SiteAccount } from '@common/models/administration';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { UserSiteRole } from '@common/vocabulary/user-site-role';

/** What the user may do with the accounts of the open site, and with the site itself. */
export abstract class AdministrationPermissionsBase {
  /**
   * Must stay the first field, because the two signals below use it while they are initialised.
   */
  protected readonly selectedSiteService = inject(SelectedSiteService);
  protected readonly isAdministrator = this.ofSelectedSite((site) => site.isUserAdministratorOnSite());
  protected readonly isMspManaged = this.ofSelectedSite((site) => site.isMspManagedSite());

  /** As last read. */
  readonly administration = signal<Administration | undefined>(undefined);
  /**
   * Undefined until the administration is read, and so the user does not count as the primary
   * account before then.
   */
  readonly currentAccount = computed(() => this.administration()?.accounts.find(({ isCurrentUser }) => isCurrentUser));
  readonly adminAccountTitle = computed(() =>
    this.administration()?.operatorAccounts.length
      ? 'administration.label-administrator-accounts'
      : 'administration.label-managing-accounts',
  );

  /** Administrators leave a site that a service provider manages to the provider; operators may still go. */
  revokePermitted(account: SiteAccount): boolean {
    // An administrator may revoke accounts on a site without a provider; anyone else only their
    // own.
    return (
      account.isActivated &&
      (this.isAdministrator() ? !this.isMspManaged() : account.isCurrentUser) &&
      this.isWithinReach(account) &&
      !this.isLastAdministrator(account)
    );
  }

  transferPermitted(account: SiteAccount): boolean {
    return account.isActivated && this.isManagedByUser() && this.isWithinReach(account);
  }

  cancelActivationPermitted(account: SiteAccount): boolean {
    // The reverse of the other account actions: only an account not yet activated has an
    // activation to cancel.
    return !account.isActivated && this.isManagedByUser();
  }

  lockUnlockPermitted(): boolean {
    return this.isManagedByUser() && this.isPrimaryAccount();
  }

  deleteSitePermitted(): boolean {
    return this.isManagedByUser();
  }

  private isManagedByUser(): boolean {
    return this.isAdministrator() && !this.isMspManaged();
  }

  private isPrimaryAccount(): boolean {
    return !!this.currentAccount()?.isPrimaryAccount;
  }

  /** Locked accounts are the business of their users and of the primary account. */
  private isWithinReach(account: SiteAccount): boolean {
    return !account.isLocked || account.isCurrentUser || this.isPrimaryAccount();
  }

  private isLastAdministrator(account: SiteAccount): boolean {
    // Only activated administrators count, so one active and one invited still make the active one
    // the last. Before the administration is read the count is 0, and no administrator can be
    // revoked.
    const activated = this.administration()?.administratorAccounts.filter(({ isActivated }) => isActivated) ?? [];
    return account.roleOnSite === UserSiteRole.ADMINISTRATOR && activated.length <= 1;
  }

  private ofSelectedSite(read: (site: SelectedSiteService) => boolean): Signal<boolean> {
    // The emitted value serves only as a trigger; the answer is read from the service itself.
    const answers = this.selectedSiteService.getSelectedObservable().pipe(map(() => read(this.selectedSiteService)));
    // `requireSync` throws unless a value arrives on subscription, which keeps undefined out of
    // the signal's type.
    return toSignal(answers, { requireSync: true });
  }
}
