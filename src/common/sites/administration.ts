/*
 * Turns the API's answer about a site's administration into model objects. The `Administration`
 * constructor builds a `SiteAccount` from each account and then picks out administrators and
 * operators by their converted role. The three lists share the same `SiteAccount` objects and are
 * made once, so a changed role needs a new `Administration`.
 */
import { type ApiUserSiteRole } from '@common/vocabulary/api-enums';
import { UserSiteRole } from '@common/session/user-site-role';
import { modelsOf } from '@common/vocabulary/list-reply';

export interface SiteAccountData {
  userId: string;
  email: string;
  isActivated: boolean;
  isCurrentUser: boolean;
  isPrimaryAccount: boolean;
  isLocked: boolean;
  isMfaEnabled: boolean;
  roleOnSite: ApiUserSiteRole;
}

/** An account with access to a site, or an invitation. */
export class SiteAccount {
  readonly userId: string;
  readonly email: string;
  /** Whether the user has accepted the invitation. */
  readonly isActivated: boolean;
  readonly isCurrentUser: boolean;
  readonly isPrimaryAccount: boolean;
  readonly isLocked: boolean;
  readonly isMfaEnabled: boolean;
  readonly roleOnSite?: UserSiteRole;

  constructor(data: SiteAccountData) {
    this.userId = data.userId;
    // The type promises an address, yet a null or absent one becomes an empty string, so `email`
    // can be used as text.
    this.email = data.email ?? '';
    this.isActivated = data.isActivated;
    this.isCurrentUser = data.isCurrentUser;
    this.isPrimaryAccount = data.isPrimaryAccount;
    this.isLocked = data.isLocked;
    this.isMfaEnabled = data.isMfaEnabled;
    this.roleOnSite = UserSiteRole.fromApiId(data.roleOnSite);
  }
}

export interface AdministrationData {
  siteName: string;
  accounts?: SiteAccountData[];
}

/** The name and the accounts of a site. */
export class Administration {
  /** Includes operators and invitations. */
  static readonly MAX_NUMBER_OF_ADMINISTRATORS_PER_SITE = 3;

  siteName: string;
  readonly accounts: SiteAccount[];
  readonly administratorAccounts: SiteAccount[];
  readonly operatorAccounts: SiteAccount[];

  constructor(data: AdministrationData) {
    this.siteName = data.siteName;
    this.accounts = modelsOf(data.accounts, (account) => new SiteAccount(account));
    // Roles are compared by identity after `fromApiId`. An account with another role, or without
    // one, is in `accounts` but in neither of the two filtered lists.
    this.administratorAccounts = this.accounts.filter(({ roleOnSite }) => roleOnSite === UserSiteRole.ADMINISTRATOR);
    this.operatorAccounts = this.accounts.filter(({ roleOnSite }) => roleOnSite === UserSiteRole.OPERATOR);
  }
}
