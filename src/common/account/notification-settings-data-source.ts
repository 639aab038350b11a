import { Injectable } from '@angular/core';
import { NotificationSettings } from './notification-settings';
import { RestDataSource } from '@common/session/rest-data-source';

/** The settings alone. The account carries them too, and that is where pages read and write them. */
@Injectable({ providedIn: 'root' })
export class NotificationSettingsDataSource extends RestDataSource<NotificationSettings> {
  protected readonly resourcePath = 'notificationSettings';
  protected readonly objectType = NotificationSettings;
  protected override readonly siteRelated = false;
}
