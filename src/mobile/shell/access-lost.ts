import { type NotificationContent, NotificationSeverity } from '@common/session/abstract-notification-display';

/** The message for a user who has lost access to the open site, because somebody else has removed them. */
export const ACCESS_LOST: NotificationContent = {
  severity: NotificationSeverity.WARNING,
  messageKey: 'site-list.access-lost',
  showClose: true,
};
