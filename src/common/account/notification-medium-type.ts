import { BaseEnum } from '@common/vocabulary/base-enum';

/** The ways in which users are told about events. */
export class NotificationMediumType extends BaseEnum {
  static readonly members: NotificationMediumType[] = [];
  static readonly MOBILE = this.addMember({ id: 'mobile', str: 'notification-medium-type-enum.MOBILE.str' });
  static readonly EMAIL = this.addMember({ id: 'email', str: 'notification-medium-type-enum.EMAIL.str' });
}
