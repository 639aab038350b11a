/*
 * Turns the cloud's nested record of a takeover request into models. `MspTakeover` builds its
 * sites, and each site builds its accounts, all within the constructors. Lists may be missing in
 * the records but are arrays in the models, so readers needn't check for them.
 */
import { type ApiUserSiteRole } from '@common/vocabulary/api-enums';
import { UserSiteRole } from '@common/session/user-site-role';
import { modelsOf } from '@common/vocabulary/list-reply';
import { UserAccount, type UserAccountData } from './user-account';

export interface MspTakeoverSiteAccountData extends UserAccountData {
  isCurrentUser: boolean;
  isPrimaryAccount: boolean;
  roleOnSite: ApiUserSiteRole;
}

/**
 * An account as one site sees it. The role belongs to the pair of account and site, so an account
 * that is listed under two sites has two of these objects, perhaps with different roles.
 */
export class MspTakeoverSiteAccount extends UserAccount {
  readonly isCurrentUser: boolean;
  readonly isPrimaryAccount: boolean;
  /**
   * Stays undefined if `fromApiId` yields no role for the cloud's value.
   */
  readonly roleOnSite?: UserSiteRole;

  constructor(data: MspTakeoverSiteAccountData) {
    super(data);
    this.isCurrentUser = data.isCurrentUser;
    this.isPrimaryAccount = data.isPrimaryAccount;
    this.roleOnSite = UserSiteRole.fromApiId(data.roleOnSite);
  }
}

export interface MspTakeoverSiteData {
  siteId: string;
  siteName: string;
  siteAccounts?: MspTakeoverSiteAccountData[];
}

/** A site that the provider could take over. */
export class MspTakeoverSite {
  readonly id: string;
  readonly siteName: string;
  readonly siteAccounts: MspTakeoverSiteAccount[];

  constructor(data: MspTakeoverSiteData) {
    this.id = data.siteId;
    this.siteName = data.siteName;
    this.siteAccounts = modelsOf(data.siteAccounts, (account) => new MspTakeoverSiteAccount(account));
  }

  getSiteAdministrators(): MspTakeoverSiteAccount[] {
    // Compares object identity, so `fromApiId` has to return the shared enum member. Accounts
    // without a role are left out, and the result is empty if no administrator is listed.
    return this.siteAccounts.filter(({ roleOnSite }) => roleOnSite === UserSiteRole.ADMINISTRATOR);
  }
}

export interface MspTakeoverData {
  id: string;
  alertId: string;
  mspId: string;
  mspName: string;
  mspUserName?: string;
  mspUserEmail: string;
  sites?: MspTakeoverSiteData[];
}

/** The request of a managed service provider to manage the sites of an account. */
export class MspTakeover {
  readonly id: string;
  /** The account's alert that tells of the request. */
  readonly alertId: string;
  readonly mspId: string;
  readonly mspName: string;
  readonly mspUserName: string;
  readonly mspUserEmail: string;
  readonly sites: MspTakeoverSite[];

  constructor(data: MspTakeoverData) {
    this.id = data.id;
    this.alertId = data.alertId;
    this.mspId = data.mspId;
    this.mspName = data.mspName;
    // The address stands in for a missing name, so there is something to show. An empty name would
    // be kept, since `??` replaces only null and undefined.
    this.mspUserName = data.mspUserName ?? data.mspUserEmail;
    this.mspUserEmail = data.mspUserEmail;
    this.sites = modelsOf(data.sites, (site) => new MspTakeoverSite(site));
  }
}
