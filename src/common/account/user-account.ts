/*
 * Models the account as it is read, and separately the changes that can be written. The
 * constructor fills in defaults for missing members and expands the notification flags into an
 * editable list. To edit, a caller clones the account, changes that list and turns it back into
 * flags with `notificationSettingsToApi`.
 */
import { type ApiCountryCode } from '@common/vocabulary/api-enums';
import { CountryCode } from '@common/vocabulary/country-code';
import { cloneOf } from '@common/vocabulary/clone-of';
import {
  type NotificationMediumMapping,
  NotificationSettings,
  type NotificationSettingsData,
} from './notification-settings';

/** An active code by which technical support gets access. */
export interface TechSupportCode {
  code: string;
}

/** The members of the account that the app can write. Only those that are given change. */
export interface UserAccountChanges {
  /** Never sent: the cloud takes the signed-in account. */
  id?: never;
  isMfaEnabled?: boolean;
  /**
   * JSON leaves out undefined but keeps null, so null is sent as a value while an omitted member
   * stays unchanged.
   */
  recoveryEmail?: string | null;
  promotionalOffersEmailEnabled?: boolean;
  countryCode?: ApiCountryCode | null;
  notificationSettings?: NotificationSettingsData | null;
}

/**
 * The `id` is taken out of the base and declared again, since `never` there would clash with the
 * string that a record has.
 */
export interface UserAccountData extends Omit<UserAccountChanges, 'id'> {
  id: string;
  email: string;
  isMspUserAccount?: boolean;
  linkedMspName?: string;
  techSupportCodes?: TechSupportCode[] | null;
}

/** The account of the signed-in user. */
export class UserAccount {
  readonly id: string;
  readonly email: string;
  readonly isMfaEnabled: boolean;
  /** The account belongs to a managed service provider. */
  readonly isMspUserAccount: boolean;
  readonly mspName?: string;
  readonly techSupportCodes: TechSupportCode[];
  readonly recoveryEmail?: string | null;
  readonly promotionalOffersEmailEnabled: boolean;
  readonly countryCode?: CountryCode;
  /**
   * Can be replaced, unlike the other members, and its entries can be edited in place.
   */
  notificationSettingsMapping: NotificationMediumMapping[];

  constructor(data: UserAccountData) {
    this.id = data.id;
    this.email = data.email;
    this.isMfaEnabled = !!data.isMfaEnabled;
    this.isMspUserAccount = !!data.isMspUserAccount;
    this.mspName = data.linkedMspName;
    this.techSupportCodes = data.techSupportCodes ?? [];
    this.recoveryEmail = data.recoveryEmail;
    this.promotionalOffersEmailEnabled = !!data.promotionalOffersEmailEnabled;
    this.countryCode = CountryCode.fromApiId(data.countryCode);
    // Without settings, the list still has an entry for each kind of event, with all media off.
    this.notificationSettingsMapping = new NotificationSettings(data.notificationSettings ?? {}).mapping;
  }

  canDeleteAccount(): boolean {
    return !this.isMspUserAccount;
  }

  notificationSettingsToApi(): NotificationSettingsData {
    return NotificationSettings.toApi(this.notificationSettingsMapping);
  }

  /**
   * Holds just these two members; the recovery address, the country and the MFA flag are left out
   * and therefore stay unchanged.
   */
  prepareData(): UserAccountChanges {
    return {
      promotionalOffersEmailEnabled: this.promotionalOffersEmailEnabled,
      notificationSettings: this.notificationSettingsToApi(),
    };
  }

  /**
   * Edits to the copy's notification settings leave this account as it was.
   */
  clone(): UserAccount {
    return cloneOf(this);
  }
}
