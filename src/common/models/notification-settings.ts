import { NotificationSetting } from '@common/vocabulary/notification-setting';

type Topic = ReturnType<NotificationSetting['getMemberItem']>['apiTopic'];
export type NotificationSettingsData = Partial<Record<`${Topic}${'Mobile' | 'Email'}NotificationsEnabled`, boolean>>;

/** How the user is told about one kind of event. */
export interface NotificationMediumMapping {
  notificationSettingsEnum: NotificationSetting;
  isMobileEnabled: boolean;
  isEmailEnabled: boolean;
}

/** How the user is told about each kind of event, in display order. */
export class NotificationSettings {
  readonly mapping: NotificationMediumMapping[];

  constructor(data: NotificationSettingsData) {
    this.mapping = NotificationSetting.members.map((setting) => {
      const { apiTopic } = setting.getMemberItem();
      return {
        notificationSettingsEnum: setting,
        isMobileEnabled: !!data[`${apiTopic}MobileNotificationsEnabled`],
        isEmailEnabled: !!data[`${apiTopic}EmailNotificationsEnabled`],
      };
    });
  }

  static toApi(mapping: NotificationMediumMapping[]): NotificationSettingsData {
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
