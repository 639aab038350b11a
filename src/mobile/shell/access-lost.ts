import { type NotificationContent, NotificationSeverity } from '@common/session/abstract-notification-display';

/** For who is taken off a site by somebody else while it is open. */
export const ACCESS_LOST: NotificationContent = {
  severity: NotificationSeverity.WARNING,
  messageKey: 'site-list.access-lost',
  showClose: true,
};
