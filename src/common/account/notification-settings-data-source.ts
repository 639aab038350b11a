import { Injectable } from '@angular/core';
import { NotificationSettings } from './notification-settings';
import { RestDataSource } from '@common/session/rest-data-source';

/** The notification settings as a resource of their own. Pages read and write them as part of the account instead. */
@Injectable({ providedIn: 'root' })
export class NotificationSettingsDataSource extends RestDataSource<NotificationSettings> {
  protected readonly resourcePath = 'notificationSettings';
  protected readonly objectType = NotificationSettings;
  protected override readonly siteRelated = false;
}
