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

/** An account that manages a site, or an invitation to do so. */
export class SiteAccount {
  readonly userId: string;
  readonly email: string;
  /** The user has accepted the invitation. */
  readonly isActivated: boolean;
  readonly isCurrentUser: boolean;
  readonly isPrimaryAccount: boolean;
  readonly isLocked: boolean;
  readonly isMfaEnabled: boolean;
  readonly roleOnSite?: UserSiteRole;

  constructor(data: SiteAccountData) {
    this.userId = data.userId;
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

/** The name of a site and who manages it. */
export class Administration {
  /** Operators and invitations count too. */
  static readonly MAX_NUMBER_OF_ADMINISTRATORS_PER_SITE = 3;

  siteName: string;
  readonly accounts: SiteAccount[];
  readonly administratorAccounts: SiteAccount[];
  readonly operatorAccounts: SiteAccount[];

  constructor(data: AdministrationData) {
    this.siteName = data.siteName;
    this.accounts = modelsOf(data.accounts, (account) => new SiteAccount(account));
    this.administratorAccounts = this.accounts.filter(({ roleOnSite }) => roleOnSite === UserSiteRole.ADMINISTRATOR);
    this.operatorAccounts = this.accounts.filter(({ roleOnSite }) => roleOnSite === UserSiteRole.OPERATOR);
  }
}
