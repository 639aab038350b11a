import { Injectable } from '@angular/core';
import { NotificationSettings, type NotificationSettingsData } from './notification-settings';
import { RestDataSource } from '@common/session/rest-data-source';

export class NotificationSettingsContainer {
  private readonly notificationSettings: NotificationSettings;

  constructor(reply: NotificationSettingsData) {
    this.notificationSettings = new NotificationSettings(reply);
  }

  getNotificationSettings(): NotificationSettings {
    return this.notificationSettings;
  }
}

/** The settings alone. The account carries them too, and that is where pages read and write them. */
@Injectable({ providedIn: 'root' })
export class NotificationSettingsDataSource extends RestDataSource<NotificationSettingsContainer> {
  protected readonly resourcePath = 'notificationSettings';
  protected readonly objectType = NotificationSettingsContainer;
  protected override readonly siteRelated = false;
}
