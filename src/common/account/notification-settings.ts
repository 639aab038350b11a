/*
 * Converts between the cloud's flat flags and a list that holds a set of media for each kind of
 * event. The constructor reads the flags and `toApi` writes them; both build the names from
 * `apiTopic` and a fixed ending, so they have to change together. The setters edit the sets in
 * place, and the next `toApi` picks up the edits.
 */
import { NotificationMediumType } from './notification-medium-type';
import { NotificationSetting } from './notification-setting';

type Topic = ReturnType<NotificationSetting['getMemberItem']>['apiTopic'];
/**
 * Combines each topic with both media: five topics give ten optional flags, such as
 * `watchlistEmailNotificationsEnabled`.
 */
export type NotificationSettingsData = Partial<Record<`${Topic}${'Mobile' | 'Email'}NotificationsEnabled`, boolean>>;

/** How the user is told about one kind of event. */
export class NotificationMediumMapping {
  /**
   * Keeps the given set without copying it, so the setters change the caller's set, too.
   */
  constructor(
    readonly notificationSettingsEnum: NotificationSetting,
    readonly enabledNotificationMediumEnums: Set<NotificationMediumType>,
  ) {}

  get isMobileEnabled(): boolean {
    return this.enabledNotificationMediumEnums.has(NotificationMediumType.MOBILE);
  }

  set isMobileEnabled(isEnabled: boolean) {
    this.setEnabled(NotificationMediumType.MOBILE, isEnabled);
  }

  get isEmailEnabled(): boolean {
    return this.enabledNotificationMediumEnums.has(NotificationMediumType.EMAIL);
  }

  set isEmailEnabled(isEnabled: boolean) {
    this.setEnabled(NotificationMediumType.EMAIL, isEnabled);
  }

  private setEnabled(medium: NotificationMediumType, isEnabled: boolean): void {
    if (isEnabled) {
      this.enabledNotificationMediumEnums.add(medium);
    } else {
      this.enabledNotificationMediumEnums.delete(medium);
    }
  }
}

/** How the user is told about each kind of event, in display order. */
export class NotificationSettings {
  readonly mapping: NotificationMediumMapping[];

  constructor(data: NotificationSettingsData) {
    this.mapping = NotificationSetting.members.map((setting) => {
      const { apiTopic } = setting.getMemberItem();
      const mapping = new NotificationMediumMapping(setting, new Set());
      // A missing flag counts as off. `{ watchlistEmailNotificationsEnabled: true }` gives the
      // watchlist the medium `EMAIL` and leaves the other four sets empty.
      mapping.isMobileEnabled = !!data[`${apiTopic}MobileNotificationsEnabled`];
      mapping.isEmailEnabled = !!data[`${apiTopic}EmailNotificationsEnabled`];
      return mapping;
    });
  }

  static toApi(mapping: NotificationMediumMapping[]): NotificationSettingsData {
    // Flags that are off are written as false rather than left out, so that switching one off
    // reaches the cloud. A shorter list yields only the flags of its own topics.
    return Object.fromEntries(
      mapping.flatMap(({ notificationSettingsEnum, isMobileEnabled, isEmailEnabled }) => {
        const { apiTopic } = notificationSettingsEnum.getMemberItem();
        return [
          [`${apiTopic}MobileNotificationsEnabled`, isMobileEnabled],
          [`${apiTopic}EmailNotificationsEnabled`, isEmailEnabled],
        ];
      }),
    );
  }

  prepareData(): NotificationSettingsData & { kind: 'notificationSettings' } {
    return { kind: 'notificationSettings', ...NotificationSettings.toApi(this.mapping) };
  }
}
