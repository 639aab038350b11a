/*
 * Defines the kinds of event with their texts, their rank and their link to the cloud's flags.
 * `NotificationSettings` walks through `members` and builds the names of the flags from
 * `apiTopic`, not from `id`; the two differ for most kinds.
 */
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';

/**
 * The literal topics also shape the type of the flags in `NotificationSettingsData`: another topic
 * here adds two flag names there.
 */
interface NotificationSettingItem extends RankedItem {
  /** The beginning of the names that the flags for this setting have in the cloud's records. */
  readonly apiTopic: 'connectionProblem' | 'deviceProblem' | 'deviceOverload' | 'watchlist' | 'newSoftware';
}

/** The kinds of event that users can be told about. */
export class NotificationSetting extends BaseEnum<NotificationSettingItem> {
  /**
   * Static fields are initialised from top to bottom, so this list has to stand above the
   * `addMember` calls.
   */
  static readonly members: NotificationSetting[] = [];
  static readonly CONNECTION_PROBLEM = this.addMember({
    id: 'connectionProblem',
    apiTopic: 'connectionProblem',
    str: 'notification-setting-enum.CONNECTION_PROBLEM.str',
    description: 'notification-setting-enum.CONNECTION_PROBLEM.description',
    sortRank: 0,
  });
  static readonly DEVICE_PROBLEM = this.addMember({
    id: 'deviceProblemEnabled',
    apiTopic: 'deviceProblem',
    str: 'notification-setting-enum.DEVICE_PROBLEM.str',
    description: 'notification-setting-enum.DEVICE_PROBLEM.description',
    sortRank: 1,
  });
  /**
   * Here `id` and `apiTopic` differ in more than the ending: the flags are
   * `deviceOverloadMobileNotificationsEnabled` and `deviceOverloadEmailNotificationsEnabled`.
   */
  static readonly DEVICE_CAPACITY = this.addMember({
    id: 'deviceCapacityEnabled',
    apiTopic: 'deviceOverload',
    str: 'notification-setting-enum.DEVICE_CAPACITY.str',
    description: 'notification-setting-enum.DEVICE_CAPACITY.description',
    sortRank: 2,
  });
  static readonly WATCHLIST = this.addMember({
    id: 'watchlistEnabled',
    apiTopic: 'watchlist',
    str: 'notification-setting-enum.WATCHLIST.str',
    description: 'notification-setting-enum.WATCHLIST.description',
    sortRank: 3,
  });
  static readonly NEW_SOFTWARE_AVAILABLE = this.addMember({
    id: 'newSoftwareAvailableEnabled',
    apiTopic: 'newSoftware',
    str: 'notification-setting-enum.NEW_SOFTWARE_AVAILABLE.str',
    description: 'notification-setting-enum.NEW_SOFTWARE_AVAILABLE.description',
    sortRank: 4,
  });
}
