import { computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Administration, type SiteAccount } from '@common/sites/administration';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { UserSiteRole } from '@common/session/user-site-role';

/** What the signed-in user is allowed to do with the accounts of the open site. */
export abstract class AdministrationPermissionsBase {
  protected readonly selectedSiteService = inject(SelectedSiteService);

  /** The record that was read last. */
  readonly administration = signal<Administration | undefined>(undefined);
  readonly currentAccount = computed(() => this.administration()?.accounts.find(({ isCurrentUser }) => isCurrentUser));
  readonly administratorAccounts = computed(() => sortAccounts(this.administration()?.administratorAccounts));
  readonly operatorAccounts = computed(() => sortAccounts(this.administration()?.operatorAccounts));
  /** Translation key. */
  readonly adminAccountTitle = computed(() =>
    this.operatorAccounts().length
      ? 'administration.label-administrator-accounts'
      : 'administration.label-managing-accounts',
  );

  private readonly site = toSignal(this.selectedSiteService.getSelectedObservable());
  /** If no site is open, the user counts as administrator. */
  private readonly isAdministrator = computed(() => this.site()?.isUserAdministratorOnSite() ?? true);
  private readonly isManagedByProvider = computed(() => !!this.site()?.isMspManagedSite());
  private readonly isPrimary = computed(() => !!this.currentAccount()?.isPrimaryAccount);

  /** Only administrators can delete the site, and only while no service provider manages it. */
  readonly deleteSitePermitted = computed(() => this.isAdministrator() && !this.isManagedByProvider());
  readonly renamePermitted = this.deleteSitePermitted;
  readonly grantPermitted = computed(() => {
    const limit = Administration.MAX_NUMBER_OF_ADMINISTRATORS_PER_SITE;
    return this.deleteSitePermitted() && (this.administration()?.accounts.length ?? limit) < limit;
  });
  readonly lockUnlockPermitted = computed(() => this.deleteSitePermitted() && this.isPrimary());

  /** The last administrator of a site can't be removed. */
  revokePermitted(account: SiteAccount): boolean {
    const administrators = this.administration()?.administratorAccounts.filter(({ isActivated }) => isActivated);
    return (
      account.isActivated &&
      !(this.isManagedByProvider() && this.isAdministrator()) &&
      (account.isCurrentUser || this.isAdministrator()) &&
      this.isWithinReach(account) &&
      !!administrators &&
      (administrators.length > 1 || account.roleOnSite !== UserSiteRole.ADMINISTRATOR)
    );
  }

  transferPermitted(account: SiteAccount): boolean {
    return account.isActivated && this.deleteSitePermitted() && this.isWithinReach(account);
  }

  /** Only for invitations that nobody has accepted yet. */
  cancelActivationPermitted(account: SiteAccount): boolean {
    return !account.isActivated && this.deleteSitePermitted();
  }

  /** Only the primary account can change the locked account of somebody else. */
  private isWithinReach(account: SiteAccount): boolean {
    return !account.isLocked || account.isCurrentUser || this.isPrimary();
  }
}

/** The user's own account comes first. */
const sortAccounts = (accounts: SiteAccount[] = []): SiteAccount[] =>
  [...accounts].sort(
    (one, other) => Number(other.isCurrentUser) - Number(one.isCurrentUser) || one.email.localeCompare(other.email),
  );
